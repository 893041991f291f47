import type { Drawing } from '../../anim/packSheet';

type Stop = string | readonly [colour: string, at: number];

const stopsOf = (stops: readonly Stop[]): string =>
  stops
    .map((stop, i) => {
      const [colour, at] = typeof stop === 'string' ? [stop, i / Math.max(1, stops.length - 1)] : stop;
      const [, solid, alpha] = /^(#.{6})(..)?$/.exec(colour) ?? [undefined, colour, undefined];
      const opacity = alpha ? ` stop-opacity="${(Number.parseInt(alpha, 16) / 255).toFixed(3)}"` : '';
      return `<stop offset="${at}" stop-color="${solid}"${opacity}/>`;
    })
    .join('');

const attributes = (values: Record<string, string | number | undefined>): string =>
  Object.entries(values)
    .filter(([, value]) => value !== undefined)
    .map(([name, value]) => ` ${name}="${typeof value === 'number' ? Math.round(value * 100) / 100 : value}"`)
    .join('');

export interface Pen {
  fill?: string;
  stroke?: string;
  /** Width of the line. */
  line?: number;
  opacity?: number;
  filter?: string;
  clip?: string;
  /** A transform, as SVG writes it. */
  at?: string;
}

/** The typeface of the game's texts. Pictures use it for names and sentences. */
export const TEXT_FACE = 'Baloo 2';
/** The typeface of numbers, grades, badges and cries. */
const BADGE_FACE = 'Lilita One';

interface Letters {
  family?: string;
  anchor?: 'start' | 'middle';
}

const penOf = ({ fill = 'none', stroke, line, opacity, filter, clip, at }: Pen): string =>
  attributes({
    fill,
    stroke,
    'stroke-width': line,
    'stroke-linejoin': stroke && 'round',
    'stroke-linecap': stroke && 'round',
    opacity,
    filter,
    'clip-path': clip,
    transform: at,
  });

/**
 * A vector drawing in the making. Fills that are no plain colour are made first and then used by name. A colour may have eight
 * digits, the last two for its transparency.
 *
 * ```ts
 * const s = new Sketch(96, 96);
 * s.box(4, 4, 88, 88, 16, { fill: s.down('#ffe9a0', '#c98a2a'), stroke: '#4a2a10', line: 3 });
 * ```
 */
export class Sketch {
  private definitions = '';
  private shapes = '';
  private count = 0;

  constructor(
    readonly width: number,
    readonly height: number,
  ) {}

  private define(write: (id: string) => string): string {
    const id = `d${this.count++}`;
    this.definitions += write(id);
    return `url(#${id})`;
  }

  // ---- fills

  /** Colours from top to bottom. */
  down(...stops: Stop[]): string {
    return this.define((id) => `<linearGradient id="${id}" x1="0" y1="0" x2="0" y2="1">${stopsOf(stops)}</linearGradient>`);
  }

  across(...stops: Stop[]): string {
    return this.define((id) => `<linearGradient id="${id}">${stopsOf(stops)}</linearGradient>`);
  }

  /** From the upper left to the lower right. */
  slant(...stops: Stop[]): string {
    return this.define((id) => `<linearGradient id="${id}" x1="0" y1="0" x2="1" y2="1">${stopsOf(stops)}</linearGradient>`);
  }

  /** From a point outwards; the point and the radius are parts of what is filled. */
  round([x, y, radius]: readonly [number, number, number], ...stops: Stop[]): string {
    return this.define((id) => `<radialGradient id="${id}" cx="${x}" cy="${y}" r="${radius}">${stopsOf(stops)}</radialGradient>`);
  }

  blur(radius: number): string {
    return this.define(
      (id) => `<filter id="${id}" x="-50%" y="-50%" width="200%" height="200%"><feGaussianBlur stdDeviation="${radius}"/></filter>`,
    );
  }

  /** Shows what is drawn with it only inside of a shape. */
  clip(shape: string): string {
    return this.define((id) => `<clipPath id="${id}">${shape}</clipPath>`);
  }

  // ---- shapes

  draw(svg: string): this {
    this.shapes += svg;
    return this;
  }

  box(x: number, y: number, width: number, height: number, radius: number, pen: Pen): this {
    return this.draw(`<rect${attributes({ x, y, width, height, rx: radius })}${penOf(pen)}/>`);
  }

  path(d: string, pen: Pen): this {
    return this.draw(`<path d="${d}"${penOf(pen)}/>`);
  }

  oval(cx: number, cy: number, rx: number, ry: number, pen: Pen): this {
    return this.draw(`<ellipse${attributes({ cx, cy, rx, ry })}${penOf(pen)}/>`);
  }

  circle(cx: number, cy: number, r: number, pen: Pen): this {
    return this.oval(cx, cy, r, r, pen);
  }

  /** `x` is the middle of the words, or with the anchor "start" where they begin. */
  text(x: number, y: number, size: number, text: string, { family = BADGE_FACE, anchor = 'middle', ...pen }: Pen & Letters): this {
    const place = attributes({ x, y, 'font-size': size, 'font-family': family, 'text-anchor': anchor });
    const words = text.replaceAll('&', '&amp;').replaceAll('<', '&lt;');
    return this.draw(`<text${place}${penOf(pen)}>${words}</text>`);
  }

  /** What another sketch holds, moved and scaled. */
  place(other: Sketch, x: number, y: number, scale = 1): this {
    return this.draw(`<g transform="translate(${x} ${y}) scale(${scale})">${other.inside(`p${this.count++}`)}</g>`);
  }

  // ---- the result

  /** Definitions and shapes; `prefix` keeps the names of several drawings on one sheet apart. */
  inside(prefix = ''): string {
    const all = `<defs>${this.definitions}</defs>${this.shapes}`;
    return prefix ? all.replace(/(id="|url\(#)/g, `$1${prefix}`) : all;
  }

  get svg(): string {
    const { width, height } = this;
    return `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}" viewBox="0 0 ${width} ${height}">${this.inside()}</svg>`;
  }

  drawing(prefix: string): Drawing {
    return { box: [0, 0, this.width, this.height], svg: this.inside(prefix) };
  }
}
