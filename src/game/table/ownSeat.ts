/*
 * Makes the two extras that seat asks for at seat 0 alone. The fields are spread into that seat's
 * view; handKind goes only into the tree, while the warning goes into both.
 */
import { Sprite } from '../../kelo/gui/index.ts';
import { Color, piece, Rect, type Thing, thing } from '../../kelo/index.ts';
import { label } from '../../vek/ui/index.ts';
import { drawn } from './drawn.ts';

/** What only the user's seat has: the name of the best hand, below the cards, and a warning of a weak one. */
export function ownParts() {
  const myCardTypeBg = piece(Sprite, { source: drawn('catdTypeBg'), width: 74, height: 22 });
  const myCardTypeText = label({ size: 18, width: 66, height: 20, shrinks: true, color: new Color(1, 1, 0) });
  // As wide as the two cards above it: they span 104 to 177, this 103 to 177.
  const handKind = thing(
    '玩家自己的牌型',
    { x: 103, y: 96 },
    [myCardTypeBg],
    [thing('牌型', { x: 4, y: 1 }, [myCardTypeText])],
  );
  return { handKind, fields: { myCardTypeBg, myCardTypeText, risksWarningTip: riskTip() } };
}

function riskTip(): Thing {
  const bubble = { source: drawn('tipBg'), width: 200, height: 60, scale9Rect: new Rect(20, 22, 6, 11) };
  const words = { text: '您的手牌一般,请谨慎下注！', size: 20, width: 150, height: 60 };
  // The words start at 45 and are 150 wide, so they end 5 short of the bubble's right side.
  return thing(
    '风险提示面板',
    { x: 173, y: 34 },
    [],
    [
      thing('风险提示背景', [piece(Sprite, bubble)]),
      thing('风险提示文字', { x: 45, y: 1 }, [label({ ...words, textAlign: 'left', color: Color.black })]),
    ],
  );
}
