/** The guild battles of a server: the guilds that have registered, today's pairings, and their scores. */

import { FormType } from '#wire/FormType';
import { Item } from '#wire/Item';
import * as wire from '#wire/MsgGuild';
import { strengthened } from '#world/battle/health';
import type { Health, LineUp } from '#world/battle/rules';
import type { Actor } from '#world/game/Actor';
import { dayOf, startOfWeek } from '#world/game/calendar';
import { refuseUnless } from '#world/game/Feature';
import type { GameServer } from '#world/game/GameServer';
import { type Good, give } from '#world/game/goods';
import { lineUpOf } from '#world/game/lineUps';
import type { Award } from '#world/game/Player';
import { realmPart } from '#world/game/parts';
import type { Session } from '#world/game/Session';
import { playersOfGuild } from '../boss/lastingHp';
import { type Guild, guildById, guildOf, powerOfGuild, rankedGuilds } from '../home/guilds';
import { listenersOf } from '../home/telling';

export interface Side {
  readonly id: number;
  readonly name: string;
  readonly power: number;
  score: number;
  inspirations: number;
}

export interface Fort {
  idHolder: number;
  since: number;
  health: Health;
  /** The points of former holders, by player. */
  readonly held: Record<number, number>;
  /**
   * The guild for which each holder has taken it, by player. Its points go to that guild, even if he has left it since. Missing in forts
   * of older worlds until the next one is taken.
   */
  takenFor?: Record<number, number>;
}

export interface FortFight {
  readonly fort: number;
  readonly ids: readonly [attacker: number, defender: number];
  readonly won: boolean;
  readonly idReport: number;
  readonly at: number;
  readonly hpChange: number;
}

export interface Dragon {
  mapId: number;
  hp: number;
  backAt: number;
  idSlayer: number;
  /** The damage of each player, by role id. */
  dealt: Record<number, number>;
}

export interface Battle {
  readonly at: number;
  /** A guild without an opponent is the only side. */
  readonly sides: Side[];
  idWinner: number;
  /** The points of each player, by role id. */
  readonly points: Record<number, number>;
  readonly forts: Record<number, Fort>;
  readonly fights: FortFight[];
  /** The dragons by map type. */
  readonly dragons: Record<number, Dragon>;
}

/** `battles`: those of one week. */
export const season = realmPart('guild/battle', () => ({ registered: [] as number[], battles: [] as Battle[] }));

export const battlesOfWeek = (server: GameServer): Battle[] => season.of(server).battles.filter(({ at }) => at >= startOfWeek(server.now));
export const battlesOfToday = (server: GameServer): Battle[] =>
  season.of(server).battles.filter(({ at }) => dayOf(at) === dayOf(server.now));

const sideOf = ({ sides }: Battle, idGuild: number | undefined): Side | undefined => sides.find(({ id }) => id === idGuild);
export const sideIn = (battle: Battle, actor: Actor): Side | undefined => sideOf(battle, guildOf(actor)?.id);

/** Today's battle of a guild, even if it is over. */
export const battleOfGuild = (server: GameServer, idGuild: number | undefined): Battle | undefined =>
  battlesOfToday(server).find((battle) => sideOf(battle, idGuild));
export const battleOf = (actor: Actor): Battle | undefined => battleOfGuild(actor.server, guildOf(actor)?.id);

/** What a fight leaves in its award, for `isOfToday`. */
export const markOfToday = ({ now }: Actor): { day: number } => ({ day: dayOf(now) });

/**
 * Whether an award was won today. A player who was cut off gets his award when he returns. If that is on another battle day, it must leave
 * the stages and points of this day alone.
 */
export const isOfToday = ({ now }: Actor, { data }: Award): boolean => data?.day === dayOf(now);

/** The current battle of a player's guild. Refuses the request if there is none. */
export function runningBattleOf(actor: Actor): Battle {
  const battle = battleOf(actor);
  refuseUnless(battle && !battle.idWinner, 'his guild is in no battle');
  return battle;
}

export const guildsIn = (server: GameServer, { sides }: Battle): Guild[] => sides.flatMap(({ id }) => guildById(server, id) ?? []);
export const audienceOf = (server: GameServer, battle: Battle): Session[] =>
  guildsIn(server, battle).flatMap((guild) => listenersOf(server, guild));

/** The guilds that take part, the strongest first. Guilds with only residents always do. */
export function entrantsOf(server: GameServer): Guild[] {
  return rankedGuilds(server)
    .filter((guild) => season.of(server).registered.includes(guild.id) || !playersOfGuild(server, guild).length)
    .sort((a, b) => powerOfGuild(server, b) - powerOfGuild(server, a));
}

/** Adds points for a player and a guild, which is his own unless given. */
export function score(battle: Battle, actor: Actor, points: number, idGuild = guildOf(actor)?.id): void {
  const side = sideOf(battle, idGuild);
  if (!side) return;
  side.score += points;
  battle.points[actor.player.id] = (battle.points[actor.player.id] ?? 0) + points;
  actor.send(wire.parseUserGuildBattleInfo, { nScore: battle.points[actor.player.id] });
}

/** Gives goods. Points among them also count for the battle. */
export function earn(battle: Battle | undefined, actor: Actor, goods: readonly Good[]): readonly Good[] {
  if (battle && !battle.idWinner) for (const { itemType, amount } of goods) if (itemType === Item.siegePoints) score(battle, actor, amount);
  give(actor, goods);
  return goods;
}

/** A player's formation, strengthened by the inspirations of his guild. */
export function inspiredLineUp(battle: Battle, actor: Actor, form: number = FormType.main): LineUp {
  const inspired = sideIn(battle, actor)?.inspirations ?? 0;
  return { ...strengthened(lineUpOf(actor, form), { hp: 1 + inspired / 100, attack: 1 + inspired / 100 }), inspired };
}

export function tellPairing(actor: Actor): void {
  const battle = battleOf(actor);
  if (!battle) {
    actor.send(wire.parseUnJoin, {});
    return;
  }
  const [one, other] = [battle.sides[0], battle.sides.at(1)];
  actor.send(wire.parseGuildBattleInfo, {
    ...{ idGuild1: one.id, szGuildName1: one.name, nBattlePower1: one.power, nScore1: one.score },
    ...(other && { idGuild2: other.id, szGuildName2: other.name, nBattlePower2: other.power, nScore2: other.score }),
    idWiner: battle.idWinner,
  });
}
