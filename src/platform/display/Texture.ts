import type { ImageData2D } from '../host/Host';
import { Rectangle } from './geometry';

/**
 * A decoded picture in memory. The renderer uploads it on first drawing and may drop the upload again;
 * the picture itself stays here, so that the next drawing uploads it anew.
 */
export class BitmapData {
  /** Raised when the picture's content changes, so that the renderer uploads it again. */
  version = 0;
  disposed = false;

  constructor(readonly image: ImageData2D) {}

  get width(): number {
    return this.image.width;
  }

  get height(): number {
    return this.image.height;
  }

  /** The picture is not wanted any more: the renderer frees its upload at the next frame. */
  dispose(): void {
    if (this.disposed) return;
    this.disposed = true;
    for (const listener of disposeListeners) listener(this);
  }
}

const disposeListeners = new Set<(data: BitmapData) => void>();

/** For the renderer: hears of each picture that is given up. */
export function onBitmapDataDisposed(listener: (data: BitmapData) => void): () => void {
  disposeListeners.add(listener);
  return () => disposeListeners.delete(listener);
}

/** A picture to draw: a region of a bitmap, put back into the frame that it was trimmed from. */
export class Texture {
  readonly region: Rectangle;
  /** Grid for nine-slice drawing, from the manifest; objects may set their own. */
  scale9Grid?: Rectangle;

  constructor(
    readonly data: BitmapData,
    region?: Rectangle,
    /** Where the region lies in the untrimmed picture. */
    readonly offsetX = 0,
    readonly offsetY = 0,
    /** Size of the untrimmed picture. */
    readonly width = region?.width ?? data.width,
    readonly height = region?.height ?? data.height,
  ) {
    this.region = region ?? new Rectangle(0, 0, data.width, data.height);
  }
}
