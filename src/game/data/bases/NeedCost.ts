import { numberIn } from '../reader/columns';

export interface NeedCost {
  /** The item type or the hero's card type. 1 stands for any hero of the same camp, 2 for any hero. */
  type: number;
  num: number;
  /** The star that the heroes need. */
  star: number;
}

/** The heroes that one of a row's three places needs. An empty place has the number 0. */
export function needCard(row: object, place: number): NeedCost {
  return {
    type: numberIn(row, `sk_need_card_type${place}`),
    num: numberIn(row, `sk_need_card_num${place}`),
    star: numberIn(row, `sk_need_card_star${place}`),
  };
}

/** The cost in a slot. The slots 1 to 3 hold heroes, and 4 and 5 hold the row's two items. */
export function needCost(row: object, slot: number): NeedCost | undefined {
  if (slot >= 1 && slot <= 3) return needCard(row, slot);
  if (slot !== 4 && slot !== 5) return undefined;
  return { type: numberIn(row, `sk_cost_item${slot - 3}`), num: numberIn(row, `sk_cost_num${slot - 3}`), star: 0 };
}
