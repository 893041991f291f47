import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import { UIMgr } from '#core/window/UIMgr';
import { registerController } from '#game/ui/getWnd';
import { WND } from '#game/ui/windows';

export class WndRewardOrder {
  static get Ins(): WndRewardOrder {
    return singleton(this);
  }

  OpenWnd(): void {
    later('WndRewardOrder.OpenWnd');
    UIMgr.Ins.OpenWindow(WND.WndRewardOrder);
  }

  Open(_orderType: number): void {
    later('WndRewardOrder.Open');
  }
}

registerController('WndRewardOrder', WndRewardOrder);
