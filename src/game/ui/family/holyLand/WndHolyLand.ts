import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import { UIMgr } from '#core/window/UIMgr';
import { registerController } from '#game/ui/getWnd';
import { WND } from '#game/ui/windows';

/** The five lines of the holy land. */
export class WndHolyLand {
  static get Ins(): WndHolyLand {
    return singleton(this);
  }

  Open(): void {
    later('WndHolyLand.Open');
    UIMgr.Ins.OpenWindow(WND.WndHolyLand);
  }
}

registerController('WndHolyLand', WndHolyLand);
