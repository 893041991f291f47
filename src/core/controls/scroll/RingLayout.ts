import { LayoutBase } from '#platform/ui/layout/LayoutBase';
import type { UIComponent } from '#platform/ui/UIComponent';
import type { RingGroup } from './RingGroup';

/** Where an item of a ring stands, and how near it looks: 1 in front, 0 at the back. */
export interface RingPlace {
  readonly x: number;
  readonly y: number;
  readonly near: number;
}

/** A place on an ellipse seen from the front. The angle is 0 at the bottom, where the front is, and rises to the right. */
function ringPlace(angle: number, a: number, b: number): RingPlace {
  const radians = (angle * Math.PI) / 180;
  return { x: a * Math.sin(radians), y: b * Math.cos(radians), near: (1 + Math.cos(radians)) / 2 };
}

/** Places the items of a `RingGroup`; what is farther away is smaller, fainter, and drawn below. */
export class RingLayout extends LayoutBase {
  /** Half of the group as it was when the first axis was missing. */
  private halfWidth = 0;
  private halfHeight = 0;

  constructor(private readonly ring: RingGroup) {
    super();
  }

  override get useVirtualLayout(): boolean {
    return false;
  }
  override set useVirtualLayout(_value: boolean) {}

  /** A ring is as large as its group is made. */
  override measure(): void {}

  override updateDisplayList(width: number, height: number): void {
    const { ring } = this;
    const { scaleRange, fadeRange } = ring;
    const a = ring.a || (this.halfWidth ||= width / 2);
    const b = ring.b || (this.halfHeight ||= height / 2);
    const count = ring.dataProvider?.length ?? 0;
    const placed: { element: UIComponent; y: number }[] = [];
    for (let i = 0; i < count; i++) {
      const element = ring.getEleByItemIndex(i);
      if (!element) continue;
      const { x, y, near } = ringPlace((i * 360) / count + ring.moveAngle, a, b);
      element.setLayoutSize(Number.NaN, Number.NaN);
      element.setLayoutTransform(x + width / 2, y + height / 2, 1 - scaleRange * (1 - near));
      element.alpha = Math.max(0, 1 - fadeRange * (1 - near));
      placed.push({ element, y });
    }
    // Items as high as each other stay in their order; sines of right angles are not quite equal.
    placed.sort((p, q) => (Math.abs(p.y - q.y) < 1e-6 ? 0 : p.y - q.y));
    placed.forEach(({ element }, position) => void ring.setChildIndex(element, position));
  }
}
