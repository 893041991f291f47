import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import { registerController } from '#game/ui/getWnd';

export class WndAct_Push {
  static get Ins(): WndAct_Push {
    return singleton(this);
  }

  IsPushPage(): void {
    later('WndAct_Push.IsPushPage');
  }
}

registerController('WndAct_Push', WndAct_Push);
