import { composes } from './keys.ts';
import { root, screen, toPage } from './screen.ts';
import { shell } from './shell.ts';

export interface Field {
  text: string;
  password: boolean;
  maxLength: number;
  /** Where the field is drawn on the stage: the browser opens its word list beside it. */
  box: { x: number; y: number; width: number; height: number };
}

let input: HTMLInputElement | undefined;
let attached = false;
let composing = false;
let text = '';
let box: Field['box'] = { x: 0, y: 0, width: 0, height: 0 };
/** Height of the soft keyboard in design pixels. */
let keyboard = 0;
const changeListeners = new Set<() => void>();
const enterListeners = new Set<() => void>();
const tabListeners = new Set<(step: 1 | -1) => void>();
const keyboardListeners = new Set<(height: number) => void>();

const tell = <T>(listeners: Set<(value: T) => void>, value: T) => {
  for (const listener of [...listeners]) listener(value);
};
function listen<T>(listeners: Set<T>, listener: T): () => void {
  listeners.add(listener);
  return () => listeners.delete(listener);
}

/**
 * The one hidden input through which everything is typed. Its field, caret included, is drawn on the stage.
 * While Chinese is being composed the text rests: it neither changes nor can be set. The draft has the new word too.
 */
export const typing = {
  get text() {
    return text;
  },
  set text(value: string) {
    if (composing) return;
    text = value;
    if (input && input.value !== value) input.value = value;
  },
  get draft() {
    return composing && input ? input.value : text;
  },
  get composing() {
    return composing;
  },
  get attached() {
    return attached;
  },

  /** Call it while a touch is being handled: phones open their keyboard at no other time. */
  attach(field: Field): void {
    if (composing) input?.blur();
    attached = true;
    text = field.text;
    if (!input) return;
    input.type = field.password ? 'password' : 'text';
    if (field.maxLength > 0) input.maxLength = field.maxLength;
    else input.removeAttribute('maxlength');
    input.value = field.text;
    box = field.box;
    // A keyboard that is up says nothing when it turns to another field.
    if (keyboard > 0) tell(keyboardListeners, keyboard);
    place(input);
    input.focus({ preventScroll: true });
    input.setSelectionRange(text.length, text.length);
  },
  detach(): void {
    attached = false;
    input?.blur();
  },

  /** Hears of each change of the draft, and when it has become the text. */
  onChange: (callback: () => void) => listen(changeListeners, callback),
  onEnter: (callback: () => void) => listen(enterListeners, callback),
  /** On to the next field, or with Shift back to the last. */
  onTab: (callback: (step: 1 | -1) => void) => listen(tabListeners, callback),
  /** Height of the soft keyboard in design pixels, 0 when it has gone. */
  onKeyboard: (callback: (height: number) => void) => listen(keyboardListeners, callback),
};

/** Where the field is seen, also when the stage has made room for the keyboard. */
function place(input: HTMLInputElement): void {
  const { x, y, width, height } = toPage({ ...box, y: box.y + root.y });
  Object.assign(input.style, { left: `${x}px`, top: `${y}px`, width: `${width}px`, height: `${height}px` });
}

export function openTyping(host: HTMLElement): void {
  const field = document.createElement('input');
  field.id = 'typing';
  field.autocomplete = 'off';
  field.tabIndex = -1;
  field.enterKeyHint = 'done';
  host.append(field);
  input = field;

  const take = () => {
    if (!composing && text === field.value) return;
    if (!composing) text = field.value;
    tell(changeListeners, undefined);
  };
  field.addEventListener('input', take);
  field.addEventListener('compositionstart', () => {
    composing = true;
  });
  field.addEventListener('compositionend', () => {
    composing = false;
    take();
  });
  field.addEventListener('keydown', (event) => {
    if (composes(event)) return;
    if (event.key === 'Enter') tell(enterListeners, undefined);
    if (event.key !== 'Tab') return;
    event.preventDefault();
    tell(tabListeners, event.shiftKey ? -1 : 1);
  });
  // All is typed at the end, where the caret is drawn. What is selected up to there may be replaced.
  document.addEventListener('selectionchange', () => {
    const end = field.value.length;
    if (document.activeElement === field && !composing && field.selectionEnd !== end)
      field.setSelectionRange(end, end);
  });
  field.addEventListener('blur', () => {
    // The keyboard's own "done" leaves the field; a page that loses the focus as a whole gets it back.
    if (document.hasFocus()) attached = false;
  });

  /** In the page's own pixels. */
  const cover = (height: number) => {
    const now = Math.round((height * screen.height) / screen.windowHeight);
    if (now === keyboard) return;
    keyboard = now;
    tell(keyboardListeners, keyboard);
    place(field);
  };
  const view = window.visualViewport;
  view?.addEventListener('resize', () =>
    cover(attached ? Math.max(0, screen.windowHeight - view.height * view.scale) : 0),
  );
  shell.on('keyboard', (width, height) => cover(height && (height / width) * screen.windowWidth));
}
