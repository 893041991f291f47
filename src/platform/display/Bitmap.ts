import { BitmapDrawing } from './BitmapDrawing';
import { Dirty, DisplayObject } from './DisplayObject';
import type { Texture } from './Texture';

/** An object that shows a picture. Layouts ignore it, and it is cheap enough for thousands that move. */
export class Bitmap extends DisplayObject {
  private readonly picture = new BitmapDrawing();

  constructor(texture?: Texture) {
    super();
    this.picture.texture = texture;
    this.drawing = this.picture;
  }

  /** Without a texture the object shows nothing. */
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
