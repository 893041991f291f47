import { BaseDataJsonReader } from '../reader/BaseDataJsonReader';
import { TBDataMgr } from '../reader/TBDataMgr';

export class s_godking_contract_task_camp_item {
  sk_card_type = 0;
}

/** The heroes to hand in for a god king, by task and god king. */
export class s_godking_contract_task_camp extends BaseDataJsonReader<s_godking_contract_task_camp_item> {
  declare static readonly Ins: s_godking_contract_task_camp;
  protected override readonly rowCls = s_godking_contract_task_camp_item;

  /** The card type of the hero to hand in; 0 for none. */
  QueryCard(key: number, godKing: number): number {
    return this.row(key, godKing)?.sk_card_type ?? 0;
  }
}
TBDataMgr.DclIns(s_godking_contract_task_camp, 's_godking_contract_task_camp');
