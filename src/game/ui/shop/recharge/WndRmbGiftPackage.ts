import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import { registerController } from '#game/ui/getWnd';

export class WndRmbGiftPackage {
  static get Ins(): WndRmbGiftPackage {
    return singleton(this);
  }

  CheckShowAllNewflag(): boolean {
    later('WndRmbGiftPackage.CheckShowAllNewflag');
    return false;
  }

  GetFreeFlag(): boolean {
    later('WndRmbGiftPackage.GetFreeFlag');
    return false;
  }
}

registerController('WndRmbGiftPackage', WndRmbGiftPackage);
