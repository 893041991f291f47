import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';

/** Where the ranking of the destiny tower stands now. */
export interface DestinyTowerSchedule {
  /** Milliseconds until the end of the step. */
  readonly left_time: number;
  /** The text around the time left. */
  readonly time_strid: number;
  /** 0 none, 1 sign-up, 2 running, 3 locked, 4 awarded. */
  readonly step: number;
  readonly mult_server: boolean;
  readonly msg_toptype: number;
  readonly show_toptype: number;
  readonly show: boolean;
}

export class ZXTowerRankMgr {
  static get Ins(): ZXTowerRankMgr {
    return singleton(this);
  }

  GetData(): DestinyTowerSchedule {
    later('ZXTowerRankMgr.GetData');
    return { left_time: 0, time_strid: 0, step: 0, mult_server: false, msg_toptype: 0, show_toptype: 0, show: false };
  }

  /** The player has signed up. */
  GetSignup(): boolean {
    later('ZXTowerRankMgr.GetSignup');
    return false;
  }
}
