import { ExtensionType, extensions, type GlRenderingContext, type GlTexture, Rectangle, Texture, TextureSource } from 'pixi.js';
import { bytesOf, cleanCanvas, type Drawn, DrawnSource } from './TextSource';

/** Width and height of a page, in pixels. */
const SIDE = 1024;
/** Higher and wider drawings have a texture of their own. */
const HIGHEST = SIDE / 4;
/** Heights are rounded up to a multiple of this, so that texts of nearly the same height share a shelf. */
const HEIGHT_STEP = 8;
/**
 * Empty pixels to the right of each text and below it. A text that is drawn at another size shows a little of the pixels beside it, and
 * these may still contain an earlier text.
 */
const PADDING = 2;

/** A strip of a page for texts of one height. */
class Shelf {
  /** The free parts of the shelf, from left to right. */
  private gaps: [from: number, to: number][] = [[0, SIDE]];

  constructor(
    readonly y: number,
    readonly height: number,
  ) {}

  /** Reserves a part of this width. Returns its left edge, or undefined if there is no room. */
  take(width: number): number | undefined {
    const gap = this.gaps.find(([from, to]) => to - from >= width);
    if (!gap) return undefined;
    gap[0] += width;
    return gap[0] - width;
  }

  giveBack(x: number, width: number): void {
    const gaps = [...this.gaps, [x, x + width] as [number, number]].sort(([a], [b]) => a - b);
    this.gaps = [];
    for (const gap of gaps) {
      const last = this.gaps.at(-1);
      if (last?.[1] === gap[0]) last[1] = gap[1];
      else this.gaps.push(gap);
    }
  }
}

/** A text, or the digits of a face, on a page that it shares with others. */
export class TextPart extends Texture<TextPage> {
  constructor(
    page: TextPage,
    readonly shelf: Shelf,
    x: number,
    readonly drawn: Drawn,
  ) {
    super({ source: page, frame: new Rectangle(x, shelf.y, drawn.width, drawn.height) });
  }

  override destroy(): void {
    this.source.remove(this);
    super.destroy();
  }
}

class TextPage extends TextureSource {
  readonly parts = new Set<TextPart>();
  /** The texts that have not been uploaded yet. */
  readonly latest = new Set<TextPart>();
  private shelves: Shelf[] = [];

  constructor() {
    super({ width: SIDE, height: SIDE });
    this.uploadMethodId = 'textPage';
    this.autoGarbageCollect = false;
  }

  /** Adds a text or a sheet of digits. Returns undefined if the page has no room for it. */
  add(drawn: Drawn): TextPart | undefined {
    const width = drawn.width + PADDING;
    const rise = Math.ceil((drawn.height + PADDING) / HEIGHT_STEP) * HEIGHT_STEP;
    for (const shelf of this.shelves) {
      const x = shelf.height === rise ? shelf.take(width) : undefined;
      if (x !== undefined) return this.place(new TextPart(this, shelf, x, drawn));
    }
    const last = this.shelves.at(-1);
    const y = last ? last.y + last.height : 0;
    if (y + rise > SIDE) return undefined;
    const shelf = new Shelf(y, rise);
    this.shelves.push(shelf);
    return this.place(new TextPart(this, shelf, shelf.take(width) ?? 0, drawn));
  }

  private place(part: TextPart): TextPart {
    this.parts.add(part);
    this.latest.add(part);
    this.update();
    return part;
  }

  remove(part: TextPart): void {
    this.parts.delete(part);
    this.latest.delete(part);
    part.shelf.giveBack(part.frame.x, part.frame.width + PADDING);
    if (!this.parts.size) this.shelves = [];
  }
}

/** Returns what is drawn on a texture that comes from `TextPages`. */
export const drawnOn = (texture: Texture): Drawn => (texture instanceof TextPart ? texture : (texture.source as DrawnSource)).drawn;

/** Puts many short texts on one texture. A device can use only a few in one call, so a texture for each text would mean many calls. */
export class TextPages {
  private readonly pages = new Set<TextPage>();

  /** `shown` has the textures that are on the screen at present. */
  constructor(private readonly shown: ReadonlySet<TextureSource>) {}

  textureOf(drawn: Drawn): Texture {
    if (drawn.width + PADDING > SIDE || drawn.height > HIGHEST) return new Texture({ source: new DrawnSource(drawn) });
    for (const page of this.pages) {
      const part = page.add(drawn);
      if (part) return part;
    }
    const page = new TextPage();
    this.pages.add(page);
    return page.add(drawn) as TextPart;
  }

  freeUnused(): void {
    for (const page of this.pages) {
      if (page.parts.size || this.shown.has(page)) continue;
      page.destroy();
      this.pages.delete(page);
    }
  }
}

const uploader = {
  extension: { type: ExtensionType.TextureUploaderWebGL, name: 'textPage' },
  id: 'textPage',
  upload(page: TextPage, texture: GlTexture, gl: GlRenderingContext, webGlVersion: number): void {
    const { target, internalFormat, format, type } = texture;
    // A page that was empty for a while is divided anew, so nothing of the earlier texts may stay on it.
    const isNew = texture.width !== SIDE || page.latest.size === page.parts.size;
    if (isNew) gl.texImage2D(target, 0, internalFormat, SIDE, SIDE, 0, format, type, null);
    texture.width = texture.height = SIDE;
    for (const { frame, shelf, drawn } of isNew ? page.parts : page.latest) {
      const { x, y } = frame;
      const width = frame.width + PADDING;
      const { height } = shelf;
      const context = cleanCanvas(width, height);
      drawn.draw(context);
      if (webGlVersion === 2) gl.texSubImage2D(target, 0, x, y, width, height, format, type, context.canvas);
      else gl.texSubImage2D(target, 0, x, y, width, height, format, type, bytesOf(context, width, height));
    }
    page.latest.clear();
  },
};

extensions.add(uploader);
