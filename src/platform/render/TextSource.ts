import { ExtensionType, extensions, type GlRenderingContext, type GlTexture, TextureSource } from 'pixi.js';
import type { TextDrawing } from '../display/TextDrawing';
import { cssFont } from './cssFont';

/** Room around a text for outlines, slanted letters and long tails, in the text's own units. */
export function textMargin(text: TextDrawing): number {
  let margin = 1;
  for (const { stroke, face } of text.spans) margin = Math.max(margin, Math.ceil(stroke + face.size * 0.25));
  return margin;
}

/** A text at the size of the screen. It is drawn whenever the device asks for it, on one canvas for all, so nothing is kept twice. */
export class TextSource extends TextureSource<TextDrawing> {
  readonly margin: number;

  constructor(
    readonly text: TextDrawing,
    readonly scaleX: number,
    readonly scaleY: number,
  ) {
    const margin = textMargin(text);
    super({
      width: Math.max(1, Math.ceil((text.width + 2 * margin) * scaleX)),
      height: Math.max(1, Math.ceil((text.height + 2 * margin) * scaleY)),
    });
    this.uploadMethodId = 'text';
    this.autoGarbageCollect = false;
    this.margin = margin;
  }

  draw(context: CanvasRenderingContext2D): void {
    const { text, margin, scaleX, scaleY } = this;
    context.setTransform(scaleX, 0, 0, scaleY, margin * scaleX, margin * scaleY);
    context.textBaseline = 'alphabetic';
    context.lineJoin = 'round';
    // All outlines first, so that none covers the letters beside it.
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
}

export function cssColor(color: number, alpha = 1): string {
  return `rgba(${(color >> 16) & 255},${(color >> 8) & 255},${color & 255},${alpha})`;
}

let scratch: CanvasRenderingContext2D | undefined;

function cleanCanvas(width: number, height: number): CanvasRenderingContext2D {
  if (!scratch) {
    const canvas = document.createElement('canvas');
    canvas.width = canvas.height = 1;
    scratch = canvas.getContext('2d', { willReadFrequently: true }) as CanvasRenderingContext2D;
  }
  const { canvas } = scratch;
  if (canvas.width < width || canvas.height < height) {
    canvas.width = Math.max(canvas.width, width);
    canvas.height = Math.max(canvas.height, height);
  } else {
    scratch.setTransform(1, 0, 0, 1, 0, 0);
    scratch.clearRect(0, 0, width, height);
  }
  return scratch;
}

const uploader = {
  extension: { type: ExtensionType.TextureUploaderWebGL, name: 'text' },
  id: 'text',
  upload(source: TextSource, { target, internalFormat, format, type }: GlTexture, gl: GlRenderingContext): void {
    const { pixelWidth, pixelHeight } = source;
    const context = cleanCanvas(pixelWidth, pixelHeight);
    source.draw(context);
    gl.texImage2D(target, 0, internalFormat, format, type, context.getImageData(0, 0, pixelWidth, pixelHeight));
  },
};

extensions.add(uploader);
