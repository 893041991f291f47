import { BaseDataJsonReader } from '../reader/BaseDataJsonReader';
import { TBDataMgr } from '../reader/TBDataMgr';

export class s_buff_info_item {
  /** The key of the buff's effects in the buff effect document. */
  sk_effect = 0;
  /** When the icon appears: 1 with the buff, 2 with each trigger. */
  sk_con = 0;
}

/** Buffs by their type (the id without its level). */
export class s_buff_info extends BaseDataJsonReader<s_buff_info_item> {
  declare static readonly Ins: s_buff_info;
  protected override readonly rowCls = s_buff_info_item;

  /** The key of the buff's effects; 0 for none. */
  Query(type: number): number {
    return this.getItem(type)?.sk_effect ?? 0;
  }
}
TBDataMgr.DclIns(s_buff_info, 's_buff_info');
