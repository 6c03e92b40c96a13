import { Sprite } from '../../kelo/gui/index.ts';
import { type Component, GameObject, Tween, type Vector2 } from '../../kelo/index.ts';
import { Animation, BaseBehaviour, BitMapLabel, Event } from '../../vek/index.ts';
import { AnimationUI } from '../../vek/ui/index.ts';
import { CardUI } from './CardUI.ts';
import { DaShangPanel } from './DaShangPanel.ts';
import { DaShangUI } from './DaShangUI.ts';
import { GameOverFntUI } from './GameOverFntUI.ts';
import { PaopaoText } from './PaopaoText.ts';
import { PaopaoTextUI } from './PaopaoTextUI.ts';
import { showAround } from './places.ts';
import { ScoreUI } from './ScoreUI.ts';
import { Stock } from './Stock.ts';

/** A full table is dealt two cards each, and then moves five chips from each seat. */
const CARDS = 18;
const CHIPS = 45;

/** The things that fly, and how they do. The layer lies in the stage's corner: its places are the stage's. */
export abstract class EffectLayer extends BaseBehaviour {
  /** Here lies what flies in dozens, below all else. It alone is drawn apart. */
  private readonly swarm = new GameObject('牌和筹码');
  protected readonly cards = new Stock(this.swarm.transform, CardUI, Sprite);
  protected readonly chips = new Stock(this.swarm.transform, ScoreUI, Sprite);
  protected readonly faces = new Stock(this, AnimationUI, Animation);
  protected readonly bubbles = new Stock(this, PaopaoTextUI, PaopaoText);
  protected readonly tips = new Stock(this, DaShangUI, DaShangPanel);
  protected readonly labels = new Stock(this, GameOverFntUI, BitMapLabel);

  /** What each face does next, when its frames have been shown. */
  private readonly endings = new Map<Animation, (() => void) | undefined>();

  awake(): void {
    this.swarm.transform.parent = this.transform;
    this.swarm.drawApart();
    this.stockUp();
  }

  /** One in each pass: the table opens without waiting for them. */
  stockUp(): void {
    if (this.cards.grow(CARDS) || this.chips.grow(CHIPS)) this.invoke('stockUp', 0);
  }

  /** Ends all that is under way, unseen: nothing of it arrives any more. */
  clear(): void {
    for (const face of this.endings.keys()) face.stop();
    for (const stock of [this.cards, this.chips, this.faces, this.bubbles, this.tips, this.labels]) {
      stock.takeBack();
    }
  }

  /** Moves the corner of a thing there. Nothing arrives on a layer that is gone. */
  protected fly(
    thing: Component,
    to: Vector2,
    duration: number,
    delay: number,
    onComplete: () => void,
  ): void {
    Tween.to(thing.transform, duration, { x: to.x, y: to.y, delay, onComplete });
  }

  /** Shows the frames once or again and again; `ended` is called after the first time. */
  protected play(
    face: Animation,
    frames: string,
    frameRate: number,
    middle: Vector2,
    ended?: () => void,
  ): void {
    if (!this.endings.has(face)) this.addEvent(Event.animationComplete, face, this.onPlayed);
    this.endings.set(face, ended);
    face.animationSource = frames;
    face.frameRate = frameRate;
    face.loop = !ended;
    face.setFrames();
    face.sprite.visible = face.frames.length > 0;
    if (face.sprite.visible) {
      showAround(face.sprite, face.frames[0], middle);
      face.play();
    } else {
      ended?.();
    }
  }

  private onPlayed(face: Animation): void {
    this.endings.get(face)?.();
  }
}
