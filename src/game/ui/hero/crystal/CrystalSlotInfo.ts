import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { TimeSeviceGet } from '#game/net/TimeSeviceGet';
import { DAY_S, HOUR_S } from '#platform/time/durations';

/** A slot stays closed for so long after a hero has left it. */
export const COOL_DOWN_S = DAY_S;

/** One slot of the crystal. */
export class CrystalSlotInfo {
  /** The hero in the slot; 0 while it is empty. */
  idCard = 0;
  /** When the last hero left it; 0 when no cool-down runs. */
  nLeaveTimeStamp = 0;

  /** Positions count from 1. */
  constructor(public nSlotPos = 0) {}

  get coolingSeconds(): number {
    return this.nLeaveTimeStamp && Math.max(0, this.nLeaveTimeStamp + COOL_DOWN_S - TimeSeviceGet.Ins.NowSec);
  }

  /** The price in diamonds for ending the cool-down. An hour that has begun counts as a whole one. */
  get speedUpCost(): number {
    const hours = Math.min(COOL_DOWN_S / HOUR_S, Math.floor(this.coolingSeconds / HOUR_S) + 1);
    return hours * ZX_GLOBAL.CRYSTAL_SPEEDUP_COOL_COST_PER_HOUR;
  }

  SetSlotPos(pos: number): this {
    this.nSlotPos = pos;
    return this;
  }

  Clone(): CrystalSlotInfo {
    return Object.assign(new CrystalSlotInfo(), this);
  }
}
