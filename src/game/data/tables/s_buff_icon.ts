import { BaseDataJsonReader } from '../reader/BaseDataJsonReader';
import { TBDataMgr } from '../reader/TBDataMgr';

export class s_buff_icon_item {
  sk_icon = '';
}

/** The icons of buffs, by type. */
export class s_buff_icon extends BaseDataJsonReader<s_buff_icon_item> {
  declare static readonly Ins: s_buff_icon;
  protected override readonly rowCls = s_buff_icon_item;

  /** Undefined for a buff that shows no icon. */
  QueryIcon(type: number): string | undefined {
    return this.getItem(type)?.sk_icon || undefined;
  }
}
TBDataMgr.DclIns(s_buff_icon, 's_buff_icon');
