import { KeyedTable } from '../reader/KeyedTable';
import { TBDataMgr } from '../reader/TBDataMgr';

export class s_special_talent_item {
  sk_id = 0;
  /** The talent that the item represents, and its quality. */
  sk_talent_type = 0;
  sk_init_quality = 0;
}

/** Items that represent a talent of a certain quality. */
export class s_special_talent extends KeyedTable<s_special_talent_item> {
  declare static readonly Ins: s_special_talent;
  protected override readonly rowCls = s_special_talent_item;
  private readonly byTalent = this.last('sk_talent_type', 'sk_init_quality');

  QueryByItemType(itemType: number): s_special_talent_item | undefined {
    return this.getItem(itemType);
  }

  QueryItem(talentType: number, itemQuality: number): s_special_talent_item | undefined {
    return this.byTalent.get(talentType, itemQuality);
  }
}
TBDataMgr.DclIns(s_special_talent, 's_special_talent');
