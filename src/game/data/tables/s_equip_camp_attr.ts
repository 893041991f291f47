import { singleton } from '#core/host/singleton';
import { BaseDataJsonReader } from '../reader/BaseDataJsonReader';
import { TBDataMgr } from '../reader/TBDataMgr';

export class s_equip_camp_attr_item {
  declare sk_percent: number;
}

/** How much better equipment is for a hero of its own camp. */
export class s_equip_camp_attr extends BaseDataJsonReader<s_equip_camp_attr_item> {
  static get Ins(): s_equip_camp_attr {
    return singleton(this);
  }
  protected override readonly rowCls = s_equip_camp_attr_item;

  QueryPrecent(star: number): number {
    return this.getItem(star)?.sk_percent ?? 0;
  }
}
TBDataMgr.DclIns(s_equip_camp_attr, 's_equip_camp_attr');
