import { FormType } from '#wire/FormType';
import * as wire from '#wire/MsgGuild';
import { strengthened } from '#world/battle/health';
import type { Health, LineUp } from '#world/battle/rules';
import type { Actor } from '#world/game/Actor';
import { dayOf, startOfWeek } from '#world/game/calendar';
import { refuseUnless } from '#world/game/Feature';
import type { GameServer } from '#world/game/GameServer';
import { type Good, give } from '#world/game/goods';
import { lineUpOf } from '#world/game/lineUps';
import { realmPart } from '#world/game/parts';
import type { Session } from '#world/game/Session';
import { playersOfGuild } from '../boss/lastingHp';
import { type Guild, guildById, guildOf, powerOfGuild, rankedGuilds } from '../home/guilds';
import { listenersOf } from '../home/telling';
import { SCORE_ITEM } from './content';

/** The battles of a server: who has registered, today's pairings, and their scores. */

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
  /** By player: the points for the times at which he held the fort, as far as they are over. */
  readonly held: Record<number, number>;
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
  /** By player. */
  dealt: Record<number, number>;
}

export interface Battle {
  readonly at: number;
  /** A guild without an opponent is alone. */
  readonly sides: Side[];
  idWinner: number;
  /** By player. */
  readonly points: Record<number, number>;
  readonly forts: Record<number, Fort>;
  readonly fights: FortFight[];
  /** By map type. */
  readonly dragons: Record<number, Dragon>;
}

/** `battles` are those of one week. */
export const season = realmPart('guild/battle', () => ({ registered: [] as number[], battles: [] as Battle[] }));

export const battlesOfWeek = (server: GameServer): Battle[] => season.of(server).battles.filter(({ at }) => at >= startOfWeek(server.now));
export const battlesOfToday = (server: GameServer): Battle[] =>
  season.of(server).battles.filter(({ at }) => dayOf(at) === dayOf(server.now));

export const sideIn = (battle: Battle, actor: Actor): Side | undefined => battle.sides.find(({ id }) => id === guildOf(actor)?.id);

/** Today's battle of his guild, running or over. */
export const battleOf = (actor: Actor): Battle | undefined => battlesOfToday(actor.server).find((battle) => sideIn(battle, actor));

/** Refuses unless his guild is fighting now. */
export function runningBattleOf(actor: Actor): Battle {
  const battle = battleOf(actor);
  refuseUnless(battle && !battle.idWinner, 'his guild is in no battle');
  return battle;
}

export const guildsIn = (server: GameServer, { sides }: Battle): Guild[] => sides.flatMap(({ id }) => guildById(server, id) ?? []);
export const audienceOf = (server: GameServer, battle: Battle): Session[] =>
  guildsIn(server, battle).flatMap((guild) => listenersOf(server, guild));

/** Guilds of residents alone always take part. The strongest first. */
export function entrantsOf(server: GameServer): Guild[] {
  return rankedGuilds(server)
    .filter((guild) => season.of(server).registered.includes(guild.id) || !playersOfGuild(server, guild).length)
    .sort((a, b) => powerOfGuild(server, b) - powerOfGuild(server, a));
}

/** Adds points for a player and his guild. */
export function score(battle: Battle, actor: Actor, points: number): void {
  const side = sideIn(battle, actor);
  if (!side) return;
  side.score += points;
  battle.points[actor.player.id] = (battle.points[actor.player.id] ?? 0) + points;
  actor.send(wire.parseUserGuildBattleInfo, { nScore: battle.points[actor.player.id] });
}

/** Gives goods; the points among them also count for the battle. */
export function earn(battle: Battle | undefined, actor: Actor, goods: readonly Good[]): readonly Good[] {
  if (battle && !battle.idWinner) for (const { itemType, amount } of goods) if (itemType === SCORE_ITEM) score(battle, actor, amount);
  give(actor, goods);
  return goods;
}

/** A formation of his with what his guild's inspirations add. */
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
