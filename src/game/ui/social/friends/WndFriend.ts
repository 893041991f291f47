import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import { UIMgr } from '#core/window/UIMgr';
import { registerController } from '#game/ui/getWnd';
import { WND } from '#game/ui/windows';

export class WndFriend {
  static get Ins(): WndFriend {
    return singleton(this);
  }

  GetSelType(): number {
    later('WndFriend.GetSelType');
    return 0;
  }

  Open(): void {
    later('WndFriend.Open');
    UIMgr.Ins.OpenWindow(WND.WndFriend);
  }
}

registerController('WndFriend', WndFriend);
