import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import { registerController } from '#game/ui/getWnd';

export class WndAct_Looting {
  static get Ins(): WndAct_Looting {
    return singleton(this);
  }

  QueryActInfo(): void {
    later('WndAct_Looting.QueryActInfo');
  }
}

registerController('WndAct_Looting', WndAct_Looting);
