import type { Rectangle } from './geometry';

/**
 * What an object of the display list shows by itself, apart from its children.
 * The classes beside this one hold the data; the renderer has a painter for each `kind`.
 */
export interface Drawing {
  readonly kind: 'bitmap' | 'shape' | 'text' | 'glyphs';
  /** Writes the drawn area, in the object's own coordinates. */
  bounds(out: Rectangle): Rectangle;
}
