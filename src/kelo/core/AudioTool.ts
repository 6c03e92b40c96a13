import { sound } from '../../platform/sound.ts';
import { Behaviour } from './Behaviour.ts';
import { dontDestroyOnLoad } from './destroy.ts';

const ROOT = 'res/resource/';

/** The one way to make sound: one piece of music and any number of effects, by paths like "sound/bg.mp3". */
export class AudioTool extends Behaviour {
  private static instance: AudioTool | null = null;

  /** None until the first scene has woken it. */
  static getInstance(): AudioTool | null {
    return AudioTool.instance;
  }

  awake(): void {
    AudioTool.instance = this;
    dontDestroyOnLoad(this);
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

  /** From 0 to 1. At 0 the music plays on, unheard. */
  static setMusicVolume(volume: number): void {
    sound.musicVolume = volume;
  }

  static setEffectsVolume(volume: number): void {
    sound.effectVolume = volume;
  }
}
