import { CacheMgr } from '#core/base/CacheMgr';
import type { IUpdate } from '#core/base/RhythmMgr';
import { onReset } from '#platform/reset';
import { Group } from '#platform/ui/Group';
import type { FlyWnd } from './FlyWnd';

/** The pixels between two floating windows, and from the centre of the screen to the lowest one. */
export const CYPADD = 5;
/** A window within this distance of its slot counts as in place, because the steps of a rise are rounded. */
const ROUNDING = 0.5;

/** The layer of everything that floats up and fades: a newer window pushes the older ones up. */
export class UIFlyWndMgrBase extends Group implements IUpdate {
  /** The windows, with the oldest first. */
  flyWnds: FlyWnd[] = [];
  /** Whether the next step must arrange the stack. */
  newFlyAdded = false;

  AddFly(wnd: FlyWnd): void {
    this.flyWnds.push(wnd);
    this.newFlyAdded = true;
    this.addChild(wnd);
  }

  /** Must be called when a window has moved by itself. */
  SetWndNewFly(added = true): void {
    this.newFlyAdded = added;
  }

  /** Removes all windows at once, without returning them to their pools. */
  ClearAll(): void {
    this.newFlyAdded = false;
    this.flyWnds = [];
    this.removeChildren();
  }

  OnUpdate(elapsed: number): void {
    if (this.newFlyAdded) this.stack();
    this.removeEnded();
    for (const wnd of [...this.flyWnds]) wnd.OnUpdate(elapsed);
  }

  /**
   * Arranges the windows above each other, with the newest at the bottom. Windows that are already higher than their slot take no space,
   * and rise once more.
   */
  private stack(): void {
    let offset = 0;
    for (let i = this.flyWnds.length - 1; i >= 0; i--) {
      const wnd = this.flyWnds[i];
      wnd.SetWaitTime(i);
      const target = wnd.GetOffToY(offset);
      if (target > wnd.y + ROUNDING) {
        wnd.toUpTime = 0;
        continue;
      }
      if (target < wnd.y) wnd.SetToY(target);
      offset -= CYPADD + wnd.height;
    }
    this.newFlyAdded = false;
  }

  private removeEnded(): void {
    const ended = this.flyWnds.filter((wnd) => wnd.isEnd);
    if (!ended.length) return;
    this.flyWnds = this.flyWnds.filter((wnd) => !wnd.isEnd);
    for (const wnd of ended) {
      this.removeChild(wnd);
      CacheMgr.Ins.Delete(wnd);
    }
  }
}

/** The layer for text tips and flying notices. */
export const g_flyLayer = new UIFlyWndMgrBase();

onReset(() => {
  g_flyLayer.ClearAll();
  g_flyLayer.parent?.removeChild(g_flyLayer);
});
