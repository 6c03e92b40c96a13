/*
 * Checks that a keyboard a third as high as the screen is wide lifts the stage for a low field and
 * leaves it alone for a high one, with `shiftStage` mocked to record the amount.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { shiftStage } from '../../platform/screen.ts';
import { GameObject, IME } from '../index.ts';
import { freshStage } from '../testing.ts';
import { Box } from './index.ts';

vi.mock(import('../../platform/screen.ts'), async (original) => ({
  ...(await original()),
  shiftStage: vi.fn(),
}));

beforeEach(freshStage);

test.each([
  [400, -120],
  [100, 0],
])('with a field at %i the keyboard moves the stage by %i', (y, shift) => {
  const field = new GameObject().addComponent(Box);
  field.height = 40;
  field.transform.y = y;
  field.setFocus();
  IME.onShow(480, 160);
  expect(shiftStage).toHaveBeenLastCalledWith(shift);
});
