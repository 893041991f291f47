import { KeyedTable } from '../reader/KeyedTable';
import { TBDataMgr } from '../reader/TBDataMgr';

export interface s_svr_active_task_item {
  sk_val: number;
  sk_package: number;
}

/** Tasks of the whole server. */
export class s_svr_active_task extends KeyedTable<s_svr_active_task_item> {
  declare static readonly Ins: s_svr_active_task;
}
TBDataMgr.DclIns(s_svr_active_task, 's_svr_active_task');
