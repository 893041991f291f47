import { type ItemBase, itemsOf } from '../ItemBase';
import { KeyedTable } from '../reader/KeyedTable';
import { TBDataMgr } from '../reader/TBDataMgr';

export class s_god_equip_star_item {
  /** How many pieces of equipment the player must give away, and their star. */
  sk_cost_equip_num = 0;
  sk_cost_equip_star = 0;

  get Cost(): ItemBase[] {
    return itemsOf(this, 'sk_cost_item', 'sk_cost_num');
  }
}

/** The cost of raising god equipment to the next star, by the new equipment. */
export class s_god_equip_star extends KeyedTable<s_god_equip_star_item> {
  declare static readonly Ins: s_god_equip_star;
  protected override readonly rowCls = s_god_equip_star_item;
}
TBDataMgr.DclIns(s_god_equip_star, 's_god_equip_star');
