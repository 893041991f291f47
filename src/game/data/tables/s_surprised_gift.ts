import { KeyedTable } from '../reader/KeyedTable';
import { TBDataMgr } from '../reader/TBDataMgr';

export interface s_surprised_gift_item {
  sk_name: string;
  sk_package: number;
  sk_limit_num: number;
  /** Diamonds. */
  sk_price: number;
}

/** Offers that come as a surprise. */
export class s_surprised_gift extends KeyedTable<s_surprised_gift_item> {
  declare static readonly Ins: s_surprised_gift;
}
TBDataMgr.DclIns(s_surprised_gift, 's_surprised_gift');
