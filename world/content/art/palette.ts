/** The colours that everything on the screen is made of: a starlit night, old gold, and paper to write on. */
export const night = { deep: '#0d1330', dark: '#161f47', base: '#22306a', light: '#3a4d96', mist: '#7f93d8' };
export const gold = { shine: '#fff6cf', light: '#ffe08a', base: '#eeb243', dark: '#b06f1e', line: '#57300f' };
export const paper = { light: '#fff8e6', base: '#f6e7c8', dark: '#e3c997', line: '#b98f55' };
export const ink = { base: '#4a2d18', quiet: '#8a6a48' };

/** Hues from 0, the plainest, upwards: the light, the middle and the dark of each. */
export const qualities: readonly (readonly [light: string, base: string, dark: string])[] = [
  ['#dfe4ec', '#9aa6b8', '#596377'],
  ['#d6f2b0', '#74bb45', '#326a22'],
  ['#b8e6ff', '#3f97e6', '#1b4f96'],
  ['#e7c3ff', '#a556e0', '#5c2596'],
  ['#ffe3a0', '#f09a26', '#98500c'],
  ['#ffc2b4', '#ea4436', '#8f1518'],
  ['#ffd0ee', '#f052a6', '#96195d'],
  ['#fffbd0', '#ffd23c', '#a4700a'],
  ['#d6fff6', '#38d6bd', '#0f7468'],
  ['#ffffff', '#c7d3ff', '#5560b0'],
  ['#ffe9c8', '#ff7a2e', '#a12a08'],
  ['#f4d9ff', '#7d5cff', '#36189c'],
];

/** The game counts qualities from 1 and colours names by them: white, green, blue, purple, orange, red, yellow, pink, mint, cream. */
const HUES = [0, 0, 1, 2, 3, 4, 5, 7, 6, 8, 9, 11];

/** What stands around a thing of a quality has the hue of its name. */
export const hueOf = (quality: number) => qualities[HUES[Math.min(quality, HUES.length - 1)]];
