import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import { registerController } from '#game/ui/getWnd';

export class WndAct_EudemonWeekCard {
  static get Ins(): WndAct_EudemonWeekCard {
    return singleton(this);
  }

  GetAllActivated(): boolean {
    later('WndAct_EudemonWeekCard.GetAllActivated');
    return false;
  }

  GetAllSign(): boolean {
    later('WndAct_EudemonWeekCard.GetAllSign');
    return false;
  }
}

registerController('WndAct_EudemonWeekCard', WndAct_EudemonWeekCard);
