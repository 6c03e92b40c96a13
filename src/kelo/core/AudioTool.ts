import { sound } from '../../platform/sound.ts';
import { Behaviour } from './Behaviour.ts';
import { dontDestroyOnLoad } from './destroy.ts';

const ROOT = 'res/resource/';

/** The one way to make sound: one piece of music and any number of effects, by paths like "sound/bg.mp3". */
export class AudioTool extends Behaviour {
  static instance: AudioTool | null = null;
  /** Its object outlives the scene. */
  dontDestroyOnLoad = true;

  /** None until the first scene has woken it. */
  static getInstance(): AudioTool | null {
    return AudioTool.instance;
  }

  awake(): void {
    AudioTool.instance = this;
    if (this.dontDestroyOnLoad) dontDestroyOnLoad(this);
  }

  onDestroy(): void {
    AudioTool.instance = null;
  }

  /** Replaces the music that plays. */
  playMusic(source: string, loop = false): void {
    sound.playMusic(ROOT + source, loop);
  }

  playEffect(source: string, loop = false): void {
    sound.playEffect(ROOT + source, loop);
  }

  static stopMusic(): void {
    sound.stopMusic();
  }

  static stopAllEffects(): void {
    sound.stopEffects();
  }

  /** Fetches the music that the player's first touch will start. */
  static prepareMusic(): Promise<void> {
    return sound.prepareMusic();
  }

  static pauseMusic(): void {
    sound.pauseMusic(true);
  }

  static resumeMusic(): void {
    sound.pauseMusic(false);
  }

  static pauseAllEffects(): void {
    sound.pauseEffects(true);
  }

  static resumeAllEffects(): void {
    sound.pauseEffects(false);
  }

  /** Frees the memory of an effect that will not be heard for long. */
  static unloadEffect(source: string): void {
    sound.unload(ROOT + source);
  }

  /** Ends all sound, until the player touches the screen again. */
  end(): void {
    sound.end();
  }

  /** From 0 to 1. At 0 the music plays on, unheard; what has yet to come waits until it is turned on again. */
  static setMusicVolume(volume: number): void {
    sound.musicVolume = volume;
  }

  getMusicVolume(): number {
    return sound.musicVolume;
  }

  static setEffectsVolume(volume: number): void {
    sound.effectVolume = volume;
  }

  getEffectsVolume(): number {
    return sound.effectVolume;
  }
}
