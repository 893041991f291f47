import { BaseDataJsonReader } from '../reader/BaseDataJsonReader';
import { TBDataMgr } from '../reader/TBDataMgr';

export interface s_godking_contract_task_item {
  sk_task_id: number;
  sk_task_type: number;
  // What they mean depends on the type.
  sk_task_val1: number;
  sk_task_val2: number;
  sk_task_val3: number;
  sk_task_val4: number;
  sk_gift: number;
}

/** The tasks that win god kings, by group and number. */
export class s_godking_contract_task extends BaseDataJsonReader<s_godking_contract_task_item> {
  declare static readonly Ins: s_godking_contract_task;

  Query(group: number, task: number): s_godking_contract_task_item | undefined {
    return this.row(group, task);
  }
}
TBDataMgr.DclIns(s_godking_contract_task, 's_godking_contract_task');
