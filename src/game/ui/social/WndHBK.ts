/*
 * Accepts an item without keeping it, and passes the method's name to `later`.
 */
import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import type { ItemBase } from '#game/data/ItemBase';

export class WndHBK {
  static get Ins(): WndHBK {
    return singleton(this);
  }

  AddItem(_item: ItemBase): void {
    later('WndHBK.AddItem');
  }
}
