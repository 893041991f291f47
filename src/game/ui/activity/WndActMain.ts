/*
 * Opens the same window, `WndActMainNormal`, whether it is asked for an activity or for a group.
 * Each method first gives its name to `later`, and updating the flag does just that.
 */
import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import { UIMgr } from '#core/window/UIMgr';
import { WND } from '../windows';

export class WndActMain {
  static get Ins(): WndActMain {
    return singleton(this);
  }

  UpdateFlag(): void {
    later('WndActMain.UpdateFlag');
  }

  OpenForAct(_activity: number, ..._params: unknown[]): void {
    later('WndActMain.OpenForAct');
    UIMgr.Ins.OpenWindow(WND.WndActMainNormal);
  }

  /** At a group of activities. */
  OpenWnd(_group: number): void {
    later('WndActMain.OpenWnd');
    UIMgr.Ins.OpenWindow(WND.WndActMainNormal);
  }
}
