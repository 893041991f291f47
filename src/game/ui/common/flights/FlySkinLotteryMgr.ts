/*
 * Binds a manager to its own flight class and effects, while `PrizeFlight` does the flying and
 * landing.
 */
import { singleton } from '#core/host/singleton';
import { WND } from '#game/ui/windows';
import { DRAWS, PrizeFlight, PrizeFlightMgr } from './PrizeFlight';

/** Lights that fly to the prizes of the lottery for skins. */
export class FlySkinLotteryMgr extends PrizeFlightMgr {
  static get Ins(): FlySkinLotteryMgr {
    return singleton(this);
  }

  protected override get flightClass() {
    return FlySkinLottery;
  }
}

export class FlySkinLottery extends PrizeFlight {
  protected override readonly flying = ['yxmb_1', 'd_show'] as const;
  protected override readonly landing = ['yxmb_2', 'd_show'] as const;
  /**
   * With `DRAWS` alone, a flight would end at its first update when only the lottery's window is
   * open.
   */
  protected override readonly windows = [...DRAWS, WND.WndAct_SkinLottery];

  protected override get mgr(): FlySkinLotteryMgr {
    return FlySkinLotteryMgr.Ins;
  }
}
