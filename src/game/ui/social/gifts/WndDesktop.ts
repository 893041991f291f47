import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import { UIMgr } from '#core/window/UIMgr';
import { registerController } from '#game/ui/getWnd';
import { WND } from '#game/ui/windows';

export class WndDesktop {
  static get Ins(): WndDesktop {
    return singleton(this);
  }

  Open(): void {
    later('WndDesktop.Open');
    UIMgr.Ins.OpenWindow(WND.WndDesktop);
  }
}

registerController('WndDesktop', WndDesktop);
