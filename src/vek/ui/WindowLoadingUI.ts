import { Parser, thing } from '../../kelo/index.ts';
import { spinner, spinnerResource } from './spinner.ts';

const { behaviour, loadingGroup } = spinner();

/** Lies over one window, which can be used meanwhile. */
export class WindowLoadingUI extends Parser {
  override readonly resource = spinnerResource;
  readonly root = thing('WindowLoadingUI', [behaviour], [loadingGroup]);
}
