/*
 * Opens the window `WND.WndEudemonsBuff` through `UIMgr`. The camp is not handed on, so the same
 * window opens for each value.
 */
import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import { UIMgr } from '#core/window/UIMgr';
import { WND } from '../windows';

export class WndEudemonsBuff {
  static get Ins(): WndEudemonsBuff {
    return singleton(this);
  }

  Open(_camp: number): void {
    later('WndEudemonsBuff.Open');
    UIMgr.Ins.OpenWindow(WND.WndEudemonsBuff);
  }
}
