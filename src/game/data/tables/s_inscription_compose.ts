import { type ItemBase, itemsOf } from '../ItemBase';
import { BaseDataJsonReader } from '../reader/BaseDataJsonReader';
import { TBDataMgr } from '../reader/TBDataMgr';

export class s_inscription_compose_item {
  sk_id = 0;
  /** The map that unlocks the inscription; 0 for none. */
  sk_unlock_value = 0;

  get arrCost(): ItemBase[] {
    return itemsOf(this, 'sk_cost_item', 'sk_cost_num');
  }
}

/** The materials for making inscriptions. */
export class s_inscription_compose extends BaseDataJsonReader<s_inscription_compose_item> {
  declare static readonly Ins: s_inscription_compose;
  protected override readonly rowCls = s_inscription_compose_item;
  private readonly all = this.list();

  /** In the order of the table. */
  QueryArr(): s_inscription_compose_item[] {
    return this.all.get();
  }
}
TBDataMgr.DclIns(s_inscription_compose, 's_inscription_compose');
