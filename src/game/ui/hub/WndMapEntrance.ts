/*
 * Opens the window `WND.WndMapEntrance` through `UIMgr`, the same one for each `_func`. The call
 * about auction tips opens nothing: it just passes its name to `later`.
 */
import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import { UIMgr } from '#core/window/UIMgr';
import { WND } from '../windows';

/** The city. */
export class WndMapEntrance {
  static get Ins(): WndMapEntrance {
    return singleton(this);
  }

  Open(_func: number): void {
    later('WndMapEntrance.Open');
    UIMgr.Ins.OpenWindow(WND.WndMapEntrance);
  }

  PartUI_AuctionTips(_shown: boolean): void {
    later('WndMapEntrance.PartUI_AuctionTips');
  }
}
