import { KeyedTable } from '../reader/KeyedTable';
import { TBDataMgr } from '../reader/TBDataMgr';

export interface s_buff_hide_item {
  sk_id: number;
}

/** Buffs whose effects hide while heroes cast a skill together. */
export class s_buff_hide extends KeyedTable<s_buff_hide_item> {
  declare static readonly Ins: s_buff_hide;
}
TBDataMgr.DclIns(s_buff_hide, 's_buff_hide');
