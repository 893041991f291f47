import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import { registerController } from '#game/ui/getWnd';
import type { S_SHOP_ITEM } from '../goods/S_SHOP_ITEM';

/** Asks how many of one item the player wants. */
export class WndBuyCheck {
  static get Ins(): WndBuyCheck {
    return singleton(this);
  }

  BuyItem(_shopType: number, _goods: S_SHOP_ITEM): void {
    later('WndBuyCheck.BuyItem');
  }
}

registerController('WndBuyCheck', WndBuyCheck);
