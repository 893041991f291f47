import type { Drawing } from './Drawing';
import { Rectangle } from './geometry';

export interface Line {
  width: number;
  color: number;
  alpha?: number;
  cap?: 'butt' | 'square' | 'round';
  join?: 'miter' | 'round' | 'bevel';
}

/** A linear gradient. `ratios` are the positions of the colours, from 0 to 255. */
export interface Gradient {
  colors: readonly number[];
  alphas: readonly number[];
  ratios: readonly number[];
  /** The colours run from the left to the right edge of this box. `rotation` turns them about its centre, in radians. */
  box: { x: number; y: number; width: number; height: number; rotation: number };
}

export interface Paint {
  color?: number;
  alpha?: number;
  gradient?: Gradient;
  line?: Line;
}

export type Outline =
  | { form: 'rect'; x: number; y: number; width: number; height: number; rx: number; ry: number }
  | { form: 'ellipse'; x: number; y: number; rx: number; ry: number }
  /** A slice of a disc; angles in degrees, clockwise from the right. */
  | { form: 'sector'; x: number; y: number; radius: number; from: number; to: number }
  | { form: 'path'; points: readonly number[]; closed: boolean };

export interface Piece {
  outline: Outline;
  paint: Paint;
}

/** Vector shapes, drawn in order. Every change raises `version`. */
export class ShapeDrawing implements Drawing {
  readonly kind = 'shape';
  readonly pieces: Piece[] = [];
  version = 0;
  /** The size to which all pieces together are stretched, from the origin. NaN keeps their own size. */
  width = Number.NaN;
  height = Number.NaN;

  clear(): this {
    this.pieces.length = 0;
    this.version++;
    return this;
  }

  private add(outline: Outline, paint: Paint): this {
    this.pieces.push({ outline, paint });
    this.version++;
    return this;
  }

  /** `rx` and `ry` round the corners. */
  rect(x: number, y: number, width: number, height: number, paint: Paint, rx = 0, ry = rx): this {
    return this.add({ form: 'rect', x, y, width, height, rx, ry }, paint);
  }

  ellipse(x: number, y: number, rx: number, ry: number, paint: Paint): this {
    return this.add({ form: 'ellipse', x, y, rx, ry }, paint);
  }

  circle(x: number, y: number, radius: number, paint: Paint): this {
    return this.ellipse(x, y, radius, radius, paint);
  }

  sector(x: number, y: number, radius: number, from: number, to: number, paint: Paint): this {
    return this.add({ form: 'sector', x, y, radius, from, to }, paint);
  }

  /** Points as x, y, x, y... */
  path(points: readonly number[], paint: Paint, closed = true): this {
    return this.add({ form: 'path', points, closed }, paint);
  }

  /** The factors by which the pieces are stretched. */
  get stretch(): [x: number, y: number] {
    if (Number.isNaN(this.width) && Number.isNaN(this.height)) return [1, 1];
    const { width, height } = this.ownBounds(new Rectangle());
    const factor = (wanted: number, own: number) => (Number.isNaN(wanted) || !own ? 1 : wanted / own);
    return [factor(this.width, width), factor(this.height, height)];
  }

  bounds(out: Rectangle): Rectangle {
    const [x, y] = this.stretch;
    this.ownBounds(out);
    return out.setTo(out.x * x, out.y * y, out.width * x, out.height * y);
  }

  private ownBounds(out: Rectangle): Rectangle {
    out.setTo(0, 0, 0, 0);
    for (const { outline, paint } of this.pieces) {
      const edge = (paint.line?.width ?? 0) / 2;
      const r = outlineBounds(outline);
      out.unite(r.setTo(r.x - edge, r.y - edge, r.width + 2 * edge, r.height + 2 * edge));
    }
    return out;
  }
}

function outlineBounds(o: Outline): Rectangle {
  if (o.form === 'rect') return new Rectangle(o.x, o.y, o.width, o.height);
  if (o.form === 'ellipse') return new Rectangle(o.x - o.rx, o.y - o.ry, 2 * o.rx, 2 * o.ry);
  if (o.form === 'sector') return new Rectangle(o.x - o.radius, o.y - o.radius, 2 * o.radius, 2 * o.radius);
  const xs = o.points.filter((_, i) => i % 2 === 0);
  const ys = o.points.filter((_, i) => i % 2 === 1);
  const x = Math.min(...xs);
  const y = Math.min(...ys);
  return new Rectangle(x, y, Math.max(...xs) - x, Math.max(...ys) - y);
}
