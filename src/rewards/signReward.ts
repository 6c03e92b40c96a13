/*
 * Builds one sign-in gift for the lottery window and returns it in two forms: the object to place
 * in a tree, and the view on which onSetData is called. The pieces are made inside the function,
 * so each call has its own and several gifts can stand side by side.
 */
import { Button, Sprite } from '../kelo/gui/index.ts';
import { piece, thing } from '../kelo/index.ts';
import { label, picture } from '../vek/ui/index.ts';
import { SignRewardItemView } from './SignRewardItemView.ts';

const drawn = (name: string) => `lottery.plist/${name}.png`;

/** A gift for days signed in, in a box of its own. */
export function signReward(
  number: number,
  place: { x: number; y: number },
  { box, x, y }: { box: string; x: number; y: number },
) {
  const bgBtn = piece(Button);
  const getBtn = piece(Button);
  // Mask and stamp start hidden; the view turns them on once it has a task that calls for them.
  const maskImg = picture('黑色遮罩img', -1, 0, drawn('bg_itemMask'), {
    width: 134,
    height: 120,
    active: false,
  });
  const hadGotImg = picture('已领取', 20, 24, drawn('bg_yilingqu'), { width: 97, height: 67, active: false });
  const stateLabel = label({ size: 20, width: 136, height: 37 });
  const descLabel = label({ size: 20, width: 120, height: 120 });
  const view = piece(SignRewardItemView, { bgBtn, getBtn, maskImg, hadGotImg, stateLabel, descLabel });
  const object = thing(
    `item${number}`,
    place,
    [view],
    [
      thing('背景btn', [piece(Sprite, { source: drawn('bg_item0'), width: 132, height: 120 }), bgBtn]),
      picture('宝箱背景', -23, -33, drawn('lotteryBoxBg'), { width: 180, height: 194 }),
      picture('道具img', x, y, drawn(box), { width: 110, height: 96 }),
      maskImg,
      hadGotImg,
      thing('领取按钮img', { x: -2, y: 117 }, [
        piece(Sprite, { source: drawn('lotterybtn_3'), width: 136, height: 37 }),
        getBtn,
      ]),
      thing('状态label', { x: -1, y: 114 }, [stateLabel]),
      thing('descLabel', { x: 6 }, [descLabel]),
    ],
  );
  // The view already sits on the object, so placing the object brings both.
  return { view, object };
}
