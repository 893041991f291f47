import { numberIn } from '../reader/columns';

/** The talents that improving a talent costs, in the slots 1 and 2. */
export interface CostInfo {
  /** One of `TALENT_COST_TYPE`, or the type of a certain talent. */
  GetCostType(slot: number): number;
  /** The position that the talents must fit. */
  GetTalentType(slot: number): number;
  GetCostQua(slot: number): number;
  GetCostNum(slot: number): number;
}

// As an item, a talent has a quality that is higher by 2.

export const talentToItemQuality = (quality: number): number => quality + 2;

export const itemToTalentQuality = (quality: number): number => quality - 2;

/** Rows with the cost of a step in improving a talent. */
export abstract class TalentCost implements CostInfo {
  sk_quality = 0;
  // The items that the step costs in addition.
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
