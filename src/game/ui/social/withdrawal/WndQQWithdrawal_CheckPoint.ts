import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import { UIMgr } from '#core/window/UIMgr';
import { registerController } from '#game/ui/getWnd';
import { WND } from '#game/ui/windows';

export class WndQQWithdrawal_CheckPoint {
  static get Ins(): WndQQWithdrawal_CheckPoint {
    return singleton(this);
  }

  Open(): void {
    later('WndQQWithdrawal_CheckPoint.Open');
    UIMgr.Ins.OpenWindow(WND.WndQQWithdrawal_CheckPoint);
  }
}

registerController('WndQQWithdrawal_CheckPoint', WndQQWithdrawal_CheckPoint);
