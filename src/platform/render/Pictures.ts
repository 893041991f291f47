import { ImageSource, Texture, type TextureSource } from 'pixi.js';
import { type BitmapData, bitmapDataUploaded, onBitmapDataDisposed, type Upload } from '../display/Texture';
import type { ImageData2D } from '../host/Host';
import { GetTime } from '../time/clock';
import { PieceBatcher } from './PieceBatcher';

/** A picture that the renderer made itself: it lives on the graphics device only. */
export interface DrawnImage extends ImageData2D {
  readonly source: Texture;
}

class PictureSource extends ImageSource implements Upload {
  /** Of the picture, when it was uploaded last. */
  version: number;
  drawnAt = 0;

  constructor(
    readonly picture: BitmapData,
    private readonly shown: ReadonlySet<TextureSource>,
  ) {
    super({ resource: picture.image.source as ImageBitmap });
    this.autoGarbageCollect = false;
    this.version = picture.version;
  }

  get lastDrawn(): number {
    return this.shown.has(this) ? GetTime() : this.drawnAt;
  }

  release(): void {
    this.picture.upload = undefined;
    this.unload();
  }
}

/** Textures of the pictures in memory: made on first use, uploaded when drawn, and known by when that was. */
export class Pictures {
  private readonly textures = new WeakMap<BitmapData, Texture>();
  /** What the latest drawing shows. */
  private readonly shown = new Set<PictureSource>();
  private readonly stopListening = onBitmapDataDisposed((picture) => this.dispose(picture));

  textureOf(picture: BitmapData): Texture {
    let texture = this.textures.get(picture);
    if (!texture) {
      const { source } = picture.image;
      texture = source instanceof Texture ? source : new Texture({ source: new PictureSource(picture, this.shown) });
      this.textures.set(picture, texture);
    }
    return texture;
  }

  /** Uploads what has changed among the pictures on the screen; answers whether there was any. */
  refresh(): boolean {
    let changed = false;
    for (const source of this.shown) {
      if (source.version === source.picture.version) continue;
      source.version = source.picture.version;
      source.update();
      changed = true;
    }
    return changed;
  }

  /** To be called after each drawing: notes what it showed. */
  noteDrawing(): void {
    const now = GetTime();
    this.shown.clear();
    for (const { batches, batchIndex } of PieceBatcher.living)
      for (let i = 0; i < batchIndex; i++) {
        const { textures, count } = batches[i].textures;
        for (let k = 0; k < count; k++) {
          const source = textures[k];
          if (!(source instanceof PictureSource)) continue;
          this.shown.add(source);
          source.drawnAt = now;
          if (!source.picture.upload) bitmapDataUploaded(source.picture, source);
        }
      }
  }

  private dispose(picture: BitmapData): void {
    const texture = this.textures.get(picture);
    if (texture?.source instanceof PictureSource) texture.source.release();
    else texture?.destroy(true);
  }

  destroy(): void {
    this.stopListening();
    for (const source of this.shown) source.release();
  }
}
