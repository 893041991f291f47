import { campSigns } from '../art/badges';
import { Sketch } from '../art/Sketch';
import { type Figure, pose } from './Figure';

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
  return cut(HEAD, HEAD, figure, [6, -142], 0.98, circle, (s) =>
    s.circle(HEAD / 2, HEAD / 2, 50, { fill: s.round([0.5, 0.35, 0.75], light, base, dark) }),
  );
}

/** Draws a figure from the knees up, for the cards of the hero list. */
const bust = (figure: Figure): Sketch => cut(200, 280, figure, [10, -102], 1.35, '<rect x="8" y="0" width="184" height="272" rx="16"/>');

/** Draws the whole figure, for windows that show a single hero. */
function whole(figure: Figure): Sketch {
  const s = new Sketch(480, 520);
  s.oval(230, 486, 130, 22, { fill: '#0a0f28', opacity: 0.35 });
  return s.draw(`<g transform="translate(220 486) scale(2.05)">${pose(figure, 'd_stand', 10)}</g>`);
}

/** The portraits of a fighter, by the keys that the client uses. */
export function portraitsOf(id: string, figure: Figure, camp: number): Record<string, () => Sketch> {
  return {
    [`card_${id}_png`]: () => head(figure, camp),
    [`cardpic_${id}_png`]: () => bust(figure),
    [`cardimg_${id}_png`]: () => whole(figure),
  };
}
