/*
 * Puts together the lesson's scene from the ordinary table, with its seats and its panel of
 * choices exchanged for the tutorial's own. What `pointers` and `tipBox` return is spread into the
 * fields of `TutorialSceneView`, so the names on both sides must match.
 */
import { LATER_TABLE_FILES, TABLE_FILES } from '../game/table/files.ts';
import { tableScene } from '../game/table/tableScene.ts';
import { Parser, piece, sheet, thing } from '../kelo/index.ts';
import { QuickGame } from '../session/QuickGame.ts';
import { pointers } from './pointers.ts';
import { TutorialOperatePanelView } from './TutorialOperatePanelView.ts';
import { TutorialPlayerView } from './TutorialPlayerView.ts';
import { TutorialSceneView } from './TutorialSceneView.ts';
import { tipBox } from './tipBox.ts';

const quickGame = piece(QuickGame);
/**
 * `onTable` and `overAll` are objects to place, on the table and after everything else; the rest
 * are fields for the view.
 */
const { onTable, overAll, ...pointing } = pointers();
const box = tipBox();

/** The table, with a teacher. */
export class TutorialSceneUI extends Parser {
  override readonly resource = [...TABLE_FILES, ...sheet('tutorialScene')];
  override readonly laterResource = LATER_TABLE_FILES;
  readonly root = [
    ...tableScene((parts) => piece(TutorialSceneView, { ...parts, ...pointing, ...box, quickGame }), {
      Seat: TutorialPlayerView,
      OperatePanel: TutorialOperatePanelView,
      onTable: [...onTable, box.tip],
      sizes: { bet: { scale: 0.855, x: 9, y: 4 }, pot: { scale: 0.93, x: 7, y: 1 } },
    }),
    thing('quickGame', [quickGame]),
    thing('步骤集合', [], overAll),
  ];
}
