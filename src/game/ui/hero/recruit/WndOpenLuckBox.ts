import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import type { ItemBase } from '#game/data/ItemBase';
import { registerController } from '#game/ui/getWnd';

export class WndOpenLuckBox {
  static get Ins(): WndOpenLuckBox {
    return singleton(this);
  }

  /** A box is being opened. */
  Picking = false;

  AfterGetCard(_items: readonly ItemBase[]): void {
    later('WndOpenLuckBox.AfterGetCard');
  }
}

registerController('WndOpenLuckBox', WndOpenLuckBox);
