import { Sprite, UIAnchor, UIStretch } from '../kelo/gui/index.ts';
import { Parser, piece, thing } from '../kelo/index.ts';
import { label } from '../vek/ui/index.ts';
import { UpdateView } from './UpdateView.ts';

const NIGHT = 'res/resource/loadScene/loadScenebg.jpg';
const background = piece(Sprite, { source: NIGHT, width: 960, height: 640 });
const text = label({ text: '热更新场景', size: 20, width: 500, height: 200 });

/** Another way in, for builds whose `res/config.json` names it: a picture, and then the first scene proper. */
export class UpdateSceneUI extends Parser {
  override readonly resource = [NIGHT];
  readonly root = [
    thing('背景', [background, piece(UIStretch, { percentWidth: 100, percentHeight: 100 })]),
    thing('updateView', [piece(UpdateView)]),
    thing('TextField', [text, piece(UIAnchor, { horizontalCenter: 0, verticalCenter: 0 })]),
  ];
}
