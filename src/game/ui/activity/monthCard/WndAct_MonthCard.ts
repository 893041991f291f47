import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import { registerController } from '#game/ui/getWnd';

export class WndAct_MonthCard {
  static get Ins(): WndAct_MonthCard {
    return singleton(this);
  }

  IsActivated(_card: number): boolean {
    later('WndAct_MonthCard.IsActivated');
    return false;
  }
}

registerController('WndAct_MonthCard', WndAct_MonthCard);
