import type { Finger } from '../../platform/touch.ts';
import type { GameObject } from '../core/GameObject.ts';

/** What a touched component tells its object. */
export const TouchEvent = {
  TouchBegin: 'onTouchBegin',
  TouchEnd: 'onTouchEnd',
  TouchMove: 'onTouchMove',
  TouchOver: 'onTouchOver',
  TouchOut: 'onTouchOut',
  /** A tap: the finger left close to where it came down. */
  TouchTab: 'onTouchTab',
  /** Nobody sends it: who loses a finger hears `TouchOut`. */
  TouchCancel: 'onTouchCancel',
} as const;

export const ChangeEvent = {
  CHANGE: 'onChange',
  DATA_CHANGE: 'onDataChange',
  COLLECTION_CHANGE: 'onCollectionChange',
} as const;

export const FocusEvent = {
  FOCUS_IN: 'onFocusIn',
  FOCUS_OUT: 'onFocusOut',
} as const;

/** Comes with every touch message but `onTouchMove`, which brings the finger itself. */
export class TouchData {
  constructor(
    /** The object of the touched component. */
    readonly target: GameObject,
    readonly finger: Finger,
  ) {}
}
