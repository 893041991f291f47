import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import { UIMgr } from '#core/window/UIMgr';
import { registerController } from '#game/ui/getWnd';
import { WND } from '#game/ui/windows';

export class WndAchInvitee {
  static get Ins(): WndAchInvitee {
    return singleton(this);
  }

  Open(): void {
    later('WndAchInvitee.Open');
    UIMgr.Ins.OpenWindow(WND.WndAchInvitee);
  }
}

registerController('WndAchInvitee', WndAchInvitee);
