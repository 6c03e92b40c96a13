// @ts-expect-error: the package brings no types.
import pokersolver from 'pokersolver';
import { CardLogic } from '../../../src/game/CardLogic.ts';
import { costOf } from '../measure.ts';

/**
 * One instance serves all calls, so making it is not part of the cost.
 */
const logic = new CardLogic();
costOf('Naming the best hand of seven cards', () =>
  logic.getCardTypeCards([0x08, 0x02], [0x09, 0x18, 0x07, 0x36, 0x25]),
);
// Seven cards again, in the same order, but as strings.
costOf('The same with pokersolver', () => pokersolver.Hand.solve(['8d', '2d', '9d', '8c', '7d', '6s', '5h']));
