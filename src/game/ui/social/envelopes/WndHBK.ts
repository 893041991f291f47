import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import type { ItemBase } from '#game/data/ItemBase';
import { registerController } from '#game/ui/getWnd';

export class WndHBK {
  static get Ins(): WndHBK {
    return singleton(this);
  }

  AddItem(_item: ItemBase): void {
    later('WndHBK.AddItem');
  }
}

registerController('WndHBK', WndHBK);
