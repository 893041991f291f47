import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import { UIMgr } from '#core/window/UIMgr';
import { registerController } from '#game/ui/getWnd';
import { WND } from '#game/ui/windows';

export class WndAncientTempleMain {
  static get Ins(): WndAncientTempleMain {
    return singleton(this);
  }

  Open(): void {
    later('WndAncientTempleMain.Open');
    UIMgr.Ins.OpenWindow(WND.WndAncientTempleMain);
  }
}

registerController('WndAncientTempleMain', WndAncientTempleMain);
