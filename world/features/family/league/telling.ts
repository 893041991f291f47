import { LeagueActPoint, LeagueUserActPoint } from '#wire/MsgT7VQ2';
import * as wire from '#wire/MsgVD';
import type { Actor } from '#world/game/Actor';
import { appearanceOf } from '#world/game/appearance';
import type { GameServer } from '#world/game/GameServer';
import { fundIn } from '../boxes/boxes';
import {
  earn,
  fundSharers,
  isMember,
  league,
  leagueLevel,
  membership,
  membersOf,
  pointsByStage,
  prayerProgress,
  stageOn,
  stagesOf,
  sumOverMembers,
} from './league';
import { jobOf, medalOf, rungOf } from './standing';

/** Adds points for something that a member has done, and tells the client. */
export function addPoints(actor: Actor, amount: number): void {
  earn(actor, amount);
  tellMember(actor);
  tellLeague(actor.server);
}

export const playingMembers = (server: GameServer): Actor[] => server.playing.filter(isMember);

/** Sends the data of the family to the members in the game, or to `hearers`. */
export function tellLeague(server: GameServer, hearers = playingMembers(server)): void {
  if (!hearers.length) return;
  const { name, announcement } = league.of(server);
  const fund = fundIn(server, stageOn(server));
  const king = membersOf(server).find((member) => rungOf(member) === 1);
  const look = king && appearanceOf(king);
  const record = {
    ...{ name, nLev: leagueLevel(server), announce: announcement, auctionFund: fund, FundAwardPeople: fundSharers(server).length },
    ...{ kingName: look?.name, kingGrowthVip: look?.growthVip, kingNameFrame: look?.nameFrame },
    pray_pro: prayerProgress(server),
    pray_member: sumOverMembers(server, ({ prayer }) => Math.sign(prayer)),
    weekPoint: sumOverMembers(server, ({ points }) => points.week),
  };
  const points = pointsByStage(server);
  const stages = stagesOf(server).map(({ sk_id: stage }) => ({ stage, point: points[stage] ?? 0 }));
  for (const member of hearers) {
    member.send(LeagueActPoint, stages);
    member.send(wire.LeagueInfo, record);
  }
}

/** The fields that the list of members and the member's own record share. */
export function standingOf(actor: Actor) {
  const { points, glory } = membership.of(actor.player);
  return { nWeekPoinit: points.week, nTotalPoint: points.total, nTodayPoint: points.today, nGloryLev: glory, leaguePkPos: rungOf(actor) };
}

/** Sends a member his own record, and his points in each stage. */
export function tellMember(actor: Actor): void {
  if (!isMember(actor)) return;
  const { prayer, hallBoxes, taken, stagePoints, stagesClaimed } = membership.of(actor.player);
  const today = { prayType: prayer, prayGiftIdx: hallBoxes, depotRecieve: taken.length };
  const shareIn = (leagueLev: number) => ({ leagueLev, point: stagePoints[leagueLev] ?? 0, bGet: stagesClaimed.includes(leagueLev) });
  const shares = stagesOf(actor.server).map(({ sk_id }) => shareIn(sk_id));
  actor.send(LeagueUserActPoint, shares);
  actor.send(wire.parseLeagueUserInfo, { ...standingOf(actor), ...today, job: jobOf(actor), medalLev: medalOf(actor) });
}
