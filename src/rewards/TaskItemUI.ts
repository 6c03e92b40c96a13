/*
 * Lays out one row of the task list: picture, description, progress bar, reward, and at the right
 * a button or a plate. The pieces that change are made above the class and handed both to
 * TaskItem, which fills them, and to the tree, which places them. Texts and the first picture are
 * set anew by onDataChange.
 */
import { Button, ProgressBar, Sprite, Through } from '../kelo/gui/index.ts';
import { Parser, piece, sheet, thing, Vector2 } from '../kelo/index.ts';
import { buttonObject, buttonText, label, picture } from '../vek/ui/index.ts';
import { TaskItem } from './TaskItem.ts';

const drawn = (name: string) => `taskWindow.plist/${name}.png`;

const taskImage = piece(Sprite, { source: drawn('gold_68_1'), width: 70, height: 70 });
const taskContent = label({ size: 20, width: 275, height: 44, textAlign: 'left' });
const taskAward = label({ size: 22, width: 160, height: 60 });
const downSprite = piece(Sprite, { source: drawn('progress_1'), width: 189, height: 24 });
/**
 * Smaller than downSprite by 4 each way and placed at 2, 2, which leaves an even rim of 2 around
 * the bar.
 */
const upSprite = piece(Sprite, { source: drawn('progress_2'), width: 185, height: 20 });
const progress = piece(ProgressBar, { downSprite, upSprite });
const progressText = label({ size: 18, width: 160, height: 24 });
const getBtn = piece(Button);
/**
 * The position is minus half the size, so the plate lies around its object's origin. That origin
 * is 638, 40 as for the button, whose place it takes; scaled by 0.85 it measures about 134 by 48.
 */
const statusGroup = piece(Sprite, {
  source: drawn('btn_border'),
  width: 158,
  height: 56,
  position: new Vector2(-79, -28),
});
const statusText = label({ size: 28, width: 100, height: 50, position: new Vector2(-50, -27) });

export class TaskItemUI extends Parser {
  /**
   * TaskItem picks its reward pictures from this sheet too, so they are covered by the same
   * resource.
   */
  override readonly resource = sheet('taskWindow');
  readonly root = thing(
    'TaskItemUI',
    [
      piece(TaskItem, {
        taskImage,
        taskContent,
        taskAward,
        progress,
        progressText,
        getBtn,
        statusGroup,
        statusText,
      }),
      piece(Through),
    ],
    [
      thing('奖励图标', { x: 4, y: 6 }, [taskImage]),
      thing('任务描述', { x: 94, y: 7 }, [taskContent]),
      thing(
        '进度条',
        { x: 94, y: 51 },
        [progress],
        [
          thing('downSprite', [downSprite]),
          thing('upSprite', { x: 2, y: 2 }, [upSprite]),
          thing('任务进度', { x: 14.5, y: -0.5 }, [progressText]),
        ],
      ),
      thing('奖励内容', { x: 354, y: 11 }, [taskAward]),
      buttonObject('领取按钮', getBtn, { x: 638, y: 40, source: drawn('btn1_0'), width: 139, height: 54 }, [
        buttonText('领取', 24, [120, 50], { up: 3, name: '领取' }),
      ]),
      thing(
        '边框',
        { x: 638, y: 40, scaleX: 0.85, scaleY: 0.85 },
        [statusGroup],
        [thing('状态', [statusText])],
      ),
      picture('分割线', 0, 86, drawn('line'), { width: 700, height: 1 }),
    ],
  );
}
