/*
 * Accepts a list of items on a shared instance and passes the name of the call to `later`; the
 * list itself is not read.
 */
import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import type { ItemBase } from '#game/data/ItemBase';

export class WndBagNew {
  static get Ins(): WndBagNew {
    return singleton(this);
  }

  AddEquipSell(_items: readonly ItemBase[]): void {
    later('WndBagNew.AddEquipSell');
  }
}
