import { type ItemBase, itemsOf } from '../ItemBase';
import { KeyedTable } from '../reader/KeyedTable';
import { TBDataMgr } from '../reader/TBDataMgr';

export class s_wicked_equip_recipe_item {
  sk_id = 0;
  sk_name = '';
  sk_icon = '';
  /** How many seconds the making takes. */
  sk_time = 0;
  // The groups of possible products, for ordinary and for advanced making.
  sk_normal_gift = 0;
  sk_senior_gift = 0;
  sk_senior_num = 0;

  // The id contains the level, the profession and the position of the product.

  get lev(): number {
    return Math.floor(this.sk_id / 100) % 1000;
  }
  get profession(): number {
    return Math.floor(this.sk_id / 10) % 10;
  }
  get equip_pos(): number {
    return this.sk_id % 10;
  }

  get arrCost(): ItemBase[] {
    return itemsOf(this, 'sk_cost_item', 'sk_cost_num');
  }
}

/** Recipes for wicked equipment. */
export class s_wicked_equip_recipe extends KeyedTable<s_wicked_equip_recipe_item> {
  declare static readonly Ins: s_wicked_equip_recipe;
  protected override readonly rowCls = s_wicked_equip_recipe_item;
  protected override onRow(row: s_wicked_equip_recipe_item): void {
    row.sk_icon += '_png';
  }
}
TBDataMgr.DclIns(s_wicked_equip_recipe, 's_wicked_equip_recipe');
