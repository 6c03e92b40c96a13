import { ProgressBar, Sprite, UIAnchor, UIStretch } from '../kelo/gui/index.ts';
import { Parser, piece, sheet, thing } from '../kelo/index.ts';
import { shell } from '../platform/shell.ts';
import { HttpRequest } from '../vek/index.ts';
import { label } from '../vek/ui/index.ts';
import { globalObjects } from './globalObjects.ts';
import { LoadView } from './LoadView.ts';

const getAuditStatusHttp = piece(HttpRequest);
const checkVersionHttp = piece(HttpRequest);
const background = piece(Sprite, { source: 'res/resource/loginBg.png', width: 960, height: 640 });

/** Only a phone updates itself: a browser need not wait for the bar's pictures. */
const hasBar = !shell.isWebPlayer;
const strip = (name: string) =>
  piece(Sprite, { source: hasBar ? `buySitDown.plist/${name}.png` : '', width: 339, height: 23 });
const downSprite = strip('buySitDown_track');
const upSprite = strip('buySitDown_trackHighlight');
const updateProgressBar = piece(ProgressBar, { downSprite, upSprite });
const updateProgressBarText = label({ size: 18, width: 150, height: 20 });

/** The first scene: all that lives for the whole run, and the start-up screen. */
export class LoadSceneUI extends Parser {
  /** Only what shows first; the rest follows while the player is being logged in. */
  override readonly resource = [
    'res/resource/loginBg.png',
    'res/resource/loadScene/loadSceneloading1.png',
    'res/resource/loadScene/loadSceneloading2.png',
    ...(hasBar ? sheet('buySitDown') : []),
  ];
  readonly root = [
    globalObjects(),
    thing('LoadView', [
      piece(LoadView, {
        getAuditStatusHttp,
        checkVersionHttp,
        updateProgressBar,
        updateProgressBarText,
      }),
    ]),
    thing('获取审核状态', [getAuditStatusHttp]),
    thing('检查强更新http', [checkVersionHttp]),
    thing('背景', [background, piece(UIStretch, { percentWidth: 100, percentHeight: 100 })]),
    thing(
      '更新进度条',
      [updateProgressBar, piece(UIAnchor, { horizontalCenter: 0, bottom: 100 })],
      [
        thing('downSprite', [downSprite]),
        thing('upSprite', [upSprite]),
        thing('TextField', { x: 94.5, y: 1.5 }, [updateProgressBarText]),
      ],
    ),
  ];
}
