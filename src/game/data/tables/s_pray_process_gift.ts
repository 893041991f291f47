import { KeyedTable } from '../reader/KeyedTable';
import { TBDataMgr } from '../reader/TBDataMgr';

export class s_pray_process_gift_item {
  sk_process = 0;
  sk_package_id = 0;
}

/** The boxes that a guild's prayers open one after the other. */
export class s_pray_process_gift extends KeyedTable<s_pray_process_gift_item> {
  declare static readonly Ins: s_pray_process_gift;
  protected override readonly rowCls = s_pray_process_gift_item;
  private readonly wholeWay = this.highest('sk_process');

  /** The progress that opens the last box. */
  get MaxProcess(): number {
    return this.wholeWay.get();
  }
}
TBDataMgr.DclIns(s_pray_process_gift, 's_pray_process_gift');
