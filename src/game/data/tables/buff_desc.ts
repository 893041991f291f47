import { KeyedTable } from '../reader/KeyedTable';
import { TBDataMgr } from '../reader/TBDataMgr';

export interface buff_desc_item {
  sk_buff_name: string;
  sk_buff_desc: string;
}

/** What the buffs are that skills speak of. */
export class buff_desc extends KeyedTable<buff_desc_item> {
  declare static readonly Ins: buff_desc;
}
TBDataMgr.DclIns(buff_desc, 'buff_desc');
