/*
 * Builds the window that shows prizes: a mask, a background, a title and the list of pictures, all
 * but the mask placed from the middle. The mask and the list are each made once and used twice, as
 * fields of RewardEffectWin and as parts of the tree, so that the list the window refreshes is the
 * one on the screen.
 */
import { Layout, List, Sprite, UIAnchor, UIStretch } from '../kelo/gui/index.ts';
import { Parser, piece, Resource, sheet, thing } from '../kelo/index.ts';
import { mask, maskObject } from '../vek/ui/index.ts';
import { RewardEffectItemUI } from './RewardEffectItemUI.ts';
import { RewardEffectWin } from './RewardEffectWin.ts';

const maskBg = mask();
const rewardList = piece(List, {
  itemRenderer: Resource.load(RewardEffectItemUI),
  useVirtualLayout: false,
});
const drawn = (name: string) => `rewardEffect.plist/${name}.png`;
/**
 * Offsets count from the centre of the parent: the background stands at 0, the title at -160, the
 * list at 20.
 */
const middle = (verticalCenter: number) => piece(UIAnchor, { horizontalCenter: 0, verticalCenter });

export class RewardEffectWindowUI extends Parser {
  override readonly resource = [...sheet('rewardEffect'), ...sheet('public')];
  readonly root = thing(
    'RewardEffectWindowUI',
    [piece(RewardEffectWin, { maskBg, rewardList })],
    [
      maskObject(maskBg),
      thing(
        '内容',
        [],
        [
          thing('背景', [
            piece(Sprite, { source: drawn('rewardBg'), width: 960, height: 297 }),
            piece(UIStretch, { percentWidth: 100 }),
            middle(0),
          ]),
          thing('标题', [
            piece(Sprite, { source: drawn('rewardTitle'), width: 407, height: 158 }),
            middle(-160),
          ]),
          thing('listView', [rewardList, piece(Layout, { gap: 20 }), middle(20)]),
        ],
      ),
    ],
  );
}
