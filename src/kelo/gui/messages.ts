import type { Finger } from '../../platform/touch.ts';
import { Event } from '../core/Event.ts';
import type { GameObject } from '../core/GameObject.ts';

/** What a touched component tells its object. */
export class TouchEvent extends Event {
  static readonly TouchBegin = 'onTouchBegin';
  static readonly TouchEnd = 'onTouchEnd';
  static readonly TouchMove = 'onTouchMove';
  static readonly TouchOver = 'onTouchOver';
  static readonly TouchOut = 'onTouchOut';
  /** A tap: the finger left close to where it came down. */
  static readonly TouchTab = 'onTouchTab';
  /** Nobody sends it: whoever loses a finger hears `TouchOut`. */
  static readonly TouchCancel = 'onTouchCancel';
}

export class ChangeEvent extends Event {
  static readonly CHANGE = 'onChange';
  static readonly DATA_CHANGE = 'onDataChange';
  static readonly COLLECTION_CHANGE = 'onCollectionChange';
}

export class FocusEvent extends Event {
  static readonly FOCUS_IN = 'onFocusIn';
  static readonly FOCUS_OUT = 'onFocusOut';
}

/** Comes with every touch message but `onTouchMove`, which brings the finger itself. */
export class TouchData {
  constructor(
    /** The object of the touched component. */
    readonly target: GameObject,
    readonly finger: Finger,
  ) {}
}
