import { TalentCost, talentToItemQuality } from '../bases/TalentCost';
import { KeyedTable } from '../reader/KeyedTable';
import { TBDataMgr } from '../reader/TBDataMgr';

/** The kind of talents that a step costs. Any other number is the type of a certain talent. */
export enum TALENT_COST_TYPE {
  /** Talents that fit a certain position. */
  eTCT_TALENT_TYPE = 1,
  eTCT_TALENT_QUALITY = 2,
  /** Talents of the same type as the improved one. */
  eTCT_SELF_TALENT_TYPEID = 3,
}

export class s_card_talent_star_item extends TalentCost {
  sk_star = 0;
  /** The level that the talent needs. */
  sk_lev = 0;
}

/** The cost of each star of talents, by quality. */
export class s_card_talent_star extends KeyedTable<s_card_talent_star_item> {
  declare static readonly Ins: s_card_talent_star;
  protected override readonly rowCls = s_card_talent_star_item;
  private readonly stars = this.last('sk_quality', 'sk_star');
  private readonly top = this.highest('sk_star', 'sk_quality');

  QueryItem(quality: number, star: number): s_card_talent_star_item | undefined {
    return this.stars.get(quality, star);
  }

  QueryMaxStar(quality: number): number {
    return this.top.get(quality);
  }

  static Talent2Item(quality: number): number {
    return talentToItemQuality(quality);
  }
}
TBDataMgr.DclIns(s_card_talent_star, 's_card_talent_star');
