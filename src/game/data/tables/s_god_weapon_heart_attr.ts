/*
 * Holds the table rows in two indexes, one with all rows for listing and one by sk_type for
 * finding a single attribute.
 */
import { BaseDataJsonReader } from '../reader/BaseDataJsonReader';
import { TBDataMgr } from '../reader/TBDataMgr';

export class s_god_weapon_heart_attr_item {
  sk_type = 0;
  sk_min = 0;
  sk_max = 0;
}

/** The attributes that hearts of god weapons can have. */
export class s_god_weapon_heart_attr extends BaseDataJsonReader<s_god_weapon_heart_attr_item> {
  declare static readonly Ins: s_god_weapon_heart_attr;
  protected override readonly rowCls = s_god_weapon_heart_attr_item;
  private readonly all = this.list();
  private readonly byType = this.last('sk_type');

  /**
   * The lookup goes by the sk_type column, not by the row's key in the table; an unknown attribute
   * can give undefined.
   */
  QueryItem(attribute: number): s_god_weapon_heart_attr_item | undefined {
    return this.byType.get(attribute);
  }

  QueryAlls(): s_god_weapon_heart_attr_item[] {
    return this.all.get();
  }
}
TBDataMgr.DclIns(s_god_weapon_heart_attr, 's_god_weapon_heart_attr');
