/*
 * Describes a row of the soul draws and registers its table; lookups are inherited from
 * KeyedTable, since the class adds none.
 */
import { KeyedTable } from '../reader/KeyedTable';
import { TBDataMgr } from '../reader/TBDataMgr';

export class s_soul_lottery_item {
  sk_free_num = 0;
}

/** The soul draws, by activity. */
export class s_soul_lottery extends KeyedTable<s_soul_lottery_item> {
  declare static readonly Ins: s_soul_lottery;
  protected override readonly rowCls = s_soul_lottery_item;
}
TBDataMgr.DclIns(s_soul_lottery, 's_soul_lottery');
