import { BaseDataJsonReader } from '../reader/BaseDataJsonReader';
import { TBDataMgr } from '../reader/TBDataMgr';

export interface s_invite_task_item {
  sk_id: number;
  /** 1 their level, 2 their number, 3 a map that they reached. */
  sk_type: number;
  sk_cond_val1: number;
  sk_cond_val2: number;
  /** How often it can be claimed. */
  sk_can_recv_num: number;
  sk_package_id: number;
}

/** What inviting others brings. */
export class s_invite_task extends BaseDataJsonReader<s_invite_task_item> {
  declare static readonly Ins: s_invite_task;
  private readonly byType = this.list('sk_type');

  QueryByType(type: number): s_invite_task_item[] {
    return this.byType.get(type);
  }
}
TBDataMgr.DclIns(s_invite_task, 's_invite_task');
