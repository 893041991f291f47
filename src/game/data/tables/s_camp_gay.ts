import { BaseDataJsonReader } from '../reader/BaseDataJsonReader';
import { TBDataMgr } from '../reader/TBDataMgr';

export interface s_camp_gay_item {
  sk_id: number;
  // How many it takes of the first camp and of a second.
  sk_camp_num1: number;
  sk_camp_num2: number;
}

/** What heroes of the same camps do for each other. */
export class s_camp_gay extends BaseDataJsonReader<s_camp_gay_item> {
  declare static readonly Ins: s_camp_gay;
  private readonly all = this.list();

  /** In the order of the table. */
  QueryList(_unused?: unknown): s_camp_gay_item[] {
    return this.all.get();
  }
}
TBDataMgr.DclIns(s_camp_gay, 's_camp_gay');
