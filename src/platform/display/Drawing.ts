import type { Rectangle } from './geometry';

/**
 * What an object of the display list shows by itself, apart from its children.
 * The classes beside this one hold the data; the renderer has a painter for each `kind`.
 */
export interface Drawing {
  readonly kind: 'bitmap' | 'figure' | 'shape' | 'text' | 'glyphs';
  /** Sets `out` to the drawn area, in the object's own coordinates, and returns it. */
  bounds(out: Rectangle): Rectangle;
  /** Whether a point lies on what is drawn. Without it, all points within the bounds do. */
  covers?(x: number, y: number): boolean;
}
