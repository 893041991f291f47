import { s_ms_expedition } from '#game/data/tables/s_ms_expedition';
import { s_sacrifice_price } from '#game/data/tables/s_sacrifice_price';
import { s_vip2 } from '#game/data/tables/s_vip2';
import { difficultyOf, LAST_BOX } from './difficulties';
import type { UserMsExpeditionInfo } from './UserMsExpeditionInfo';

/** A box of one difficulty, and what the player can do with it. */
export interface Box {
  readonly map: number;
  readonly gift: number;
  readonly isLast: boolean;
  /** Whether its map has not been passed yet. */
  readonly isLocked: boolean;
  readonly bought: number;
  readonly limit: number;
  /** Diamonds for the next purchase. */
  readonly price: number;
}

const LEAST_MOVES = 17;

export function boxOf(info: UserMsExpeditionInfo | undefined, index: number): Box | undefined {
  const row = info && s_ms_expedition.Ins.QueryHaveGift(info.rank, index);
  if (!row) return undefined;
  const { priceType, privilege } = difficultyOf(info.rank);
  const [isLast, bought] = [index === LAST_BOX, info.GetBoxBuyCount(index)];
  return {
    map: row.sk_map_id,
    gift: row.sk_last_package || row.sk_special_package,
    isLast,
    isLocked: info.curMap <= row.sk_map_id,
    bought,
    limit: isLast ? 1 : s_vip2.Ins.QueryVipNum(privilege),
    price: s_sacrifice_price.Ins.QueryPrice(priceType, bought),
  };
}

/** How many steps the highlight takes: a few whole rounds over the `shown` slots, and then on to the prize. */
export const movesTo = (slot: number, shown: number): number => shown * Math.ceil(LEAST_MOVES / shown) + slot;
