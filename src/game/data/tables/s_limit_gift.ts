import { KeyedTable } from '../reader/KeyedTable';
import { TBDataMgr } from '../reader/TBDataMgr';

export interface s_limit_gift_item {
  sk_name: string;
  /** The recharge package. */
  sk_lev_id: number;
  sk_gift: number;
  /** As the player sees it. */
  sk_price: string;
  /** The hero or the eudemon that it is about. */
  sk_param: string;
}

/** Offers that come up for a short time. */
export class s_limit_gift extends KeyedTable<s_limit_gift_item> {
  declare static readonly Ins: s_limit_gift;
}
TBDataMgr.DclIns(s_limit_gift, 's_limit_gift');
