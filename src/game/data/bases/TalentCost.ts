import { numberIn } from '../reader/columns';

/** What raising a talent takes in other talents, in the slots 1 and 2. */
export interface CostInfo {
  /** One of `TALENT_COST_TYPE`, or a talent. */
  GetCostType(slot: number): number;
  /** The place that they must fit. */
  GetTalentType(slot: number): number;
  GetCostQua(slot: number): number;
  GetCostNum(slot: number): number;
}

// Items count the qualities of talents from 3 on.

export const talentToItemQuality = (quality: number): number => quality + 2;

export const itemToTalentQuality = (quality: number): number => quality - 2;

/** Rows for a step of a talent. */
export abstract class TalentCost implements CostInfo {
  sk_quality = 0;
  // The items that it takes besides.
  sk_item_type1 = 0;
  sk_item_num1 = 0;

  get qua(): number {
    return talentToItemQuality(this.sk_quality);
  }

  GetCostType(slot: number): number {
    return numberIn(this, `sk_cost_type${slot}`);
  }

  GetTalentType(slot: number): number {
    return numberIn(this, `sk_cost_talent_type${slot}`);
  }

  GetCostQua(slot: number): number {
    return numberIn(this, `sk_cost_quality${slot}`);
  }

  GetCostNum(slot: number): number {
    return numberIn(this, `sk_cost_num${slot}`);
  }
}
