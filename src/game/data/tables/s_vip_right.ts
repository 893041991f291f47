import { KeyedTable } from '../reader/KeyedTable';
import { TBDataMgr } from '../reader/TBDataMgr';

export class s_vip_right_item {
  sk_desc = '';
  /** Added for those who have ever paid. */
  sk_astrict = '';
}

/** What each VIP level is told to bring; from 500 on, the growth VIP. */
export class s_vip_right extends KeyedTable<s_vip_right_item> {
  declare static readonly Ins: s_vip_right;
  protected override readonly rowCls = s_vip_right_item;
}
TBDataMgr.DclIns(s_vip_right, 's_vip_right');
