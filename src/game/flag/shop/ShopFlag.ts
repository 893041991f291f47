import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import { ZXFlagBase } from '../ZXFlagBase';

export class ShopFlag extends ZXFlagBase {
  static get Ins(): ShopFlag {
    return singleton(this);
  }

  /** A shop whose dot shows until it has been looked at once in this run. */
  SetFirstAction(_shopType: number, _on: boolean): void {
    later('ShopFlag.SetFirstAction');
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

  GetFlag(_shopType: number): boolean {
    later('ShopFlag.GetFlag');
    return false;
  }

  GetArrFlag(_shopTypes: readonly number[]): boolean {
    later('ShopFlag.GetArrFlag');
    return false;
  }
}
