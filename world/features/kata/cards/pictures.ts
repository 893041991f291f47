/*
 * Draws the art of the kata cards as sketches and hands it out under the picture names that the
 * skins ask for. Ground and frame are made once for each quality in the size of a card, so that
 * they can lie over each other.
 */
import { gold, hueOf, night } from '#world/content/art/palette';
import { Sketch } from '#world/content/kit';
import { QUALITIES } from './kinds';

const WIDTH = 132;
const HEIGHT = 172;

function cardGround(quality: number): Sketch {
  const s = new Sketch(WIDTH, HEIGHT);
  const [light, base, dark] = hueOf(quality);
  s.box(3, 3, WIDTH - 6, HEIGHT - 6, 14, { fill: s.down(base, dark, night.deep) });
  // The disc and its ring share a centre in the middle of the width, 4 pixels above the middle of
  // the height.
  s.circle(66, 82, 48, { fill: night.deep, opacity: 0.55 });
  return s.circle(66, 82, 52, { stroke: light, line: 2, opacity: 0.6 });
}

function cardFrame(quality: number): Sketch {
  const s = new Sketch(WIDTH, HEIGHT);
  const [light, base, dark] = hueOf(quality);
  // The order matters: the narrower, brighter line runs over the same outline, so the dark one
  // remains visible as a border on both sides.
  s.box(4, 4, WIDTH - 8, HEIGHT - 8, 14, { stroke: dark, line: 8 });
  s.box(4, 4, WIDTH - 8, HEIGHT - 8, 14, { stroke: s.down(light, base), line: 4 });
  return s.box(10, 10, WIDTH - 20, HEIGHT - 20, 9, { stroke: gold.light, line: 1, opacity: 0.5 });
}

function emptyPlace(): Sketch {
  const s = new Sketch(WIDTH, HEIGHT);
  s.box(3, 3, WIDTH - 6, HEIGHT - 6, 14, { fill: s.down(night.dark, night.deep), stroke: night.light, line: 3 });
  // The diamond is centred on the card, at 66 and 86.
  return s.path('M66 38 L104 86 L66 134 L28 86 Z', { stroke: night.base, line: 4 });
}

const pip = (fill: string): Sketch => new Sketch(18, 18).path('M9 1 L17 9 L9 17 L1 9 Z', { fill, stroke: night.mist, line: 1 });

/** The background of the name in a card's tip. */
function namePlate(colour: string): Sketch {
  const s = new Sketch(580, 220);
  return s.box(2, 2, 576, 216, 18, { fill: s.across(colour, night.dark, night.deep), stroke: gold.dark, line: 3 });
}

export const pictures = () => ({
  ...Object.fromEntries(
    QUALITIES.flatMap((quality) => [
      [`ywtybg040_1_${quality}_png`, cardGround(quality)],
      [`ywtybg040_2_${quality}_png`, cardFrame(quality)],
    ]),
  ),
  kata_place_png: emptyPlace(),
  ywbg676_1_png: pip(gold.light),
  ywbg676_2_png: pip('#5aa8ff'),
  ywbg676_3_png: pip(night.deep),
  ywbg691_png: namePlate(night.light),
  ywbg691_1_png: namePlate('#8a2a5e'),
});
