import { Behaviour } from './Behaviour.ts';
import { Debug } from './Debug.ts';

/** Keeps the place of sounds that belong to an object. There are none yet: `AudioTool` plays them all. */
export class AudioSource extends Behaviour {
  volume = 1;
  loop = false;
  playOnAwake = true;
  mute = false;
  clip = '';

  awake(): void {
    Debug.logError('AudioSource暂未实现，请换成AudioTool！');
  }
}
