/*
 * Types the rows of the server's tasks, each with a value and a package, and registers a table
 * without lookups of its own.
 */
import { KeyedTable } from '../reader/KeyedTable';
import { TBDataMgr } from '../reader/TBDataMgr';

export class s_svr_active_task_item {
  sk_val = 0;
  sk_package = 0;
}

/** Tasks of the whole server. */
export class s_svr_active_task extends KeyedTable<s_svr_active_task_item> {
  declare static readonly Ins: s_svr_active_task;
  protected override readonly rowCls = s_svr_active_task_item;
}
TBDataMgr.DclIns(s_svr_active_task, 's_svr_active_task');
