import { Tween } from '#platform/tween/Tween';
import type { LayoutBase } from '#platform/ui/layout/LayoutBase';
import type { Renderer } from '#platform/ui/list/renderers';
import { defineProperties, describeProperties, registerComponent } from '#platform/ui/properties';
import type { UIComponent } from '#platform/ui/UIComponent';
import { ItemGroup } from './ItemGroup';
import { RingLayout } from './RingLayout';

/**
 * A few items on a ring seen from the front, with the current one in front. `ActItem` turns the ring to another item.
 *
 * ```ts
 * ring.dataProvider = new ArrayCollection(camps);
 * ring.ActItem(2);
 * ```
 */
export class RingGroup extends ItemGroup {
  /** The semi-axes of the ellipse. By default it is as large as the group. */
  declare a: number;
  declare b: number;
  /** How much smaller and how much fainter the farthest item is. */
  declare scaleRange: number;
  declare fadeRange: number;
  /** How many milliseconds a turn takes. */
  declare moveTime: number;

  private current = 0;
  private angle = 0;
  /** The angle to which the ring turns; NaN while it does not turn. */
  private targetAngle = Number.NaN;

  constructor() {
    super();
    this.layout = new RingLayout(this);
  }

  override get layout(): LayoutBase | undefined {
    return super.layout;
  }
  override set layout(value: LayoutBase | undefined) {
    if (value instanceof RingLayout) super.layout = value;
  }

  /** The current angle of the ring in degrees. */
  get moveAngle(): number {
    return this.angle;
  }
  set moveAngle(value: number) {
    this.angle = value % 360;
    this.invalidateDisplayList();
  }

  /** Turns the ring to an item, in the direction of the side on which the item is. Calls during a turn are ignored. */
  ActItem(index: number): void {
    const from = this.getEleByItemIndex(this.current);
    const to = this.getEleByItemIndex(index);
    if (!Number.isNaN(this.targetAngle) || !from || !to || index === this.current) return;
    const count = this.itemCount;
    const forward = (index - this.current + count) % count;
    const steps = to.x >= from.x ? -forward : count - forward;
    this.current = index;
    this.targetAngle = this.angle + (steps * 360) / count;
    Tween.get(this).to({ moveAngle: this.targetAngle }, this.moveTime).call(this.onTurned, this);
  }

  private onTurned(): void {
    this.targetAngle = Number.NaN;
  }

  GetActIndex(): number {
    return this.current;
  }

  /** The item drawn above all others. */
  GetActEl(): UIComponent | undefined {
    return this.getElementAt(this.numChildren - 1);
  }

  /** The neighbour to the left of an item in front. */
  GetLEl(renderer: Renderer): Renderer | undefined {
    return this.neighbour(renderer, -1);
  }

  GetREl(renderer: Renderer): Renderer | undefined {
    return this.neighbour(renderer, 1);
  }

  private neighbour(renderer: Renderer, by: number): Renderer | undefined {
    this.validateProperties();
    return this.getEleByItemIndex((renderer.itemIndex + by + this.itemCount) % this.itemCount);
  }

  getEleByItemIndex(index: number): Renderer | undefined {
    return this.renderers[index];
  }

  // ---- what changes with the data

  protected override rebuilt(): void {
    this.putInFront(0);
  }

  /** Places the items again, because each position on the ring depends on their number. */
  protected override itemsAdded(location: number, count: number): void {
    super.itemsAdded(location, count);
    this.putInFront(this.current);
  }

  protected override itemsRemoved(location: number, count: number): void {
    super.itemsRemoved(location, count);
    this.putInFront(this.current < this.itemCount ? this.current : 0);
  }

  private putInFront(index: number): void {
    Tween.removeTweens(this);
    this.targetAngle = Number.NaN;
    this.current = index;
    this.moveAngle = index ? (-index * 360) / this.itemCount : 0;
  }
}

defineProperties(RingGroup, (ring) => ring.invalidateDisplayList(), { a: 0, b: 0, scaleRange: 0.8, fadeRange: 0.5, moveTime: 150 });
describeProperties(RingGroup, { moveAngle: 'number' });
registerComponent('RingGroup', RingGroup);
