import { BaseDataJsonReader } from '../reader/BaseDataJsonReader';
import { TBDataMgr } from '../reader/TBDataMgr';

export class s_bargainpackage_item {
  sk_tab = 0;
  sk_act_id = 0;
}

/** The activities behind each tab of the daily bargains. */
export class s_bargainpackage extends BaseDataJsonReader<s_bargainpackage_item> {
  declare static readonly Ins: s_bargainpackage;
  protected override readonly rowCls = s_bargainpackage_item;
  private readonly byTab = this.listOf((row) => row.sk_act_id, 'sk_tab');

  /** The first tab is 1. */
  QueryActID(tab: number): number[] {
    return this.byTab.get(tab);
  }
}
TBDataMgr.DclIns(s_bargainpackage, 's_bargainpackage');
