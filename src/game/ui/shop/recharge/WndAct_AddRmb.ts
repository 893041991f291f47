import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import { registerController } from '#game/ui/getWnd';

export class WndAct_AddRmb {
  static get Ins(): WndAct_AddRmb {
    return singleton(this);
  }

  get Level(): number {
    later('WndAct_AddRmb.Level');
    return 0;
  }
}

registerController('WndAct_AddRmb', WndAct_AddRmb);
