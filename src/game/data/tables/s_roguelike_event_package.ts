/*
 * Declares the rows that name the packages for golden chests and registers their table, which adds
 * no query of its own to the inherited ones.
 */
import { KeyedTable } from '../reader/KeyedTable';
import { TBDataMgr } from '../reader/TBDataMgr';

export class s_roguelike_event_package_item {
  sk_package = 0;
}

/** The possible contents of a floor's golden chests. */
export class s_roguelike_event_package extends KeyedTable<s_roguelike_event_package_item> {
  declare static readonly Ins: s_roguelike_event_package;
  protected override readonly rowCls = s_roguelike_event_package_item;
}
TBDataMgr.DclIns(s_roguelike_event_package, 's_roguelike_event_package');
