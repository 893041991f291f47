import { BaseDataJsonReader } from '../reader/BaseDataJsonReader';
import { TBDataMgr } from '../reader/TBDataMgr';

export interface s_equip_camp_attr_item {
  sk_percent: number;
}

/** How much better equipment is for a hero of its own camp. */
export class s_equip_camp_attr extends BaseDataJsonReader<s_equip_camp_attr_item> {
  declare static readonly Ins: s_equip_camp_attr;

  QueryPrecent(star: number): number {
    return this.getItem(star)?.sk_percent ?? 0;
  }
}
TBDataMgr.DclIns(s_equip_camp_attr, 's_equip_camp_attr');
