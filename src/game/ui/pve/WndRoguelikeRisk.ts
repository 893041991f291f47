/*
 * Takes a list of items in `Open`, leaves it untouched and calls `later`.
 */
import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import type { ItemBase } from '#game/data/ItemBase';

export class WndRoguelikeRisk {
  static get Ins(): WndRoguelikeRisk {
    return singleton(this);
  }

  Open(_items: readonly ItemBase[]): void {
    later('WndRoguelikeRisk.Open');
  }
}
