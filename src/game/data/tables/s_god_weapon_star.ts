import { type EffectBase, effectsOf } from '../EffectBase';
import { BaseDataJsonReader } from '../reader/BaseDataJsonReader';
import { numberedColumns } from '../reader/columns';
import type { KeyMap } from '../reader/KeyMap';
import { TBDataMgr } from '../reader/TBDataMgr';

export class s_god_weapon_star_item {
  declare sk_type: number;
  declare sk_star: number;
  declare sk_cost_item_type1: number;
  declare sk_cost_item_num1: number;
  declare sk_skill1: number;
  declare sk_skill2: number;
  declare sk_skill3: number;
  declare sk_skill4: number;
  declare sk_belong_skill1: number;
  declare sk_belong_skill2: number;
  declare sk_belong_attr_type1: number;
  declare sk_belong_attr_val1: number;
  declare sk_belong_attr_type2: number;
  declare sk_belong_attr_val2: number;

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

/** For each slot the lowest star that fills it. */
type UnlockStars = (number | undefined)[];

/** The stars of god weapons. Some of what they bring is only for the hero that the weapon belongs to. */
export class s_god_weapon_star extends BaseDataJsonReader<s_god_weapon_star_item> {
  declare static readonly Ins: s_god_weapon_star;
  protected override readonly rowCls = s_god_weapon_star_item;
  private readonly byType = this.list('sk_type');
  private readonly maxStar = this.highest('sk_star', 'sk_type');

  Query(type: number, star: number): s_god_weapon_star_item | undefined {
    return this.row(type, star);
  }

  QueryGroup(type: number): KeyMap<s_god_weapon_star_item> | undefined {
    return this.below(type);
  }

  QueryStar(type: number): number {
    return this.maxStar.get(type);
  }

  QuerySkillUnlock(type: number, isBelonging: boolean): UnlockStars {
    return this.unlockStars(type, (row) => row.Skills(isBelonging));
  }

  QueryAttrUnlock(type: number): UnlockStars {
    return this.unlockStars(type, (row) => row.Attrs());
  }

  /** A star 0 gives way to any that comes after it in the table. */
  private unlockStars(type: number, slotsOf: (row: s_god_weapon_star_item) => number[]): UnlockStars {
    const stars: UnlockStars = [];
    for (const row of this.byType.get(type))
      slotsOf(row).forEach((filled, slot) => {
        if (filled) stars[slot] = Math.min(stars[slot] || row.sk_star, row.sk_star);
      });
    return stars;
  }

  /** How brightly a weapon of this star shines, 1 to 4. */
  static Star2Rank(star: number): number {
    return 1 + [9, 11, 13].filter((from) => star >= from).length;
  }
}
TBDataMgr.DclIns(s_god_weapon_star, 's_god_weapon_star');
