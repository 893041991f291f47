import { campSigns } from '#world/content/art/badges';
import { gold, night } from '#world/content/art/palette';
import { type MoodName, medal, Sketch } from '#world/content/kit';

/** The filters of a camp bar, by camp. Each has the sign that the heads of its heroes have. */
const FILTERS: readonly MoodName[] = ['dusk', 'sea', 'ember', 'forest', 'desert', 'gold', 'void', 'night', 'rose'];
/** These filters are for several camps: 0 for all heroes, 7 for light and dark together. */
const SIGNS_OF_SEVERAL: Readonly<Record<number, string>> = { 0: 'three-friends', 7: 'yin-yang' };
const CAMP_COLOURS = ['#3a9ae0', '#e05a2a', '#4ab04a', '#e0b02a', '#ffe9a0', '#8a4ad0', '#8a8a9a'];

function campGround(colour: string): Sketch {
  const s = new Sketch(68, 68);
  return s.circle(34, 34, 31, { fill: s.down(colour, night.dark), stroke: gold.base, line: 4 });
}

export const pictures = () => ({
  ...Object.fromEntries(
    FILTERS.map((mood, camp) => [`ywbg388_${camp}_png`, medal(mood, SIGNS_OF_SEVERAL[camp] ?? campSigns[camp][0], 66)]),
  ),
  ...Object.fromEntries(CAMP_COLOURS.map((colour, i) => [`ywtybg021_${i + 1}_png`, campGround(colour)])),
  camp_chosen_png: new Sketch(78, 78).circle(39, 39, 35, { fill: gold.shine, stroke: gold.dark, line: 4 }),
});
