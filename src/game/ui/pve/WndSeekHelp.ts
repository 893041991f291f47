/*
 * Opens the window for help through `UIMgr`. The tab defaults to 0 and is not passed on to the
 * window.
 */
import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import { UIMgr } from '#core/window/UIMgr';
import { WND } from '../windows';

/** Help from friends. */
export class WndSeekHelp {
  static get Ins(): WndSeekHelp {
    return singleton(this);
  }

  Open(_tab = 0): void {
    later('WndSeekHelp.Open');
    UIMgr.Ins.OpenWindow(WND.WndSeekHelp);
  }
}
