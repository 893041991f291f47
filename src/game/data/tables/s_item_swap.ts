import { BaseDataJsonReader } from '../reader/BaseDataJsonReader';
import { TBDataMgr } from '../reader/TBDataMgr';

export class s_item_swap_item {
  sk_card_type = 0;
  sk_star = 0;
  /** Heroes or talents with the same group can be swapped for each other. */
  sk_group = 0;
  sk_item_type1 = 0;
  sk_item_num1 = 0;
  sk_item_param1 = 0;
  sk_item_type2 = 0;
  sk_item_num2 = 0;
}

/** The cost of swapping a hero or a talent for another one. */
export class s_item_swap extends BaseDataJsonReader<s_item_swap_item> {
  declare static readonly Ins: s_item_swap;
  protected override readonly rowCls = s_item_swap_item;
  private readonly byCard = this.first('sk_card_type', 'sk_star');
  private readonly dicData = this.list('sk_group', 'sk_star');

  Query(cardType: number, star: number): s_item_swap_item | undefined {
    return this.byCard.get(cardType, star);
  }

  QueryGroup(group: number, star: number): s_item_swap_item[] {
    return this.dicData.get(group, star);
  }
}
TBDataMgr.DclIns(s_item_swap, 's_item_swap');
