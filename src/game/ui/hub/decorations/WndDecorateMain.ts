import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import { UIMgr } from '#core/window/UIMgr';
import { registerController } from '#game/ui/getWnd';
import { WND } from '#game/ui/windows';

export class WndDecorateMain {
  static get Ins(): WndDecorateMain {
    return singleton(this);
  }

  Open(): void {
    later('WndDecorateMain.Open');
    UIMgr.Ins.OpenWindow(WND.WndDecorateMain);
  }
}

registerController('WndDecorateMain', WndDecorateMain);
