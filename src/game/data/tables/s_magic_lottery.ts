import { BaseDataJsonReader } from '../reader/BaseDataJsonReader';
import { TBDataMgr } from '../reader/TBDataMgr';

export interface s_magic_lottery_item {
  sk_id: number;
  sk_package_id: number;
  /** Draws of the day that it takes. */
  sk_need_num: number;
  /** 1: a VIP level. */
  sk_unlock_type: number;
  sk_unlock_val: number;
}

/** What can be wished for in the magic draw. */
export class s_magic_lottery extends BaseDataJsonReader<s_magic_lottery_item> {
  declare static readonly Ins: s_magic_lottery;
  private readonly all = this.list();

  Query(id: number): s_magic_lottery_item | undefined {
    return this.getItem(id);
  }

  /** In the order of the table. */
  QueryAll(): s_magic_lottery_item[] {
    return this.all.get();
  }
}
TBDataMgr.DclIns(s_magic_lottery, 's_magic_lottery');
