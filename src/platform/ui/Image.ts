import { BitmapDrawing, type FillMode } from '../display/BitmapDrawing';
import { Dirty } from '../display/DisplayObject';
import type { Rectangle } from '../display/geometry';
import { Texture } from '../display/Texture';
import { AssetRequest } from './assets';
import { defineProperties, describeProperties, registerComponent } from './properties';
import { UIComponent } from './UIComponent';

/**
 * A picture in a layout. It has the picture's own size, unless something else sets one.
 *
 * ```ts
 * image.source = 'item_5_png'; // a key, an address, a Texture; empty shows nothing
 * ```
 */
export class Image extends UIComponent {
  /** The nine-slice grid. Corners outside this rectangle keep their size. By default the picture's own grid is used. */
  declare scale9Grid: Rectangle | undefined;
  declare fillMode: FillMode;

  private readonly picture = new BitmapDrawing();
  private wanted: string | Texture | undefined;
  private readonly request = new AssetRequest(this, (picture) => this.useTexture(picture));

  constructor(source?: string | Texture) {
    super();
    this.drawing = this.picture;
    this.source = source;
  }

  /** The picture, or its key or address. While a new picture is being loaded, the old one stays. A key without a picture shows nothing. */
  get source(): string | Texture | undefined {
    return this.wanted;
  }
  set source(source: string | Texture | undefined) {
    if (this.wanted === source) return;
    this.wanted = source;
    if (typeof source === 'string' && source) this.request.ask(source);
    else {
      this.request.forget();
      this.useTexture(source);
    }
  }

  /** The picture that is shown. */
  get texture(): Texture | undefined {
    return this.picture.texture;
  }

  protected override addedToStage(): void {
    super.addedToStage();
    this.request.askAgain();
  }

  private useTexture(picture: unknown): void {
    const texture = picture instanceof Texture ? picture : undefined;
    if (this.picture.texture === texture) return;
    this.picture.texture = texture;
    this.invalidate(Dirty.DRAWING);
    this.invalidateSize();
  }

  protected override measure(): void {
    this.measuredWidth = this.texture?.width ?? 0;
    this.measuredHeight = this.texture?.height ?? 0;
  }

  protected override updateDisplayList(width: number, height: number): void {
    this.picture.width = width;
    this.picture.height = height;
    this.picture.scale9Grid = this.scale9Grid;
    this.picture.fill = this.fillMode;
    this.invalidate(Dirty.DRAWING);
  }
}

defineProperties(
  Image,
  (image) => image.invalidateDisplayList(),
  { scale9Grid: undefined, fillMode: 'scale' },
  { scale9Grid: 'Rectangle' },
);
describeProperties(Image, { source: 'any' });
registerComponent('Image', Image);
