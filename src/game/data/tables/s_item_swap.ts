import { singleton } from '#core/host/singleton';
import { BaseDataJsonReader } from '../reader/BaseDataJsonReader';
import { TBDataMgr } from '../reader/TBDataMgr';

export class s_item_swap_item {
  declare sk_card_type: number;
  declare sk_star: number;
  /** What it can be swapped for has the same group. */
  declare sk_group: number;
  declare sk_item_type1: number;
  declare sk_item_num1: number;
  declare sk_item_param1: number;
}

/** What swapping a hero, or a talent, for another one costs. */
export class s_item_swap extends BaseDataJsonReader<s_item_swap_item> {
  static get Ins(): s_item_swap {
    return singleton(this);
  }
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
