import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import { UIMgr } from '#core/window/UIMgr';
import { registerController } from '#game/ui/getWnd';
import { WND } from '#game/ui/windows';

export class WndHbyMain {
  static get Ins(): WndHbyMain {
    return singleton(this);
  }

  Open(): void {
    later('WndHbyMain.Open');
    UIMgr.Ins.OpenWindow(WND.WndHbyMain);
  }
}

registerController('WndHbyMain', WndHbyMain);
