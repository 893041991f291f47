import { KeyedTable } from '../reader/KeyedTable';
import { TBDataMgr } from '../reader/TBDataMgr';

export class s_rune_camp_attr_item {
  sk_attr_type = 0;
  sk_attr_val = 0;
  /** The number in the names of the background pictures. */
  sk_quality = 0;

  /** The background in a tip. */
  GetBgSource(): string {
    return `ywbg541_${this.sk_quality}_png`;
  }

  /** The background in a window. */
  GetBgSource2(): string {
    return `ywbg542_${this.sk_quality}_png`;
  }
}

/** Attributes that a rune gives a hero of its own camp. */
export class s_rune_camp_attr extends KeyedTable<s_rune_camp_attr_item> {
  declare static readonly Ins: s_rune_camp_attr;
  protected override readonly rowCls = s_rune_camp_attr_item;
}
TBDataMgr.DclIns(s_rune_camp_attr, 's_rune_camp_attr');
