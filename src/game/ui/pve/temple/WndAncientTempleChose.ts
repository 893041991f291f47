import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import { registerController } from '#game/ui/getWnd';

export class WndAncientTempleChose {
  static get Ins(): WndAncientTempleChose {
    return singleton(this);
  }

  Open(): void {
    later('WndAncientTempleChose.Open');
  }
}

registerController('WndAncientTempleChose', WndAncientTempleChose);
