import type { Sprite } from '../kelo/gui/index.ts';
import { DontRequireReceiver } from '../kelo/index.ts';
import { hasFrame } from '../platform/loader.ts';
import { BaseBehaviour } from './BaseBehaviour.ts';
import { Event } from './Event.ts';
import { StringUtils } from './StringUtils.ts';

/** Shows numbered pictures one after another. Each time the last is up it sends "animationComplete". */
export class Animation extends BaseBehaviour {
  sprite!: Sprite;
  /** The name of the pictures, with "{0}" for their number from 0 on: "loading.plist/loading{0}.png". */
  animationSource = '';
  /** How many pictures there are, when they are files; those of a sheet are counted. */
  frameNum = 0;
  /** Seconds that each picture stays. */
  frameRate = 0;
  loop = true;
  autoPlay = true;
  frames: string[] = [];

  private next = 0;
  private _isPlaying = false;

  /** The number of the picture that comes next. */
  get currentFrame(): number {
    return this.next;
  }

  get isPlaying(): boolean {
    return this._isPlaying;
  }

  awake(): void {
    this.setFrames();
  }

  start(): void {
    this.refresh();
  }

  override onDestroy(): void {
    this.stop();
    super.onDestroy();
  }

  /** To be called after a change of the settings. */
  refresh(): void {
    this.stop();
    this.setFrames();
    if (this.autoPlay) this.play();
    else if (this.frames.length > 0) this.sprite.source = this.frames[0];
  }

  setFrames(): void {
    if (!this.animationSource) return;
    const isSheet = this.animationSource.includes('.plist');
    const name = (i: number) => StringUtils.format(this.animationSource, i);
    this.frames = [];
    for (let i = 0; isSheet ? hasFrame(name(i)) : i < this.frameNum; i++) {
      this.frames.push(isSheet ? name(i) : `res/resource/${name(i)}`);
    }
  }

  /** From the first picture on. */
  play(): void {
    this.stop();
    if (this.frames.length === 1) this.onInterval();
    if (this.frames.length < 2) return;
    this._isPlaying = true;
    this.invokeRepeating('onInterval', 0, this.frameRate);
  }

  /** The picture that is up stays. */
  stop(): void {
    this.next = 0;
    this._isPlaying = false;
    this.cancelInvoke('onInterval');
  }

  onInterval(): void {
    this.sprite.source = this.frames[this.next++];
    if (this.next < this.frames.length) return;
    if (this.loop) this.next = 0;
    else this.stop();
    this.sendMessage(Event.animationComplete, this, DontRequireReceiver);
  }
}
