import { KeyedTable } from '../reader/KeyedTable';
import { TBDataMgr } from '../reader/TBDataMgr';

export class s_eudemon_egg_item {
  sk_id = 0;
  /** How many seconds hatching takes. */
  sk_hatch_time = 0;
  /** The hammer item that opens the egg at once. */
  sk_fast_hatch_item = 0;
  sk_eggimage = '';
  sk_headimage = '';
}

/** Eggs of eudemons, as items. */
export class s_eudemon_egg extends KeyedTable<s_eudemon_egg_item> {
  declare static readonly Ins: s_eudemon_egg;
  protected override readonly rowCls = s_eudemon_egg_item;
}
TBDataMgr.DclIns(s_eudemon_egg, 's_eudemon_egg');
