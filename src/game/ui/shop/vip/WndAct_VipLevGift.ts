import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import { UIMgr } from '#core/window/UIMgr';
import { registerController } from '#game/ui/getWnd';
import { WND } from '#game/ui/windows';

export class WndAct_VipLevGift {
  static get Ins(): WndAct_VipLevGift {
    return singleton(this);
  }

  Open(): void {
    later('WndAct_VipLevGift.Open');
    UIMgr.Ins.OpenWindow(WND.WndAct_VipLevGift);
  }
}

registerController('WndAct_VipLevGift', WndAct_VipLevGift);
