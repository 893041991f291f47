import { Dirty, DisplayObject } from './DisplayObject';
import { ShapeDrawing } from './ShapeDrawing';

/**
 * An object that shows vector shapes. Layouts ignore it.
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

  /** Setting a size stretches the shapes from the object's origin. */
  override get width(): number {
    return super.width;
  }
  override set width(value: number) {
    this.shapes.width = value;
    super.width = value;
  }

  override get height(): number {
    return super.height;
  }
  override set height(value: number) {
    this.shapes.height = value;
    super.height = value;
  }

  draw(change: (shapes: ShapeDrawing) => void): this {
    change(this.shapes);
    this.invalidate(Dirty.DRAWING);
    return this;
  }
}
