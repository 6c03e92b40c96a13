import { Container } from 'pixi.js';
import { Color } from '../core/Color.ts';
import type { TextAlign, TextFieldTypeType, VerticalAlign } from './enums.ts';
import { UIBehaviour } from './UIBehaviour.ts';

/** A text, or a field to type one into. */
export class TextField extends UIBehaviour {
  type: TextFieldTypeType = 'Label';
  text = '';
  color = Color.white;
  frontName = '';
  size = 12;
  displayAsPassword = false;
  /** Longest text that can be typed; 0 sets no limit. */
  maxChars = 0;
  textAlign: TextAlign = 'left';
  verticalAlign: VerticalAlign = 'top';
  prompt = '';
  protected createNode() {
    return new Container();
  }
}
