/*
 * Each read of `mShopList` calls `later` and gives a new, empty array.
 */
import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';

export class WndShopNew {
  static get Ins(): WndShopNew {
    return singleton(this);
  }

  get mShopList(): readonly number[] {
    later('WndShopNew.mShopList');
    return [];
  }
}
