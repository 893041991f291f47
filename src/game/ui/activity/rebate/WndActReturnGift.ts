import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import { UIMgr } from '#core/window/UIMgr';
import { registerController } from '#game/ui/getWnd';
import { WND } from '#game/ui/windows';

export class WndActReturnGift {
  static get Ins(): WndActReturnGift {
    return singleton(this);
  }

  /** The offer for a VIP level. */
  GetGiftByVip(_vip: number): number {
    later('WndActReturnGift.GetGiftByVip');
    return 0;
  }

  Open(): void {
    later('WndActReturnGift.Open');
    UIMgr.Ins.OpenWindow(WND.WndActReturnGift);
  }
}

registerController('WndActReturnGift', WndActReturnGift);
