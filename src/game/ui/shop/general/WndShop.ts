import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import { UIMgr } from '#core/window/UIMgr';
import { registerController } from '#game/ui/getWnd';
import { WND } from '#game/ui/windows';

/** The market. */
export class WndShop {
  static get Ins(): WndShop {
    return singleton(this);
  }

  OpenWindow(): void {
    later('WndShop.OpenWindow');
    UIMgr.Ins.OpenWindow(WND.WndShop);
  }
}

registerController('WndShop', WndShop);
