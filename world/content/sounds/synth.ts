import { chance } from '../art/chance';

/** Sounds are worked out from numbers: samples from -1 to 1, one channel. */
export const RATE = 22050;

export type Samples = Float32Array<ArrayBuffer>;

export const silence = (seconds: number): Samples => new Float32Array(Math.round(seconds * RATE));

/** Adds a sound to another one, from a moment on. What reaches beyond the end goes on at the start, so that music can repeat. */
export function mix(into: Samples, sound: Samples, at: number, volume = 1, wraps = false): void {
  const start = Math.round(at * RATE);
  for (let i = 0; i < sound.length; i++) {
    const to = start + i;
    if (to < into.length) into[to] += sound[i] * volume;
    else if (wraps) into[to % into.length] += sound[i] * volume;
    else return;
  }
}

/** Frequency of a key; 69 is the A of 440. */
export const pitch = (key: number): number => 440 * 2 ** ((key - 69) / 12);

/** A plucked string: noise that runs round and grows softer. */
export function pluck(key: number, seconds: number, bright = 0.5): Samples {
  const random = chance(key * 7 + 1);
  const out = silence(seconds);
  const period = Math.max(2, Math.round(RATE / pitch(key)));
  const string = Float32Array.from({ length: period }, () => random(-1, 1));
  for (let i = 0; i < out.length; i++) {
    const at = i % period;
    out[i] = string[at];
    string[at] = 0.996 * (bright * string[at] + (1 - bright) * string[(at + 1) % period]);
  }
  return out;
}

/** A wave with a few overtones, which comes and goes softly. */
export function tone(key: number, seconds: number, overtones: readonly number[], attack = 0.02, release = 0.15, vibrato = 0): Samples {
  const out = silence(seconds + release);
  const f = pitch(key);
  let phase = 0;
  for (let i = 0; i < out.length; i++) {
    const t = i / RATE;
    phase += (2 * Math.PI * f * (1 + vibrato * Math.sin(t * 33) * Math.min(1, t * 4))) / RATE;
    const level = Math.min(1, t / attack) * (t > seconds ? Math.max(0, 1 - (t - seconds) / release) : 1);
    let sample = 0;
    for (let n = 0; n < overtones.length; n++) sample += overtones[n] * Math.sin(phase * (n + 1));
    out[i] = sample * level;
  }
  return out;
}

/** Noise that dies away; `dull` from 0 to 1 takes the highs out. */
export function noise(seconds: number, dull = 0.5, seed = 5): Samples {
  const random = chance(seed);
  const out = silence(seconds);
  let last = 0;
  for (let i = 0; i < out.length; i++) {
    last = dull * last + (1 - dull) * random(-1, 1);
    out[i] = last * (1 - i / out.length) ** 2;
  }
  return out;
}

/** A tone that slides from one frequency to another and dies away. */
export function slide(from: number, to: number, seconds: number, curve = 2): Samples {
  const out = silence(seconds);
  let phase = 0;
  for (let i = 0; i < out.length; i++) {
    const t = i / out.length;
    phase += (2 * Math.PI * (from + (to - from) * t)) / RATE;
    out[i] = Math.sin(phase) * (1 - t) ** curve;
  }
  return out;
}

/** Whether a sound goes on behind the others. */
export const isMusic = (sound: Samples): boolean => sound.length > 10 * RATE;

/** How loud sounds are in their loudest moment. Several at once, over music, are hardly ever distorted then. */
const LOUDNESS = 0.18;
/** Music goes on all the time, and would drown blows that are only as loud. */
const MUSIC_LOUDNESS = 0.09;
const MOMENT = RATE / 25;

/** Makes a sound as loud as the others of its kind. Its highest wave does not tell: a click has a high one and is soft. */
export function level(sound: Samples): Samples {
  let highest = 0;
  for (let start = 0; start < sound.length; start += MOMENT) {
    const energy = sound.subarray(start, start + MOMENT).reduce((sum, sample) => sum + sample ** 2, 0);
    highest = Math.max(highest, Math.sqrt(energy / MOMENT));
  }
  const loudness = isMusic(sound) ? MUSIC_LOUDNESS : LOUDNESS;
  return highest ? sound.map((sample) => (sample / highest) * loudness) : sound;
}
