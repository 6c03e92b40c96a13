import { GameConfig } from '../base/GameConfig.ts';
import { type Thing, thing } from '../kelo/index.ts';
import { label, SOFT_BLUE } from '../vek/ui/index.ts';

/** Where else help is to be had, at the foot of a large window. */
export function serviceLines(): Thing[] {
  const line = (text: string) =>
    label({ text, size: 16, width: 300, height: 24, textAlign: 'left', color: SOFT_BLUE });
  return [
    thing('客服电话', { x: 41, y: 510 }, [line(`客服电话：${GameConfig.customerService}`)]),
    thing('官方QQ群', { x: 307, y: 510 }, [line(`官方QQ群：${GameConfig.qqGroup}`)]),
  ];
}
