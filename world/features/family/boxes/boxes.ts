import type { s_league_box_item } from '#game/data/tables/s_league_box';
import type { GameServer } from '#world/game/GameServer';
import { league, pointsByStage } from '../league/league';

/** The best box that the family's points of a stage have opened. */
export function boxReachedIn(server: GameServer, stage: number): s_league_box_item | undefined {
  const points = pointsByStage(server)[stage] ?? 0;
  return server.tables
    .rows<s_league_box_item>('s_league_box')
    .findLast((box) => box.sk_league_lev === stage && box.sk_unlock_activity <= points);
}

/** What the members share at the end of a stage: the diamonds of the auctions, and those of the best box. */
export const fundIn = (server: GameServer, stage: number): number =>
  league.of(server).fund + (boxReachedIn(server, stage)?.sk_auction_fund ?? 0);
