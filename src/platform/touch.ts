import { toStage } from './screen.ts';

export interface Finger {
  id: number;
  x: number;
  y: number;
  /** When it was there, in milliseconds; left out, now. A busy game hears of it later. */
  time?: number;
}

export interface Point {
  x: number;
  y: number;
}

export interface TouchHandler {
  down(finger: Finger): void;
  move(finger: Finger): void;
  up(finger: Finger): void;
  cancel(finger: Finger): void;
  /** A mouse's wheel, or two fingers on a trackpad, move what lies there by so much. */
  roll?(place: Point, way: Point): void;
}

const handlers = new Set<TouchHandler>();

/** Hears every finger, and the left mouse button as one, in design pixels. */
export function onTouch(handler: TouchHandler): () => void {
  handlers.add(handler);
  return () => handlers.delete(handler);
}

/** Takes over the touches of an element, so that the page under it neither scrolls, zooms nor selects. */
export function watchTouches(host: HTMLElement): void {
  const pressed = new Map<number, Finger>();

  const tell = (what: 'down' | 'move' | 'up' | 'cancel', finger: Finger) => {
    for (const handler of [...handlers]) handler[what](finger);
  };
  const follow = (event: PointerEvent): Finger => ({
    id: event.pointerId,
    ...toStage(event.clientX, event.clientY),
    time: event.timeStamp,
  });

  host.addEventListener('pointerdown', (event) => {
    if (event.button !== 0) return;
    const finger = follow(event);
    pressed.set(finger.id, finger);
    try {
      host.setPointerCapture(finger.id);
    } catch {
      // Firefox may hide which finger it was.
    }
    tell('down', finger);
  });
  host.addEventListener('pointermove', (event) => {
    if (!pressed.has(event.pointerId)) return;
    const finger = follow(event);
    pressed.set(finger.id, finger);
    tell('move', finger);
  });
  const release = (what: 'up' | 'cancel') => (event: PointerEvent) => {
    const last = pressed.get(event.pointerId);
    if (!last) return;
    pressed.delete(event.pointerId);
    // A cancelled finger has no place of its own any more.
    tell(what, what === 'up' ? follow(event) : last);
  };
  host.addEventListener('pointerup', release('up'));
  host.addEventListener('pointercancel', release('cancel'));
  host.addEventListener('lostpointercapture', release('cancel'));

  host.addEventListener('wheel', ({ clientX, clientY, deltaX, deltaY }) => {
    const place = toStage(clientX, clientY);
    const end = toStage(clientX - deltaX, clientY - deltaY);
    for (const handler of [...handlers]) handler.roll?.(place, { x: end.x - place.x, y: end.y - place.y });
  });

  // "mousedown" would take the page's focus, and with it the soft keyboard, from the hidden input.
  for (const gesture of ['touchstart', 'touchmove', 'mousedown', 'contextmenu', 'gesturestart', 'wheel']) {
    host.addEventListener(gesture, (event) => event.preventDefault(), { passive: false });
  }
}
