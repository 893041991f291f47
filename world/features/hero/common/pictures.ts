import { gold, night } from '#world/content/art/palette';
import { type MoodName, medal, Sketch } from '#world/content/kit';

/** The filters of a camp bar, by camp: 0 stands for all heroes, 7 for light and dark together. */
const FILTERS: readonly (readonly [MoodName, sign: string])[] = [
  ['dusk', 'three-friends'],
  ['sea', 'water-drop'],
  ['ember', 'flame'],
  ['forest', 'tornado'],
  ['desert', 'power-lightning'],
  ['gold', 'sun'],
  ['void', 'moon'],
  ['night', 'yin-yang'],
  ['rose', 'crown'],
];
const CAMP_COLOURS = ['#3a9ae0', '#e05a2a', '#4ab04a', '#e0b02a', '#ffe9a0', '#8a4ad0', '#8a8a9a'];

function campGround(colour: string): Sketch {
  const s = new Sketch(68, 68);
  return s.circle(34, 34, 31, { fill: s.down(colour, night.dark), stroke: gold.base, line: 4 });
}

export const pictures = () => ({
  ...Object.fromEntries(FILTERS.map(([mood, sign], camp) => [`ywbg388_${camp}_png`, medal(mood, sign, 66)])),
  ...Object.fromEntries(CAMP_COLOURS.map((colour, i) => [`ywtybg021_${i + 1}_png`, campGround(colour)])),
  camp_chosen_png: new Sketch(78, 78).circle(39, 39, 35, { fill: gold.shine, stroke: gold.dark, line: 4 }),
});
