import { Dirty, DisplayObject } from './DisplayObject';
import { ShapeDrawing } from './ShapeDrawing';

/**
 * Vector shapes outside of layouts.
 *
 * ```ts
 * shape.draw((g) => g.clear().rect(0, 0, 100, 40, { color: 0xff0000 }));
 * ```
 */
export class Shape extends DisplayObject {
  private readonly shapes = new ShapeDrawing();

  constructor() {
    super();
    this.drawing = this.shapes;
  }

  draw(change: (shapes: ShapeDrawing) => void): this {
    change(this.shapes);
    this.invalidate(Dirty.DRAWING);
    return this;
  }
}
