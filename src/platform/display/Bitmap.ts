import { BitmapDrawing } from './BitmapDrawing';
import { Dirty, DisplayObject } from './DisplayObject';
import type { Texture } from './Texture';

/** A picture outside of layouts: cheap enough to have thousands that move. */
export class Bitmap extends DisplayObject {
  private readonly picture = new BitmapDrawing();

  constructor(texture?: Texture) {
    super();
    this.picture.texture = texture;
    this.drawing = this.picture;
  }

  /** None shows nothing and has no size. */
  get texture(): Texture | undefined {
    return this.picture.texture;
  }
  set texture(texture: Texture | undefined) {
    if (this.picture.texture === texture) return;
    this.picture.texture = texture;
    this.invalidate(Dirty.DRAWING);
  }

  override get width(): number {
    return this.picture.drawnWidth;
  }
  override set width(value: number) {
    this.picture.width = value;
    this.invalidate(Dirty.DRAWING);
  }

  override get height(): number {
    return this.picture.drawnHeight;
  }
  override set height(value: number) {
    this.picture.height = value;
    this.invalidate(Dirty.DRAWING);
  }
}
