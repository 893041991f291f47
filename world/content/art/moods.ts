/*
 * Defines the sets of colours and plants from which landscapes, medals, emblems and lettering are
 * made, each under a short name. The table is plain data that the drawing code reads by name. Its
 * keys also serve as the list of valid names, both for the type and for the pattern that finds
 * picture keys in texts.
 */
import type { Growth } from './landscape';

/** The colours and the country of a feature's pictures. */
export interface Mood {
  /** From the zenith to the horizon. */
  sky: readonly string[];
  /** The far mountains, the middle ones, the near ones. */
  land: readonly [far: string, middle: string, near: string];
  /**
   * These go to the first and the third ridge; the middle one stays bare.
   */
  grows: readonly [far: Growth, near: Growth];
  /** The colour of the sun or the star. */
  light: string;
  /**
   * Left out, it means day. At night `view` adds 70 stars, drops the clouds and shrinks the light
   * to 0.72 of its size.
   */
  isNight?: boolean;
  /** The colours of medals and coloured signs. */
  dye: { light: string; base: string; dark: string };
}

const dye = (light: string, base: string, dark: string) => ({ light, base, dark });

/**
 * Add new moods at the end: a landscape without a seed takes the position of its mood plus 3 (dusk
 * 3, noon 4), so one put in between would change the mountains of all that follow. A name must
 * hold no underscore, because picture keys are split there. Colours need six hex digits, as
 * `emblem` appends two more for opacity. The last sky colour is also the haze of mist, clouds and
 * far ridge, however many colours the sky has.
 */
export const moods = {
  dusk: {
    sky: ['#141b52', '#5a3f96', '#e59a9a', '#ffd9a8'],
    land: ['#8a62a8', '#4a3a86', '#1c2256'],
    grows: ['spires', 'pines'],
    light: '#fff2c8',
    isNight: true,
    dye: dye('#e7c3ff', '#a556e0', '#3c1670'),
  },
  noon: {
    sky: ['#1d5ab4', '#58a4e0', '#cfeeff'],
    land: ['#7fb0d8', '#5aa468', '#28643e'],
    grows: ['spires', 'trees'],
    light: '#fff8d8',
    dye: dye('#b8e6ff', '#3f97e6', '#143c78'),
  },
  forest: {
    sky: ['#0c3038', '#22705e', '#8ac88a', '#eef4b8'],
    land: ['#54986e', '#26664e', '#0e322e'],
    grows: ['pines', 'trees'],
    light: '#f8ffd0',
    dye: dye('#d6f2b0', '#5cae3e', '#1d4818'),
  },
  ember: {
    sky: ['#260a26', '#7a1e3a', '#e2542e', '#ffc05a'],
    land: ['#b04a3c', '#6a2230', '#2a0e1e'],
    grows: ['ruins', 'ruins'],
    light: '#ffe0a0',
    dye: dye('#ffc2b4', '#ea4436', '#640e14'),
  },
  frost: {
    sky: ['#12285e', '#3a72b4', '#a4dcf2', '#f2fcff'],
    land: ['#a8cfec', '#5e92c8', '#24467e'],
    grows: ['crystals', 'pines'],
    light: '#ffffff',
    isNight: true,
    dye: dye('#e4faff', '#58c0e8', '#164a7a'),
  },
  night: {
    sky: ['#070b24', '#16205a', '#34509c', '#7f93d8'],
    land: ['#3c5098', '#222f6c', '#0d1330'],
    grows: ['spires', 'pines'],
    light: '#e0ecff',
    isNight: true,
    dye: dye('#c7d3ff', '#5a6ed0', '#1a2260'),
  },
  gold: {
    sky: ['#5a1e4a', '#c05a3a', '#f8b040', '#fff0b8'],
    land: ['#dc9444', '#a05426', '#4c2018'],
    grows: ['spires', 'ruins'],
    light: '#fffbe0',
    dye: dye('#ffe3a0', '#f09a26', '#6e3608'),
  },
  desert: {
    sky: ['#2a5c9c', '#7ab0cc', '#f4dca8', '#ffe8b8'],
    land: ['#e0b078', '#c48444', '#7a4426'],
    grows: ['ruins', 'dunes'],
    light: '#fffbe8',
    dye: dye('#ffe9c8', '#e0762e', '#70280a'),
  },
  sea: {
    sky: ['#08245a', '#126c9c', '#4cccc8', '#d6fff6'],
    land: ['#3ca4b4', '#16688c', '#0a2c54'],
    grows: ['dunes', 'dunes'],
    light: '#f0fffc',
    dye: dye('#d6fff6', '#28bca8', '#0a4c48'),
  },
  void: {
    sky: ['#08041c', '#26105a', '#6c24a4', '#e070d8'],
    land: ['#6a32a8', '#381672', '#120830'],
    grows: ['crystals', 'crystals'],
    light: '#f4d9ff',
    isNight: true,
    dye: dye('#f4d9ff', '#7d5cff', '#240e70'),
  },
  rose: {
    sky: ['#48206e', '#c0509c', '#ffa4bc', '#ffe8d8'],
    land: ['#e088b0', '#a84888', '#541e58'],
    grows: ['spires', 'trees'],
    light: '#fff4f0',
    dye: dye('#ffd0ee', '#f052a6', '#701244'),
  },
} as const satisfies Record<string, Mood>;

export type MoodName = keyof typeof moods;
