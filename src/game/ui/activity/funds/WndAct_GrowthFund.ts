import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import { registerController } from '#game/ui/getWnd';

/** Funds that pay back with the team level. */
export class WndAct_GrowthFund {
  static get Ins(): WndAct_GrowthFund {
    return singleton(this);
  }

  /** The next one to buy; 0 for none. */
  GetUnbuyActID(): number {
    later('WndAct_GrowthFund.GetUnbuyActID');
    return 0;
  }

  IsGrowthFund(_activity: number): boolean {
    later('WndAct_GrowthFund.IsGrowthFund');
    return false;
  }

  GetTitle(_activity: number): string {
    later('WndAct_GrowthFund.GetTitle');
    return '';
  }
}

registerController('WndAct_GrowthFund', WndAct_GrowthFund);
