import { chance } from '../art/chance';
import { mix, noise, pluck, type Samples, silence, slide, tone } from './synth';

export interface Song {
  /** Beats a minute. */
  tempo: number;
  /** The lowest note, and the steps of the scale above it. */
  root: number;
  scale: readonly number[];
  /** One chord a bar of four beats, as steps of the scale. */
  chords: readonly number[];
  seed: number;
  drums: boolean;
}

const MAJOR = [0, 2, 4, 5, 7, 9, 11];
const MINOR = [0, 2, 3, 5, 7, 8, 10];

/** What is heard on the road, in the city, and where it gets dangerous. */
export const songs: Readonly<Record<string, Song>> = {
  r3_mp3: { tempo: 108, root: 50, scale: MAJOR, chords: [0, 4, 5, 3, 0, 4, 3, 4, 5, 2, 3, 0, 3, 4, 0, 4], seed: 12, drums: true },
  r7_mp3: { tempo: 84, root: 55, scale: MAJOR, chords: [0, 5, 3, 4, 0, 2, 3, 4, 5, 3, 0, 4], seed: 31, drums: false },
  r8_mp3: { tempo: 132, root: 52, scale: MINOR, chords: [0, 0, 5, 6, 0, 3, 5, 4, 0, 0, 5, 6, 3, 4, 0, 4], seed: 8, drums: true },
};

/** Plays a song once; its end leads into its beginning. */
export function play({ tempo, root, scale, chords, seed, drums }: Song): Samples {
  const beat = 60 / tempo;
  const bar = 4 * beat;
  const out = silence(chords.length * bar);
  const add = (sound: Samples, at: number, volume: number) => mix(out, sound, at, volume, true);
  const key = (step: number) => root + scale[((step % 7) + 7) % 7] + 12 * Math.floor(step / 7);

  chords.forEach((chord, i) => {
    const at = i * bar;
    for (const step of [0, 2, 4]) add(tone(key(chord + step) + 12, bar * 0.92, [1, 0.35, 0.12], 0.25, 0.5), at, 0.055);
    for (const half of [0, 2]) add(pluck(key(chord) - 12, beat * 2, 0.3), at + half * beat, 0.42);
    for (let n = 0; n < 8; n++) add(pluck(key(chord + [0, 2, 4, 7, 4, 2, 4, 7][n]) + 12, beat * 1.6, 0.6), at + (n * beat) / 2, 0.2);
    if (!drums) return;
    for (const n of [0, 2]) add(slide(130, 42, 0.22), at + n * beat, 0.5);
    for (const n of [1, 3]) add(noise(0.16, 0.35), at + n * beat, 0.3);
    for (let n = 0; n < 8; n++) add(noise(0.05, 0.05), at + (n * beat) / 2, n % 2 ? 0.09 : 0.05);
  });

  // The tune: a phrase of two bars that comes back over other chords, and answers itself at its end.
  const random = chance(seed);
  const rhythms = [
    [0, 1, 1.5, 2, 3],
    [0, 0.5, 1, 2, 3, 3.5],
    [0, 1.5, 2, 3],
  ];
  const phrase = Array.from({ length: 2 }, () =>
    rhythms[Math.floor(random(0, rhythms.length))].map((when) => ({ when, step: Math.floor(random(0, 5)) })),
  );
  chords.forEach((chord, i) => {
    if (i % 8 >= 6 && i % 2) return;
    phrase[i % 2].forEach(({ when, step }, n, notes) => {
      const length = ((notes[n + 1]?.when ?? 4) - when) * beat * 0.9;
      const own = n % 2 ? step : [0, 2, 4][step % 3];
      add(tone(key(chord + own) + 24, length, [1, 0.12, 0.22, 0.04], 0.03, 0.12, 0.004), i * bar + when * beat, 0.12);
    });
  });
  return out;
}
