import { BaseDataJsonReader } from '../reader/BaseDataJsonReader';
import { TBDataMgr } from '../reader/TBDataMgr';

export class s_invite_task_item {
  sk_id = 0;
  /** What counts: 1 the friends' level, 2 their number, 3 a map that they have reached. */
  sk_type = 0;
  sk_cond_val1 = 0;
  sk_cond_val2 = 0;
  /** How often the reward can be claimed. */
  sk_can_recv_num = 0;
  sk_package_id = 0;
}

/** Tasks and rewards for inviting friends. */
export class s_invite_task extends BaseDataJsonReader<s_invite_task_item> {
  declare static readonly Ins: s_invite_task;
  protected override readonly rowCls = s_invite_task_item;
  private readonly byType = this.list('sk_type');

  QueryByType(type: number): s_invite_task_item[] {
    return this.byType.get(type);
  }
}
TBDataMgr.DclIns(s_invite_task, 's_invite_task');
