import { BaseDataJsonReader } from '../reader/BaseDataJsonReader';
import { TBDataMgr } from '../reader/TBDataMgr';

export class s_equip_compose_item {
  sk_star = 0;
  /** The cost in gold. */
  sk_cost_num = 0;
}

/** The cost of making equipment of the next star. */
export class s_equip_compose extends BaseDataJsonReader<s_equip_compose_item> {
  declare static readonly Ins: s_equip_compose;
  protected override readonly rowCls = s_equip_compose_item;
  private readonly top = this.highest('sk_star');

  get MaxStar(): number {
    return this.top.get();
  }

  QueryCost(star: number): number {
    return this.getItem(star)?.sk_cost_num ?? 0;
  }
}
TBDataMgr.DclIns(s_equip_compose, 's_equip_compose');
