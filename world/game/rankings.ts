import type { GivenOf } from '#wire/layout';
import type { parseToptenzGuild, parseToptenzInfoRobot, parseToptenzInfoUser } from '#wire/MsgCard2';
import type { Actor } from './Actor';
import { Cases } from './additions';
import type { GameServer } from './GameServer';

/** A place in a ranking: that of a player, a robot or a guild. */
export type Rank = RankedPlayer | RankedRobot | RankedGuild;

export interface RankedPlayer {
  readonly actor: Actor;
  readonly value: number;
  /** What this ranking shows besides his appearance, or in its place: `extData`, `card`, `eudemon`. */
  readonly shown?: GivenOf<(typeof parseToptenzInfoUser)['body']>;
}

export interface RankedRobot {
  readonly robot: GivenOf<(typeof parseToptenzInfoRobot)['body']>;
  readonly value: number;
}

export interface RankedGuild {
  readonly guild: GivenOf<(typeof parseToptenzGuild)['body']>;
  readonly value: number;
}

/** Gives all places, the best first. `asker` is there for rankings of his own guild or group. */
export type Ranking = (asker: Actor, topType: number) => readonly Rank[];

/** Rankings by top type: `adds: [rankings.add(TRIAL_TOWER, ({ server }) => rankPlayers(server, floorOf))]` */
export const rankings = new Cases<Ranking>('top type');

/** A top type that nobody has added has no places. */
export const ranksOf = (asker: Actor, topType: number): readonly Rank[] => rankings.find(asker.server, topType)?.(asker, topType) ?? [];

/** Everybody of one server or several whose value is above 0, the highest first; among equals the lower id. */
export function rankPlayers(servers: GameServer | readonly GameServer[], valueFor: (actor: Actor) => number): RankedPlayer[] {
  return [servers]
    .flat()
    .flatMap((server) => server.everybody)
    .map((actor) => ({ actor, value: valueFor(actor) }))
    .filter(({ value }) => value > 0)
    .sort((a, b) => b.value - a.value || a.actor.player.id - b.actor.player.id);
}
