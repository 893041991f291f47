import { BaseDataJsonReader } from '../reader/BaseDataJsonReader';
import { TBDataMgr } from '../reader/TBDataMgr';

export class s_camp_gay_item {
  sk_id = 0;
  // How many heroes of one camp and of a second camp the bond needs.
  sk_camp_num1 = 0;
  sk_camp_num2 = 0;
}

/** Bonds between the heroes of a line-up who belong to the same camps. */
export class s_camp_gay extends BaseDataJsonReader<s_camp_gay_item> {
  declare static readonly Ins: s_camp_gay;
  protected override readonly rowCls = s_camp_gay_item;
  private readonly all = this.list();

  /** In the order of the table. */
  QueryList(_unused?: unknown): s_camp_gay_item[] {
    return this.all.get();
  }
}
TBDataMgr.DclIns(s_camp_gay, 's_camp_gay');
