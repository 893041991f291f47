import { numberIn } from '../reader/columns';

export interface NeedCost {
  /** A hero's type (1 any of the same camp, 2 any at all), or an item's. */
  type: number;
  num: number;
  /** The star that the heroes must have. */
  star: number;
}

/** The heroes that a row asks for in one of its three places; an empty one has the number 0. */
export function needCard(row: object, place: number): NeedCost {
  return {
    type: numberIn(row, `sk_need_card_type${place}`),
    num: numberIn(row, `sk_need_card_num${place}`),
    star: numberIn(row, `sk_need_card_star${place}`),
  };
}

/** The price in a slot: slots 1 to 3 are heroes, 4 and 5 the row's two items. */
export function needCost(row: object, slot: number): NeedCost | undefined {
  if (slot >= 1 && slot <= 3) return needCard(row, slot);
  if (slot !== 4 && slot !== 5) return undefined;
  return { type: numberIn(row, `sk_cost_item${slot - 3}`), num: numberIn(row, `sk_cost_num${slot - 3}`), star: 0 };
}
