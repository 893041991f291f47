import { singleton } from '#core/host/singleton';
import { BaseDataJsonReader } from '../reader/BaseDataJsonReader';
import { TBDataMgr } from '../reader/TBDataMgr';

export class s_crazy_lottery_item {
  declare sk_round: number;
  /** The kind of draw. */
  declare sk_type: number;
  declare sk_package: number;
  /** What opens it: 1 main map, 2 team level, 3 trial tower. */
  declare sk_unlock_type: number;
  declare sk_unlock_val: number;
}

/** The crazy draws, in rounds. */
export class s_crazy_lottery extends BaseDataJsonReader<s_crazy_lottery_item> {
  static get Ins(): s_crazy_lottery {
    return singleton(this);
  }
  protected override readonly rowCls = s_crazy_lottery_item;
  private readonly byRound = this.list('sk_round');

  /** In the order of the table. */
  QueryByRound(round: number): s_crazy_lottery_item[] | undefined {
    return this.byRound.below()?.[round] as s_crazy_lottery_item[] | undefined;
  }
}
TBDataMgr.DclIns(s_crazy_lottery, 's_crazy_lottery');
