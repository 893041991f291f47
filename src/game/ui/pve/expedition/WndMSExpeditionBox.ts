import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import type { ItemBase } from '#game/data/ItemBase';
import { registerController } from '#game/ui/getWnd';

export class WndMSExpeditionBox {
  static get Ins(): WndMSExpeditionBox {
    return singleton(this);
  }

  PlayAni(_items: readonly ItemBase[]): void {
    later('WndMSExpeditionBox.PlayAni');
  }
}

registerController('WndMSExpeditionBox', WndMSExpeditionBox);
