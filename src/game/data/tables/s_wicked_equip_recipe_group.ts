import { BaseDataJsonReader } from '../reader/BaseDataJsonReader';
import { TBDataMgr } from '../reader/TBDataMgr';

export class s_wicked_equip_recipe_group_item {
  sk_group = 0;
  sk_item_type = 0;
}

/** The possible products of recipes, by group. */
export class s_wicked_equip_recipe_group extends BaseDataJsonReader<s_wicked_equip_recipe_group_item> {
  declare static readonly Ins: s_wicked_equip_recipe_group;
  protected override readonly rowCls = s_wicked_equip_recipe_group_item;
  private readonly byGroup = this.listOf((row) => row.sk_item_type, 'sk_group');

  Query(group: number): number[] {
    return this.byGroup.get(group);
  }
}
TBDataMgr.DclIns(s_wicked_equip_recipe_group, 's_wicked_equip_recipe_group');
