import { LayoutBase } from '#platform/ui/layout/LayoutBase';
import type { UIComponent } from '#platform/ui/UIComponent';
import type { RingGroup } from './RingGroup';

/** The position of an item on a ring, and its nearness: 1 in front, 0 at the back. */
export interface RingPlace {
  readonly x: number;
  readonly y: number;
  readonly near: number;
}

/** A position on an ellipse seen from the front. The angle is 0 at the bottom, where the front is, and increases to the right. */
function ringPlace(angle: number, a: number, b: number): RingPlace {
  const radians = (angle * Math.PI) / 180;
  return { x: a * Math.sin(radians), y: b * Math.cos(radians), near: (1 + Math.cos(radians)) / 2 };
}

/** Places the items of a `RingGroup`. Items farther away are smaller, fainter and drawn below the others. */
export class RingLayout extends LayoutBase {
  /** Half of the group's size, stored when an axis was first needed without being set. */
  private halfWidth = 0;
  private halfHeight = 0;

  constructor(private readonly ring: RingGroup) {
    super();
  }

  override get useVirtualLayout(): boolean {
    return false;
  }
  override set useVirtualLayout(_value: boolean) {}

  /** Does nothing, because a ring does not determine the size of its group. */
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
    // Items with the same y keep their order. The tolerance is for rounding errors.
    placed.sort((p, q) => (Math.abs(p.y - q.y) < 1e-6 ? 0 : p.y - q.y));
    placed.forEach(({ element }, position) => void ring.setChildIndex(element, position));
  }
}
