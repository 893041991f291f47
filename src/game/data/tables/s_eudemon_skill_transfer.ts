import { KeyedTable } from '../reader/KeyedTable';
import { TBDataMgr } from '../reader/TBDataMgr';

export interface s_eudemon_skill_transfer_item {
  sk_item_type: number;
  sk_item_num: number;
  // Hundredths of a percent.
  sk_suc_rate: number;
  sk_faildel_rate: number;
}

/** What handing on the active skill of a eudemon takes, by the skill. */
export class s_eudemon_skill_transfer extends KeyedTable<s_eudemon_skill_transfer_item> {
  declare static readonly Ins: s_eudemon_skill_transfer;
}
TBDataMgr.DclIns(s_eudemon_skill_transfer, 's_eudemon_skill_transfer');
