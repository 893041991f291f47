import { singleton } from '#core/host/singleton';
import { BaseDataJsonReader } from '../reader/BaseDataJsonReader';
import { TBDataMgr } from '../reader/TBDataMgr';

export class s_buff_hide_item {
  declare sk_id: number;
}

/** Buffs whose effects hide while heroes cast a skill together. */
export class s_buff_hide extends BaseDataJsonReader<s_buff_hide_item> {
  static get Ins(): s_buff_hide {
    return singleton(this);
  }
  protected override readonly rowCls = s_buff_hide_item;

  Query(type: number): s_buff_hide_item | undefined {
    return this.getItem(type);
  }
}
TBDataMgr.DclIns(s_buff_hide, 's_buff_hide');
