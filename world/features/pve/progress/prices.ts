import type { GameServer } from '#world/game/GameServer';

/** The price in diamonds for the purchase after `bought` others. After the end of the table, the last price stays, as in the client. */
export function nextPrice({ tables }: GameServer, buyType: number, bought: number): number {
  for (let count = bought; count >= 0; count--) {
    const price = tables.price(buyType, count);
    if (price !== undefined) return price;
  }
  return 0;
}
