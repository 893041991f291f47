import { KeyedTable } from '../reader/KeyedTable';
import { TBDataMgr } from '../reader/TBDataMgr';

export class s_rune_gay_item {
  /** The bond's group in `s_rune_gay_attr`. */
  sk_group = 0;
}

/** The bonds of runes with their heroes. */
export class s_rune_gay extends KeyedTable<s_rune_gay_item> {
  declare static readonly Ins: s_rune_gay;
  protected override readonly rowCls = s_rune_gay_item;
}
TBDataMgr.DclIns(s_rune_gay, 's_rune_gay');
