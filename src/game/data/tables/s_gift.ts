import { ItemBase } from '../ItemBase';
import { BaseDataJsonReader } from '../reader/BaseDataJsonReader';
import { TBDataMgr } from '../reader/TBDataMgr';

export class s_gift_item {
  sk_package_id = 0;
  sk_itemtype = 0;
  /** The amount of the item. */
  sk_item_data = 0;
  /** Items with the same group belong to one choice. */
  sk_item_group = 0;
}

/** The contents of gift packages. */
export class s_gift extends BaseDataJsonReader<s_gift_item> {
  declare static readonly Ins: s_gift;
  protected override readonly rowCls = s_gift_item;
  /** The rows of a package have the same first value. With this path, each of them still gets a record of its own. */
  protected override readonly ownKeyPath = [0];
  private readonly dicData = this.listOf((row) => new ItemBase(row.sk_itemtype, row.sk_item_data, row.sk_item_group), 'sk_package_id');

  /** The items of a package. This is the table's own list, not a copy. */
  Query(packageId: number): ItemBase[] {
    return this.dicData.get(packageId);
  }

  QueryFirstItem(packageId: number): ItemBase | undefined {
    return this.Query(packageId)[0];
  }
}
TBDataMgr.DclIns(s_gift, 's_gift');
