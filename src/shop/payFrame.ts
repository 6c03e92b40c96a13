import { sheet } from '../kelo/index.ts';

export const payArt = (name: string) => `choosePayWin.plist/${name}.png`;

export const payResource = [...sheet('choosePayWin'), ...sheet('public')];

/** Of the windows about real money. Its emblem lies on its upper edge. */
export const PAY_FRAME = {
  panel: { source: payArt('bg'), width: 657, height: 427 },
  close: { x: 628, y: 83, source: 'public.plist/closeBtn2.png', width: 47, height: 47 },
};
