import type { Texture } from 'pixi.js';
import type { TextDrawing, TextSpan } from '../display/TextDrawing';
import type { TextFace } from '../host/Host';
import { textWidth } from '../text/fonts';
import { cssFont } from './cssFont';
import type { Triangles } from './Piece';
import type { Drawn } from './TextSource';

/** The characters of amounts, times and levels. */
const CHARACTERS = '0123456789:.,/+-%x ';
const ONLY_DIGITS = /^[\d:.,/+\-%x ]+$/;
/** Limits the width of a texture with digits, in pixels. */
const MAX_SIDE = 4096;

/**
 * Whether a text can be put together from pictures of single digits. Then a countdown needs no new picture each second, and the amounts of
 * all items in a list share one texture.
 */
export function isNumber({ spans }: TextDrawing, scale: number): boolean {
  return spans.every(
    ({ text, face, underline }) => !underline && face.size * scale * CHARACTERS.length < MAX_SIDE && ONLY_DIGITS.test(text),
  );
}

export const digitKey = ({ face, stroke }: TextSpan): string => `digits ${cssFont(face)} ${stroke}`;

/** All digits of one font in white: outlines in the upper row, filled digits in the lower one. */
export class DigitSheet implements Drawn {
  readonly width: number;
  readonly height: number;
  private readonly cellWidth: number;
  private readonly cellHeight: number;
  private readonly margin: number;
  private readonly advances: number[];

  constructor(
    private readonly face: TextFace,
    private readonly stroke: number,
    private readonly scaleX: number,
    private readonly scaleY: number,
  ) {
    const advances = [...CHARACTERS].map((character) => textWidth(character, face));
    const margin = Math.ceil(stroke + face.size * 0.1);
    // The cells have whole pixels, so that none shows anything of its neighbours.
    const cellWidth = Math.ceil((Math.max(...advances) + 2 * margin) * scaleX);
    const cellHeight = Math.ceil((face.size * 1.3 + 2 * margin) * scaleY);
    this.width = cellWidth * CHARACTERS.length;
    this.height = cellHeight * 2;
    this.cellWidth = cellWidth;
    this.cellHeight = cellHeight;
    this.margin = margin;
    this.advances = advances;
  }

  /** Distance from the top of a cell to the baseline. */
  private get ascent(): number {
    return this.margin + this.face.size;
  }

  draw(context: CanvasRenderingContext2D): void {
    const { cellWidth, cellHeight, margin, ascent, scaleX, scaleY, stroke } = this;
    const at = (cell: number, row: number) =>
      context.setTransform(scaleX, 0, 0, scaleY, cell * cellWidth + margin * scaleX, row * cellHeight);
    context.font = cssFont(this.face);
    context.textBaseline = 'alphabetic';
    context.lineJoin = 'round';
    context.lineWidth = stroke * 2;
    context.strokeStyle = context.fillStyle = '#fff';
    [...CHARACTERS].forEach((character, i) => {
      if (stroke) {
        at(i, 0);
        context.strokeText(character, 0, ascent);
      }
      at(i, 1);
      context.fillText(character, 0, ascent);
    });
  }

  /** Returns the triangles for the digits of a span, as outlines or filled. The text's corner is at `left` and `top`. `texture` shows this sheet. */
  shape(texture: Texture, span: TextSpan, outlined: boolean, left: number, top: number): Triangles {
    const { cellWidth, cellHeight, margin, scaleX, scaleY, advances } = this;
    const { x0, y0, x2, y2 } = texture.uvs;
    const uvWidth = (x2 - x0) / CHARACTERS.length;
    const [v0, v1] = outlined ? [y0, (y0 + y2) / 2] : [(y0 + y2) / 2, y2];
    const shape: Triangles = { positions: [], uvs: [], indices: [] };
    const cells = [...span.text].map((character) => CHARACTERS.indexOf(character));
    const total = cells.reduce((sum, cell) => sum + advances[cell], 0);
    // The layout has measured the text as a whole, so the digits are spread over that width.
    const fit = total > 0 ? span.width / total : 1;
    const y = Math.round((top + span.y - this.ascent) * scaleY) / scaleY;
    let pen = left + span.x;
    for (const cell of cells) {
      const x = Math.round((pen - margin) * scaleX) / scaleX;
      const corner = shape.positions.length / 2;
      const [right, bottom] = [x + cellWidth / scaleX, y + cellHeight / scaleY];
      const [u0, u1] = [x0 + cell * uvWidth, x0 + (cell + 1) * uvWidth];
      shape.positions.push(x, y, right, y, right, bottom, x, bottom);
      shape.uvs.push(u0, v0, u1, v0, u1, v1, u0, v1);
      shape.indices.push(corner, corner + 1, corner + 2, corner, corner + 2, corner + 3);
      pen += advances[cell] * fit;
    }
    return shape;
  }
}
