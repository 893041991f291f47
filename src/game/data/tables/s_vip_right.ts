import { KeyedTable } from '../reader/KeyedTable';
import { TBDataMgr } from '../reader/TBDataMgr';

export interface s_vip_right_item {
  sk_desc: string;
  /** Added for those who have ever paid. */
  sk_astrict: string;
}

/** What each VIP level is told to bring; from 500 on, the growth VIP. */
export class s_vip_right extends KeyedTable<s_vip_right_item> {
  declare static readonly Ins: s_vip_right;
}
TBDataMgr.DclIns(s_vip_right, 's_vip_right');
