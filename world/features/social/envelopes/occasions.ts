import { RedPackageCause } from '#game/data/tables/s_red_packege';
import { Item } from '#wire/Item';
import { MapType, mapIdOf } from '#wire/MapType';

/** An achievement for which a player leaves an envelope: the cause reaches exactly `value`. The shares add up to `amount` of `itemType`. */
export interface Occasion {
  readonly cause: RedPackageCause;
  /** A price, a number of stars, a VIP level or a map, depending on the cause. */
  readonly value: number;
  readonly style: 1 | 2;
  readonly itemType: number;
  readonly amount: number;
  /** Replaces the text that the client would make. */
  readonly desc?: string;
}

const { eRPT_RECHARGE, eRPT_CARD_STAR, eRPT_VIP, eRPT_TRIAL_TOWER, eRPT_MAIN_MAP } = RedPackageCause;

export const OCCASIONS: readonly Occasion[] = [
  { cause: eRPT_MAIN_MAP, value: mapIdOf(MapType.mainLine, 40), style: 1, itemType: Item.gold, amount: 50_000 },
  { cause: eRPT_TRIAL_TOWER, value: mapIdOf(MapType.trialTower, 30), style: 1, itemType: Item.gold, amount: 100_000 },
  { cause: eRPT_CARD_STAR, value: 10, style: 1, itemType: Item.boundDiamonds, amount: 50, desc: 'A hero has reached ten stars!' },
  { cause: eRPT_VIP, value: 8, style: 2, itemType: Item.boundDiamonds, amount: 100 },
  { cause: eRPT_VIP, value: 12, style: 2, itemType: Item.boundDiamonds, amount: 300 },
  { cause: eRPT_RECHARGE, value: 648, style: 2, itemType: Item.boundDiamonds, amount: 200, desc: 'Diamonds for the quickest!' },
];
