import { qualityConstants } from '#game/data/constants/quality';
import { gold, hueOf, night } from '#world/content/art/palette';
import { sign } from '#world/content/art/signs';
import { Sketch, scenery } from '#world/content/kit';
import { kinds } from '../store/kinds';
import { eggs } from './eggs';

const SHELL = 'M64,8 C92,8 110,52 110,80 C110,106 90,122 64,122 C38,122 18,106 18,80 C18,52 36,8 64,8Z';
const CARD_WIDTH = 204;
const CARD_HEIGHT = 264;

function egg([light, base, dark]: readonly string[], mark: string): Sketch {
  const s = new Sketch(128, 128);
  s.path(SHELL, { fill: s.round([0.38, 0.3, 0.8], light, base, dark), stroke: night.deep, line: 4 });
  sign(s, mark, 38, 50, 52, { light: '#ffffff', base: light, dark });
  return s.oval(48, 34, 8, 12, { fill: '#ffffff', opacity: 0.55 });
}

/** The outline for an egg that does not exist yet. */
const noEgg = (): Sketch => new Sketch(128, 128).path(SHELL, { fill: night.deep, stroke: night.mist, line: 3, opacity: 0.55 });

/** The background of a card in the list. */
function card(quality: number): Sketch {
  const [light, base, dark] = hueOf(quality);
  const s = new Sketch(CARD_WIDTH, CARD_HEIGHT);
  s.box(3, 3, CARD_WIDTH - 6, CARD_HEIGHT - 6, 16, { fill: s.round([0.5, 0.4, 0.75], light, base, dark), stroke: night.deep, line: 4 });
  return s.box(8, 8, CARD_WIDTH - 16, CARD_HEIGHT - 16, 12, { stroke: gold.light, line: 2 });
}

/** The plate behind a card's name. */
function plate(quality: number): Sketch {
  const [, , dark] = hueOf(quality);
  const s = new Sketch(CARD_WIDTH - 16, 46);
  return s.box(0, 0, CARD_WIDTH - 16, 46, 11, { fill: s.down(dark, night.deep), stroke: gold.light, line: 2 });
}

function gem(quality: number): Sketch {
  const s = new Sketch(36, 36);
  return s.path('M18,2 L33,18 L18,34 L3,18Z', { fill: s.down(...hueOf(quality)), stroke: gold.shine, line: 2.5 });
}

export function pictures(): Record<string, Sketch> {
  const ofKinds = kinds.flatMap(({ sk_quality }) => {
    const quality = qualityConstants.GetCardQua(sk_quality);
    return [
      [`ywtybg020_${sk_quality}_png`, card(quality)],
      [`ywtybg035_1_${quality}_png`, plate(quality)],
      [`ywtybg035_2_${quality}_png`, gem(quality)],
    ];
  });
  const ofEggs = Object.entries(eggs).flatMap(([id, { shell, mark, mood }]) => [
    [`egg_${id}_png`, egg(shell, mark)],
    [`nest_${id}_jpg`, scenery(mood, CARD_WIDTH, CARD_HEIGHT)],
  ]);
  return {
    ...Object.fromEntries([...ofKinds, ...ofEggs]),
    ywbg590_0_png: noEgg(),
    ywbg593_0_png: scenery('night', CARD_WIDTH, CARD_HEIGHT),
  };
}
