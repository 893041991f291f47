import { BaseDataJsonReader } from '../reader/BaseDataJsonReader';
import { TBDataMgr } from '../reader/TBDataMgr';

export class s_fail_getway_item {
  /** How many diamonds the player must have recharged for this row. */
  sk_emoney_total = 0;
  sk_getways: number[] = [];
}

/** The functions that the game suggests to a defeated player, by the diamonds that he has recharged. */
export class s_fail_getway extends BaseDataJsonReader<s_fail_getway_item> {
  declare static readonly Ins: s_fail_getway;
  protected override readonly rowCls = s_fail_getway_item;

  QueryByEmoneyTotal(total: number): s_fail_getway_item | undefined {
    return this.rows().findLast((row) => row.sk_emoney_total <= total);
  }
}
TBDataMgr.DclIns(s_fail_getway, 's_fail_getway');
