/*
 * Serves the task rows in two ways: as one list of them all, and as lists grouped by sk_pos, so
 * that several tasks can share a place.
 */
import { BaseDataJsonReader } from '../reader/BaseDataJsonReader';
import { TBDataMgr } from '../reader/TBDataMgr';

export class s_kata_task_item {
  sk_pos = 0;
  sk_achieve_type = 0;
  sk_achieve_val = 0;
  sk_desc = '';
}

/** The tasks that open the places for kata cards. */
export class s_kata_task extends BaseDataJsonReader<s_kata_task_item> {
  declare static readonly Ins: s_kata_task;
  protected override readonly rowCls = s_kata_task_item;
  /**
   * No column is named, so the rows form a single group, which is read without a key.
   */
  private readonly all = this.list();
  private readonly byPlace = this.list('sk_pos');

  QueryPos(place: number): s_kata_task_item[] {
    return this.byPlace.get(place);
  }

  QueryAll(): s_kata_task_item[] {
    return this.all.get();
  }
}
TBDataMgr.DclIns(s_kata_task, 's_kata_task');
