import { KeyedTable } from '../reader/KeyedTable';
import { TBDataMgr } from '../reader/TBDataMgr';

export class s_item_sell_item {
  /** What the player gets for the item: one to three kinds of items. */
  sk_item_type = 0;
  sk_item_num = 0;
  sk_item_type2 = 0;
  sk_item_num2 = 0;
  sk_item_type3 = 0;
  sk_item_num3 = 0;

  get TypeArr(): number[] {
    return [this.sk_item_type, this.sk_item_type2, this.sk_item_type3].filter((type) => type);
  }

  /** The amount of each type in `TypeArr`. */
  get NumArr(): number[] {
    return [this.sk_item_num, this.sk_item_num2, this.sk_item_num3].slice(0, this.TypeArr.length);
  }
}

/** The items that can be sold, and their prices. */
export class s_item_sell extends KeyedTable<s_item_sell_item> {
  declare static readonly Ins: s_item_sell;
  protected override readonly rowCls = s_item_sell_item;
}
TBDataMgr.DclIns(s_item_sell, 's_item_sell');
