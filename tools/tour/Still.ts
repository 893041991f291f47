/** A still is a moment of the stage as plain data. It contains everything that a renderer needs to draw it somewhere else. */
import type { FillMode } from '#platform/display/BitmapDrawing';
import type { BlendMode, ColorMatrix } from '#platform/display/DisplayObject';
import type { Piece } from '#platform/display/ShapeDrawing';
import type { TextSpan } from '#platform/display/TextDrawing';

export type Box = readonly [x: number, y: number, width: number, height: number];

export interface Still {
  readonly width: number;
  readonly height: number;
  readonly root: StillObject;
  /** The paths of the picture files in the still. */
  readonly files: readonly string[];
}

export interface StillObject {
  readonly id: number;
  readonly matrix: StillMatrix;
  readonly look: { readonly alpha: number; readonly blendMode: BlendMode; readonly colorMatrix?: ColorMatrix };
  readonly scrollRect?: Box;
  /** The mask: a rectangle, or the id of another object. */
  readonly mask?: Box | number;
  readonly drawing?: StillDrawing;
  readonly children: readonly StillObject[];
}

type StillMatrix = readonly [a: number, b: number, c: number, d: number, tx: number, ty: number];

export interface StillTexture {
  readonly file: string;
  readonly region: Box;
  /** The position of the region in the untrimmed picture, and the size of that picture. */
  readonly frame: Box;
  readonly grid?: Box;
}

export type StillDrawing =
  | { kind: 'bitmap'; texture: StillTexture; width: number; height: number; fill: FillMode; grid?: Box }
  | { kind: 'glyphs'; glyphs: { texture: StillTexture; x: number; y: number }[]; width: number; height: number }
  | { kind: 'figure'; pictures: { texture: StillTexture; alpha: number; place: StillMatrix }[] }
  | { kind: 'text'; spans: readonly TextSpan[]; box: Box }
  | { kind: 'shape'; pieces: readonly Piece[]; width?: number; height?: number };

/** The measurements of a font, at a size of 1. */
export interface Typeface {
  /** The widths of all characters that the font has. */
  readonly widths: Readonly<Record<string, number | undefined>>;
  /** How much wider a pair of letters is than the two letters alone. */
  readonly kerning: Readonly<Record<string, number | undefined>>;
}
