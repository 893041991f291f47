import { BaseDataJsonReader } from '../reader/BaseDataJsonReader';
import { TBDataMgr } from '../reader/TBDataMgr';

export class s_levelgift_getway_item {
  sk_level = 0;
}

/** The levels that open a shop with gifts. */
export class s_levelgift_getway extends BaseDataJsonReader<s_levelgift_getway_item> {
  declare static readonly Ins: s_levelgift_getway;
  protected override readonly rowCls = s_levelgift_getway_item;
  private readonly all = this.list();

  /** The rows in the order of the table. A row's position is also the shop's number. */
  QueryAll(): s_levelgift_getway_item[] {
    return this.all.get();
  }
}
TBDataMgr.DclIns(s_levelgift_getway, 's_levelgift_getway');
