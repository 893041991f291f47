import { KeyedTable } from '../reader/KeyedTable';
import { TBDataMgr } from '../reader/TBDataMgr';

export class s_talent_rob_item {
  sk_gain_package = 0;
}

/** The goods that plundering another player gives besides a talent, by the way of fighting. */
export class s_talent_rob extends KeyedTable<s_talent_rob_item> {
  declare static readonly Ins: s_talent_rob;
  protected override readonly rowCls = s_talent_rob_item;
}
TBDataMgr.DclIns(s_talent_rob, 's_talent_rob');
