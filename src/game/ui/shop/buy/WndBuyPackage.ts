import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import { registerController } from '#game/ui/getWnd';
import type { S_SHOP_ITEM } from '../goods/S_SHOP_ITEM';

/** The same for goods of several items. */
export class WndBuyPackage {
  static get Ins(): WndBuyPackage {
    return singleton(this);
  }

  Open(_shopType: number, _goods: S_SHOP_ITEM): void {
    later('WndBuyPackage.Open');
  }
}

registerController('WndBuyPackage', WndBuyPackage);
