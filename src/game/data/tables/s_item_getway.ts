import { KeyedTable } from '../reader/KeyedTable';
import { TBDataMgr } from '../reader/TBDataMgr';

export class s_item_getway_item {
  sk_itemtype = 0;
  /** Functions that bring it, the main one first. */
  sk_getway: number[] = [];
  /** Activities that bring it. */
  sk_actgetway: number[] = [];
  /** The function that uses it; 1: it is used on the spot. */
  sk_go_getway = 0;
  /** Says nothing when there is no way. */
  sk_notip = 0;
}

/** Where items come from and what they are for. */
export class s_item_getway extends KeyedTable<s_item_getway_item> {
  declare static readonly Ins: s_item_getway;
  protected override readonly rowCls = s_item_getway_item;
}
TBDataMgr.DclIns(s_item_getway, 's_item_getway');
