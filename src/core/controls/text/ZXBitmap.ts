import { Bitmap } from '#platform/display/Bitmap';
import { Texture } from '#platform/display/Texture';
import { registerComponent } from '#platform/ui/properties';

/** The place that a picture takes in a text, whatever its own size. */
export const PICTURE_WIDTH = 50;
export const PICTURE_HEIGHT = 52;

/** The pictures in rich texts. Its name is the key of the picture that it waits for. */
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
