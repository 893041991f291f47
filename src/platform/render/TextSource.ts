import { ExtensionType, extensions, type GlRenderingContext, type GlTexture, TextureSource } from 'pixi.js';
import { Rectangle } from '../display/geometry';
import type { TextDrawing } from '../display/TextDrawing';
import { newCanvas } from './canvas';
import { cssFont, TEXT_RENDERING } from './cssFont';

/** The margin around a text for outlines, slanted letters and letters with long tails, in the text's own units. */
export function textMargin(text: TextDrawing): number {
  let margin = 1;
  for (const { stroke, face } of text.spans) margin = Math.max(margin, Math.ceil(stroke + face.size * 0.25));
  return margin;
}

/** Something that is drawn on a canvas for each upload. The canvas is then used for others, so that no second copy stays in memory. */
export interface Drawn {
  /** Width and height are in pixels of the device. */
  readonly width: number;
  readonly height: number;
  draw(context: CanvasRenderingContext2D): void;
}

/** The texture of a drawing that shares no page with others. */
export class DrawnSource extends TextureSource {
  constructor(
    readonly drawn: Drawn,
    addressMode: 'clamp-to-edge' | 'repeat' = 'clamp-to-edge',
  ) {
    super({ width: Math.max(1, Math.ceil(drawn.width)), height: Math.max(1, Math.ceil(drawn.height)), addressMode });
    this.uploadMethodId = 'drawn';
    this.autoGarbageCollect = false;
  }
}

/** The largest side of a text's texture, in pixels. Every device supports this size. */
const MAX_TILE = 2048;

/** Divides the area of a text with its margin, in pixels, into parts that each fit into a texture. Only long documents have several. */
export function textTiles(text: TextDrawing, scaleX: number, scaleY: number): Rectangle[] {
  const margin = textMargin(text);
  const width = Math.ceil((text.width + 2 * margin) * scaleX);
  const height = Math.ceil((text.height + 2 * margin) * scaleY);
  const tiles: Rectangle[] = [];
  for (let y = 0; y < height; y += MAX_TILE)
    for (let x = 0; x < width; x += MAX_TILE)
      tiles.push(new Rectangle(x, y, Math.min(MAX_TILE, width - x), Math.min(MAX_TILE, height - y)));
  return tiles;
}

/** One tile of a text, with the scale of the screen for which it is drawn. */
export class TextTile implements Drawn {
  constructor(
    private readonly text: TextDrawing,
    private readonly tile: Rectangle,
    private readonly scaleX: number,
    private readonly scaleY: number,
  ) {}

  get width(): number {
    return this.tile.width;
  }

  get height(): number {
    return this.tile.height;
  }

  draw(context: CanvasRenderingContext2D): void {
    write(context, this.text, this.tile, this.scaleX, this.scaleY);
  }
}

function write(context: CanvasRenderingContext2D, text: TextDrawing, tile: Rectangle, scaleX: number, scaleY: number): void {
  const margin = textMargin(text);
  context.setTransform(scaleX, 0, 0, scaleY, margin * scaleX - tile.x, margin * scaleY - tile.y);
  context.textBaseline = 'alphabetic';
  context.lineJoin = 'round';
  // All outlines are drawn first, so that none covers the letters beside it.
  for (const { text: letters, x, y, face, stroke, strokeColor } of text.spans) {
    if (!stroke) continue;
    context.font = cssFont(face);
    context.strokeStyle = cssColor(strokeColor);
    context.lineWidth = stroke * 2;
    context.strokeText(letters, x, y);
  }
  for (const { text: letters, x, y, width, face, color, underline } of text.spans) {
    context.font = cssFont(face);
    context.fillStyle = cssColor(color);
    context.fillText(letters, x, y);
    if (underline) context.fillRect(x, y + face.size * 0.1, width, Math.max(1, face.size / 16));
  }
}

export function cssColor(color: number, alpha = 1): string {
  return `rgba(${(color >> 16) & 255},${(color >> 8) & 255},${color & 255},${alpha})`;
}

/**
 * Canvases to draw on, one for each size, rounded up to powers of two. A single large one would be slow, because the device always reads
 * the whole canvas.
 */
const canvases = new Map<string, CanvasRenderingContext2D>();

export function cleanCanvas(width: number, height: number): CanvasRenderingContext2D {
  const [w, h] = [width, height].map((size) => 2 ** Math.ceil(Math.log2(size)));
  const key = `${w} ${h}`;
  let context = canvases.get(key);
  if (context) {
    context.setTransform(1, 0, 0, 1, 0, 0);
    context.clearRect(0, 0, w, h);
    return context;
  }
  context = newCanvas(w, h, true);
  context.textRendering = TEXT_RENDERING;
  canvases.set(key, context);
  return context;
}

/**
 * The pixels of a canvas, which all mini-game hosts can upload. Pages upload the canvas itself, because some browsers falsify the pixels that a
 * script reads, to protect the player from being recognised.
 */
export const bytesOf = (context: CanvasRenderingContext2D, width: number, height: number): Uint8Array =>
  new Uint8Array(context.getImageData(0, 0, width, height).data);

const uploader = {
  extension: { type: ExtensionType.TextureUploaderWebGL, name: 'drawn' },
  id: 'drawn',
  upload(source: DrawnSource, { target, internalFormat, format, type }: GlTexture, gl: GlRenderingContext, webGlVersion: number): void {
    const { pixelWidth: width, pixelHeight: height } = source;
    const context = cleanCanvas(width, height);
    source.drawn.draw(context);
    if (webGlVersion === 2) gl.texImage2D(target, 0, internalFormat, width, height, 0, format, type, context.canvas);
    else gl.texImage2D(target, 0, internalFormat, width, height, 0, format, type, bytesOf(context, width, height));
  },
};

extensions.add(uploader);
