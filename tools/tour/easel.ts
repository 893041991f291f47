/** Runs in a page. It draws stills with the client's own renderer, and measures fonts. */
import { BitmapDrawing } from '#platform/display/BitmapDrawing';
import { DisplayObject } from '#platform/display/DisplayObject';
import type { Drawing } from '#platform/display/Drawing';
import { FigureDrawing, PlacedPicture } from '#platform/display/FigureDrawing';
import { GlyphDrawing } from '#platform/display/GlyphDrawing';
import { Matrix, Rectangle } from '#platform/display/geometry';
import { ShapeDrawing } from '#platform/display/ShapeDrawing';
import { Stage } from '#platform/display/Stage';
import { TextDrawing, type TextSpan } from '#platform/display/TextDrawing';
import { BitmapData, Texture } from '#platform/display/Texture';
import { host, useHost } from '#platform/host/Host';
import { pageHost } from '#platform/host/page/pageHost';
import { Renderer } from '#platform/render/Renderer';
import { isFaint } from './faint';
import type { Box, Still, StillDrawing, StillObject, StillTexture, Typeface } from './Still';

useHost(pageHost());

const stage = new Stage();
const canvas = document.createElement('canvas');
const renderer = Renderer.create(stage, canvas);
const pictures = new Map<string, BitmapData>();

/** The height of a line, as a multiple of its letters' size. */
const LINE_HEIGHT = 1.25;

const bytesOf = (base64: string) => Uint8Array.from(atob(base64), (character) => character.charCodeAt(0));
const rectangleOf = (box: Box | undefined) => box && new Rectangle(...box);

async function addPicture(path: string, base64: string): Promise<void> {
  pictures.set(path, new BitmapData(await host.images.decode(bytesOf(base64))));
}

function textureOf({ file, region, frame, grid }: StillTexture): Texture {
  const picture = pictures.get(file);
  if (!picture) throw new Error(`picture ${file} has not been added`);
  return Object.assign(new Texture(picture, rectangleOf(region), ...frame), { scale9Grid: rectangleOf(grid) });
}

function drawingOf(still: StillDrawing): Drawing {
  switch (still.kind) {
    case 'bitmap': {
      const { texture, width, height, fill, grid } = still;
      return Object.assign(new BitmapDrawing(), { texture: textureOf(texture), width, height, fill, scale9Grid: rectangleOf(grid) });
    }
    case 'glyphs': {
      const glyphs = still.glyphs.map((glyph) => ({ ...glyph, texture: textureOf(glyph.texture) }));
      return new GlyphDrawing(glyphs, still.width, still.height);
    }
    case 'figure': {
      const pictures = still.pictures.map(({ texture, alpha, place }) => {
        const picture = Object.assign(new PlacedPicture(), { texture: textureOf(texture), alpha });
        picture.place.setTo(...place);
        return picture;
      });
      return new FigureDrawing(pictures);
    }
    case 'text': {
      const [x, y, width, height] = still.box;
      return new TextDrawing(still.spans, width, height, x, y);
    }
    case 'shape':
      return Object.assign(new ShapeDrawing(), still);
  }
}

class Copy extends DisplayObject {
  constructor(
    readonly still: StillObject,
    all: Map<number, Copy>,
  ) {
    super();
    all.set(still.id, this);
    Object.assign(this, still.look);
    this.matrix = new Matrix().setTo(...still.matrix);
    this.scrollRect = rectangleOf(still.scrollRect);
    this.drawing = still.drawing && drawingOf(still.drawing);
    for (const child of still.children) this.addChild(new Copy(child, all));
  }

  /** Removes the object's own drawing, and leaves its children. */
  blank(): void {
    this.drawing = undefined;
  }
}

/** Puts a still on the stage, and returns its objects by id. */
function hang({ width, height, root }: Still): Map<number, Copy> {
  const all = new Map<number, Copy>();
  stage.removeChildren();
  stage.resize(width, height);
  stage.addChild(new Copy(root, all));
  for (const copy of all.values()) {
    const { mask } = copy.still;
    copy.mask = typeof mask === 'number' ? all.get(mask) : rectangleOf(mask);
  }
  return all;
}

async function paint({ width, height }: Still, scale: number): Promise<void> {
  (await renderer).resize(Math.round(width * scale), Math.round(height * scale));
  (await renderer).draw();
}

/** Draws a still, and returns a PNG file in base 64. */
async function draw(still: Still, scale: number): Promise<string> {
  hang(still);
  await paint(still, scale);
  return canvas.toDataURL('image/png').split(',')[1];
}

/** Photographs the stage at its own size. Returns a function that gives the pixels of an area. */
async function photograph(still: Still): Promise<(area: Rectangle) => ArrayLike<number>> {
  await paint(still, 1);
  const photo = new OffscreenCanvas(canvas.width, canvas.height).getContext('2d', { willReadFrequently: true });
  photo?.drawImage(canvas, 0, 0);
  return ({ x, y, width, height }) => photo?.getImageData(x, y, Math.ceil(width) || 1, Math.ceil(height) || 1).data ?? [];
}

const textsIn = (copy: Copy): Copy[] =>
  [copy, ...(copy.children as Copy[]).flatMap(textsIn)].filter(({ drawing }) => drawing?.kind === 'text');

/** The parts of a text, with their places on the stage. */
function partsOf({ drawing, worldMatrix }: Copy): { span: TextSpan; area: Rectangle }[] {
  const { x, y, spans } = drawing as TextDrawing;
  return spans.map((span) => {
    const letters = new Rectangle(x + span.x, y + span.y - span.face.size, span.width, LINE_HEIGHT * span.face.size);
    return { span, area: worldMatrix.applyToRect(letters) };
  });
}

/** The words in some objects of a still that are hard to read where they stand. */
async function faintWords(still: Still, ids: readonly number[]): Promise<string[]> {
  const all = hang(still);
  const parts = ids
    .flatMap((id) => all.get(id) ?? [])
    .flatMap(textsIn)
    .flatMap(partsOf);
  const drawn = await photograph(still);
  for (const text of textsIn(all.get(still.root.id) as Copy)) text.blank();
  const ground = await photograph(still);
  return parts.filter(({ span, area }) => isFaint(span, drawn(area), ground(area))).map(({ span }) => span.text);
}

const characters = (first: number, last: number) => Array.from({ length: last - first + 1 }, (_, i) => String.fromCharCode(first + i));
const ASCII = characters(0x20, 0x7e);
/** Latin letters with accents, punctuation, currencies, arrows and mathematical signs. */
const BEYOND_ASCII = [...characters(0xa0, 0x17f), ...characters(0x2010, 0x221f)];
const MEASURED_SIZE = 200;

const ruler = document.createElement('canvas').getContext('2d');

function measure(text: string, families: string): { width: number; outline: string } {
  if (!ruler) throw new Error('the page cannot measure texts');
  ruler.font = `${MEASURED_SIZE}px ${families}`;
  const { width, actualBoundingBoxAscent, actualBoundingBoxRight } = ruler.measureText(text);
  return { width: width / MEASURED_SIZE, outline: [width, actualBoundingBoxAscent, actualBoundingBoxRight].join() };
}

/** Loads and measures a font. `rare` are more characters that the font may have. */
async function addFont(family: string, base64: string, rare: string): Promise<Typeface> {
  await host.text.addFont(family, bytesOf(base64));
  // A character that the font lacks looks the same without the font. If no font has it, it looks like a character that doesn't exist.
  const outlineOf = (character: string) => measure(character, `${family}, sans-serif`).outline;
  const has = (character: string) => ![measure(character, 'sans-serif').outline, outlineOf('\uffff')].includes(outlineOf(character));
  const own = [...ASCII, ...BEYOND_ASCII, ...rare].filter(has);
  const widths = Object.fromEntries(own.map((character) => [character, measure(character, family).width]));
  const letters = ASCII.filter((character) => character in widths);
  const pairs = letters.flatMap((first) => letters.map((second) => first + second));
  const kerned = pairs.map((pair) => [pair, measure(pair, family).width - widths[pair[0]] - widths[pair[1]]] as const);
  return { widths, kerning: Object.fromEntries(kerned.filter(([, more]) => Math.abs(more) > 0.001)) };
}

export const easel = { addPicture, addFont, draw, faintWords };
Object.assign(globalThis, { easel });
