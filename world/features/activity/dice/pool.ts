import { startOfWeek } from '#world/game/calendar';
import type { GameServer } from '#world/game/GameServer';
import { realmPart } from '#world/game/parts';

const FIRST_POOL = 5000;
const A_THROW = 20;

const pools = realmPart('activity/dicePool', () => ({ week: 0, throws: 0 }));

function thisWeek(server: GameServer) {
  const pool = pools.of(server);
  const week = startOfWeek(server.now);
  return pool.week === week ? pool : Object.assign(pool, { week, throws: 0 });
}

/** The diamonds for the ranking's rewards. Each throw of this week adds some. */
export const dicePool = (server: GameServer): number => FIRST_POOL + A_THROW * thisWeek(server).throws;

export function feedPool(server: GameServer, throws: number): void {
  thisWeek(server).throws += throws;
}
