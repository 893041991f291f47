import { moods } from '#world/content/art/moods';
import { gold, night } from '#world/content/art/palette';
import { backdrop, banner, icon, lettering, type MoodName, Sketch } from '#world/content/kit';

/** The looks, from the king's to that of a member without a rung. */
export const LOOKS: readonly MoodName[] = ['gold', 'ember', 'rose', 'dusk', 'frost', 'forest'];

/** The banner behind a member, with a dais at its foot. */
function standard(mood: MoodName): Sketch {
  const { light, base, dark } = moods[mood].dye;
  const s = new Sketch(300, 440);
  s.path('M40 18 H260 V330 L150 376 L40 330 Z', { fill: s.down(base, dark), stroke: night.deep, line: 5, opacity: 0.92 });
  s.path('M54 30 H246 V320 L150 360 L54 320 Z', { stroke: light, line: 2, opacity: 0.7 });
  s.box(22, 6, 256, 18, 9, { fill: s.down(gold.light, gold.dark), stroke: night.deep, line: 3 });
  s.oval(150, 402, 142, 34, { fill: s.down(dark, night.deep), stroke: night.deep, line: 4 });
  return s.oval(150, 388, 138, 30, { fill: s.down(night.light, night.base), stroke: light, line: 4 });
}

function plate(mood: MoodName): Sketch {
  const { light, base, dark } = moods[mood].dye;
  const s = new Sketch(220, 52);
  return s.path('M3 26 L22 4 H198 L217 26 L198 48 H22 Z', { fill: s.down(base, dark), stroke: light, line: 3 });
}

function halo(mood: MoodName): Sketch {
  const { light, dark } = moods[mood].dye;
  return new Sketch(112, 112).circle(56, 56, 52, { fill: dark, stroke: light, line: 4 });
}

export const pictures = () => ({
  ...Object.fromEntries(
    LOOKS.flatMap((mood, i) => [
      [`ywbg420_${i + 1}_png`, standard(mood)],
      [`ywbg421_${i + 1}_png`, halo(mood)],
      [`ywbg422_${i + 1}_png`, plate(mood)],
    ]),
  ),
  yw067_1_jpg: backdrop('night'),
  yw067_2_jpg: backdrop('dusk'),
  // The ladder's card in the list of adventures, until the player has climbed it.
  yw067_3_jpg: banner('dusk', 'crown'),
  ywwd216_1_png: lettering('The Five Gates', 'frost', 46),
  ywwd216_2_png: lettering('The Way to the Throne', 'gold', 46),
  ywwd217_1_png: lettering('Gate reward', 'gold', 28),
  ywwd217_2_png: lettering('Daily reward', 'gold', 28),
  ladder_beaten_png: lettering('Beaten', 'forest', 50),
  ywmain008_50_4_1_png: icon('visored-helm'),
  ywmain008_50_4_2_png: icon('crown'),
});
