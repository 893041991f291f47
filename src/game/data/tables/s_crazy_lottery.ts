import { BaseDataJsonReader } from '../reader/BaseDataJsonReader';
import { TBDataMgr } from '../reader/TBDataMgr';

export class s_crazy_lottery_item {
  sk_round = 0;
  /** The kind of draw. */
  sk_type = 0;
  sk_package = 0;
  /** What opens it: 1 main map, 2 team level, 3 trial tower. */
  sk_unlock_type = 0;
  sk_unlock_val = 0;
  sk_desc = '';
  sk_desc_num = 0;
}

/** The draws of the crazy lottery, in rounds. */
export class s_crazy_lottery extends BaseDataJsonReader<s_crazy_lottery_item> {
  declare static readonly Ins: s_crazy_lottery;
  protected override readonly rowCls = s_crazy_lottery_item;
  private readonly byRound = this.list('sk_round');

  /** In the order of the table. */
  QueryByRound(round: number): s_crazy_lottery_item[] | undefined {
    return this.byRound.below(round);
  }
}
TBDataMgr.DclIns(s_crazy_lottery, 's_crazy_lottery');
