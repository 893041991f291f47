import { s_sgmap } from '#game/data/tables/s_sgmap';

/** The player's progress in one game mode. */
export class ActivityMapInfo {
  /** One of `MapType`. */
  AType = 0;
  /** How many tries are left. */
  RemainAmount = 0;
  /** How many tries were bought today. */
  BuyAmount = 0;
  nLastAtkTime = 0;
  /** The map that was passed last; 0 for none. */
  nCurMap = 0;
  /** The highest map that was ever passed; 0 for none. */
  LogMaxMap = 0;
  todayFightNum = 0;
  /** How many requests for help were used. */
  nHelpedNum = 0;
  /** Bit i is set when field i + 1 of the current map has been won. */
  nMultiFieldFlag = 0;

  /** The highest map passed, or the id before the mode's first map. */
  get nMaxMap(): number {
    this.LogMaxMap ||= s_sgmap.Ins.GetBeginMapId(this.AType) - 1;
    return this.LogMaxMap;
  }
}
