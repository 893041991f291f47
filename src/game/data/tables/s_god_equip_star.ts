import { type ItemBase, itemsOf } from '../ItemBase';
import { KeyedTable } from '../reader/KeyedTable';
import { TBDataMgr } from '../reader/TBDataMgr';

export class s_god_equip_star_item {
  /** Equipment to give away. */
  sk_cost_equip_num = 0;
  sk_cost_equip_star = 0;

  get Cost(): ItemBase[] {
    return itemsOf(this, 'sk_cost_item', 'sk_cost_num');
  }
}

/** What makes god equipment of the next star, by what it becomes. */
export class s_god_equip_star extends KeyedTable<s_god_equip_star_item> {
  declare static readonly Ins: s_god_equip_star;
  protected override readonly rowCls = s_god_equip_star_item;
}
TBDataMgr.DclIns(s_god_equip_star, 's_god_equip_star');
