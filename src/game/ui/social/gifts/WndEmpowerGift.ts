import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import { registerController } from '#game/ui/getWnd';

export class WndEmpowerGift {
  static get Ins(): WndEmpowerGift {
    return singleton(this);
  }

  Open(): void {
    later('WndEmpowerGift.Open');
  }
}

registerController('WndEmpowerGift', WndEmpowerGift);
