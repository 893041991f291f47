import { KeyedTable } from '../reader/KeyedTable';
import { TBDataMgr } from '../reader/TBDataMgr';

export class s_item_sell_item {
  /** What it brings first, and perhaps two things more. */
  sk_item_type = 0;
  sk_item_num = 0;
  sk_item_type2 = 0;
  sk_item_num2 = 0;
  sk_item_type3 = 0;
  sk_item_num3 = 0;

  get TypeArr(): number[] {
    return [this.sk_item_type, this.sk_item_type2, this.sk_item_type3].filter((type) => type);
  }

  /** How much of each. */
  get NumArr(): number[] {
    return [this.sk_item_num, this.sk_item_num2, this.sk_item_num3].slice(0, this.TypeArr.length);
  }
}

/** What can be sold, and what for. */
export class s_item_sell extends KeyedTable<s_item_sell_item> {
  declare static readonly Ins: s_item_sell;
  protected override readonly rowCls = s_item_sell_item;
}
TBDataMgr.DclIns(s_item_sell, 's_item_sell');
