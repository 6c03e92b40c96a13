import { type Operations, shell } from '../platform/shell.ts';
import { BaseBehaviour } from './BaseBehaviour.ts';

/** The way to the phone's own program around the page. */
export class BaseNativeBridge extends BaseBehaviour {
  /** The answer is "" where there is no such program, as in a browser. */
  callNative<Name extends keyof Operations>(operation: Name, ...told: Parameters<Operations[Name]>): string {
    const [value = ''] = told;
    return shell.call(operation, typeof value === 'string' ? value : JSON.stringify(value));
  }
}
