import { Rectangle } from '../../display/geometry';
import type { Group } from '../Group';
import { registerComponent } from '../properties';
import type { UIComponent } from '../UIComponent';
import { LayoutBase } from './LayoutBase';

const bounds = new Rectangle();
const given = (value: number): boolean => !Number.isNaN(value);

/** How the position and size of an element on one axis depend on its parent. */
interface Ties {
  near: number;
  far: number;
  centre: number;
  percent: number;
}

const NO_TIES: Ties = { near: Number.NaN, far: Number.NaN, centre: Number.NaN, percent: Number.NaN };

function tiesX(e: UIComponent): Ties {
  if (!e.hasTies) return NO_TIES;
  return { near: e.left, far: e.right, centre: e.horizontalCenter, percent: e.percentWidth };
}

function tiesY(e: UIComponent): Ties {
  if (!e.hasTies) return NO_TIES;
  return { near: e.top, far: e.bottom, centre: e.verticalCenter, percent: e.percentHeight };
}

const isFree = ({ near, far, centre, percent }: Ties): boolean => !(given(near) || given(far) || given(centre) || given(percent));

/** The size that the parent needs, so that the element can have its preferred size. */
function roomFor(t: Ties, at: number, size: number): number {
  if (given(t.near) && given(t.far)) return t.near + size + t.far;
  if (given(t.centre)) return size + 2 * Math.abs(t.centre);
  if (given(t.near) || given(t.far)) return (given(t.near) ? t.near : 0) + size + (given(t.far) ? t.far : 0);
  return at + size;
}

/** The size that results from the parent's size; NaN if the element can decide it. */
function forcedSize(t: Ties, room: number): number {
  if (given(t.near) && given(t.far)) return Math.max(0, room - t.near - t.far);
  return given(t.percent) ? Math.max(0, Math.round((room * Math.min(t.percent, 100)) / 100)) : Number.NaN;
}

function position(t: Ties, at: number, size: number, room: number): number {
  if (given(t.centre)) return (room - size) / 2 + t.centre;
  if (given(t.near)) return t.near;
  return given(t.far) ? room - size - t.far : at;
}

/** Places elements at their `x` and `y`, or at fixed distances from the edges or the centre. */
export class BasicLayout extends LayoutBase {
  /** This layout is never virtual, because only the elements themselves know their positions. */
  override get useVirtualLayout(): boolean {
    return false;
  }
  override set useVirtualLayout(_value: boolean) {}

  override leavesAlone(element: UIComponent): boolean {
    return isFree(tiesX(element)) && isFree(tiesY(element));
  }

  measure(): void {
    const target = this.target;
    if (!target || !this.isMeasureWanted(target)) return;
    let width = 0;
    let height = 0;
    for (const e of target.layoutElements()) {
      e.preferredBounds(bounds);
      width = Math.max(width, roomFor(tiesX(e), bounds.x, bounds.width));
      height = Math.max(height, roomFor(tiesY(e), bounds.y, bounds.height));
    }
    // A scrolled group keeps its size when an element moves. It must be updated, because the size of its content has changed.
    const differs = target.measuredWidth !== Math.ceil(width) || target.measuredHeight !== Math.ceil(height);
    if (differs && target.scrollEnabled) target.invalidateDisplayList();
    target.measuredWidth = Math.ceil(width);
    target.measuredHeight = Math.ceil(height);
  }

  /** Whether the content must be measured. This isn't necessary if both sizes of the group are set and it isn't scrolled. */
  private isMeasureWanted(target: Group): boolean {
    return target.scrollEnabled || !given(target.explicitSize('width')) || !given(target.explicitSize('height'));
  }

  updateDisplayList(width: number, height: number): void {
    const target = this.target;
    if (!target) return;
    let right = 0;
    let bottom = 0;
    for (const e of target.layoutElements()) {
      const x = tiesX(e);
      const y = tiesY(e);
      e.setLayoutSize(forcedSize(x, width), forcedSize(y, height));
      e.layoutBounds(bounds);
      const left = position(x, bounds.x, bounds.width, width);
      const top = position(y, bounds.y, bounds.height, height);
      e.setLayoutPosition(left, top);
      right = Math.max(right, left + bounds.width);
      bottom = Math.max(bottom, top + bounds.height);
    }
    target.setContentSize(Math.ceil(right), Math.ceil(bottom));
  }
}

registerComponent('BasicLayout', BasicLayout);
