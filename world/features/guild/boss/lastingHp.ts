/** Bosses that many players fight one after another. Each boss is alone, so one number is enough for the HP that he has left. */

import type { s_sgmap_item } from '#game/data/tables/s_sgmap';
import { Attr } from '#wire/Attr';
import { strengthened, totalHp } from '#world/battle/health';
import type { LineUp } from '#world/battle/rules';
import type { Actor } from '#world/game/Actor';
import { Signal } from '#world/game/additions';
import { fightMap, type Outcome } from '#world/game/fight';
import type { GameServer } from '#world/game/GameServer';
import { attributeOf } from '#world/game/goods';
import { guardsOf, usualGuardsOf } from '#world/game/guards';
import type { Award } from '#world/game/Player';
import { isResident } from '#world/game/residents';
import { type Guild, leaderOf, membersOf } from '../home/guilds';

/** The guard of a map with multiplied HP. Poison does not hurt him more because of that. */
export function toughGuard(server: GameServer, map: s_sgmap_item, times: number): LineUp {
  const guard = usualGuardsOf(server.tables, map);
  const fighters = Object.entries(guard.fighters).map(([place, one]) => [place, { ...one, poisonedHp: one.maxHp }]);
  return strengthened({ ...guard, fighters: Object.fromEntries(fighters) }, { hp: times });
}

export const fullHpOf = (server: GameServer, map: s_sgmap_item): number => totalHp(guardsOf(server, map)).maxHp;

/** Lets the player fight a boss who has `hp` left. The report is stored. */
export function fightWornBoss(actor: Actor, map: s_sgmap_item, hp: number, form?: LineUp, data?: Award['data']): Outcome {
  const [place] = Object.keys(guardsOf(actor.server, map).fighters);
  return fightMap(actor, map, { form, data, health: { right: { [place]: hp } }, keep: true, rounds: 10 });
}

/**
 * The damage that a resident deals to a boss, without a fight: `share` of its HP if he is as strong as the boss, and at most twice that.
 */
export function residentsBlow({ server, player }: Actor, map: s_sgmap_item, share: number): number {
  const strength = Math.min(2, attributeOf(player, Attr.battlePower) / map.sk_battle_power);
  return Math.ceil(fullHpOf(server, map) * share * strength);
}

/** Raised when a guild has won a gift of auction goods. `source` is the source of the lots. */
export const lotsWon = new Signal<[guild: Guild, source: number, idGift: number]>('lots won');

export function putUpLots(server: GameServer, guild: Guild, source: number, idGift: number): void {
  if (idGift) lotsWon.raise(leaderOf(server, guild), guild, source, idGift);
}

export const playersOfGuild = (server: GameServer, guild: Guild): Actor[] =>
  membersOf(server, guild).filter(({ player }) => !isResident(player));
