import { KeyedTable } from '../reader/KeyedTable';
import { TBDataMgr } from '../reader/TBDataMgr';

export interface s_month_card_item {
  sk_package_id: number;
  /** What each day brings. */
  sk_sign_package: number;
  sk_need_rmb: number;
}

/** Month cards. */
export class s_month_card extends KeyedTable<s_month_card_item> {
  declare static readonly Ins: s_month_card;
}
TBDataMgr.DclIns(s_month_card, 's_month_card');
