import { KeyedTable } from '../reader/KeyedTable';
import { TBDataMgr } from '../reader/TBDataMgr';

export class s_buff_hide_item {
  sk_id = 0;
}

/** Buffs whose effects are hidden while heroes cast a skill together. */
export class s_buff_hide extends KeyedTable<s_buff_hide_item> {
  declare static readonly Ins: s_buff_hide;
  protected override readonly rowCls = s_buff_hide_item;
}
TBDataMgr.DclIns(s_buff_hide, 's_buff_hide');
