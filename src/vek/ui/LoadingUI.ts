/*
 * Puts a spinner over a layer that fills the stage and catches touches.
 */
import { Box, UIStretch } from '../../kelo/gui/index.ts';
import { Color, Parser, piece, thing } from '../../kelo/index.ts';
import { spinner, spinnerResource } from './spinner.ts';

const { behaviour, loadingGroup } = spinner();
/**
 * Invisible with alpha 0, yet it takes the touches because of `mouseEnabled`; `UIStretch` fits it
 * to other stage sizes.
 */
const touchLayer = { width: 960, height: 640, color: Color.black, alpha: 0, mouseEnabled: true };

/** Covers the whole game: nothing can be touched while it is up. */
export class LoadingUI extends Parser {
  override readonly resource = spinnerResource;
  readonly root = thing(
    'LoadingUI',
    [behaviour],
    [
      thing('遮罩', [piece(Box, touchLayer), piece(UIStretch, { percentWidth: 100, percentHeight: 100 })]),
      loadingGroup,
    ],
  );
}
