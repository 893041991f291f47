/*
 * Takes a list of items, neither storing nor changing it, and gives the method's name to `later`.
 */
import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import type { ItemBase } from '#game/data/ItemBase';

export class WndLuckyRoulette {
  static get Ins(): WndLuckyRoulette {
    return singleton(this);
  }

  AddGift(_items: readonly ItemBase[]): void {
    later('WndLuckyRoulette.AddGift');
  }
}
