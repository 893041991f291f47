import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import { registerController } from '#game/ui/getWnd';

export class WndServerPKDuel {
  static get Ins(): WndServerPKDuel {
    return singleton(this);
  }

  open(_fight: boolean): void {
    later('WndServerPKDuel.open');
  }
}

registerController('WndServerPKDuel', WndServerPKDuel);
