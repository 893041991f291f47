import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import type { ItemBase } from '#game/data/ItemBase';
import { registerController } from '#game/ui/getWnd';

export class WndRoguelikeRisk {
  static get Ins(): WndRoguelikeRisk {
    return singleton(this);
  }

  Open(_items: readonly ItemBase[]): void {
    later('WndRoguelikeRisk.Open');
  }
}

registerController('WndRoguelikeRisk', WndRoguelikeRisk);
