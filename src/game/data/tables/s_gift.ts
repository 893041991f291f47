import { ItemBase } from '../ItemBase';
import { BaseDataJsonReader } from '../reader/BaseDataJsonReader';
import { TBDataMgr } from '../reader/TBDataMgr';

export interface s_gift_item {
  sk_package_id: number;
  sk_itemtype: number;
  /** How many of it. */
  sk_item_data: number;
  /** What can be chosen together. */
  sk_item_group: number;
}

/** What is in a gift package. */
export class s_gift extends BaseDataJsonReader<s_gift_item> {
  declare static readonly Ins: s_gift;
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
