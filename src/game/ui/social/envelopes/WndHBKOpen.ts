import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import { registerController } from '#game/ui/getWnd';

export class WndHBKOpen {
  static get Ins(): WndHBKOpen {
    return singleton(this);
  }

  SetRedPackageInfo(_envelope: object | undefined): void {
    later('WndHBKOpen.SetRedPackageInfo');
  }
}

registerController('WndHBKOpen', WndHBKOpen);
