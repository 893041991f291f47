/*
 * Describes groups of god kings, each with a name, a task number and its card types, and registers
 * them as a keyed table.
 */
import { numberedColumns } from '../reader/columns';
import { KeyedTable } from '../reader/KeyedTable';
import { TBDataMgr } from '../reader/TBDataMgr';

export class s_godking_contract_group_item {
  sk_id = 0;
  sk_name = '';
  sk_task_num = 0;

  /**
   * Collected from six numbered columns, which the class doesn't declare as fields.
   */
  get arrCard(): number[] {
    return numberedColumns(this, 'sk_card_type', 6);
  }
}

/** Groups of god kings that the player can win by tasks. */
export class s_godking_contract_group extends KeyedTable<s_godking_contract_group_item> {
  declare static readonly Ins: s_godking_contract_group;
  protected override readonly rowCls = s_godking_contract_group_item;
}
TBDataMgr.DclIns(s_godking_contract_group, 's_godking_contract_group');
