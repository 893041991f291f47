import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';

export class ShopFlag {
  static get Ins(): ShopFlag {
    return singleton(this);
  }

  CheckForLogin(): void {
    later('ShopFlag.CheckForLogin');
  }

  Notify(_shopType: number): void {
    later('ShopFlag.Notify');
  }

  NotifyAll(): void {
    later('ShopFlag.NotifyAll');
  }
}
