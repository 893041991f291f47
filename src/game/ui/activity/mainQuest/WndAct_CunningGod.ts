import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import { registerController } from '#game/ui/getWnd';

export class WndAct_CunningGod {
  static get Ins(): WndAct_CunningGod {
    return singleton(this);
  }

  OnUpdateUI(): void {
    later('WndAct_CunningGod.OnUpdateUI');
  }
}

registerController('WndAct_CunningGod', WndAct_CunningGod);
