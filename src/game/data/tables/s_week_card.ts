import { KeyedTable } from '../reader/KeyedTable';
import { TBDataMgr } from '../reader/TBDataMgr';

export interface s_week_card_item {
  /** The recharge package. */
  sk_grade_id: number;
  /** What each day brings. */
  sk_package: number;
  /** Days. */
  sk_time: number;
}

/** Week cards. */
export class s_week_card extends KeyedTable<s_week_card_item> {
  declare static readonly Ins: s_week_card;

  GetGrade(card: number): number {
    return this.getItem(card)?.sk_grade_id ?? 0;
  }
}
TBDataMgr.DclIns(s_week_card, 's_week_card');
