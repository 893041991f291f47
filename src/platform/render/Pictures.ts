import { ImageSource, Texture, type TextureSource } from 'pixi.js';
import { type BitmapData, bitmapDataUploaded, onBitmapDataDisposed, type Upload } from '../display/Texture';
import { GetTime } from '../time/clock';

/** A picture in memory, with its upload. */
class PictureSource extends ImageSource implements Upload {
  /** The picture's version at the last upload. */
  version: number;
  drawnAt = 0;

  constructor(
    readonly picture: BitmapData,
    private readonly shown: ReadonlySet<TextureSource>,
  ) {
    // On a coarse screen a shrunk picture would skip pixels and look jagged; denser ones need no smaller copies.
    const autoGenerateMipmaps = picture.isShrunk && !(globalThis.devicePixelRatio >= 2);
    super({ resource: picture.image.source as ImageBitmap, autoGenerateMipmaps });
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
  /** Pictures that the renderer drew itself, and that are not wanted any more. */
  private readonly givenUp = new Set<Texture>();
  /** Set when a picture has been given up; the renderer resets it. */
  hasDisposed = false;
  /** Engine time of the last drawing of the screen. */
  drawnAt = 0;
  private readonly stopListening = onBitmapDataDisposed((picture) => this.dispose(picture));

  /** `shown`: what the screen shows at present. */
  constructor(private readonly shown: ReadonlySet<TextureSource>) {}

  textureOf(picture: BitmapData): Texture {
    let texture = this.textures.get(picture);
    if (!texture) {
      const { source } = picture.image;
      texture = source instanceof Texture ? source : new Texture({ source: new PictureSource(picture, this.shown) });
      this.textures.set(picture, texture);
    }
    return texture;
  }

  /** Uploads what has changed among the pictures on the screen; returns whether there was any. */
  refresh(): boolean {
    let changed = false;
    for (const source of this.shown) {
      if (!(source instanceof PictureSource) || source.version === source.picture.version) continue;
      source.version = source.picture.version;
      source.update();
      changed = true;
    }
    return changed;
  }

  /** To be called after each drawing that shows other pictures than the one before, also if it is not for the screen. */
  noteDrawing(drawn: Iterable<TextureSource>): void {
    const now = GetTime();
    for (const source of drawn) {
      if (!(source instanceof PictureSource)) continue;
      source.drawnAt = now;
      if (!source.picture.upload) bitmapDataUploaded(source.picture, source);
    }
  }

  /** To be called before `shown` changes: what leaves the screen was on it in the drawing before. */
  noteShown(): void {
    for (const source of this.shown) if (source instanceof PictureSource) source.drawnAt = this.drawnAt;
  }

  private dispose(picture: BitmapData): void {
    this.hasDisposed = true;
    const texture = this.textures.get(picture);
    if (texture?.source instanceof PictureSource) texture.source.release();
    else if (picture.image.source instanceof Texture) this.givenUp.add(picture.image.source);
  }

  /** Returns whether something must wait, because the batches still name it. */
  freeUnused(): boolean {
    for (const texture of this.givenUp) {
      if (this.shown.has(texture.source)) continue;
      texture.destroy(true);
      this.givenUp.delete(texture);
    }
    return this.givenUp.size > 0;
  }

  destroy(): void {
    this.stopListening();
  }
}
