import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { HOUR_S } from '#platform/time/durations';
import { AchieveType } from '#wire/AchieveType';
import { Attr } from '#wire/Attr';
import { FormType } from '#wire/FormType';
import { Item } from '#wire/Item';
import * as wire from '#wire/MsgCard2';
import { CreatePKReq } from '#wire/Msgh5new';
import { Ranking } from '#wire/Ranking';
import type { Actor } from '#world/game/Actor';
import { dayNumber, nextTimeOfDay } from '#world/game/calendar';
import { countDeed } from '#world/game/deeds';
import { detailShares, detailsOfLineUp } from '#world/game/details';
import { answer, answerCase, type Feature, type RequestOf, refuseUnless } from '#world/game/Feature';
import { fightOffstage, fightPlayer, type Outcome } from '#world/game/fight';
import type { GameServer } from '#world/game/GameServer';
import { goalCounts } from '#world/game/goals';
import { addToAttribute, give, packageOf, setAttribute } from '#world/game/goods';
import { lineUpOf } from '#world/game/lineUps';
import type { Player } from '#world/game/Player';
import { playerPart } from '#world/game/parts';
import { rankings, rankPlayers } from '#world/game/rankings';
import { reportLists } from '#world/game/replays';
import { isResident } from '#world/game/residents';
import { robotIds, robotOf } from '#world/game/robots';
import type { Session } from '#world/game/Session';
import { payPlaces } from '../rankings/payPlaces';
import { rowOf } from '../rankings/rowOf';
import { tellRanking } from '../rankings/rules';
import { VICTORY_GIFT } from './content';
import { fillFreeFights, payFight, recover, recovery } from './freeFights';
import { drawOpponents } from './opponents';
import { addRecord, fightRecords, recordsOf, reportsInRecords, tellRecords } from './records';

const { PK_USER_DEFAULT_POINT: START_POINTS } = ZX_GLOBAL;
/** The points that the winner gains and the loser loses. Both are doubled if the winner had fewer points. */
const [GAIN, LOSS] = [15, 10];
const STRONGEST_RESIDENT_LEAD = 600;
const WEEK_DAYS = 7;
const NO_SUCH_BATTLE = 1;

export const standing = playerPart('pvp/arena', () => ({
  /** 0 for a player who has never fought. He has no place in the ranking. */
  points: 0,
  opponents: [] as number[],
  /** The number of attacks on the player that are still to be fought. They are fought when he next opens his records. */
  attacksDue: 0,
}));

/** The arena of one server: fights for points against three offered opponents, and rewards by place each day and each week. */
export const rules = (): Feature => ({
  newPlayer: fillFreeFights,
  longTimePlayer(actor) {
    Object.assign(standing.of(actor.player), { points: START_POINTS + STRONGEST_RESIDENT_LEAD / 2, attacksDue: 3 });
    give(actor, [{ itemType: Item.arenaTicket, amount: 8 }]);
  },
  resident({ player }, strength) {
    standing.of(player).points = START_POINTS + Math.round(strength * STRONGEST_RESIDENT_LEAD);
  },
  newDay({ player }) {
    const own = standing.of(player);
    if (own.points && !isResident(player)) own.attacksDue ||= 1;
  },
  schedule: [{ next: nextAward, run: payRanks }],
  adds: [
    rankings.add(Ranking.arena, ({ server }) => ranksOn(server)),
    fightRecords.add(Ranking.arena, recordsWithDefences),
    reportLists.add(reportsInRecords),
    detailShares.add((actor) => ({ pk_pos: placeOf(actor) })),
    goalCounts(AchieveType.arenaWins, 'arenaWin'),
    recovery.on(recover),
  ],
  answers: [
    answer(wire.CreateQueryPKTarget, offerOpponents),
    answerCase(CreatePKReq, 'type', Ranking.arena, attack),
    answerCase(wire.CreatePKResult, 'kind', Ranking.arena, tellResult),
    answer(wire.CreatePKEventReq, tellRecords),
  ],
});

const ranksOn = (server: GameServer) => rankPlayers(server, ({ player }) => standing.of(player).points);
const pointsOf = (player?: Player): number => (player && standing.of(player).points) || START_POINTS;

/** The player's place in the ranking, counted from 0 as in the messages; -1 if he has none. */
const placeOf = ({ server, player }: Actor): number => ranksOn(server).findIndex(({ actor }) => actor.player === player);

function offerOpponents(session: Session): void {
  const { server, player } = session;
  const ranked = ranksOn(server).map(({ actor }) => actor);
  const own = standing.of(player);
  const offered = drawOpponents(session, ranked);
  // The line-up editor may still be open for one of the last three.
  own.opponents = [...offered, ...own.opponents.slice(0, offered.length)];
  session.send(wire.parseTargetStart);
  for (const id of offered) {
    const robot = robotOf(server.tables, id);
    const pos = ranked.findIndex((other) => other.player.id === id);
    if (robot) {
      const { name, lookface, lev, power: battlePower, nFacadeCard: cardType } = detailsOfLineUp(id, robot);
      session.send(wire.parseTargetRobotAdd, { pos, idRole: id, name, lookface, lev, battlePower, cardType, val: START_POINTS });
    } else session.send(wire.parseTargetInfoAdd, { ...rowOf(ranked[pos]), pos, val: pointsOf(ranked[pos].player) });
  }
  session.send(wire.parseTargetEnd);
}

/** The points change at once, so leaving a lost battle early does not save them. */
function attack(session: Session, { idTarget }: RequestOf<typeof CreatePKReq>): void {
  const { server, player } = session;
  refuseUnless(standing.of(player).opponents.includes(idTarget), `${idTarget} was not offered`);
  payFight(session);
  const prize = packageOf(server, VICTORY_GIFT);
  const outcome = fightPlayer(session, idTarget, Ranking.arena, { against: FormType.defence, keep: true, prize });
  settle(session, server.actorOf(idTarget) ?? idTarget, outcome);
  addToAttribute(session, Attr.arenaFights);
  setAttribute(session, Attr.arenaLastFight, session.now);
  countDeed(session, 'arenaFight');
  if (outcome.won) countDeed(session, 'arenaWin');
}

/** Adds the points and the records of a fight. A side is a player, or the id of a robot, whose points never change. */
function settle(attacker: Actor | number, defender: Actor | number, { won, idReport }: Outcome, agoS = 0): void {
  const playerOf = (side: Actor | number) => (typeof side === 'number' ? undefined : side.player);
  const [winner, loser] = (won ? [attacker, defender] : [defender, attacker]).map(playerOf);
  const weight = pointsOf(winner) < pointsOf(loser) ? 2 : 1;
  const [gain, loss] = [weight * GAIN, Math.min(weight * LOSS, pointsOf(loser) - 1)];
  if (winner) standing.of(winner).points = pointsOf(winner) + gain;
  if (loser) standing.of(loser).points = pointsOf(loser) - loss;

  const [atker, idDefender] = [attacker, defender].map((side) => (typeof side === 'number' ? side : side.player.id));
  const record = { atker, defender: idDefender, atkwin: won, i32Money: gain, i32ChangeValue: loss, reportId: idReport };
  const note = (side: Actor | number, other: Actor | number) =>
    typeof side !== 'number' && addRecord(side, Ranking.arena, other, { ...record, time: side.now - agoS });
  note(attacker, defender);
  note(defender, attacker);
}

/** The ranking is sent first, since the result window reads the player's points from it. */
function tellResult(session: Session, { idBattle }: RequestOf<typeof wire.CreatePKResult>): void {
  const award = session.player.awards[idBattle];
  tellRanking(session, { topType: Ranking.arena, first: 0, last: 1 });
  const nErr = award ? 0 : NO_SUCH_BATTLE;
  session.send(wire.OnPKResRetEnd, { bWin: award?.won, nCurPos: placeOf(session), nToptenzType: Ranking.arena, nErr });
}

/** The player's records. The robot attacks that are still due are fought first, by robots of about his level. */
function recordsWithDefences(actor: Actor) {
  const { server, player } = actor;
  const own = standing.of(player);
  const right = lineUpOf(actor, FormType.defence);
  const level = Math.max(...Object.values(right.fighters).map(({ lev }) => lev), 1);
  for (; own.attacksDue > 0; own.attacksDue--) {
    const id = robotIds[robotIds.length - own.attacksDue];
    const left = robotOf(server.tables, id, level);
    const outcome = left && fightOffstage(server, { idTarget: player.id, topType: Ranking.arena }, [{ left, right }]);
    if (outcome) settle(id, actor, outcome, (own.attacksDue - 1) * HOUR_S);
  }
  return recordsOf(actor, Ranking.arena);
}

function nextAward(after: number, { tables }: GameServer): number {
  const hhmm = tables.setting('PK_AWARD_TIME');
  return nextTimeOfDay(after, Math.floor(hhmm / 100), hhmm % 100);
}

/** Weeks count from the day on which the server opened. */
function payRanks(server: GameServer): void {
  if (!server.players.some((player) => !isResident(player) && standing.of(player).points)) return;
  const day = dayNumber(server.openedAt, server.now);
  const week = Math.floor((day - 1) / WEEK_DAYS);
  payPlaces(ranksOn(server), Ranking.arena, 'Arena: daily reward', week);
  if (day % WEEK_DAYS === 0) payPlaces(ranksOn(server), Ranking.arenaWeek, 'Arena: weekly reward', week);
}
