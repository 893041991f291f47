import { Profession } from '../tables/heroes';
import { chime } from './effects';
import { mix, noise, pitch, type Samples, silence, tone } from './synth';

/** Vowels by the frequencies that the mouth makes louder, in Hz. */
const vowels = { a: [800, 1200, 2700], o: [460, 860, 2600], u: [340, 700, 2400], e: [540, 1850, 2600] };

/** One sung sound. Its overtones are strongest where the vowel has its frequencies. */
function sing(key: number, seconds: number, vowel: keyof typeof vowels): Samples {
  const lowest = pitch(key);
  const overtones = Array.from({ length: Math.floor(3600 / lowest) }, (_, i) => {
    const frequency = lowest * (i + 1);
    const resonance = vowels[vowel].map((peak, n) => Math.exp(-(((frequency - peak) / (110 + 50 * n)) ** 2)) / (1 + n));
    return (0.12 + Math.max(...resonance)) / Math.sqrt(i + 1);
  });
  return tone(key, seconds, overtones, 0.035, 0.18, 0.008);
}

interface Voice {
  /** The key of the first note; 69 is the A of 440. */
  readonly key: number;
  readonly vowels: readonly (keyof typeof vowels)[];
  /** The seconds of a note. */
  readonly pace: number;
}

/** Each profession has its own way of saying that it has come. */
const voices: Readonly<Record<Profession, Voice>> = {
  [Profession.warrior]: { key: 52, vowels: ['e', 'a'], pace: 0.13 },
  [Profession.mage]: { key: 57, vowels: ['u', 'o'], pace: 0.2 },
  [Profession.healer]: { key: 64, vowels: ['a', 'a'], pace: 0.2 },
  [Profession.guardian]: { key: 45, vowels: ['o', 'o'], pace: 0.17 },
};

/** The call of a hero. A rare one goes up an octave, with a second voice and bells. */
function call({ key, vowels: sung, pace }: Voice, isRare: boolean): Samples {
  const steps = isRare ? [0, 7, 12] : [0, 5];
  const out = silence(pace * steps.length + (isRare ? 0.6 : 0.4));
  mix(out, noise(0.07, 0.3), 0, 0.1);
  for (const [i, step] of steps.entries()) {
    const isLast = i === steps.length - 1;
    const vowel = sung[Math.min(i, sung.length - 1)];
    const length = isLast ? pace + 0.15 : pace * 0.8;
    mix(out, sing(key + step, length, vowel), i * pace, 0.5);
    if (isRare && isLast) mix(out, sing(key + step + 4, length, vowel), i * pace, 0.3);
  }
  const bell = 84 + (key % 12);
  if (isRare) mix(out, chime([bell, bell + 4, bell + 7], 0.05, 0.35), 2 * pace, 0.25);
  return out;
}

const RARE_STAR = 7;
/** The first star of the heroes who are revealed with a picture of their own. Others say nothing. */
const FIRST_STAR = 5;
const keyOf = (profession: Profession, isRare: boolean) => `voice_${Profession[profession]}${isRare ? '_rare' : ''}_mp3`;

/** What a hero says when he comes, by his profession and first star. */
export const voiceOf = (profession: Profession, star: number): string => (star < FIRST_STAR ? '' : keyOf(profession, star >= RARE_STAR));

export const heroVoices: Readonly<Record<string, () => Samples>> = Object.fromEntries(
  [Profession.warrior, Profession.mage, Profession.healer, Profession.guardian].flatMap((profession) =>
    [false, true].map((isRare) => [keyOf(profession, isRare), () => call(voices[profession], isRare)]),
  ),
);
