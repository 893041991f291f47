import { KeyedTable } from '../reader/KeyedTable';
import { TBDataMgr } from '../reader/TBDataMgr';

export class s_godequip_lev_item {
  /** The experience for the next level. */
  sk_need_exp = 0;
}

/** The levels of artifacts. */
export class s_godequip_lev extends KeyedTable<s_godequip_lev_item> {
  declare static readonly Ins: s_godequip_lev;
  protected override readonly rowCls = s_godequip_lev_item;
}
TBDataMgr.DclIns(s_godequip_lev, 's_godequip_lev');
