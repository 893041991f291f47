import { KeyedTable } from '../reader/KeyedTable';
import { TBDataMgr } from '../reader/TBDataMgr';

export class s_vip_right_item {
  sk_desc = '';
  /** A text that is added for players who have ever paid. */
  sk_astrict = '';
}

/** Texts about the privileges of each VIP level. From 500 on, they are about the growth VIP. */
export class s_vip_right extends KeyedTable<s_vip_right_item> {
  declare static readonly Ins: s_vip_right;
  protected override readonly rowCls = s_vip_right_item;
}
TBDataMgr.DclIns(s_vip_right, 's_vip_right');
