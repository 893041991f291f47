import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import { registerController } from '#game/ui/getWnd';

export class WndSignInGift {
  static get Ins(): WndSignInGift {
    return singleton(this);
  }

  TryOpen(): void {
    later('WndSignInGift.TryOpen');
  }
}

registerController('WndSignInGift', WndSignInGift);
