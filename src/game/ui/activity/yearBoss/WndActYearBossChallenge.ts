import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import { registerController } from '#game/ui/getWnd';

export class WndActYearBossChallenge {
  static get Ins(): WndActYearBossChallenge {
    return singleton(this);
  }

  GetMapID(): number {
    later('WndActYearBossChallenge.GetMapID');
    return 0;
  }
}

registerController('WndActYearBossChallenge', WndActYearBossChallenge);
