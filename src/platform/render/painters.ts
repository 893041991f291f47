import { Texture as PixiTexture, type TextureSource } from 'pixi.js';
import { BitmapDrawing } from '../display/BitmapDrawing';
import type { Drawing } from '../display/Drawing';
import { FigureDrawing } from '../display/FigureDrawing';
import { GlyphDrawing } from '../display/GlyphDrawing';
import { Rectangle } from '../display/geometry';
import { type Gradient, type Paint, ShapeDrawing } from '../display/ShapeDrawing';
import { TextDrawing } from '../display/TextDrawing';
import type { Texture } from '../display/Texture';
import { newCanvas } from './canvas';
import { cutOut } from './cutOut';
import { DigitSheet, digitKey, isNumber } from './digits';
import { nineSlice } from './nineSlice';
import { type Area, fillArea, lineArea } from './outlines';
import type { Pictures } from './Pictures';
import { type AnyPiece, Mesh, Quad, type Triangles } from './Piece';
import type { RenderNode } from './RenderNode';
import type { MakeTexture, SharedTextures } from './SharedTextures';
import { drawnOn, type TextPages } from './TextPages';
import { cssColor, DrawnSource, TextTile, textMargin, textTiles } from './TextSource';

/** What the painters need: the textures and the scale of the screen. */
export interface Brushes {
  readonly pictures: Pictures;
  readonly shared: SharedTextures;
  readonly pages: TextPages;
  /** Device pixels per stage unit. */
  readonly scaleX: number;
  readonly scaleY: number;
}

/** Turns an object's drawing into the pieces of its node, with one painter for each kind of drawing. */
export function paint(node: RenderNode, drawing: Drawing | undefined, brushes: Brushes): void {
  const old = node.shared;
  const keys: string[] = [];
  const shared = (key: string, make: MakeTexture) => {
    keys.push(key);
    return brushes.shared.use(key, make);
  };
  if (drawing instanceof BitmapDrawing) node.show(bitmap(node, drawing, brushes, shared));
  else if (drawing instanceof FigureDrawing) node.show(figure(node, drawing, brushes));
  else if (drawing instanceof TextDrawing) node.show(text(node, drawing, brushes, shared));
  else if (drawing instanceof GlyphDrawing) node.show(glyphs(node, drawing, brushes));
  else if (drawing instanceof ShapeDrawing) node.show(shapes(node, drawing, shared));
  else node.show([]);
  node.shared = keys;
  for (const key of old) brushes.shared.release(key);
}

/** Returns a texture that equal drawings share. It is released when the node is painted anew or leaves. */
type Share = (key: string, make: MakeTexture) => PixiTexture;

// ---- pictures

function bitmap(node: RenderNode, drawing: BitmapDrawing, { pictures }: Brushes, share: Share): AnyPiece[] {
  const { texture, drawnWidth, drawnHeight } = drawing;
  if (!texture || !(drawnWidth > 0 && drawnHeight > 0)) return [];
  const sameSize = drawnWidth === texture.width && drawnHeight === texture.height;
  const grid = sameSize ? undefined : (drawing.scale9Grid ?? texture.scale9Grid);
  if (grid) return [new Mesh(node, pictures.textureOf(texture.data), nineSlice(texture, grid, drawnWidth, drawnHeight))];
  if (!sameSize && drawing.fill === 'repeat') {
    const tile = share(`tile ${textureId(texture)}`, () => tileSource(texture));
    return [new Quad(node, tile).place(0, 0, drawnWidth, drawnHeight).show(0, 0, drawnWidth / texture.width, drawnHeight / texture.height)];
  }
  if (drawing.fill === 'cover') return [covering(node, texture, pictures, drawnWidth, drawnHeight)];
  return [picture(node, texture, pictures, drawnWidth / texture.width, drawnHeight / texture.height)];
}

function covering(node: RenderNode, texture: Texture, pictures: Pictures, width: number, height: number): Quad {
  const scale = Math.max(width / texture.width, height / texture.height);
  const [left, top] = [(texture.width * scale - width) / 2, (texture.height * scale - height) / 2];
  const piece = picture(node, texture, pictures, scale, scale);
  cutOut(piece, new Rectangle(left, top, width, height));
  const { minX, minY, maxX, maxY } = piece.bounds;
  return piece.place(minX - left, minY - top, maxX - left, maxY - top);
}

function picture(node: RenderNode, texture: Texture, pictures: Pictures, scaleX: number, scaleY: number): Quad {
  const { region, offsetX, offsetY, data } = texture;
  return new Quad(node, pictures.textureOf(data))
    .place(offsetX * scaleX, offsetY * scaleY, (offsetX + region.width) * scaleX, (offsetY + region.height) * scaleY)
    .show(region.x / data.width, region.y / data.height, (region.x + region.width) / data.width, (region.y + region.height) / data.height);
}

/**
 * Makes a piece for each picture of a figure. One that shows nothing at present has a piece of size 0, so that the batches need not be laid
 * out anew when it shows something again.
 */
function figure(node: RenderNode, { pictures: parts }: FigureDrawing, { pictures }: Brushes): AnyPiece[] {
  const some = parts.find(({ texture }) => texture)?.texture;
  if (!some) return [];
  return parts.map((part, i) => {
    const old = node.pieces[i];
    if (old?.packAsQuad && old.part === part && old.partTexture === part.texture) return old;
    const piece = picture(node, part.texture ?? some, pictures, 1, 1);
    if (!part.texture) piece.place(0, 0, 0, 0);
    piece.part = part;
    piece.partTexture = part.texture;
    return piece;
  });
}

const textureIds = new WeakMap<Texture, number>();
let nextTextureId = 1;

function textureId(texture: Texture): number {
  let id = textureIds.get(texture);
  if (!id) textureIds.set(texture, (id = nextTextureId++));
  return id;
}

/** Copies the untrimmed picture to a texture of its own, because a device can only repeat whole textures. */
function tileSource({ region, offsetX, offsetY, width, height, data }: Texture): TextureSource {
  // Older devices can only repeat textures whose sides are powers of two.
  const [side, rise] = [width, height].map((size) => 2 ** Math.ceil(Math.log2(Math.max(1, size))));
  // The picture may be gone when the device needs the texture anew.
  const copy = newCanvas(side, rise);
  copy.scale(side / width, rise / height);
  const { x, y, width: w, height: h } = region;
  copy.drawImage(data.image.source as CanvasImageSource, x, y, w, h, offsetX, offsetY, w, h);
  return new DrawnSource({ width: side, height: rise, draw: (context) => context.drawImage(copy.canvas, 0, 0) }, 'repeat');
}

// ---- texts

function text(node: RenderNode, drawing: TextDrawing, brushes: Brushes, share: Share): AnyPiece[] {
  const { scaleX, scaleY } = brushes;
  if (!drawing.spans.length) return [];
  const pieces = isNumber(drawing, Math.max(scaleX, scaleY))
    ? numbers(node, drawing, brushes, share)
    : writing(node, drawing, brushes, share);
  for (const piece of pieces) piece.grid = brushes;
  return pieces;
}

function writing(node: RenderNode, drawing: TextDrawing, { scaleX, scaleY, pages }: Brushes, share: Share): Quad[] {
  const margin = textMargin(drawing);
  return textTiles(drawing, scaleX, scaleY).map((tile) => {
    const key = `text ${scaleX} ${scaleY} ${tile.x} ${tile.y} ${drawing.key}`;
    const texture = share(key, () => pages.textureOf(new TextTile(drawing, tile, scaleX, scaleY)));
    const { x0, y0, x2, y2 } = texture.uvs;
    const left = drawing.x - margin + tile.x / scaleX;
    const top = drawing.y - margin + tile.y / scaleY;
    return new Quad(node, texture).place(left, top, left + tile.width / scaleX, top + tile.height / scaleY).show(x0, y0, x2, y2);
  });
}

/** Draws a number with the shared digits. All outlines come first, so that none covers the digits beside it. */
function numbers(node: RenderNode, { spans, x, y }: TextDrawing, { scaleX, scaleY, pages }: Brushes, share: Share): Mesh[] {
  const outlines: Mesh[] = [];
  const fillings: Mesh[] = [];
  for (const span of spans) {
    const { face, stroke, color, strokeColor } = span;
    const texture = share(`${digitKey(span)} ${scaleX} ${scaleY}`, () => pages.textureOf(new DigitSheet(face, stroke, scaleX, scaleY)));
    const digits = drawnOn(texture) as DigitSheet;
    if (stroke) outlines.push(new Mesh(node, texture, digits.shape(texture, span, true, x, y), toBgr(strokeColor)));
    fillings.push(new Mesh(node, texture, digits.shape(texture, span, false, x, y), toBgr(color)));
  }
  return [...outlines, ...fillings];
}

function glyphs(node: RenderNode, { glyphs }: GlyphDrawing, { pictures }: Brushes): AnyPiece[] {
  const sheets = new Map<PixiTexture, Triangles>();
  for (const { texture, x, y } of glyphs) {
    const sheet = pictures.textureOf(texture.data);
    let shape = sheets.get(sheet);
    if (!shape) sheets.set(sheet, (shape = { positions: [], uvs: [], indices: [] }));
    const { region, offsetX, offsetY, data } = texture;
    addRectangle(shape, x + offsetX, y + offsetY, region.width, region.height);
    const [u0, v0] = [region.x / data.width, region.y / data.height];
    const [u1, v1] = [(region.x + region.width) / data.width, (region.y + region.height) / data.height];
    shape.uvs.push(u0, v0, u1, v0, u1, v1, u0, v1);
  }
  return [...sheets].map(([sheet, shape]) => new Mesh(node, sheet, shape));
}

function addRectangle({ positions, indices }: Triangles, x: number, y: number, width: number, height: number): void {
  const corner = positions.length / 2;
  positions.push(x, y, x + width, y, x + width, y + height, x, y + height);
  indices.push(corner, corner + 1, corner + 2, corner, corner + 2, corner + 3);
}

// ---- shapes

function shapes(node: RenderNode, drawing: ShapeDrawing, share: Share): AnyPiece[] {
  const pieces: Mesh[] = [];
  for (const { outline, paint } of drawing.pieces) {
    if (paint.color !== undefined || paint.gradient) pieces.push(filled(node, fillArea(outline), paint, share));
    if (paint.line?.width) pieces.push(filled(node, lineArea(outline, paint.line), paint.line, share));
  }
  const [x, y] = drawing.stretch;
  if (x !== 1 || y !== 1) for (const { positions } of pieces) for (let i = 0; i < positions.length; i++) positions[i] *= i % 2 ? y : x;
  return pieces;
}

function filled(node: RenderNode, { positions, indices }: Area, { color = 0, alpha = 1, gradient }: Paint, share: Share): Mesh {
  if (!gradient) return new Mesh(node, PixiTexture.WHITE, { positions, indices, uvs: positions.map(() => 0.5) }, toBgr(color), alpha);
  const strip = share(`gradient ${gradient.colors} ${gradient.alphas} ${gradient.ratios}`, () => stripSource(gradient));
  return new Mesh(node, strip, { positions, indices, uvs: alongGradient(positions, gradient) }, 0xffffff, alpha);
}

function toBgr(color: number): number {
  return ((color & 255) << 16) | (color & 0xff00) | ((color >> 16) & 255);
}

const STRIP = 256;

/** Draws the colours of a gradient in a row, from left to right. */
function stripSource({ colors, alphas, ratios }: Gradient): TextureSource {
  const draw = (context: CanvasRenderingContext2D) => {
    const gradient = context.createLinearGradient(0, 0, STRIP, 0);
    colors.forEach((color, i) => {
      gradient.addColorStop(Math.min(255, Math.max(0, ratios[i] ?? 255)) / 255, cssColor(color, alphas[i] ?? 1));
    });
    context.fillStyle = gradient;
    context.fillRect(0, 0, STRIP, 1);
  };
  return new DrawnSource({ width: STRIP, height: 1, draw });
}

/** Returns for each point where its colour is in the row of colours. */
function alongGradient(positions: readonly number[], { box }: Gradient): number[] {
  const cos = Math.cos(box.rotation) / box.width;
  const sin = Math.sin(box.rotation) / box.width;
  const uvs: number[] = [];
  for (let i = 0; i < positions.length; i += 2) {
    const x = positions[i] - box.x - box.width / 2;
    const y = positions[i + 1] - box.y - box.height / 2;
    uvs.push(0.5 + x * cos + y * sin, 0.5);
  }
  return uvs;
}
