import { GodKingCamps } from '../bases/GodKingCamps';
import { KeyedTable } from '../reader/KeyedTable';
import { TBDataMgr } from '../reader/TBDataMgr';

export class s_void_godking_compose_item extends GodKingCamps {}

/** God kings of the void made of two heroes of one camp. */
export class s_void_godking_compose extends KeyedTable<s_void_godking_compose_item> {
  declare static readonly Ins: s_void_godking_compose;
  protected override readonly rowCls = s_void_godking_compose_item;
}
TBDataMgr.DclIns(s_void_godking_compose, 's_void_godking_compose');
