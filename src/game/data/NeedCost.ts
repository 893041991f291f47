import { column } from './reader/columns';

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
    type: (column(row, `sk_need_card_type${place}`) as number) || 0,
    num: (column(row, `sk_need_card_num${place}`) as number) || 0,
    star: (column(row, `sk_need_card_star${place}`) as number) || 0,
  };
}
