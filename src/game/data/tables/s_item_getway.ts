import { KeyedTable } from '../reader/KeyedTable';
import { TBDataMgr } from '../reader/TBDataMgr';

export class s_item_getway_item {
  sk_itemtype = 0;
  /** The functions in which the player gets the item. The main one comes first. */
  sk_getway: number[] = [];
  /** The activities in which the player gets the item. */
  sk_actgetway: number[] = [];
  /** The function in which the item is used. 1: the item is used at once. */
  sk_go_getway = 0;
  /** Whether no message appears when there is no way to get the item. */
  sk_notip = 0;
}

/** Where players get items, and where they use them. */
export class s_item_getway extends KeyedTable<s_item_getway_item> {
  declare static readonly Ins: s_item_getway;
  protected override readonly rowCls = s_item_getway_item;
}
TBDataMgr.DclIns(s_item_getway, 's_item_getway');
