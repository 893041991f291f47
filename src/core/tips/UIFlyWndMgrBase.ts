import { CacheMgr } from '#core/base/CacheMgr';
import type { IUpdate } from '#core/base/RhythmMgr';
import { onReset } from '#platform/reset';
import { Group } from '#platform/ui/Group';
import type { FlyWnd } from './FlyWnd';

/** Pixels between two floating windows, and from the screen's centre to the lowest one. */
export const CYPADD = 5;
/** The steps of a rise do not add up exactly; so many pixels beside its slot a window is still in it. */
const ROUNDING = 0.5;

/** The layer of everything that floats up and fades: a newer window pushes the older ones up. */
export class UIFlyWndMgrBase extends Group implements IUpdate {
  /** Oldest first. */
  flyWnds: FlyWnd[] = [];
  /** The stack must be put in order at the next step. */
  newFlyAdded = false;

  AddFly(wnd: FlyWnd): void {
    this.flyWnds.push(wnd);
    this.newFlyAdded = true;
    this.addChild(wnd);
  }

  /** Call when a window has moved by itself. */
  SetWndNewFly(added = true): void {
    this.newFlyAdded = added;
  }

  /** Removes all at once. They do not return to their pools. */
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

  /** From the newest up: each goes above the next newer one. Who stands higher already takes no room, and rises once more. */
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

/** The one layer that text tips and flying notices share. */
export const g_flyLayer = new UIFlyWndMgrBase();

onReset(() => {
  g_flyLayer.ClearAll();
  g_flyLayer.parent?.removeChild(g_flyLayer);
});
