/*
 * Builds the object tree for one row of the task list, with the task and its reward at the left
 * and the button or the progress at the right. GameSceneTaskItem gets the same pieces that the
 * tree places, and decides which of the two at the right is shown.
 */
import { Button } from '../../kelo/gui/index.ts';
import { Parser, piece, sheet, thing } from '../../kelo/index.ts';
import { buttonObject, buttonText, CAPTION, label, picture } from '../../vek/ui/index.ts';
import { drawn } from '../table/drawn.ts';
import { GameSceneTaskItem } from './GameSceneTaskItem.ts';
import { ROW_BACKGROUND } from './sidePanel.ts';

/**
 * "as const" keeps 'left' a literal type, so that label accepts it after the spread.
 */
const line = { size: 18, width: 190, height: 24, textAlign: 'left', shrinks: true } as const;

const taskContent = label({ ...line, color: CAPTION });
const txtRewardGroupText = label(line);
const progressText = label({ size: 18, width: 74, height: 30, shrinks: true });
const btnGet = piece(Button);
/**
 * A whole object, not a piece, since the row hides frame and text together. It starts at x 212,
 * which is also the button's middle less half its width: 253.5 - 83 / 2. So the two take the same
 * place.
 */
const txtRewardGroup = thing(
  '完成文本组',
  { x: 212, y: 19.5 },
  [],
  [
    picture('边框', 0, 0, drawn('rewardBorder'), { width: 83, height: 30 }),
    thing('任务进度', { x: 4.5 }, [progressText]),
  ],
);

export class GameSceneTaskItemUI extends Parser {
  override readonly resource = sheet('gameScene');
  readonly root = thing(
    'GameSceneTaskItemUI',
    [piece(GameSceneTaskItem, { taskContent, txtRewardGroupText, txtRewardGroup, progressText, btnGet })],
    [
      picture('背景', 0, 0, ROW_BACKGROUND, { width: 307, height: 70 }),
      thing('任务内容', { x: 15.5, y: 10 }, [taskContent]),
      thing('奖励内容', { x: 15.5, y: 35 }, [txtRewardGroupText]),
      txtRewardGroup,
      buttonObject('领取按钮', btnGet, { x: 253.5, y: 35, source: drawn('getBtn1'), width: 83, height: 31 }, [
        buttonText('领取', 18, [83, 30], { name: '领取按钮文本' }),
      ]),
    ],
  );
}
