import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import { registerController } from '#game/ui/getWnd';

export class WndDailyBattle {
  static get Ins(): WndDailyBattle {
    return singleton(this);
  }

  /** A try is being bought. */
  mIsBuy = false;

  Sac2Map(_buyType: number): number {
    later('WndDailyBattle.Sac2Map');
    return -1;
  }

  DoSweep(): void {
    later('WndDailyBattle.DoSweep');
  }

  Open(_mapType?: number): void {
    later('WndDailyBattle.Open');
  }
}

registerController('WndDailyBattle', WndDailyBattle);
