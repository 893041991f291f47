import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import { UIMgr } from '#core/window/UIMgr';
import { WND } from '../windows';

/** A box of which one thing can be chosen. */
export class WndOpenBox4in1 {
  static get Ins(): WndOpenBox4in1 {
    return singleton(this);
  }

  OpenFor(_itemType: number): void {
    later('WndOpenBox4in1.OpenFor');
    UIMgr.Ins.OpenWindow(WND.WndOpenBox4in1);
  }
}
