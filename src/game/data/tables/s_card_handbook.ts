import { KeyedTable } from '../reader/KeyedTable';
import { TBDataMgr } from '../reader/TBDataMgr';

export interface s_card_handbook_item {
  sk_id: number;
  /** Its reward; 0 for none. */
  sk_item_num: number;
}

/** The entries of the hero handbook, by hero. */
export class s_card_handbook extends KeyedTable<s_card_handbook_item> {
  declare static readonly Ins: s_card_handbook;
}
TBDataMgr.DclIns(s_card_handbook, 's_card_handbook');
