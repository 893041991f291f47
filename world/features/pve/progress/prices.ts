import type { GameServer } from '#world/game/GameServer';

/** Diamonds for the purchase after `bought` others. Beyond the table its last price goes on, as the client shows it. */
export function nextPrice({ tables }: GameServer, buyType: number, bought: number): number {
  for (let count = bought; count >= 0; count--) {
    const price = tables.price(buyType, count);
    if (price !== undefined) return price;
  }
  return 0;
}
