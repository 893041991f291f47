import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import { UIMgr } from '#core/window/UIMgr';
import { registerController } from '#game/ui/getWnd';
import { WND } from '#game/ui/windows';

export class WndHBKList {
  static get Ins(): WndHBKList {
    return singleton(this);
  }

  Open(): void {
    later('WndHBKList.Open');
    UIMgr.Ins.OpenWindow(WND.WndHBKList);
  }
}

registerController('WndHBKList', WndHBKList);
