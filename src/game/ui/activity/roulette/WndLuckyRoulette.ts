import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import type { ItemBase } from '#game/data/ItemBase';
import { registerController } from '#game/ui/getWnd';

export class WndLuckyRoulette {
  static get Ins(): WndLuckyRoulette {
    return singleton(this);
  }

  AddGift(_items: readonly ItemBase[]): void {
    later('WndLuckyRoulette.AddGift');
  }

  IsOneRune(_itemType: number, _amount: number): boolean {
    later('WndLuckyRoulette.IsOneRune');
    return false;
  }
}

registerController('WndLuckyRoulette', WndLuckyRoulette);
