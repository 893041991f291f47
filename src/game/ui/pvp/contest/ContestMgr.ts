import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import type { InBuffer } from '#wire/InBuffer';

interface ContestTarget {
  readonly name: string;
  readonly growthVip: number;
  readonly lookface: number;
  readonly lev: number;
  readonly vip: number;
  readonly nHeadFrame: number;
}

export class ContestMgr {
  static get Ins(): ContestMgr {
    return singleton(this);
  }

  parseContestShareRet(_buf: InBuffer): void {
    later('ContestMgr.parseContestShareRet');
  }

  /** Whether the player is free to go; else he is asked first. */
  CheckOnContest(_leave: () => void, _then?: () => void): boolean {
    later('ContestMgr.CheckOnContest');
    return true;
  }

  /** Without a report it replays the last one of that type. */
  ReqReplay(_type: number, _getway: number, _idReport = 0): void {
    later('ContestMgr.ReqReplay');
  }

  ReqShare(_type: number, _channel: number): void {
    later('ContestMgr.ReqShare');
  }

  get ContestTargetInfo(): ContestTarget | undefined {
    later('ContestMgr.ContestTargetInfo');
    return undefined;
  }
}
