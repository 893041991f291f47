/*
 * Opens the window `WND.WndRandomGift` through `UIMgr` for a gift or its preview. `PlayAni` is
 * separate: it opens no window, so a caller that wants one has to call `Open` as well.
 */
import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import { UIMgr } from '#core/window/UIMgr';
import type { ItemBase } from '#game/data/ItemBase';
import type { ZXItemInfo } from '#game/model/ZXItemInfo';
import { WND } from '../windows';

export class WndRandomGift {
  static get Ins(): WndRandomGift {
    return singleton(this);
  }

  PlayAni(_items: readonly ItemBase[]): void {
    later('WndRandomGift.PlayAni');
  }

  Open(_gift: ZXItemInfo, _isPreview = false): void {
    later('WndRandomGift.Open');
    UIMgr.Ins.OpenWindow(WND.WndRandomGift);
  }
}
