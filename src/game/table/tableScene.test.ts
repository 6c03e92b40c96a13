/*
 * Builds a table scene whose view, seats and operating panel are small subclasses, and checks that
 * it runs without sending a command or opening a window. The view and the panel write what reaches
 * them into one list, `steps` on the view. The test then compares that list with the order of its
 * taps and messages.
 */
import { expect, test } from 'vitest';
import { CMDConfig } from '../../base/CMDConfig.ts';
import type { TextField } from '../../kelo/gui/index.ts';
import { type Component, Parser, piece, thing } from '../../kelo/index.ts';
import { run } from '../../kelo/testing.ts';
import type { Responses } from '../../vek/index.ts';
import { label } from '../../vek/ui/index.ts';
import { GameView, HEARD } from '../GameView.ts';
import { OperatePanelView } from '../OperatePanelView.ts';
import { PlayerView } from '../PlayerView.ts';
import { isShown, openScene } from '../testing/scene.ts';
import { tableScene } from './tableScene.ts';

/** A table that plays by itself, and goes on with every tap. */
class LessonView extends GameView {
  override readonly response: Responses<LessonView> = { ...HEARD, onPraise: CMDConfig.GET_GET_TASK_AWARD };

  hint!: TextField;
  steps: string[] = [];

  protected override enterTable(): void {}
  protected override leaveTable(): void {}
  /**
   * These pairs replace the parent's, so the shop button has no handler here: its tap adds no step
   * and opens no window.
   */
  protected override taps(): [Component, () => void][] {
    return [[this.bgArea, () => this.steps.push('tap')]];
  }
  protected override onSeatsStarted(): void {
    this.initPlayers();
    this.hint.text = 'begin';
  }
  onPraise(): void {
    this.steps.push('praise');
  }
}

class LessonSeat extends PlayerView {
  override ready(): void {}
  override setLeaveUI(): void {
    this.gameObject.renderer.enabled = false;
  }
}

class LessonPanel extends OperatePanelView {
  override genzhu(): void {
    (this.gameView as LessonView).steps.push('call');
  }
}

class LessonUI extends Parser {
  /**
   * Must be declared before `root`, because class fields are set in order and `root` reads it. The
   * same piece goes into the view's parts and onto the felt.
   */
  private readonly hint = label({ width: 200, height: 30 });
  readonly root = tableScene((parts) => piece(LessonView, { ...parts, hint: this.hint }), {
    Seat: LessonSeat,
    OperatePanel: LessonPanel,
    onTable: [thing('提示', { x: 380, y: 380 }, [this.hint])],
  });
}

test('a table can have its own behaviour, seats, controls and objects, and do without the server', () => {
  const game = openScene({ Scene: LessonUI });
  const view = game.view as LessonView;
  expect([view.hint.text, isShown(view.hint)]).toEqual(['begin', true]);
  // The scene has ten seats, and the ones without a player must be hidden, which leaves the three
  // users that `openScene` lets in.
  expect(view.players.filter(isShown).map(({ data }) => data?.id)).toEqual([1, 2, 3]);
  game.hear.start();
  run(4_000);
  for (const control of [view.bgArea, view.operatePanelView.genzhuButton, view.shopButton]) game.tap(control);
  game.receive(CMDConfig.GET_GET_TASK_AWARD, {});
  expect(view.steps).toEqual(['tap', 'call', 'praise']);
  expect([game.sentNow(), game.windows]).toEqual([[], []]);
});
