import type { TextFace } from '../host/Host';
import type { Drawing } from './Drawing';
import type { Rectangle } from './geometry';

/** A part of a line in which all letters look the same. */
export interface TextSpan {
  text: string;
  /** `x` is the left end, `y` the baseline. */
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
 * Text whose layout is finished. The spans are placed in the text's own box, and `x` and `y` place that box in the object. So equal texts
 * have equal keys and share one picture, wherever they are.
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
