import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import { registerController } from '#game/ui/getWnd';

export class WndActYearEuBossChallenge {
  static get Ins(): WndActYearEuBossChallenge {
    return singleton(this);
  }

  GetMapID(): number {
    later('WndActYearEuBossChallenge.GetMapID');
    return 0;
  }
}

registerController('WndActYearEuBossChallenge', WndActYearEuBossChallenge);
