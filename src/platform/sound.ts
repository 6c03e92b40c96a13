import { log } from './log.ts';
import { later } from './queue.ts';
import { shell } from './shell.ts';
import { inTime } from './timeLimit.ts';

interface Track {
  path: string;
  loop: boolean;
}

/** Milliseconds within which equal effects are one: ten chips that land together must not be ten times as loud. */
const TOGETHER = 50;

/** Milliseconds. A sound that does not come is asked for again when it is next played. */
const PATIENCE = 120_000;

let context: AudioContext | undefined;
let musicGain: GainNode;
let effectGain: GainNode;
let musicVolume = 1;
let effectVolume = 1;
let wanted: Track | null = null;
let music: AudioBufferSourceNode | undefined;
/** 0 while it is paused. */
let musicPace = 1;
const effects = new Set<AudioBufferSourceNode>();
const lastPlayed = new Map<string, number>();
const sounds = new Map<string, Promise<AudioBuffer | null>>();
let effectsStopped = 0;

/** One piece of music and any number of effects. A missing file is silent. */
export const sound = {
  playMusic(path: string, loop: boolean): void {
    this.stopMusic();
    musicPace = 1;
    wanted = { path, loop };
    startMusic(wanted);
  },
  stopMusic(): void {
    wanted = null;
    music?.stop();
    music = undefined;
  },
  /** Fetches the music before the first touch, which starts it. */
  async prepareMusic(): Promise<void> {
    if (wanted) await fetchMusic(wanted);
  },
  pauseMusic(isPaused: boolean): void {
    musicPace = isPaused ? 0 : 1;
    if (music) music.playbackRate.value = musicPace;
  },

  async playEffect(path: string, loop = false): Promise<void> {
    const now = performance.now();
    if (context?.state !== 'running' || now - (lastPlayed.get(path) ?? -TOGETHER) < TOGETHER) return;
    lastPlayed.set(path, now);
    const stopped = effectsStopped;
    const effect = await start({ path, loop }, effectGain, () => stopped === effectsStopped);
    if (!effect) return;
    effects.add(effect);
    effect.onended = () => effects.delete(effect);
  },
  stopEffects(): void {
    effectsStopped++;
    for (const effect of effects) effect.stop();
    effects.clear();
  },
  /** Those that play now. */
  pauseEffects(isPaused: boolean): void {
    for (const effect of effects) effect.playbackRate.value = isPaused ? 0 : 1;
  },

  /** Frees what was read; it is read again when it is played. */
  unload: (path: string): boolean => sounds.delete(path),

  /** Gives the device back. The next touch opens it anew. */
  end(): void {
    this.stopMusic();
    this.stopEffects();
    context?.close();
    context = undefined;
  },

  get musicVolume() {
    return musicVolume;
  },
  set musicVolume(volume) {
    musicVolume = volume;
    if (context) musicGain.gain.value = volume;
    // While it was turned off it did not come. As a new track, or one that is on its way would play beside it.
    if (wanted && !music) {
      wanted = { ...wanted };
      startMusic(wanted);
    }
  },
  get effectVolume() {
    return effectVolume;
  },
  set effectVolume(volume) {
    effectVolume = volume;
    if (context) effectGain.gain.value = volume;
  },
};

/** Browsers stay silent until the first touch: the music wanted by then starts with it. */
export function openSound(): void {
  // While somebody is on the phone it may refuse. The next touch tries again.
  const resume = () => context?.resume().catch(() => {});
  const wake = () => {
    if (context) {
      if (context.state !== 'running' && !document.hidden) resume();
      return;
    }
    context = new AudioContext();
    musicGain = gain(context, musicVolume);
    effectGain = gain(context, effectVolume);
    if (wanted) startMusic(wanted);
  };
  // Safari takes only the last of these for a touch.
  for (const touch of ['keydown', 'pointerup', 'touchend']) addEventListener(touch, wake, { capture: true });

  // A phone in a pocket makes no music; a hidden tab on a desk may still tell that it is the player's turn.
  if (shell.system !== 'ios' && shell.system !== 'android') return;
  document.addEventListener('visibilitychange', () => {
    if (document.hidden) context?.suspend();
    else resume();
  });
}

function gain(context: AudioContext, volume: number): GainNode {
  const node = context.createGain();
  node.gain.value = volume;
  node.connect(context.destination);
  return node;
}

const isHeard = (track: Track) => wanted === track && musicVolume > 0;

/** When its turn comes it may have been stopped, as at the table, or turned off. */
const fetchMusic = (track: Track) => later(async () => isHeard(track) && read(track.path));

async function startMusic(track: Track): Promise<void> {
  if (!context) return;
  await fetchMusic(track);
  if (isHeard(track)) music = (await start(track, musicGain, () => wanted === track)) ?? music;
  if (music) music.playbackRate.value = musicPace;
}

async function start({ path, loop }: Track, to: GainNode, stillWanted: () => boolean) {
  const buffer = await read(path);
  if (!context || !buffer || !stillWanted()) return null;
  const source = context.createBufferSource();
  source.buffer = buffer;
  source.loop = loop;
  source.connect(to);
  source.start();
  return source;
}

/** Fetches a sound, so that it plays without delay later on. */
export function read(path: string): Promise<AudioBuffer | null> {
  let reading = sounds.get(path);
  if (!reading) {
    reading = decode(path).catch((error) => {
      log.warn(`No sound ${path}`, error);
      sounds.delete(path);
      return null;
    });
    sounds.set(path, reading);
  }
  return reading;
}

async function decode(path: string): Promise<AudioBuffer> {
  const file = await inTime(PATIENCE, async (signal) => {
    const reply = await fetch(path, { signal });
    if (!reply.ok) throw new Error(reply.statusText);
    return reply.arrayBuffer();
  });
  // Before the first touch only this kind of context may be made.
  const decoder = context ?? new OfflineAudioContext(1, 1, 44_100);
  return decoder.decodeAudioData(file);
}
