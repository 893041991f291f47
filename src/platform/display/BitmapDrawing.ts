import type { Drawing } from './Drawing';
import type { Rectangle } from './geometry';
import type { Texture } from './Texture';

/**
 * How a picture fills a size that is not its own: `scale` stretches it, `repeat` repeats it, and `cover` enlarges it evenly until it covers
 * the whole area, and cuts off the rest.
 */
export type FillMode = 'scale' | 'repeat' | 'cover';

/** A picture. If it has a grid, it is drawn in nine parts, whatever `fill` says. */
export class BitmapDrawing implements Drawing {
  readonly kind = 'bitmap';
  texture?: Texture;
  /** The size at which it is drawn. NaN means the size of the texture. */
  width = Number.NaN;
  height = Number.NaN;
  fill: FillMode = 'scale';
  /** The grid, a rectangle of the untrimmed picture. The corners outside it keep their size. Without it, the texture's own grid is used. */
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
