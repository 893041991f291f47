import type { Drawing } from './Drawing';
import type { Rectangle } from './geometry';
import type { Texture } from './Texture';

/** A row of small pictures: the letters of a bitmap font. */
export class GlyphDrawing implements Drawing {
  readonly kind = 'glyphs';

  constructor(
    readonly glyphs: readonly { texture: Texture; x: number; y: number }[],
    readonly width: number,
    readonly height: number,
  ) {}

  bounds(out: Rectangle): Rectangle {
    return out.setTo(0, 0, this.width, this.height);
  }
}
