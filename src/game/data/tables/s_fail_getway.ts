import { BaseDataJsonReader } from '../reader/BaseDataJsonReader';
import { TBDataMgr } from '../reader/TBDataMgr';

export class s_fail_getway_item {
  /** Recharged diamonds from which it is meant. */
  sk_emoney_total = 0;
  sk_getways: number[] = [];
}

/** Where a beaten player is sent to grow. */
export class s_fail_getway extends BaseDataJsonReader<s_fail_getway_item> {
  declare static readonly Ins: s_fail_getway;
  protected override readonly rowCls = s_fail_getway_item;

  QueryByEmoneyTotal(total: number): s_fail_getway_item | undefined {
    return this.rows().findLast((row) => row.sk_emoney_total <= total);
  }
}
TBDataMgr.DclIns(s_fail_getway, 's_fail_getway');
