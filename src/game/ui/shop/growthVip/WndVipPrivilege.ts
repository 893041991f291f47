import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import { UIMgr } from '#core/window/UIMgr';
import { registerController } from '#game/ui/getWnd';
import { WND } from '#game/ui/windows';

export class WndVipPrivilege {
  static get Ins(): WndVipPrivilege {
    return singleton(this);
  }

  OpenWindow(): void {
    later('WndVipPrivilege.OpenWindow');
    UIMgr.Ins.OpenWindow(WND.WndVipPrivilege);
  }
}

registerController('WndVipPrivilege', WndVipPrivilege);
