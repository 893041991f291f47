import { BaseDataJsonReader } from '../reader/BaseDataJsonReader';
import { TBDataMgr } from '../reader/TBDataMgr';

export interface s_crazy_lottery_item {
  sk_round: number;
  /** The kind of draw. */
  sk_type: number;
  sk_package: number;
  /** What opens it: 1 main map, 2 team level, 3 trial tower. */
  sk_unlock_type: number;
  sk_unlock_val: number;
  sk_desc: string;
  sk_desc_num: number;
}

/** The crazy draws, in rounds. */
export class s_crazy_lottery extends BaseDataJsonReader<s_crazy_lottery_item> {
  declare static readonly Ins: s_crazy_lottery;
  private readonly byRound = this.list('sk_round');

  /** In the order of the table. */
  QueryByRound(round: number): s_crazy_lottery_item[] | undefined {
    return this.byRound.below(round);
  }
}
TBDataMgr.DclIns(s_crazy_lottery, 's_crazy_lottery');
