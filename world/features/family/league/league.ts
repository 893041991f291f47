/** The only family of a server, and the data of its members. Its totals are the sums of theirs. */

import type { s_league_box_stage_item } from '#game/data/tables/s_league_box_stage';
import type { s_league_lev_item } from '#game/data/tables/s_league_lev';
import { BitSet, BitTest } from '#game/model/bits';
import { Attr } from '#wire/Attr';
import { PlayerFlag } from '#wire/PlayerFlag';
import type { Actor } from '#world/game/Actor';
import { Signal } from '#world/game/additions';
import { dayNumber } from '#world/game/calendar';
import { refuseUnless } from '#world/game/Feature';
import type { GameServer } from '#world/game/GameServer';
import { attributeOf, setAttribute } from '#world/game/goods';
import { playerPart, realmPart } from '#world/game/parts';
import { PRAYERS } from '../hall/content';

export const league = realmPart('family/league', () => ({
  name: 'House of Dawn',
  announcement: 'Welcome home! Build in the hall each day, and try your luck on the ladder.',
  /** The diamonds that its auctions have brought. */
  fund: 0,
  /** The role ids on the ladder, the king's first. */
  rungs: [] as number[],
}));

export const membership = playerPart('family/member', () => ({
  points: { today: 0, week: 0, total: 0 },
  /** The player's points in each stage. */
  stagePoints: {} as Record<number, number>,
  /** The stages whose box he has claimed. */
  stagesClaimed: [] as number[],
  /** Today's data: the kind of his prayer, the boxes of the hall, and the item types from the warehouse. */
  prayer: 0,
  hallBoxes: 0,
  taken: [] as number[],
  glory: 1,
}));

/** Raised when a member has joined or logged in. Features send the data that the client does not request. */
export const memberArrived = new Signal('member of the family arrived');

export const isMember = ({ player }: Actor): boolean => BitTest(attributeOf(player, Attr.flags), PlayerFlag.joinedLeague);

export const enrol = (actor: Actor): void =>
  setAttribute(actor, Attr.flags, BitSet(attributeOf(actor.player, Attr.flags), PlayerFlag.joinedLeague, true));

/** Refuses anybody who has not joined the family. */
export function ownMembership(actor: Actor): ReturnType<typeof membership.of> {
  refuseUnless(isMember(actor), 'he has not joined the family');
  return membership.of(actor.player);
}

export const membersOf = (server: GameServer): Actor[] => server.everybody.filter(isMember);

export const sumOverMembers = (server: GameServer, share: (member: ReturnType<typeof membership.of>) => number): number =>
  membersOf(server).reduce((sum, { player }) => sum + share(membership.of(player)), 0);

/** What the members have earned together in each stage. */
export function pointsByStage(server: GameServer): Record<number, number> {
  const sums: Record<number, number> = {};
  for (const { player } of membersOf(server))
    for (const [stage, points] of Object.entries(membership.of(player).stagePoints))
      sums[Number(stage)] = (sums[Number(stage)] ?? 0) + points;
  return sums;
}

export const serverDay = ({ openedAt, now }: GameServer): number => dayNumber(openedAt, now);

export const levelRowOf = (server: GameServer): s_league_lev_item | undefined =>
  server.tables.rows<s_league_lev_item>('s_league_lev').findLast(({ sk_svr_day }) => sk_svr_day <= serverDay(server));

export const leagueLevel = (server: GameServer): number => levelRowOf(server)?.sk_lev ?? 0;

export const stagesOf = ({ tables }: GameServer): readonly s_league_box_stage_item[] =>
  tables.rows<s_league_box_stage_item>('s_league_box_stage');

/** The stage of a day of the server. The last one has no end. */
export function stageOn(server: GameServer, day = serverDay(server)): number {
  const stages = stagesOf(server);
  return (stages.find(({ sk_end_time }) => day <= sk_end_time) ?? stages.at(-1))?.sk_id ?? 0;
}

/** The members who have enough points for a share of the current stage's fund. */
export function fundSharers(server: GameServer): Actor[] {
  const [stage, needed] = [stageOn(server), server.tables.setting('LEAGUE_AUCTION_FUND_POINT')];
  return membersOf(server).filter(({ player }) => (membership.of(player).stagePoints[stage] ?? 0) >= needed);
}

/** Adds points without telling the client; `addPoints` also tells it. */
export function earn({ server, player }: Actor, amount: number): void {
  const { points, stagePoints } = membership.of(player);
  for (const period of ['today', 'week', 'total'] as const) points[period] += amount;
  stagePoints[stageOn(server)] = (stagePoints[stageOn(server)] ?? 0) + amount;
}

/** How far today's prayers have filled the boxes of the hall. */
export const prayerProgress = (server: GameServer): number => sumOverMembers(server, ({ prayer }) => PRAYERS[prayer - 1]?.progress ?? 0);
