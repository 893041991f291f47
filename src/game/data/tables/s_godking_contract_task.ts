import { BaseDataJsonReader } from '../reader/BaseDataJsonReader';
import { TBDataMgr } from '../reader/TBDataMgr';

export class s_godking_contract_task_item {
  sk_task_id = 0;
  sk_task_type = 0;
  // The meaning of these values depends on the type.
  sk_task_val1 = 0;
  sk_task_val2 = 0;
  sk_task_val3 = 0;
  sk_task_val4 = 0;
  sk_gift = 0;
}

/** The tasks that win god kings, by group and number. */
export class s_godking_contract_task extends BaseDataJsonReader<s_godking_contract_task_item> {
  declare static readonly Ins: s_godking_contract_task;
  protected override readonly rowCls = s_godking_contract_task_item;

  Query(group: number, task: number): s_godking_contract_task_item | undefined {
    return this.row(group, task);
  }
}
TBDataMgr.DclIns(s_godking_contract_task, 's_godking_contract_task');
