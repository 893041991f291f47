import { KeyedTable } from '../reader/KeyedTable';
import { TBDataMgr } from '../reader/TBDataMgr';

export interface s_item_getway_item {
  sk_itemtype: number;
  /** Functions that bring it, the main one first. */
  sk_getway: number[];
  /** Activities that bring it. */
  sk_actgetway: number[];
  /** The function that uses it; 1: it is used on the spot. */
  sk_go_getway: number;
  /** Says nothing when there is no way. */
  sk_notip: number;
}

/** Where items come from and what they are for. */
export class s_item_getway extends KeyedTable<s_item_getway_item> {
  declare static readonly Ins: s_item_getway;
}
TBDataMgr.DclIns(s_item_getway, 's_item_getway');
