/*
 * Lays out the window that asks for an update: a scrolling text and, below it, two buttons that
 * share their place with a progress bar. The pieces `UpdateWindow` works with are made once as
 * constants and used twice, as its fields and in the object tree, so the view changes the very
 * objects that show.
 */
import { Box, Button, ProgressBar, Scroller, Sprite } from '../kelo/gui/index.ts';
import { Parser, type Piece, piece, sheet, type Thing, thing } from '../kelo/index.ts';
import { buttonObject, GOLD, label, windowObjects } from '../vek/ui/index.ts';
import { UpdateWindow } from './UpdateWindow.ts';

const maskBg = piece(Box, { width: 960, height: 640, alpha: 0 });
/**
 * As wide as the scroller, so that it only has to scroll downwards, and without a height, since
 * the text may be long.
 */
const updateTipText = label({ size: 20, width: 620, textAlign: 'left', verticalAlign: 'top' });
const updateTips = piece(Scroller, { width: 620, height: 230, direction: 'Vertical' });
/**
 * Both pictures of the bar need the same size. At x 175.5 its middle is 175.5 + 339 / 2 = 345,
 * half of the panel's 690.
 */
const bar = { width: 339, height: 23 };
const downSprite = piece(Sprite, { source: 'buySitDown.plist/buySitDown_track.png', ...bar });
const upSprite = piece(Sprite, { source: 'buySitDown.plist/buySitDown_trackHighlight.png', ...bar });
const updateProgressBar = piece(ProgressBar, { downSprite, upSprite });
const progressText = label({ size: 18, width: 150, height: 20 });
const exitBtn = piece(Button);
const updateBtn = piece(Button);

/**
 * The x values 225 and 465 lie 120 to either side of the panel's middle, 345. The caption starts
 * at -90, half of its width of 180.
 */
function choice(name: string, button: Piece<Button>, x: number, face: string): Thing {
  const look = { x, y: 390, source: `public.plist/${face}.png`, width: 180, height: 60 };
  const caption = label({ text: name, size: 22, width: 180, height: 60 });
  return buttonObject(name, button, look, [thing(name, { x: -90, y: -33 }, [caption])]);
}

export class UpdateWindowUI extends Parser {
  override readonly resource = [...sheet('public'), ...sheet('buySitDown')];
  readonly root = thing(
    'UpdateWindowUI',
    [
      piece(UpdateWindow, {
        maskBg,
        autoClose: false,
        updateTipText,
        updateTips,
        updateBtn,
        exitBtn,
        updateProgressBar,
        progressText,
      }),
    ],
    windowObjects(
      { maskBg },
      { panel: { source: 'public.plist/windowBg2.png', width: 690, height: 465 } },
      [
        thing('标题', { x: 195, y: 30 }, [
          label({ text: '更新提示', size: 28, width: 300, height: 50, color: GOLD }),
        ]),
        thing('更新日志组', { x: 35, y: 105 }, [updateTips], [thing('更新日志', [updateTipText])]),
        thing(
          '更新进度条',
          { x: 175.5, y: 378 },
          [updateProgressBar],
          [
            thing('downSprite', [downSprite]),
            thing('upSprite', [upSprite]),
            thing('TextField', { x: 94.5, y: 1.5 }, [progressText]),
          ],
        ),
        choice('退出游戏', exitBtn, 225, 'btn2'),
        choice('立即更新', updateBtn, 465, 'btn1'),
      ],
      '窗口内容',
    ),
  );
}
