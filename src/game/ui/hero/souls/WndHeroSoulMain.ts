import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import { UIMgr } from '#core/window/UIMgr';
import { registerController } from '#game/ui/getWnd';
import { WND } from '#game/ui/windows';

export class WndHeroSoulMain {
  static get Ins(): WndHeroSoulMain {
    return singleton(this);
  }

  open(): void {
    later('WndHeroSoulMain.open');
    UIMgr.Ins.OpenWindow(WND.WndHeroSoulMain);
  }
}

registerController('WndHeroSoulMain', WndHeroSoulMain);
