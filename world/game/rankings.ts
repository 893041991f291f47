import type { GivenOf } from '#wire/layout';
import type { parseToptenzGuild, parseToptenzInfoRobot, parseToptenzInfoUser } from '#wire/MsgCard2';
import type { Actor } from './Actor';
import { Cases } from './additions';
import type { GameServer } from './GameServer';

/** An entry of a ranking: a player, a robot or a guild. */
export type Rank = RankedPlayer | RankedRobot | RankedGuild;

export interface RankedPlayer {
  readonly actor: Actor;
  readonly value: number;
  /** Additional fields of this ranking, which can also replace those of the appearance: `extData`, `card`, `eudemon`. */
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

/** Returns all entries, with the best first. `asker` is for rankings that depend on the player, such as that of his guild. */
export type Ranking = (asker: Actor, topType: number) => readonly Rank[];

/** Lets features define rankings by top type: `adds: [rankings.add(TRIAL_TOWER, ({ server }) => rankPlayers(server, floorOf))]` */
export const rankings = new Cases<Ranking>('top type');

/** The entries of a ranking. Unknown top types have none. */
export const ranksOf = (asker: Actor, topType: number): readonly Rank[] => rankings.find(asker.server, topType)?.(asker, topType) ?? [];

/** All players of one or several servers with a value above 0, with the highest first. Equal values are sorted by id. */
export function rankPlayers(servers: GameServer | readonly GameServer[], valueFor: (actor: Actor) => number): RankedPlayer[] {
  return [servers]
    .flat()
    .flatMap((server) => server.everybody)
    .map((actor) => ({ actor, value: valueFor(actor) }))
    .filter(({ value }) => value > 0)
    .sort((a, b) => b.value - a.value || a.actor.player.id - b.actor.player.id);
}
