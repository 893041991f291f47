import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import { registerController } from '#game/ui/getWnd';

export class WndTrialTower {
  static get Ins(): WndTrialTower {
    return singleton(this);
  }

  /** The floor that has just been passed. */
  get passMap(): number {
    later('WndTrialTower.passMap');
    return 0;
  }

  OnBtlEndShow(): void {
    later('WndTrialTower.OnBtlEndShow');
  }
}

registerController('WndTrialTower', WndTrialTower);
