import { HeroAttributes } from '../bases/HeroAttributes';
import { type NeedCost, needCard } from '../bases/NeedCost';
import { BaseDataJsonReader } from '../reader/BaseDataJsonReader';
import type { KeyMap } from '../reader/KeyMap';
import { TBDataMgr } from '../reader/TBDataMgr';

const PLACES = [1, 2, 3];

/** The attributes that this star adds to a hero, and the cost of reaching it from the star before. */
export class s_card_star_item extends HeroAttributes {
  sk_card_type = 0;
  sk_star = 0;
  // Heroes to give away, in three places.
  sk_need_card_type1 = 0;
  sk_need_card_num1 = 0;
  sk_need_card_star1 = 0;
  sk_need_card_type2 = 0;
  sk_need_card_num2 = 0;
  sk_need_card_star2 = 0;
  sk_need_card_type3 = 0;
  sk_need_card_num3 = 0;
  sk_need_card_star3 = 0;
  sk_cost_item = 0;
  sk_cost_num = 0;
  sk_cost_item2 = 0;
  sk_cost_num2 = 0;
  /** The hero's look from this star on. */
  sk_card_model = 0;
  /** Effects in front of the figure and behind it, and the scale of both. */
  sk_role_eft = '';
  sk_role_backeft = '';
  sk_role_eft_sacle = 0;

  get arrNeedCard(): NeedCost[] {
    return PLACES.map((place) => needCard(this, place));
  }
  get sk_need_card_types(): number[] {
    return this.arrNeedCard.map(({ type }) => type);
  }
  get sk_need_card_nums(): number[] {
    return this.arrNeedCard.map(({ num }) => num);
  }
  get sk_need_card_stars(): number[] {
    return this.arrNeedCard.map(({ star }) => star);
  }

  /** The cost in a slot. 1 to 3: heroes to give away; 4 and 5: items; any other slot: the hero itself. */
  GetNeedCost(slot: number): NeedCost {
    if (PLACES.includes(slot)) return needCard(this, slot);
    if (slot === 4) return { type: this.sk_cost_item, num: this.sk_cost_num, star: 0 };
    if (slot === 5) return { type: this.sk_cost_item2, num: this.sk_cost_num2, star: 0 };
    return { type: this.sk_card_type, num: 1, star: this.sk_star };
  }
}

/** Heroes at each of their stars. */
export class s_card_star extends BaseDataJsonReader<s_card_star_item> {
  declare static readonly Ins: s_card_star;
  protected override readonly rowCls = s_card_star_item;
  private readonly maxStar = this.highest('sk_star', 'sk_card_type');
  /** The first row of each hero with a star above 0. */
  private readonly minStar = this.first((row) => (row.sk_star ? row.sk_card_type : ''));

  Query(cardType: number, star: number): s_card_star_item | undefined {
    return this.row(cardType, star);
  }

  /** The row of the next star, with the cost of reaching it. */
  QueryNext(cardType: number, star: number): s_card_star_item | undefined {
    return this.Query(cardType, star + 1);
  }

  QueryMaxStar(cardType: number): number {
    return this.maxStar.get(cardType);
  }

  QueryMinStar(cardType: number): number {
    return this.minStar.get(cardType)?.sk_star ?? 0;
  }

  QueryAll(): KeyMap<KeyMap<s_card_star_item>> {
    return this.map();
  }
}
TBDataMgr.DclIns(s_card_star, 's_card_star');
