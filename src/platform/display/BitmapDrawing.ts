import type { Drawing } from './Drawing';
import type { Rectangle } from './geometry';
import type { Texture } from './Texture';

/**
 * How a picture fills another size than its own: stretched, repeated, or enlarged evenly until it covers the whole, with what
 * stands out on two sides cut off.
 */
export type FillMode = 'scale' | 'repeat' | 'cover';

/** A picture. One with a grid is cut in nine along it, whatever its fill. */
export class BitmapDrawing implements Drawing {
  readonly kind = 'bitmap';
  texture?: Texture;
  /** Drawn size; NaN takes that of the texture. */
  width = Number.NaN;
  height = Number.NaN;
  fill: FillMode = 'scale';
  /** Corners outside this rectangle of the untrimmed picture keep their size; else the texture's own grid counts. */
  scale9Grid?: Rectangle;

  get drawnWidth(): number {
    return Number.isNaN(this.width) ? (this.texture?.width ?? 0) : this.width;
  }

  get drawnHeight(): number {
    return Number.isNaN(this.height) ? (this.texture?.height ?? 0) : this.height;
  }

  bounds(out: Rectangle): Rectangle {
    return this.texture ? out.setTo(0, 0, this.drawnWidth, this.drawnHeight) : out.setTo(0, 0, 0, 0);
  }
}
