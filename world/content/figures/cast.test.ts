/*
 * Checks the drawn output of the cast without a picture to compare with. The first test turns the
 * head of each hero into one string of SVG and looks for two heroes with the same string. The
 * second renders the parts of all figures with Resvg and measures what was painted against the box
 * that the part declares. Both read a figure as its own `wears` laid over the default `parts`, so
 * a part that a figure leaves out is tested too. Offenders are gathered by name first and compared
 * with an empty list at the end, so that a failure names all of them at once.
 */
import { Resvg } from '@resvg/resvg-js';
import { expect, it } from 'vitest';
import { type Colours, parts, type Wear } from '../../anim/body/parts';
import { heroes } from '../tables/heroes';
import { cast } from './cast';
import type { Figure } from './Figure';

/**
 * With one value in all seven fields, it makes no difference to the drawing which field a part
 * reads. Two heads that differ just in their palette therefore yield equal strings and count as
 * the same head.
 */
const grey: Colours = {
  skin: '#888888',
  hair: '#888888',
  eyes: '#888888',
  cloth: '#888888',
  trim: '#888888',
  metal: '#888888',
  glow: '#888888',
};

// Shape is what has to differ here. `hero_arden` and `hero_arden_dawn` both take `faces.bold` and
// name no cut of hair, so it is the rays and discs that `haloed` adds to the head which keep their
// strings apart.
it('tells all heroes apart by their heads alone, without their colours', () => {
  const figures: Record<string, Figure> = cast;
  const heads = new Map<string, string[]>();
  // `look` is used as a key of the cast. A hero whose look has no entry there makes the read of
  // `wears` below throw, which fails the test as well.
  for (const { name, look } of Object.values(heroes)) {
    const worn: Wear = figures[look].wears;
    // The fixed order of the four parts makes the strings comparable. Hats and beards are counted
    // because they are merged into the two hair parts; weapons, clothes and wings are not in the
    // list, so a difference in those does not help a hero. The brows are part of `eyesOpen`.
    const head = (['hairBack', 'head', 'eyesOpen', 'hairFront'] as const).map((part) => (worn[part] ?? parts[part]).draw(grey)).join('');
    // The whole drawing is the key, and the names gather under it, so a clash shows which heroes
    // share a head.
    heads.set(head, [...(heads.get(head) ?? []), name]);
  }
  expect([...heads.values()].filter((names) => names.length > 1)).toEqual([]);
});

// The boxes are written by hand beside the paths, so a path that is changed without its box is
// what this catches.
it('draws every part within its box, outside of which it would show up beside its neighbour on the sheet', () => {
  // Parts are drawn around a joint at 0, 0 and reach into negative coordinates. They are moved by
  // 500 in both directions for the measurement and moved back afterwards. `gap` lets a drawing
  // stick out by up to one unit.
  const [middle, gap] = [500, 1];
  const outside = new Set<string>();
  // The spread puts the figure's own parts over the defaults. `hero_arden` names no hair, for
  // example, so the default hair is measured with his colours.
  for (const [name, { colours, wears }] of Object.entries<Figure>(cast))
    for (const [part, { box, draw }] of Object.entries({ ...parts, ...wears })) {
      const svg = `<svg xmlns="http://www.w3.org/2000/svg"><g transform="translate(${middle} ${middle})">${draw(colours)}</g></svg>`;
      // A new renderer is built for every part of every figure, so loading the system fonts would
      // be repeated each time.
      const drawn = new Resvg(svg, { font: { loadSystemFonts: false } }).getBBox();
      // There is no bounding box when nothing visible was painted, and such a part cannot leave
      // its box.
      if (!drawn) continue;
      const [left, top] = [drawn.x - middle, drawn.y - middle];
      const [right, bottom] = [left + drawn.width, top + drawn.height];
      // A box holds left, top, right and bottom, not a width and a height. With a left edge of
      // -48, a drawing that starts at -48.8 passes and one that starts at -49.5 is reported.
      if (left < box[0] - gap || top < box[1] - gap || right > box[2] + gap || bottom > box[3] + gap) outside.add(`${part} of ${name}`);
    }
  expect([...outside]).toEqual([]);
});
