import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import { UIMgr } from '#core/window/UIMgr';
import { registerController } from '#game/ui/getWnd';
import { WND } from '#game/ui/windows';

export class WndAct_OpenServiceRecharge {
  static get Ins(): WndAct_OpenServiceRecharge {
    return singleton(this);
  }

  Open(): void {
    later('WndAct_OpenServiceRecharge.Open');
    UIMgr.Ins.OpenWindow(WND.WndAct_OpenServiceRecharge);
  }
}

registerController('WndAct_OpenServiceRecharge', WndAct_OpenServiceRecharge);
