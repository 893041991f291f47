import { KeyedTable } from '../reader/KeyedTable';
import { TBDataMgr } from '../reader/TBDataMgr';

export class s_limit_gift_item {
  sk_name = '';
  /** The recharge package. */
  sk_lev_id = 0;
  sk_gift = 0;
  /** The price that the player sees. */
  sk_price = '';
  /** The hero or the eudemon that the offer shows. */
  sk_param = '';
}

/** Offers that are available for a short time. */
export class s_limit_gift extends KeyedTable<s_limit_gift_item> {
  declare static readonly Ins: s_limit_gift;
  protected override readonly rowCls = s_limit_gift_item;
}
TBDataMgr.DclIns(s_limit_gift, 's_limit_gift');
