import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import { UIMgr } from '#core/window/UIMgr';
import { registerController } from '#game/ui/getWnd';
import { WND } from '#game/ui/windows';

export class WndServerPKMain {
  static get Ins(): WndServerPKMain {
    return singleton(this);
  }

  Open(): void {
    later('WndServerPKMain.Open');
    UIMgr.Ins.OpenWindow(WND.WndServerPKMain);
  }
}

registerController('WndServerPKMain', WndServerPKMain);
