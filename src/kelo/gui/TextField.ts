import { Container, Sprite as PixiSprite, Texture } from 'pixi.js';
import { typing } from '../../platform/typing.ts';
import { Color } from '../core/Color.ts';
import { clearInterval, setInterval } from '../core/timers.ts';
import type { TextAlign, TextFieldTypeType, VerticalAlign } from './enums.ts';
import { beginningThatFits, endThatFits, LINE, Lines, sizeThatFits } from './Lines.ts';
import { ChangeEvent } from './messages.ts';
import { UIBehaviour } from './UIBehaviour.ts';

const PROMPT_COLOR = 0x7d7d7d;
/** Milliseconds between two changes of the caret. */
const BLINK = 500;
const CARET_WIDTH = 2;

/** A text, or a field to type one into, at its end. */
export class TextField extends UIBehaviour<Container> {
  type: TextFieldTypeType = 'Label';
  /** Longest text that can be typed, in UTF-16 units; 0 sets no limit. */
  maxChars = 0;
  /** Every name stands for the one font of the game. */
  frontName = '';
  /** A text too wide for its box is written smaller, not in several lines. */
  shrinks = false;

  private _text = '';
  private _color = Color.white;
  private _size = 12;
  private _displayAsPassword = false;
  private _textAlign: TextAlign = 'left';
  private _verticalAlign: VerticalAlign = 'top';
  private _prompt = '';

  private readonly lines = new Lines(() => this.changed());
  private caret: PixiSprite | null = null;
  private blinking = 0;

  get text(): string {
    return this._text;
  }
  /** Nothing at all shows nothing. */
  set text(value: string | number | null | undefined) {
    this._text = String(value ?? '');
    if (typist === this) typing.text = this._text;
    this.changed();
  }

  get color(): Color {
    return this._color;
  }
  set color(value: Color) {
    this._color = value;
    this.changed();
  }

  /** Of the font, in design pixels. */
  get size(): number {
    return this._size;
  }
  set size(value: number) {
    this._size = value;
    this.changed();
  }

  get displayAsPassword(): boolean {
    return this._displayAsPassword;
  }
  set displayAsPassword(value: boolean) {
    this._displayAsPassword = value;
    this.changed();
  }

  get textAlign(): TextAlign {
    return this._textAlign;
  }
  set textAlign(value: TextAlign) {
    this._textAlign = value;
    this.changed();
  }

  get verticalAlign(): VerticalAlign {
    return this._verticalAlign;
  }
  set verticalAlign(value: VerticalAlign) {
    this._verticalAlign = value;
    this.changed();
  }

  /** Shows in an empty field that nobody types into. */
  get prompt(): string {
    return this._prompt;
  }
  set prompt(value: string) {
    this._prompt = value;
    this.changed();
  }

  /** Of the box, or of the text where that is larger. A text breaks at the width that is set. */
  override get width(): number {
    return Math.max(super.width, this.lines.textWidth);
  }
  override set width(value: number) {
    super.width = value;
  }

  override get height(): number {
    return Math.max(super.height, this.lines.textHeight);
  }
  override set height(value: number) {
    super.height = value;
  }

  protected createNode(): Container {
    const node = new Container();
    node.addChild(this.lines);
    if (this.type === 'Input') {
      this.caret = new PixiSprite({ texture: Texture.WHITE, width: CARET_WIDTH, visible: false });
      node.addChild(this.caret);
    }
    return Object.assign(node, { describe: () => ({ text: this.shownText }) });
  }

  private get hasFocus(): boolean {
    return UIBehaviour.focus === this;
  }

  private get showsPrompt(): boolean {
    return this.type === 'Input' && !this._text && !this.hasFocus;
  }

  private get shownText(): string {
    if (this.showsPrompt) return this._prompt;
    const text = typist === this ? typing.draft : this._text;
    return this._displayAsPassword ? '*'.repeat(text.length) : text;
  }

  /** A box without room for a second line shows the end of a long text to whoever types, else its beginning. */
  private get isOneLine(): boolean {
    return (
      this.type === 'Input' && !this.showsPrompt && super.width > 0 && super.height < 2 * LINE * this._size
    );
  }

  protected override validate(node: Container): void {
    super.validate(node);
    const { lines, caret, shownText } = this;
    const part = this.hasFocus ? endThatFits : beginningThatFits;
    const text = this.isOneLine ? part(shownText, this._size, super.width - CARET_WIDTH) : shownText;
    const size = this.shrinks ? sizeThatFits(text, this._size, super.width) : this._size;
    lines.write(text, size, super.width, this._textAlign);
    lines.place(super.width, super.height, this._textAlign, this._verticalAlign);
    lines.tint = this.showsPrompt ? PROMPT_COLOR : this._color.rgb;
    if (!caret) return;
    caret.height = this._size;
    caret.position.set(lines.x + lines.endWidth, lines.y + lines.textHeight - this._size * 1.1);
    caret.tint = this._color.rgb;
  }

  override setFocus(): void {
    super.setFocus();
    if (this.type === 'Input') this.attach();
  }

  /** Some phones open their keyboard only when the finger is lifted. */
  onTouchEnd(): void {
    if (this.type === 'Input' && this.hasFocus) this.attach();
  }

  onFocusOut(): void {
    if (this.type === 'Input') this.detach();
  }

  private attach(): void {
    // What is being composed would be lost.
    if (typist === this && typing.composing) return;
    typist = this;
    typing.attach({
      text: this._text,
      password: this._displayAsPassword,
      maxLength: this.maxChars,
      box: this.computeBounds(),
    });
    this.changed();
    clearInterval(this.blinking);
    this.blinking = setInterval(this.blink, this, BLINK);
  }

  private detach(): void {
    typing.detach();
    typist = null;
    clearInterval(this.blinking);
    if (this.caret) this.caret.visible = false;
    this.changed();
  }

  private blink(): void {
    if (this.caret) this.caret.visible = typing.attached && !this.caret.visible;
    this.leaveWhenHidden();
  }

  /** Nobody types into what cannot be seen. */
  private leaveWhenHidden(): void {
    if (this.visible && this.gameObject.renderer.isVisible) return;
    if (this.hasFocus) UIBehaviour.focus = null;
    this.detach();
  }

  /** Takes over what was typed. A word that is still being composed is only drawn. */
  onTextChange(): void {
    this.leaveWhenHidden();
    if (typist !== this) return;
    this.changed();
    if (typing.composing) return;
    this.text = shorten(typing.text, this.maxChars);
    this.tell(ChangeEvent.CHANGE, this);
  }

  /** Goes on typing in another field of the same window. */
  onTab(step: 1 | -1): void {
    const fields = this.transform.root.gameObject
      .getComponentsInChildren(TextField)
      .filter(
        ({ type, visible, gameObject }) => type === 'Input' && visible && gameObject.renderer.isVisible,
      );
    fields.at((fields.indexOf(this) + step) % fields.length)?.setFocus();
  }

  override onReadyDestroy(): void {
    if (typist === this) this.detach();
    super.onReadyDestroy();
  }
}

/** Whose text the hidden input holds. It may still hear of it when another has taken the focus. */
let typist: TextField | null = null;
typing.onChange(() => typist?.onTextChange());
typing.onEnter(() => typing.detach());
typing.onTab((step) => typist?.onTab(step));

/** Never in the middle of a character that takes two units. */
function shorten(text: string, length: number): string {
  if (!length || text.length <= length) return text;
  const cut = text.slice(0, length);
  return /[\uD800-\uDBFF]$/.test(cut) ? cut.slice(0, -1) : cut;
}
