/*
 * Gives 0 for each VIP level, after handing the method's name to `later`.
 */
import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';

export class WndActReturnGift {
  static get Ins(): WndActReturnGift {
    return singleton(this);
  }

  /** The offer for a VIP level. */
  GetGiftByVip(_vip: number): number {
    later('WndActReturnGift.GetGiftByVip');
    return 0;
  }
}
