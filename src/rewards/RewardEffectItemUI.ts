/*
 * Lays out one article of a reward, with the light behind, the picture in its middle and the
 * amount below; RewardEffectItem fills in the last two.
 */
import { Sprite } from '../kelo/gui/index.ts';
import { Parser, piece, sheet, thing } from '../kelo/index.ts';
import { label, picture } from '../vek/ui/index.ts';
import { RewardEffectItem } from './RewardEffectItem.ts';

/**
 * The source is only a first picture, which onDataChange replaces with that of the article.
 */
const propImage = piece(Sprite, { source: 'public.plist/contentBg.png', width: 150, height: 150 });
const propNum = label({ size: 22, width: 140, height: 30 });

export class RewardEffectItemUI extends Parser {
  override readonly resource = [...sheet('rewardEffect'), ...sheet('public')];
  readonly root = thing(
    'RewardEffectItemUI',
    [piece(RewardEffectItem, { propImage, propNum })],
    [
      picture('灯光', 0, 0, 'rewardEffect.plist/rewardLight.png', { width: 253, height: 253 }),
      thing('propIcon', { x: 49, y: 48 }, [propImage]),
      thing('propNum', { x: 55, y: 210 }, [propNum]),
    ],
  );
}
