import { Long } from '#wire/Long';
import type { ActItem } from './ActItem';

/** A timed activity, with the player's progress in it. */
export class ActInfo {
  /** Packed times (YYMMDDHHMM) on the server's clock. */
  startTime = 0;
  endTime = 0;
  /** The activity is shown until this time. */
  endShowTime = 0;
  title = '';
  desc = '';
  /** Each activity gives these its own meaning. */
  u32Param1 = 0;
  u32Param2 = 0;
  u32Param3 = 0;
  u32Param4 = 0;
  u32Param5 = 0;
  u32CheckFlag = 0;

  /** The player's progress, one value for all lines. */
  curPrg = 0;
  /** Bits for claimed lines, in the order of the lines. */
  i64Flag = new Long();
  /** The player's state. Each activity gives these its own meaning. */
  i64FlagExtra1 = 0;
  i64FlagExtra2 = 0;
  i64FlagExtra3 = 0;
  i64FlagExtra4 = 0;

  ArrActItem: ActItem[] = [];

  constructor(readonly ActID: number) {}

  Get4Param(): [number, number, number, number] {
    return [this.u32Param1, this.u32Param2, this.u32Param3, this.u32Param4];
  }

  Get4ParamByIdx(index: number): number {
    return this.Get4Param()[index];
  }

  GetAllFlag(): [number, number, number, number] {
    return [this.i64FlagExtra1, this.i64FlagExtra2, this.i64FlagExtra3, this.i64FlagExtra4];
  }

  GetFlagByIdx(index: number): number {
    return this.GetAllFlag()[index];
  }
}
