import {
  Button,
  ButtonState,
  ChangeEvent,
  TextField,
  type TouchData,
  TouchEvent,
} from '../kelo/gui/index.ts';
import type { Color } from '../kelo/index.ts';
import { BaseBehaviour } from './BaseBehaviour.ts';

/** Makes the buttons below its object tabs, of which one is pressed. A new one is told as "onChange". */
export class TabBar extends BaseBehaviour {
  buttons: Button[] = [];
  /** Of the caption on the pressed one, and on the others; without them it keeps its own. */
  chosenColor: Color | null = null;
  otherColor: Color | null = null;

  private _selected = 0;
  /** The index told last. */
  private oldSelected = 0;

  get selected(): number {
    return this._selected;
  }
  set selected(index: number) {
    this._selected = index;
    if (this.buttons.length === 0) return;
    this.showSelected();
    if (index === this.oldSelected) return;
    this.oldSelected = index;
    this.sendMessage(ChangeEvent.CHANGE, index);
  }

  start(): void {
    this.buttons = this.getComponentsInChildren(Button);
    for (const button of this.buttons) {
      this.addEvent(TouchEvent.TouchTab, button, this.onTouch);
      // A button that is let go thinks that it stands up again.
      this.addEvent(TouchEvent.TouchEnd, button, this.showSelected);
      this.addEvent(TouchEvent.TouchOut, button, this.showSelected);
    }
    this.showSelected();
  }

  onTouch({ target }: TouchData): void {
    this.selected = this.buttons.findIndex((button) => button.gameObject === target);
  }

  private showSelected(): void {
    for (const [index, button] of this.buttons.entries()) {
      const isChosen = index === this._selected;
      button.state = isChosen ? ButtonState.pressed : ButtonState.normal;
      button.updateState();
      const color = isChosen ? this.chosenColor : this.otherColor;
      const caption = button.getComponentInChildren(TextField);
      if (color && caption) caption.color = color;
    }
  }
}
