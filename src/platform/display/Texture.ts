import type { ImageData2D } from '../host/Host';
import { Rectangle } from './geometry';

/** The copy of a picture in the memory of the graphics device. */
export interface Upload {
  /** Engine time of the last frame that showed the picture. As long as the picture is on the screen, this is the present time. */
  readonly lastDrawn: number;
  /** Frees the device's memory. The picture itself stays, and is uploaded again when it is next drawn. */
  release(): void;
}

/**
 * A decoded picture in memory. The renderer uploads it when it is first drawn, and may release the upload later. The picture itself stays
 * here, so that it can be uploaded again.
 */
export class BitmapData {
  /** Raised when the picture's content changes, so that the renderer uploads it again. */
  version = 0;
  disposed = false;
  /** Whether the picture is drawn much smaller than it is, like the parts of figures. Must be set before it is first drawn. */
  isShrunk = false;
  /** The picture's upload, if there is one. Pictures that the renderer drew itself have none, as they could not be uploaded again. */
  upload?: Upload;

  constructor(readonly image: ImageData2D) {}

  get width(): number {
    return this.image.width;
  }

  get height(): number {
    return this.image.height;
  }

  /** Gives the picture up. The renderer then frees its memory on the graphics device. */
  dispose(): void {
    if (this.disposed) return;
    this.disposed = true;
    for (const listener of disposeListeners) listener(this);
  }
}

const disposeListeners = new Set<(data: BitmapData) => void>();

/** Calls the listener for each picture that is disposed. Returns a function that removes the listener. */
export function onBitmapDataDisposed(listener: (data: BitmapData) => void): () => void {
  disposeListeners.add(listener);
  return () => disposeListeners.delete(listener);
}

const uploadListeners = new Set<(data: BitmapData) => void>();

/**
 * Calls the listener for each picture that is uploaded for the first time, or again after a release. Returns a function that removes it.
 */
export function onBitmapDataUploaded(listener: (data: BitmapData) => void): () => void {
  uploadListeners.add(listener);
  return () => uploadListeners.delete(listener);
}

/** The renderer calls this when it has uploaded a picture. */
export function bitmapDataUploaded(data: BitmapData, upload: Upload): void {
  data.upload = upload;
  for (const listener of uploadListeners) listener(data);
}

/** A picture to draw: a region of a bitmap. If transparent edges were trimmed off, the texture still has the size of the whole picture. */
export class Texture {
  readonly region: Rectangle;
  /** The grid for drawing in nine parts, from the manifest. Objects may set their own. */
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
