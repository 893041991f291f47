import { nextPurchase } from '#game/data/nextPurchase';
import type { GameServer } from '#world/game/GameServer';

/** The price in diamonds for the purchase after `bought` others. */
export function nextPrice({ tables }: GameServer, buyType: number, bought: number): number {
  const counts = tables.rows('s_sacrifice_price').flatMap(({ sk_type, sk_count }) => (sk_type === buyType ? sk_count : []));
  return tables.price(buyType, nextPurchase(bought, Math.max(0, ...counts)) - 1) ?? 0;
}
