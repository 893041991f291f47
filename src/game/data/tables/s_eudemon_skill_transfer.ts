import { KeyedTable } from '../reader/KeyedTable';
import { TBDataMgr } from '../reader/TBDataMgr';

export class s_eudemon_skill_transfer_item {
  sk_item_type = 0;
  sk_item_num = 0;
  // Both rates are hundredths of a percent.
  sk_suc_rate = 0;
  sk_faildel_rate = 0;
}

/** The cost of transferring a eudemon's active skill to another eudemon, by the skill. */
export class s_eudemon_skill_transfer extends KeyedTable<s_eudemon_skill_transfer_item> {
  declare static readonly Ins: s_eudemon_skill_transfer;
  protected override readonly rowCls = s_eudemon_skill_transfer_item;
}
TBDataMgr.DclIns(s_eudemon_skill_transfer, 's_eudemon_skill_transfer');
