/*
 * Checks that the anchor places the betting controls by the screen's width alone: 960 - 592 gives
 * 368, and 1390 - 592 gives 798.
 */
import { afterEach, expect, test } from 'vitest';
import { UIAnchor } from '../../kelo/gui/index.ts';
import { stage } from '../../kelo/index.ts';
import { openScene } from '../testing/scene.ts';

// The stage is shared, so a width left at 1390 would reach later tests.
afterEach(() => {
  stage.width = 960;
});

test('the betting controls stand still whatever they show, at their distance from the right edge', () => {
  const { gameObject, transform } = openScene().view.operatePanelView;
  const place = () => {
    gameObject.getComponent(UIAnchor)?.setUI();
    return [transform.x, transform.y];
  };
  expect(place()).toEqual([368, 570.5]);
  // Bounds that counted the children would change here and shift the panel.
  for (const { gameObject } of transform.children) gameObject.renderer.enabled = false;
  expect(place()).toEqual([368, 570.5]);
  stage.width = 1390;
  expect(place()).toEqual([798, 570.5]);
});
