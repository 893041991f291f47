import type { TextFace } from '../host/Host';
import type { Drawing } from './Drawing';
import type { Rectangle } from './geometry';

/** A stretch of one look on one line. */
export interface TextSpan {
  text: string;
  /** Left end and baseline. */
  x: number;
  y: number;
  width: number;
  face: TextFace;
  color: number;
  /** Width of the outline; 0 for none. */
  stroke: number;
  strokeColor: number;
  underline: boolean;
}

/**
 * Text that is laid out already. Equal contents have equal keys and share one picture, wherever they stand:
 * the spans are placed within the text's own box, and the box stands at `x`, `y` of the object.
 */
export class TextDrawing implements Drawing {
  readonly kind = 'text';
  readonly key: string;

  constructor(
    readonly spans: readonly TextSpan[],
    readonly width: number,
    readonly height: number,
    readonly x = 0,
    readonly y = 0,
  ) {
    this.key = JSON.stringify([width, height, spans]);
  }

  bounds(out: Rectangle): Rectangle {
    return out.setTo(this.x, this.y, this.width, this.height);
  }
}
