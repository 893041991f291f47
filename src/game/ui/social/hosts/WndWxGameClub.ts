import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import { registerController } from '#game/ui/getWnd';

export class WndWxGameClub {
  static get Ins(): WndWxGameClub {
    return singleton(this);
  }

  OpenWindow(): void {
    later('WndWxGameClub.OpenWindow');
  }
}

registerController('WndWxGameClub', WndWxGameClub);
