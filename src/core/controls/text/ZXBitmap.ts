import { Bitmap } from '#platform/display/Bitmap';
import { Texture } from '#platform/display/Texture';
import { registerComponent } from '#platform/ui/properties';

/** The size of a picture in a text, independently of its real size. */
export const PICTURE_WIDTH = 50;
export const PICTURE_HEIGHT = 52;

/** A picture in a rich text. While it loads, `name` is the key of the picture. */
export class ZXBitmap extends Bitmap {
  Reset(): void {}

  get realW(): number {
    return PICTURE_WIDTH * this.scaleX;
  }

  OnTextureLoad(texture: unknown, key: string): void {
    if (texture instanceof Texture && key === this.name) this.texture = texture;
  }
}

registerComponent('ZXBitmap', ZXBitmap);
