/** The rung of a member, with the job and the medal that belong to it. */

import type { s_league_job_item } from '#game/data/tables/s_league_job';
import { E_LEAGUE_JOB_TYPE } from '#game/ui/family/league/leagueRecords';
import { AchieveType } from '#wire/AchieveType';
import type { Actor } from '#world/game/Actor';
import { progressOf } from '#world/game/goals';
import { isMember, league } from './league';

/** From 1; 0 for none. */
export const rungOf = ({ server, player }: Actor): number => league.of(server).rungs.indexOf(player.id) + 1;

export const jobOf = (actor: Actor): E_LEAGUE_JOB_TYPE =>
  rungOf(actor) === 1 ? E_LEAGUE_JOB_TYPE.LEAGUE_JOB_1 : E_LEAGUE_JOB_TYPE.LEAGUE_JOB_2;

/** The first medal comes with joining, and each chapter of guards brings one more. The others belong to the rungs. */
export function medalOf(actor: Actor): number {
  if (!isMember(actor)) return 0;
  const rung = rungOf(actor);
  if (!rung) return 1 + progressOf(actor, AchieveType.familyKingRewards).now;
  return actor.server.tables.row<s_league_job_item>('s_league_job', { sk_id: rung })?.sk_medal_lev ?? 0;
}
