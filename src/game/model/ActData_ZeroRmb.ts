import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import * as check from '#game/flag/check';
import { TimeSeviceGet } from '#game/net/TimeSeviceGet';
import type { ActInfo } from './ActInfo';
import { ActInfoMgr } from './ActInfoMgr';
import { SVR_DATA } from './time';

/**
 * Zero-price activities: the price of a purchase is returned some days later. `u32Param1` tells whether the purchase costs anything,
 * `u32Param2` after how many days the price is returned, and `u32Param3` whether it is returned at all.
 */
export class ActData_ZeroRmb {
  // Operations
  static readonly OPT_BUY = 1;
  static readonly OPE_RECEIVE = 2;
  // States
  static readonly FLAG_NONE = 0;
  static readonly FLAG_BUY = 1;
  static readonly FLAG_RECEIVE = 2;

  static IsActID(id: number): boolean {
    return id >= 280 && id <= 299;
  }

  static IsShow(actId: number): boolean {
    const info = running(actId);
    return !!info && (stateOf(info) === ActData_ZeroRmb.FLAG_NONE || returns(info));
  }

  /** Whether something can be taken: the goods if they are free, or the returned price. */
  static IsCanGet(actId: number): boolean {
    const info = running(actId);
    if (!info || (actId === 280 && !check.TeamLev(ZX_GLOBAL.ACT_ZERORMB_280_BUY_LEV).bOpen)) return false;
    if (stateOf(info) === ActData_ZeroRmb.FLAG_NONE) return !info.u32Param1;
    const boughtAt = info.i64FlagExtra1 * 1000;
    return returns(info) && TimeSeviceGet.Ins.now >= boughtAt + info.u32Param2 * SVR_DATA.ONE_DAY_MSEC;
  }
}

function running(actId: number): ActInfo | undefined {
  return ActInfoMgr.Ins.IsOpen(actId) && check.ActOpen(actId) ? ActInfoMgr.Ins.QueryActInfo(actId) : undefined;
}

const stateOf = (info: ActInfo): number => info.i64FlagExtra2;

const returns = (info: ActInfo): boolean => stateOf(info) === ActData_ZeroRmb.FLAG_BUY && info.u32Param3 !== 0;
