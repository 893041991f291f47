import { KeyedTable } from '../reader/KeyedTable';
import { TBDataMgr } from '../reader/TBDataMgr';

export interface s_offline_item {
  sk_team_exp: number;
  sk_money: number;
  sk_info_val: number;
  sk_card_exp: number;
  sk_package: number;
}

/** What a minute on a main map brings. */
export class s_offline extends KeyedTable<s_offline_item> {
  declare static readonly Ins: s_offline;
}
TBDataMgr.DclIns(s_offline, 's_offline');
