import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import { UIMgr } from '#core/window/UIMgr';
import { registerController } from '#game/ui/getWnd';
import { WND } from '#game/ui/windows';

/** A gift that comes with a recharge. */
export class Wnd_Optimize_GiftBags {
  static get Ins(): Wnd_Optimize_GiftBags {
    return singleton(this);
  }

  Open(_itemType: number): void {
    later('Wnd_Optimize_GiftBags.Open');
    UIMgr.Ins.OpenWindow(WND.Wnd_Optimize_GiftBags);
  }
}

registerController('Wnd_Optimize_GiftBags', Wnd_Optimize_GiftBags);
