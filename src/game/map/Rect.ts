import { Rectangle } from '#platform/display/geometry';

/** Where on an axis a coordinate is measured: 0 at the left or top edge, 1 in the middle, 2 at the right or bottom edge. */
export type Anchor = number;

const along = (start: number, size: number, anchor: Anchor): number =>
  anchor === 0 ? start : anchor === 1 ? start + size / 2 : anchor === 2 ? start + size : 0;

/** A rectangle whose position can be read and set at its edges or its middle. */
export class Rect extends Rectangle {
  GetX(anchor: Anchor): number {
    return along(this.x, this.width, anchor);
  }

  GetY(anchor: Anchor): number {
    return along(this.y, this.height, anchor);
  }

  /** Moves it so that the anchor stands at `value`. */
  SetX(value: number, anchor: Anchor): void {
    this.x += value - this.GetX(anchor);
  }

  SetY(value: number, anchor: Anchor): void {
    this.y += value - this.GetY(anchor);
  }

  /** Sets the width. Only with anchor 2 does this move the rectangle. To keep another point in place, set that again afterwards. */
  SetW(width: number, anchor: Anchor): void {
    this.width = width;
    if (anchor === 2) this.x -= width;
  }

  SetH(height: number, anchor: Anchor): void {
    this.height = height;
    if (anchor === 2) this.y -= height;
  }

  get centerX(): number {
    return this.GetX(1);
  }

  get centerY(): number {
    return this.GetY(1);
  }

  get maxY(): number {
    return this.bottom;
  }

  Reset(x: number, y: number, width: number, height: number): void {
    this.setTo(x, y, width, height);
  }

  IntersectTest(other: Rectangle): boolean {
    return this.intersects(other);
  }
}
