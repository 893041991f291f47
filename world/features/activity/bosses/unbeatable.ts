import type { s_sgmap_item } from '#game/data/tables/s_sgmap';
import type { Actor } from '#world/game/Actor';
import type { Addition } from '#world/game/additions';
import { fightMap } from '#world/game/fight';
import { mapGuards } from '#world/game/guards';
import { toughGuard } from '../../guild/boss/lastingHp';

const ENDLESS = 5000;
const ROUNDS = 10;

export const unbeatable = (mapType: number): Addition => mapGuards.add(mapType, (server, map) => toughGuard(server, map, ENDLESS));

/** Fights the boss and returns the damage that the player has dealt. */
export const strikeBoss = (actor: Actor, map: s_sgmap_item, form?: number): number => fightMap(actor, map, { form, rounds: ROUNDS }).dealt;

/** The damage that the best rival deals in one fight. */
export const RIVALS_BEST_DAMAGE = 400_000;
