import { BaseDataJsonReader } from '../reader/BaseDataJsonReader';
import type { KeyMap } from '../reader/KeyMap';
import { TBDataMgr } from '../reader/TBDataMgr';

export class s_wicked_equip_recipe_gift_item {
  declare sk_id: number;
  declare sk_recipe_id: number;
  /** The progress that it takes. */
  declare sk_val: number;
  declare sk_package: number;
  /** The ground behind the recipe from here on. */
  declare sk_bgidx: number;
  declare sk_normal_quality: number;
  declare sk_normal_rate: number;
  declare sk_senior_quality: number;
  declare sk_senior_rate: number;

  /** Which step it is, from 1. */
  get step(): number {
    return s_wicked_equip_recipe_gift.Ins.Query(this.sk_recipe_id).indexOf(this) + 1;
  }
}

/** What using a recipe again and again brings. */
export class s_wicked_equip_recipe_gift extends BaseDataJsonReader<s_wicked_equip_recipe_gift_item> {
  declare static readonly Ins: s_wicked_equip_recipe_gift;
  protected override readonly rowCls = s_wicked_equip_recipe_gift_item;
  private readonly mData = this.list('sk_recipe_id');

  Query(recipe: number): s_wicked_equip_recipe_gift_item[] {
    return this.mData.get(recipe);
  }

  QueryAll(): KeyMap<s_wicked_equip_recipe_gift_item> {
    return this.map();
  }

  QueryBg(recipe: number, progress: number): string {
    let index = 0;
    for (const step of this.Query(recipe)) {
      if (step.sk_val > progress) break;
      index = step.sk_bgidx;
    }
    return `ywbg972_${index}_png`;
  }
}
TBDataMgr.DclIns(s_wicked_equip_recipe_gift, 's_wicked_equip_recipe_gift');
