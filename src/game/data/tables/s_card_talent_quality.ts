import { itemToTalentQuality, TalentCost, talentToItemQuality } from '../bases/TalentCost';
import { KeyedTable } from '../reader/KeyedTable';
import { TBDataMgr } from '../reader/TBDataMgr';

export class s_card_talent_quality_item extends TalentCost {
  sk_type_id = 0;
  sk_name = '';
  sk_skill_id = 0;
  // The level and star that the talent needs.
  sk_limit_lev = 0;
  sk_limit_star = 0;

  /** Whether reaching this quality takes other talents. */
  get IsCanUp(): boolean {
    return !!this.GetCostType(1) || !!this.GetCostType(2);
  }
}

/** Talents in each of their qualities, and the cost of reaching it from the quality before. */
export class s_card_talent_quality extends KeyedTable<s_card_talent_quality_item> {
  declare static readonly Ins: s_card_talent_quality;
  protected override readonly rowCls = s_card_talent_quality_item;
  private readonly byTalent = this.last('sk_type_id', 'sk_quality');

  QueryItem(talentType: number, quality: number): s_card_talent_quality_item | undefined {
    return this.byTalent.get(talentType, quality);
  }

  static Talent2Item(quality: number): number {
    return talentToItemQuality(quality);
  }

  static TalentQuq2ItemQua(itemQuality: number): number {
    return itemToTalentQuality(itemQuality);
  }
}
TBDataMgr.DclIns(s_card_talent_quality, 's_card_talent_quality');
