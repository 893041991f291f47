import { BaseDataJsonReader } from '../reader/BaseDataJsonReader';
import { TBDataMgr } from '../reader/TBDataMgr';

export interface s_kata_task_item {
  sk_pos: number;
  sk_achieve_type: number;
  sk_achieve_val: number;
  sk_desc: string;
}

/** What opens the places for kata cards. */
export class s_kata_task extends BaseDataJsonReader<s_kata_task_item> {
  declare static readonly Ins: s_kata_task;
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
