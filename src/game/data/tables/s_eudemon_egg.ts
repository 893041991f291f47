import { KeyedTable } from '../reader/KeyedTable';
import { TBDataMgr } from '../reader/TBDataMgr';

export interface s_eudemon_egg_item {
  sk_id: number;
  /** Seconds. */
  sk_hatch_time: number;
  /** The hammer that opens it at once. */
  sk_fast_hatch_item: number;
  sk_eggimage: string;
  sk_headimage: string;
}

/** Eggs of eudemons, as items. */
export class s_eudemon_egg extends KeyedTable<s_eudemon_egg_item> {
  declare static readonly Ins: s_eudemon_egg;
}
TBDataMgr.DclIns(s_eudemon_egg, 's_eudemon_egg');
