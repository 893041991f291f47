/*
 * Registers a table whose rows take their fields from GodKingCamps and whose lookups come from
 * KeyedTable, as neither class here adds members for them.
 */
import { GodKingCamps } from '../bases/GodKingCamps';
import { KeyedTable } from '../reader/KeyedTable';
import { TBDataMgr } from '../reader/TBDataMgr';

export class s_godking_compose2_item extends GodKingCamps {}

/** God kings made of two heroes of one camp. */
export class s_godking_compose2 extends KeyedTable<s_godking_compose2_item> {
  declare static readonly Ins: s_godking_compose2;
  protected override readonly rowCls = s_godking_compose2_item;
}
TBDataMgr.DclIns(s_godking_compose2, 's_godking_compose2');
