import { ItemBase } from '../ItemBase';
import { BaseDataJsonReader } from '../reader/BaseDataJsonReader';
import { TBDataMgr } from '../reader/TBDataMgr';

export class s_gift_item {
  sk_package_id = 0;
  sk_itemtype = 0;
  /** How many of it. */
  sk_item_data = 0;
  /** What can be chosen together. */
  sk_item_group = 0;
}

/** What is in a gift package. */
export class s_gift extends BaseDataJsonReader<s_gift_item> {
  declare static readonly Ins: s_gift;
  protected override readonly rowCls = s_gift_item;
  protected override readonly followsKeyPath = false;
  private readonly dicData = this.listOf((row) => new ItemBase(row.sk_itemtype, row.sk_item_data, row.sk_item_group), 'sk_package_id');

  /** The package's own list; a package without entries gives a new empty one. */
  Query(packageId: number): ItemBase[] {
    return this.dicData.get(packageId);
  }

  QueryFirstItem(packageId: number): ItemBase | undefined {
    return this.Query(packageId)[0];
  }
}
TBDataMgr.DclIns(s_gift, 's_gift');
