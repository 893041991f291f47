import { KeyedTable } from '../reader/KeyedTable';
import { TBDataMgr } from '../reader/TBDataMgr';

export class s_week_card_item {
  /** The recharge package. */
  sk_grade_id = 0;
  /** The package for each day. */
  sk_package = 0;
  /** How many days the card lasts. */
  sk_time = 0;
}

export class s_week_card extends KeyedTable<s_week_card_item> {
  declare static readonly Ins: s_week_card;
  protected override readonly rowCls = s_week_card_item;

  GetGrade(card: number): number {
    return this.getItem(card)?.sk_grade_id ?? 0;
  }
}
TBDataMgr.DclIns(s_week_card, 's_week_card');
