import { mix, noise, pluck, type Samples, silence, slide, tone } from './synth';

/** Several sounds in one, each with its moment and volume. */
function layered(seconds: number, ...parts: readonly (readonly [sound: Samples, at: number, volume: number])[]): Samples {
  const out = silence(seconds);
  for (const [sound, at, volume] of parts) mix(out, sound, at, volume);
  return out;
}

const STROKE = 0.08;

export const chime = (keys: readonly number[], step: number, seconds = 0.9): Samples =>
  layered(
    step * (keys.length - 1) + STROKE + seconds,
    ...keys.map((key, i) => [tone(key, STROKE, [1, 0, 0.3, 0, 0.12], 0.004, seconds), i * step, 0.5] as const),
  );

/** What touches, blows and gains sound like. */
export const soundEffects: Readonly<Record<string, () => Samples>> = {
  button_js_mp3: () => layered(0.12, [slide(900, 500, 0.06), 0, 0.6], [noise(0.03, 0.2), 0, 0.4]),
  button_dz_mp3: () => layered(0.3, [slide(240, 90, 0.2), 0, 0.8], [noise(0.14, 0.6), 0, 0.7], [pluck(48, 0.25, 0.4), 0, 0.4]),
  gold_mp3: () => chime([83, 88, 95], 0.05, 0.4),
  jinbi_mp3: () => chime([88, 93, 88, 95, 100, 95, 102], 0.055, 0.35),
  swing_mp3: () => layered(0.25, [noise(0.22, 0.75), 0, 1], [slide(700, 240, 0.18), 0.01, 0.16]),
  blow_mp3: () => layered(0.3, [noise(0.12, 0.45), 0, 1], [slide(190, 60, 0.22), 0, 0.9]),
  cast_mp3: () => chime([69, 73, 76, 81, 85], 0.07, 0.5),
  magic_mp3: () => layered(0.6, [slide(300, 1400, 0.4, 1), 0, 0.4], [noise(0.5, 0.3), 0.08, 0.4], [slide(1200, 200, 0.4), 0.12, 0.5]),
  fall_mp3: () => layered(0.6, [slide(300, 70, 0.4), 0, 0.7], [noise(0.25, 0.7), 0.28, 0.9]),
  kaishi_mp3: () =>
    layered(1, [slide(160, 480, 0.35, 1), 0, 0.5], [noise(0.12, 0.5), 0.34, 1], [chime([64, 71, 76], 0.03, 0.5), 0.34, 0.5]),
  kaiqi_mp3: () => chime([76, 81, 83, 88], 0.06, 0.6),
  jiangli_mp3: () => chime([72, 79, 84, 88, 91], 0.08, 0.7),
  win_mp3: () => chime([72, 76, 79, 84, 79, 84, 88], 0.13, 1),
  lose_mp3: () => chime([67, 63, 60, 55], 0.22, 0.9),
};
