import type { Drawing } from './Drawing';
import { Matrix, Point, Rectangle } from './geometry';
import type { Texture } from './Texture';

/** A picture with a position of its own. Without a texture it shows nothing. */
export class PlacedPicture {
  texture?: Texture;
  alpha = 1;
  /** Converts the picture's coordinates to those of the object that draws it. */
  readonly place = new Matrix();
}

/** Pictures that move independently, like the parts of a body. A display object for each of them would be much slower. */
export class FigureDrawing implements Drawing {
  readonly kind = 'figure';

  constructor(readonly pictures: readonly PlacedPicture[]) {}

  bounds(out: Rectangle): Rectangle {
    out.setTo(0, 0, 0, 0);
    for (const { texture, place } of this.pictures)
      if (texture) out.unite(place.applyToRect(new Rectangle(0, 0, texture.width, texture.height)));
    return out;
  }

  covers(x: number, y: number): boolean {
    const p = new Point();
    return this.pictures.some(({ texture, place }) => {
      if (!texture) return false;
      place.applyInverse(x, y, p);
      return p.x >= 0 && p.y >= 0 && p.x < texture.width && p.y < texture.height;
    });
  }
}
