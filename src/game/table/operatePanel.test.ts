import { afterEach, beforeEach, expect, test } from 'vitest';
import { UIAnchor } from '../../kelo/gui/index.ts';
import { Parser, stage } from '../../kelo/index.ts';
import { freshStage } from '../../kelo/testing.ts';
import { OperatePanelView } from '../OperatePanelView.ts';
import { operatePanel } from './operatePanel.ts';
import { raisePanel } from './raisePanel.ts';

const operate = operatePanel(OperatePanelView, () => raise.raiseChipsPanel);
const raise = raisePanel(operate.operatePanelView, []);

class PanelUI extends Parser {
  readonly root = [operate.object, raise.object];
}

beforeEach(freshStage);
afterEach(() => {
  stage.width = 960;
});

test('the betting controls stand still whatever they show, at their distance from the right edge', () => {
  const panel = new PanelUI().init();
  const { transform } = panel;
  const place = () => {
    panel.getComponent(UIAnchor)?.setUI();
    return [transform.x, transform.y];
  };
  expect(place()).toEqual([368, 570.5]);
  for (const { gameObject } of transform.children) gameObject.renderer.enabled = false;
  expect(place()).toEqual([368, 570.5]);
  stage.width = 1390;
  expect(place()).toEqual([798, 570.5]);
});
