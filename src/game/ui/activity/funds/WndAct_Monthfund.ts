import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import { registerController } from '#game/ui/getWnd';

export class WndAct_Monthfund {
  static get Ins(): WndAct_Monthfund {
    return singleton(this);
  }

  /** How long it can still be bought. */
  GetBuyLefTime(_func: number): { readonly leftTime: number } {
    later('WndAct_Monthfund.GetBuyLefTime');
    return { leftTime: 0 };
  }

  GetAllFlag(_func: number): boolean {
    later('WndAct_Monthfund.GetAllFlag');
    return false;
  }
}

registerController('WndAct_Monthfund', WndAct_Monthfund);
