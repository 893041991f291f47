import type { ImageData2D } from '../host/Host';
import { Rectangle } from './geometry';

/** The copy of a picture in the memory of the graphics device. */
export interface Upload {
  /** Engine time of the last frame that showed it; what a still screen shows is shown now. */
  readonly lastDrawn: number;
  /** Frees the device's memory. The picture stays, and its next drawing uploads it anew. */
  release(): void;
}

/**
 * A decoded picture in memory. The renderer uploads it on first drawing and may drop the upload again;
 * the picture itself stays here, so that the next drawing uploads it anew.
 */
export class BitmapData {
  /** Raised when the picture's content changes, so that the renderer uploads it again. */
  version = 0;
  disposed = false;
  /** It is drawn much smaller than it is, as the parts of figures are. To be set before its first drawing. */
  isShrunk = false;
  /** Set by the renderer while there is one. Pictures that it drew itself could not be uploaded again and never have any. */
  upload?: Upload;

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

const uploadListeners = new Set<(data: BitmapData) => void>();

/** Hears of each picture that has just been uploaded, for the first time or again: the newest comes last. */
export function onBitmapDataUploaded(listener: (data: BitmapData) => void): () => void {
  uploadListeners.add(listener);
  return () => uploadListeners.delete(listener);
}

/** For the renderer. */
export function bitmapDataUploaded(data: BitmapData, upload: Upload): void {
  data.upload = upload;
  for (const listener of uploadListeners) listener(data);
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
