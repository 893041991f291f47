import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import { registerController } from '#game/ui/getWnd';

export class WndAncientTempleBattle {
  static get Ins(): WndAncientTempleBattle {
    return singleton(this);
  }

  Open(): void {
    later('WndAncientTempleBattle.Open');
  }
}

registerController('WndAncientTempleBattle', WndAncientTempleBattle);
