import { shell } from '../platform/shell.ts';
import { BaseBehaviour } from './BaseBehaviour.ts';

/** The way to the phone's own program around the page. */
export class BaseNativeBridge extends BaseBehaviour {
  /** The answer is "" where there is no such program, as in a browser. */
  callNative(operation: string, text = ''): string {
    return shell.call(operation, text);
  }
}
