import { KeyedTable } from '../reader/KeyedTable';
import { TBDataMgr } from '../reader/TBDataMgr';

export interface s_pray_process_gift_item {
  sk_process: number;
  sk_package_id: number;
}

/** The boxes on the way of a guild's prayers. */
export class s_pray_process_gift extends KeyedTable<s_pray_process_gift_item> {
  declare static readonly Ins: s_pray_process_gift;
  private readonly wholeWay = this.highest('sk_process');

  /** The whole way. */
  get MaxProcess(): number {
    return this.wholeWay.get();
  }
}
TBDataMgr.DclIns(s_pray_process_gift, 's_pray_process_gift');
