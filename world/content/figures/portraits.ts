import { campSigns } from '../art/badges';
import { Sketch } from '../art/Sketch';
import { type Figure, pose } from './Figure';
import { nothing } from './wardrobe';

/** Cuts a part out of the drawing of a figure. `x` and `y` are the point of the figure that becomes the middle. */
function cut(
  width: number,
  height: number,
  figure: Figure,
  [x, y]: readonly [number, number],
  scale: number,
  clip: string,
  ground?: (s: Sketch) => void,
): Sketch {
  const s = new Sketch(width, height);
  ground?.(s);
  const body = `<g transform="translate(${width / 2} ${height / 2}) scale(${scale}) translate(${-x} ${-y})">${pose(figure)}</g>`;
  return s.draw(`<g clip-path="${s.clip(clip)}">${body}</g>`);
}

const HEAD = 110;

/** Draws a face on a ground in the colour of its camp. */
function head(figure: Figure, camp: number): Sketch {
  const [, [light, base, dark]] = campSigns[camp];
  const circle = `<circle cx="${HEAD / 2}" cy="${HEAD / 2}" r="50"/>`;
  return cut(HEAD, HEAD, figure, figure.isAnimal ? [34, -114] : [5, -148], 0.86, circle, (s) =>
    s.circle(HEAD / 2, HEAD / 2, 50, { fill: s.round([0.5, 0.35, 0.75], light, base, dark) }),
  );
}

const CARD = '<rect x="8" y="0" width="184" height="272" rx="16"/>';
/** From this star on a fighter fills his card. */
const RARE_STAR = 7;

/** Draws a figure for the cards of the hero list: from the knees up, and the rare ones close by, without the weapon. */
function bust(figure: Figure, star: number): Sketch {
  if (figure.isAnimal) return cut(200, 280, figure, [22, -98], 1.3, CARD);
  if (star < RARE_STAR) return cut(200, 280, figure, [10, -102], 1.35, CARD);
  return cut(200, 280, { ...figure, wears: { ...figure.wears, weapon: nothing } }, [4, -132], 1.68, CARD);
}

/** Draws the whole figure, for windows that show a single hero. */
function whole(figure: Figure): Sketch {
  const s = new Sketch(480, 520);
  s.oval(230, 486, 130, 22, { fill: '#0a0f28', opacity: 0.35 });
  const place = figure.isAnimal ? 'translate(236 486) scale(2.6)' : 'translate(220 486) scale(2.05)';
  return s.draw(`<g transform="${place}">${pose(figure, 'd_stand', 10)}</g>`);
}

/** The portraits of a fighter. */
export const portraitsOf = (figure: Figure, camp: number, star: number) => ({
  head: () => head(figure, camp),
  bust: () => bust(figure, star),
  whole: () => whole(figure),
});
