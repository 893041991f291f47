import { DICE_RANKING } from '#game/ui/activity/dice/board';
import { Item } from '#wire/Item';
import type { GameServer } from '#world/game/GameServer';
import type { Good } from '#world/game/goods';
import { realmPart } from '#world/game/parts';
import { endOf } from '../frame/server';

const FIRST_POOL = 5000;
const A_THROW = 20;
/** The shares of the first ten places in the ranking, in per cent. */
const SHARES = [10, 7, 5, 3, 3, 3, 3, 3, 3, 3];

/** `end` is that of the ranking's edition to which the throws belong. */
const pools = realmPart('activity/dicePrizes', () => ({ end: 0, throws: 0 }));

function currentPool(server: GameServer) {
  const pool = pools.of(server);
  const end = endOf(server, DICE_RANKING) ?? 0;
  return pool.end === end ? pool : Object.assign(pool, { end, throws: 0 });
}

/** The diamonds in the pool. Each throw adds some until the ranking ends. */
export const dicePool = (server: GameServer): number => FIRST_POOL + A_THROW * currentPool(server).throws;

export function feedPool(server: GameServer, throws: number): void {
  currentPool(server).throws += throws;
}

/** What a place in the ranking gets from the pool. */
export const shareOfPool = (server: GameServer, place: number): Good => ({
  itemType: Item.diamonds,
  amount: Math.floor((dicePool(server) * (SHARES[place - 1] ?? 0)) / 100),
});
