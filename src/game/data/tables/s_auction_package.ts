import { getTimeServer_HHMM } from '../../model/packedTimes';
import { GetSrvOpenDay } from '../../model/time';
import { BaseDataJsonReader } from '../reader/BaseDataJsonReader';
import { TBDataMgr } from '../reader/TBDataMgr';

export class s_auction_package_item {
  /** The day since the server's opening, and the time as HHMM. */
  sk_begin_time = 0;
  sk_launch_time = 0;
  sk_package_id = 0;
}

/** The packages of goods for the auctions, and when each begins. */
export class s_auction_package extends BaseDataJsonReader<s_auction_package_item> {
  declare static readonly Ins: s_auction_package;
  protected override readonly rowCls = s_auction_package_item;
  private readonly all = this.list();

  /** The next package; 0 for none. */
  QueryPreviewPackage(): number {
    const now = GetSrvOpenDay() * 10000 + getTimeServer_HHMM();
    return this.all.get().find((row) => row.sk_begin_time * 10000 + row.sk_launch_time >= now)?.sk_package_id ?? 0;
  }
}
TBDataMgr.DclIns(s_auction_package, 's_auction_package');
