import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import type { ItemBase } from '#game/data/ItemBase';

export class WndMailRead {
  static get Ins(): WndMailRead {
    return singleton(this);
  }

  SetItemArr(_items: readonly ItemBase[]): void {
    later('WndMailRead.SetItemArr');
  }
}
