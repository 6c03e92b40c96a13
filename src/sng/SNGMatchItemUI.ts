/*
 * Lays out a match's row: background, texts and the button for signing up. The pieces are gathered
 * in one object for SNGMatchItem and placed one by one in the tree.
 */
import { Button, Sprite } from '../kelo/gui/index.ts';
import { Color, Parser, piece, sheet, thing, Vector2 } from '../kelo/index.ts';
import { AMOUNT, buttonObject, CAPTION, DESCRIPTION, label } from '../vek/ui/index.ts';
import { SNGMatchItem } from './SNGMatchItem.ts';

const drawn = (name: string) => `sngSignUpScene.plist/${name}.png`;

/** Lies around the place of its object. The prizes have room for two lines. */
const text = (width: number, height: number, size: number, color: Color) =>
  label({
    width,
    height,
    size,
    color,
    shrinks: height < 2 * size,
    position: new Vector2(-width / 2, -height / 2),
  });

const sngBg = piece(Sprite, { source: drawn('itemBg1'), width: 914, height: 131, mouseThrough: true });
/**
 * Centred on its object at 110 and 43, it reaches from 10 to 210 across. It shrinks, since 30 is
 * less than two lines of 20.
 */
const matchName = text(200, 30, 20, Color.white);
const matchPlayerNum = text(200, 30, 18, CAPTION);
/**
 * Does not shrink: 50 is more than two lines of 18, which need 36.
 */
const rewardText0 = text(276, 50, 18, AMOUNT);
const rewardText1 = text(276, 50, 18, DESCRIPTION);
const entryFee = text(104, 30, 20, AMOUNT);
const signUpBtn = piece(Button);
/**
 * The keys must match the field names of SNGMatchItem, which finds its pieces by them.
 */
const fields = { sngBg, matchName, matchPlayerNum, rewardText0, rewardText1, entryFee, signUpBtn };

export class SNGMatchItemUI extends Parser {
  override readonly resource = sheet('sngSignUpScene');
  readonly root = thing(
    'SNGMatchItemUI',
    [piece(SNGMatchItem, fields)],
    [
      thing('背景', [sngBg]),
      thing('比赛名称', { x: 110, y: 43 }, [matchName]),
      thing('开赛人数', { x: 110, y: 93 }, [matchPlayerNum]),
      thing('冠军奖励', { x: 404, y: 40 }, [rewardText0]),
      thing('亚军奖励', { x: 404, y: 90 }, [rewardText1]),
      thing('报名费', { x: 661, y: 69 }, [entryFee]),
      buttonObject('报名按钮', signUpBtn, {
        x: 850.5,
        y: 67.5,
        source: drawn('signUpBtn'),
        width: 121,
        height: 125,
      }),
    ],
  );
}
