import { KeyedTable } from '../reader/KeyedTable';
import { TBDataMgr } from '../reader/TBDataMgr';

export class s_card_handbook_item {
  sk_id = 0;
  /** The amount of the reward; 0 for none. */
  sk_item_num = 0;
}

/** The entries of the hero handbook, by hero. */
export class s_card_handbook extends KeyedTable<s_card_handbook_item> {
  declare static readonly Ins: s_card_handbook;
  protected override readonly rowCls = s_card_handbook_item;
}
TBDataMgr.DclIns(s_card_handbook, 's_card_handbook');
