import type { s_pk_daypos_award_item } from '#game/data/tables/s_pk_daypos_award';
import { testedValue } from '#game/ui/activity/rankings/conditions';
import { HOUR_S } from '#platform/time/durations';
import type { Actor } from '#world/game/Actor';
import type { GameServer } from '#world/game/GameServer';
import { type Good, joined, packageOf } from '#world/game/goods';
import { sendMail } from '#world/game/mail';
import { realmPart } from '#world/game/parts';
import { type RankedPlayer, rankPlayers } from '#world/game/rankings';
import { isResident, residentsOf } from '#world/game/residents';
import { type Appointment, daily } from '#world/game/schedule';
import { endOf } from '../frame/server';

export type Ranks = (server: GameServer) => RankedPlayer[];

const RIVALS = 18;
const CLOSING_HOUR = 23;

/** The places of rankings that have closed before their activities end, by activity id. */
const closed = realmPart('activity/closedRankings', (): Record<number, { end: number; places: ClosedPlace[] } | undefined> => ({}));
type ClosedPlace = Omit<RankedPlayer, 'actor'> & { readonly idPlayer: number };

/** The strongest residents, each with his share of the best value. The shares are above 0, and the last one is 1. */
export function rivalsOn(server: GameServer): Map<number, number> {
  const rivals = residentsOf(server).slice(-RIVALS);
  return new Map(rivals.map(({ player }, i) => [player.id, ((i + 1) / rivals.length) ** 2]));
}

/** A ranking of players and rivals. Players have the values from `valueFor`, and rivals have values up to `best`. */
export function rankAmongRivals(server: GameServer, best: number, valueFor: (actor: Actor) => number): RankedPlayer[] {
  const shares = rivalsOn(server);
  return rankPlayers(server, (actor) =>
    isResident(actor.player) ? Math.ceil(best * (shares.get(actor.player.id) ?? 0)) : valueFor(actor),
  );
}

/** Closes a ranking an hour before its activity ends. Until then, `closedRanks` returns the places as they were at that moment. */
export const closing = (actId: number, ranks: Ranks): Appointment =>
  daily(CLOSING_HOUR, 0, (server) => {
    const end = endOf(server, actId) ?? 0;
    if (end !== server.now + HOUR_S) return;
    const places = ranks(server).map(({ actor, ...place }) => ({ ...place, idPlayer: actor.player.id }));
    closed.of(server)[actId] = { end, places };
  });

/** The final places of a ranking, or undefined while it is open. */
export function closedRanks(server: GameServer, actId: number): RankedPlayer[] | undefined {
  const { end = 0, places } = closed.of(server)[actId] ?? {};
  if (server.now >= end) return undefined;
  return places?.flatMap(({ idPlayer, ...place }) => {
    const actor = server.actorOf(idPlayer);
    return actor ? { ...place, actor } : [];
  });
}

/** The reward for a place: the first row that includes the place and whose condition the value meets. */
function rewardFor({ tables }: GameServer, rankType: number, place: number, value: number, batch: number) {
  const all = tables.rows<s_pk_daypos_award_item>('s_pk_daypos_award').filter(({ sk_rank_type }) => sk_rank_type === rankType);
  const paid = Math.min(batch, Math.max(...all.map(({ sk_batch }) => sk_batch)));
  return all.find(
    ({ sk_batch, sk_low_pos, sk_cond }) => sk_batch === paid && place <= sk_low_pos && testedValue(rankType, value) >= sk_cond,
  );
}

export interface Payment {
  readonly title: string;
  readonly batch?: number;
  /** What a place gets besides its reward. */
  readonly extraOf?: (server: GameServer, place: number) => Good;
}

export function payRanks(ranks: readonly RankedPlayer[], rankType: number, { title, batch = 0, extraOf }: Payment): void {
  for (const [n, { actor, value }] of ranks.entries()) {
    const [{ server, player }, place] = [actor, n + 1];
    const reward = !isResident(player) && rewardFor(server, rankType, place, value, batch);
    if (!reward) continue;
    const goods = joined([...packageOf(server, reward.sk_gift), ...(extraOf ? [extraOf(server, place)] : [])]);
    sendMail(actor, { title, text: `You have finished in place ${place}.`, goods });
  }
}
