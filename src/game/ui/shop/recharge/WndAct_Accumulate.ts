import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import { registerController } from '#game/ui/getWnd';

export class WndAct_Accumulate {
  static get Ins(): WndAct_Accumulate {
    return singleton(this);
  }

  CheckFlag(): boolean {
    later('WndAct_Accumulate.CheckFlag');
    return false;
  }
}

registerController('WndAct_Accumulate', WndAct_Accumulate);
