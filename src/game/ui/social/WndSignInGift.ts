import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';

export class WndSignInGift {
  static get Ins(): WndSignInGift {
    return singleton(this);
  }

  TryOpen(): void {
    later('WndSignInGift.TryOpen');
  }
}
