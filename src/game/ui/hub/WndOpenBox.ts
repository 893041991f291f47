/*
 * Opens the window `WND.WndOpenBox` through `UIMgr` and answers questions about the item in use.
 * Both answers are 0 at any time, as `OpenWnd` stores nothing of the item it is given.
 */
import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import { UIMgr } from '#core/window/UIMgr';
import type { ZXItemInfo } from '#game/model/ZXItemInfo';
import { WND } from '../windows';

export class WndOpenBox {
  static get Ins(): WndOpenBox {
    return singleton(this);
  }

  GetUseItem(): number {
    later('WndOpenBox.GetUseItem');
    return 0;
  }

  GetUseNum(): number {
    later('WndOpenBox.GetUseNum');
    return 0;
  }

  OpenWnd(_item: ZXItemInfo): void {
    later('WndOpenBox.OpenWnd');
    UIMgr.Ins.OpenWindow(WND.WndOpenBox);
  }
}
