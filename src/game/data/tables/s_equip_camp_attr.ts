import { BaseDataJsonReader } from '../reader/BaseDataJsonReader';
import { TBDataMgr } from '../reader/TBDataMgr';

export class s_equip_camp_attr_item {
  sk_percent = 0;
}

/** How much better equipment is for a hero of its own camp, as a share: 0.1 is 10%. */
export class s_equip_camp_attr extends BaseDataJsonReader<s_equip_camp_attr_item> {
  declare static readonly Ins: s_equip_camp_attr;
  protected override readonly rowCls = s_equip_camp_attr_item;

  QueryPrecent(star: number): number {
    return this.getItem(star)?.sk_percent ?? 0;
  }
}
TBDataMgr.DclIns(s_equip_camp_attr, 's_equip_camp_attr');

/** What a value gains by a share, rounded down: 100 gains 29 by 0.29, although 100 * 0.29 is a little less in the computer's numbers. */
export const campBonus = (value: number, share: number): number => Math.floor(Number((value * share).toFixed(6)));
