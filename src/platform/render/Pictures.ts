import { ExtensionType, extensions, type GlRenderingContext, type GlTexture, ImageSource, Texture, type TextureSource } from 'pixi.js';
import { type BitmapData, bitmapDataUploaded, onBitmapDataDisposed, type Upload } from '../display/Texture';
import { GetTime } from '../time/clock';

/**
 * Chromium first copies what it uploads. A copy of more than a megabyte takes it about twenty times as long as the same picture in bands.
 * Firefox reads the whole picture again for each band, which can take seconds.
 */
const UPLOADS_BANDS = !!globalThis.ImageBitmap && /Chrome/.test(globalThis.navigator?.userAgent);
/** Pixels in a band. */
const BAND_PIXELS = 65_536;

/** The texture source of a picture in memory. It is also the picture's `upload`. */
class PictureSource extends ImageSource implements Upload {
  /** The picture's version at the last upload. */
  version: number;
  drawnAt = 0;

  constructor(
    readonly picture: BitmapData,
    private readonly shown: ReadonlySet<TextureSource>,
  ) {
    // Without mipmaps, a shrunk picture would look jagged on a screen with few pixels. Dense screens do not need them.
    const autoGenerateMipmaps = picture.isShrunk && !(globalThis.devicePixelRatio >= 2);
    super({ resource: picture.image.source as ImageBitmap, autoGenerateMipmaps });
    if (UPLOADS_BANDS && picture.image.source instanceof ImageBitmap) this.uploadMethodId = 'bands';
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

/** Creates the textures of the pictures in memory, and notes when each picture was last drawn. */
export class Pictures {
  private readonly textures = new WeakMap<BitmapData, Texture>();
  /** Disposed pictures that the renderer had drawn itself. They are destroyed when they are no longer on the screen. */
  private readonly givenUp = new Set<Texture>();
  /** Set when a picture has been disposed. The renderer resets it. */
  hasDisposed = false;
  /** Engine time of the last drawing of the screen. */
  drawnAt = 0;

  /** `shown` has the textures that are on the screen at present. */
  constructor(private readonly shown: ReadonlySet<TextureSource>) {
    onBitmapDataDisposed((picture) => this.dispose(picture));
  }

  textureOf(picture: BitmapData): Texture {
    let texture = this.textures.get(picture);
    if (!texture) {
      const { source } = picture.image;
      texture = source instanceof Texture ? source : new Texture({ source: new PictureSource(picture, this.shown) });
      this.textures.set(picture, texture);
    }
    return texture;
  }

  /** Uploads the pictures on the screen whose content has changed. Returns whether there were any. */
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

  /** Must be called after each drawing that shows other pictures than the one before, even if it is not for the screen. */
  noteDrawing(drawn: Iterable<TextureSource>): void {
    const now = GetTime();
    for (const source of drawn) {
      if (!(source instanceof PictureSource)) continue;
      source.drawnAt = now;
      if (!source.picture.upload) bitmapDataUploaded(source.picture, source);
    }
  }

  /** Must be called before `shown` changes, to note when the pictures that now leave the screen were last drawn. */
  noteShown(): void {
    for (const source of this.shown) if (source instanceof PictureSource) source.drawnAt = this.drawnAt;
  }

  private dispose(picture: BitmapData): void {
    this.hasDisposed = true;
    const texture = this.textures.get(picture);
    if (texture?.source instanceof PictureSource) texture.source.release();
    else if (picture.image.source instanceof Texture) this.givenUp.add(picture.image.source);
  }

  /** Destroys the pictures in `givenUp`. Returns whether some must wait because the batches still contain them. */
  freeUnused(): boolean {
    for (const texture of this.givenUp) {
      if (this.shown.has(texture.source)) continue;
      texture.destroy(true);
      this.givenUp.delete(texture);
    }
    return this.givenUp.size > 0;
  }
}

const uploader = {
  extension: { type: ExtensionType.TextureUploaderWebGL, name: 'bands' },
  id: 'bands',
  upload({ resource, pixelWidth, pixelHeight }: ImageSource, texture: GlTexture, gl: GlRenderingContext, webGlVersion: number): void {
    const { target, internalFormat, format, type } = texture;
    if (webGlVersion !== 2) {
      gl.texImage2D(target, 0, internalFormat, format, type, resource as ImageBitmap);
      return;
    }
    if (texture.width !== pixelWidth || texture.height !== pixelHeight)
      gl.texImage2D(target, 0, internalFormat, pixelWidth, pixelHeight, 0, format, type, null);
    texture.width = pixelWidth;
    texture.height = pixelHeight;
    const rows = Math.max(1, Math.floor(BAND_PIXELS / pixelWidth));
    for (let y = 0; y < pixelHeight; y += rows) {
      gl.pixelStorei(gl.UNPACK_SKIP_ROWS, y);
      gl.texSubImage2D(target, 0, 0, y, pixelWidth, Math.min(rows, pixelHeight - y), format, type, resource as ImageBitmap);
    }
    gl.pixelStorei(gl.UNPACK_SKIP_ROWS, 0);
  },
};

extensions.add(uploader);
