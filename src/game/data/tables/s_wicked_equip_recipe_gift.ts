import { BaseDataJsonReader } from '../reader/BaseDataJsonReader';
import { type KeyMap, keyMap } from '../reader/KeyMap';
import { TBDataMgr } from '../reader/TBDataMgr';

export class s_wicked_equip_recipe_gift_item {
  sk_id = 0;
  sk_recipe_id = 0;
  /** The progress that the step needs. */
  sk_val = 0;
  sk_package = 0;
  /** The number of the background picture from this step on. */
  sk_bgidx = 0;
  sk_normal_quality = 0;
  sk_normal_rate = 0;
  sk_senior_quality = 0;
  sk_senior_rate = 0;
  /** The number of the step within its recipe, from 1. */
  step = 0;
}

/** The rewards for using a recipe repeatedly. */
export class s_wicked_equip_recipe_gift extends BaseDataJsonReader<s_wicked_equip_recipe_gift_item> {
  declare static readonly Ins: s_wicked_equip_recipe_gift;
  protected override readonly rowCls = s_wicked_equip_recipe_gift_item;
  private readonly mData = this.list('sk_recipe_id');
  /** The number of steps of each recipe. */
  private readonly steps: KeyMap<number> = keyMap();

  protected override onRow(row: s_wicked_equip_recipe_gift_item): void {
    row.step = (this.steps[row.sk_recipe_id] ?? 0) + 1;
    this.steps[row.sk_recipe_id] = row.step;
  }

  Query(recipe: number): s_wicked_equip_recipe_gift_item[] | undefined {
    return this.mData.ifAny(recipe);
  }

  QueryAll(): KeyMap<s_wicked_equip_recipe_gift_item> {
    return this.map();
  }

  QueryBg(recipe: number, progress: number): string {
    let index = 0;
    for (const step of this.mData.get(recipe)) {
      if (step.sk_val > progress) break;
      index = step.sk_bgidx;
    }
    return `ywbg972_${index}_png`;
  }
}
TBDataMgr.DclIns(s_wicked_equip_recipe_gift, 's_wicked_equip_recipe_gift');
