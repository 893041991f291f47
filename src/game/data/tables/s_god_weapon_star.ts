import { type EffectBase, effectsOf } from '../EffectBase';
import { BaseDataJsonReader } from '../reader/BaseDataJsonReader';
import { numberedColumns } from '../reader/columns';
import { type KeyMap, keyMap } from '../reader/KeyMap';
import { TBDataMgr } from '../reader/TBDataMgr';

export class s_god_weapon_star_item {
  sk_type = 0;
  sk_star = 0;
  sk_cost_item_type1 = 0;
  sk_cost_item_num1 = 0;
  sk_skill1 = 0;
  sk_skill2 = 0;
  sk_skill3 = 0;
  sk_skill4 = 0;
  sk_belong_skill1 = 0;
  sk_belong_skill2 = 0;
  sk_belong_attr_type1 = 0;
  sk_belong_attr_val1 = 0;
  sk_belong_attr_type2 = 0;
  sk_belong_attr_val2 = 0;

  private effects?: EffectBase[];

  Skills(isBelonging: boolean): number[] {
    return isBelonging ? numberedColumns(this, 'sk_belong_skill', 2) : numberedColumns(this, 'sk_skill', 4);
  }

  Attrs(): number[] {
    return numberedColumns(this, 'sk_belong_attr_val', 2);
  }

  get arrEft(): EffectBase[] {
    return (this.effects ??= effectsOf(this, 'sk_belong_attr_type', 'sk_belong_attr_val'));
  }
}

/** For each slot, the lowest star at which it is filled. */
type UnlockStars = (number | undefined)[];

/** Lowers the stars of the filled slots to `star`. A noted star of 0 is replaced by any later one. */
function noteStar(stars: UnlockStars, slots: readonly number[], star: number): void {
  slots.forEach((filled, slot) => {
    if (filled) stars[slot] = Math.min(stars[slot] || star, star);
  });
}

/** The stars of god weapons. Some skills and attributes only work for the weapon's own hero. */
export class s_god_weapon_star extends BaseDataJsonReader<s_god_weapon_star_item> {
  declare static readonly Ins: s_god_weapon_star;
  protected override readonly rowCls = s_god_weapon_star_item;
  private readonly maxStar = this.highest('sk_star', 'sk_type');
  // By weapon: the skills for every hero, and the skills and attributes only for its own hero.
  private readonly unlockSkill = keyMap<UnlockStars>();
  private readonly mBelongSkillObj = keyMap<UnlockStars>();
  private readonly mBelogAttrObj = keyMap<UnlockStars>();

  protected override onRow(row: s_god_weapon_star_item): void {
    noteStar((this.unlockSkill[row.sk_type] ??= []), row.Skills(false), row.sk_star);
    noteStar((this.mBelongSkillObj[row.sk_type] ??= []), row.Skills(true), row.sk_star);
    noteStar((this.mBelogAttrObj[row.sk_type] ??= []), row.Attrs(), row.sk_star);
  }

  Query(type: number, star: number): s_god_weapon_star_item | undefined {
    return this.row(type, star);
  }

  QueryGroup(type: number): KeyMap<s_god_weapon_star_item> | undefined {
    return this.below(type);
  }

  QueryStar(type: number): number {
    return this.maxStar.get(type);
  }

  /** The lowest star for each skill. This and the next method return the table's own list, not a copy. */
  QuerySkillUnlock(type: number, isBelonging: boolean): UnlockStars {
    return (isBelonging ? this.mBelongSkillObj : this.unlockSkill)[type] ?? [];
  }

  QueryAttrUnlock(type: number): UnlockStars {
    return this.mBelogAttrObj[type] ?? [];
  }

  /** How brightly a weapon of this star shines, 1 to 4. */
  static Star2Rank(star: number): number {
    return 1 + [9, 11, 13].filter((from) => star >= from).length;
  }
}
TBDataMgr.DclIns(s_god_weapon_star, 's_god_weapon_star');
