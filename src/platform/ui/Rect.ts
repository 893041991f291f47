import { Dirty } from '../display/DisplayObject';
import { ShapeDrawing } from '../display/ShapeDrawing';
import { defineProperties, describeProperties, registerComponent } from './properties';
import { UIComponent } from './UIComponent';

/** The longest side of the rectangle. Larger ones are cut off, because old phones draw them incorrectly. */
const MAX_SIDE = 2048;

/** A coloured rectangle. It can have an outline, which is inside its edges, and round corners. */
export class Rect extends UIComponent {
  declare fillAlpha: number;
  declare strokeColor: number;
  declare strokeAlpha: number;
  declare strokeWeight: number;
  /** The width and height of the ellipse that rounds the corners. */
  declare ellipseWidth: number;
  declare ellipseHeight: number;

  private readonly shapes = new ShapeDrawing();
  private fill = 0;

  constructor() {
    super();
    this.drawing = this.shapes;
  }

  /** The colour of the inside. Undefined is ignored; set `fillAlpha` to 0 to leave the inside empty. */
  get fillColor(): number {
    return this.fill;
  }
  set fillColor(color: number | undefined) {
    if (color === undefined || color === null || this.fill === color) return;
    this.fill = color;
    this.invalidateDisplayList();
  }

  protected override updateDisplayList(width: number, height: number): void {
    const { strokeWeight: weight, fillColor: color, shapes } = this;
    const inset = (by: number): [number, number, number, number] => [
      by,
      by,
      Math.min(width, MAX_SIDE) - 2 * by,
      Math.min(height, MAX_SIDE) - 2 * by,
    ];
    // The corners of the inside follow the inner edge of the outline, which is less round than its middle.
    const corners = (less: number): [number, number] => [
      Math.max(0, (this.ellipseWidth || this.ellipseHeight) / 2 - less),
      Math.max(0, (this.ellipseHeight || this.ellipseWidth) / 2 - less),
    ];
    shapes.clear();
    if (weight > 0 && this.strokeAlpha !== 0) {
      const line = { width: weight, color: this.strokeColor, alpha: this.strokeAlpha, cap: 'square', join: 'miter' } as const;
      shapes.rect(...inset(weight / 2), { line }, ...corners(0));
    }
    if (this.fillAlpha !== 0) shapes.rect(...inset(weight), { color, alpha: this.fillAlpha }, ...corners(weight / 2));
    this.invalidate(Dirty.DRAWING);
  }
}

defineProperties(Rect, (rect) => rect.invalidateDisplayList(), {
  fillAlpha: 1,
  strokeColor: 0,
  strokeAlpha: 1,
  strokeWeight: 0,
  ellipseWidth: 0,
  ellipseHeight: 0,
});
describeProperties(Rect, { fillColor: 'number' });
registerComponent('Rect', Rect);
