import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import { UIMgr } from '#core/window/UIMgr';
import { registerController } from '#game/ui/getWnd';
import { WND } from '#game/ui/windows';

export class WndQQSubscribe {
  static get Ins(): WndQQSubscribe {
    return singleton(this);
  }

  Open(): void {
    later('WndQQSubscribe.Open');
    UIMgr.Ins.OpenWindow(WND.WndQQSubscribe);
  }
}

registerController('WndQQSubscribe', WndQQSubscribe);
