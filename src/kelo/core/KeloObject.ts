import { destroy, destroyImmediate, dontDestroyOnLoad } from './destroy.ts';
import { instantiate } from './instantiate.ts';

export let lastID = 0;

/** What objects and components have in common. */
export abstract class KeloObject {
  static readonly destroy = destroy;
  static readonly destroyImmediate = destroyImmediate;
  static readonly dontDestroyOnLoad = dontDestroyOnLoad;
  static readonly instantiate = instantiate;

  /** No other object or component has it. */
  readonly instanceID = ++lastID;

  abstract get name(): string;
}
