import type { s_sgmap_item } from '#game/data/tables/s_sgmap';
import { FamilyAttempts } from '#game/ui/family/attempts/attempts';
import { GloryTask } from '#game/ui/family/glory/gloryGoals';
import { RUNGS } from '#game/ui/family/league/leagueRecords';
import { AchieveType } from '#wire/AchieveType';
import { Attr } from '#wire/Attr';
import { FormType } from '#wire/FormType';
import { MapType } from '#wire/MapType';
import { CreatePKResult, OnPKResRetEnd } from '#wire/MsgCard2';
import { CreatePKReq } from '#wire/Msgh5new';
import { LeagueLeaderNotify } from '#wire/MsgVD';
import { Ranking } from '#wire/Ranking';
import { mapPassed, placeOn, rulesOfModes } from '#world/features/pve/progress/modes';
import { mapsOfMode, nextMapIn, progressIn, tellModes } from '#world/features/pve/progress/progress';
import { addRecord } from '#world/features/pvp/arena/records';
import { payPlaces } from '#world/features/pvp/rankings/payPlaces';
import type { Actor } from '#world/game/Actor';
import { appearanceOf } from '#world/game/appearance';
import { dateOf, packedDate } from '#world/game/calendar';
import { detailShares } from '#world/game/details';
import { answerCase, type Feature, type RequestOf, refuseUnless } from '#world/game/Feature';
import { fightPlayer } from '#world/game/fight';
import type { GameServer } from '#world/game/GameServer';
import { advanceGoal, reachGoal } from '#world/game/goals';
import { attributeOf, battlePowerOf } from '#world/game/goods';
import { lineUpShares } from '#world/game/lineUps';
import { heroShares, refreshHeroes, type Share, valuesOfEffects } from '#world/game/power';
import { type RankedPlayer, rankings, rankPlayers } from '#world/game/rankings';
import { isResident, residentsOf } from '#world/game/residents';
import type { Session } from '#world/game/Session';
import { daily } from '#world/game/schedule';
import { isMember, league, ownMembership } from '../league/league';
import { jobOf, medalOf, rungOf } from '../league/standing';
import { addPoints, playingMembers, tellMember } from '../league/telling';

const GUARDS = MapType.familyKingLadder;
const POINTS_A_VICTORY = 10;
const PAYING_HOUR = 22;
const NO_SUCH_BATTLE = 1;

/**
 * The ladder. A fight against a guard uses up an attempt only if it is won, a duel always does. The winner of a duel swaps places with the
 * holder of the next rung.
 */
export function rules(): Feature {
  const { buyType, privilege } = FamilyAttempts.ladder;
  const { answers, adds } = rulesOfModes({
    type: GUARDS,
    triesToWin: 1,
    buy: { buyType, limit: ({ server, player }) => server.tables.privilege(privilege, attributeOf(player, Attr.vipLevel)) },
    check: ownMembership,
  });
  return {
    populate: seatResidents,
    schedule: [daily(PAYING_HOUR, 0, payRungs)],
    adds: [
      ...adds,
      mapPassed.on((actor, map) => map.sk_activity_type === GUARDS && passGuard(actor, map)),
      rankings.add(Ranking.familyKing, ({ server }) => ranksOn(server)),
      heroShares.add(shareOfMedal),
      detailShares.add((actor) => (isMember(actor) ? { leagueJob: jobOf(actor), medalLev: medalOf(actor) } : {})),
      lineUpShares.add((actor, side) => ({ ...side, badges: { ...side.badges, medaLev: medalOf(actor) } })),
    ],
    answers: [
      ...answers,
      answerCase(CreatePKReq, 'type', Ranking.familyKing, challenge),
      answerCase(CreatePKResult, 'kind', Ranking.familyKing, tellResult),
    ],
  };
}

/** Passes this number of guards, without any gift. */
export function beatGuards(actor: Actor, count: number): void {
  const map = mapsOfMode(actor.server, GUARDS)[count - 1];
  if (!map) return;
  placeOn(actor, map);
  countChapters(actor, map);
}

function countChapters(actor: Actor, { sk_chapter }: s_sgmap_item): void {
  const isUnfinished = nextMapIn(actor, GUARDS)?.sk_chapter === sk_chapter;
  reachGoal(actor, AchieveType.familyKingRewards, sk_chapter - Number(isUnfinished));
}

/** The strongest residents hold the rungs. The others have passed some of the guards. */
function seatResidents(server: GameServer): void {
  const residents = residentsOf(server).sort((a, b) => battlePowerOf(b) - battlePowerOf(a));
  const guards = mapsOfMode(server, GUARDS).length;
  league.of(server).rungs = residents.slice(0, RUNGS).map(({ player }) => player.id);
  for (const [i, resident] of residents.entries()) beatGuards(resident, i < RUNGS ? guards : guards - 2 * (i + 1 - RUNGS));
}

const ranksOn = (server: GameServer): RankedPlayer[] => rankPlayers(server, (actor) => rungOf(actor) && RUNGS + 1 - rungOf(actor));

function payRungs(server: GameServer): void {
  const isHeldByPlayer = server.players.some((player) => !isResident(player) && league.of(server).rungs.includes(player.id));
  if (isHeldByPlayer) payPlaces(ranksOn(server), Ranking.familyKing, 'Family ladder: daily reward');
}

/** A resident's medal is only shown, because his strength is fixed. */
function shareOfMedal(actor: Actor): Share | undefined {
  if (isResident(actor.player)) return undefined;
  return { values: valuesOfEffects(actor.server.tables.row<{ sk_id: number }>('s_league_job_buff', { sk_id: medalOf(actor) })) };
}

function passGuard(actor: Actor, map: s_sgmap_item): void {
  countChapters(actor, map);
  countVictory(actor);
}

function countVictory(actor: Actor): void {
  refreshHeroes(actor);
  advanceGoal(actor, GloryTask.ladderFights);
  addPoints(actor, POINTS_A_VICTORY);
}

/** The places change at once, so leaving the battle early makes no difference. */
function challenge(session: Session, { idTarget }: RequestOf<typeof CreatePKReq>): void {
  const { server, player } = session;
  ownMembership(session);
  const progress = progressIn(session, GUARDS);
  const holder = server.actorOf(idTarget);
  const own = rungOf(session) || RUNGS + 1;
  refuseUnless(!nextMapIn(session, GUARDS), 'he has guards to beat');
  refuseUnless(holder && own > 1 && rungOf(holder) === own - 1, `${idTarget} does not hold the rung above him`);
  refuseUnless(progress.tries > 0, 'no try left');
  const { won, idReport } = fightPlayer(session, idTarget, Ranking.familyKing, { against: FormType.defence, keep: true });
  progress.tries--;
  tellModes(session, GUARDS);
  addRecord(session, Ranking.familyKing, holder, { atker: player.id, defender: idTarget, atkwin: won, reportId: idReport });
  if (!won) return;
  const { rungs } = league.of(server);
  rungs[own - 2] = player.id;
  if (own <= RUNGS) rungs[own - 1] = idTarget;
  refreshHeroes(holder);
  tellMember(holder);
  countVictory(session);
  if (rungOf(session) === 1) proclaim(session);
}

function proclaim(king: Actor): void {
  const { id: idUser, name, growthVip, battlePower, cardType, cardStar } = appearanceOf(king);
  const { hour, minute } = dateOf(king.now);
  const nDesignateTime = packedDate(king.now) * 10_000 + hour * 100 + minute;
  const notice = {
    idUser,
    name,
    growthVip,
    nBattlePower: battlePower,
    nFacadeCardType: cardType,
    FacadeCardStar: cardStar,
    nDesignateTime,
  };
  for (const member of playingMembers(king.server)) member.send(LeagueLeaderNotify, notice);
}

function tellResult(session: Session, { idBattle }: RequestOf<typeof CreatePKResult>): void {
  const award = session.player.awards[idBattle];
  const nErr = award ? 0 : NO_SUCH_BATTLE;
  session.send(OnPKResRetEnd, { bWin: award?.won, nCurPos: rungOf(session) - 1, nToptenzType: Ranking.familyKing, nErr });
}
