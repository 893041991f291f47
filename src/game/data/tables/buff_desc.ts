import { KeyedTable } from '../reader/KeyedTable';
import { TBDataMgr } from '../reader/TBDataMgr';

export class buff_desc_item {
  sk_buff_name = '';
  sk_buff_desc = '';
}

/** Names and descriptions of the buffs that appear in skill texts. */
export class buff_desc extends KeyedTable<buff_desc_item> {
  declare static readonly Ins: buff_desc;
  protected override readonly rowCls = buff_desc_item;
}
TBDataMgr.DclIns(buff_desc, 'buff_desc');
