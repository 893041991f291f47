/** The knockout tournament of two servers. It is drawn at the first request on its day, and then follows the clock. */

import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { AuctionSource } from '#game/ui/family/auction/auctionRules';
import { splitWeekTime } from '#game/ui/pvp/guessing/weekTimes';
import { FINAL, FIRST_ROUND } from '#game/ui/pvp/serverPK/records';
import { SATURDAY } from '#game/ui/pvp/serverPK/steps';
import { Attr } from '#wire/Attr';
import { FormType } from '#wire/FormType';
import { Ranking } from '#wire/Ranking';
import { isTaskOver } from '#world/features/activity/serverTasks/tasks';
import { putUp } from '#world/features/family/auction/lots';
import type { Actor } from '#world/game/Actor';
import { startOfWeek } from '#world/game/calendar';
import type { GameServer } from '#world/game/GameServer';
import { attributeOf, packageOf, setAttribute } from '#world/game/goods';
import { sendMail } from '#world/game/mail';
import { playerPart, sharedPart } from '#world/game/parts';
import { ranksOf } from '#world/game/rankings';
import { isResident, residentsOf } from '#world/game/residents';
import { actorsOf, type Book, fightOut, inPairs, type Match, newBook, newMatch, settleBets, strongestFirst } from '../guessing/matches';
import { intoWeek } from '../guessing/weekMarks';
import { rewardOfPlace } from '../rankings/payPlaces';
import { LEVEL } from './content';

const UNLOCKING_TASK = 3;
const A_SERVER = 8;
const POINTS_A_WEEK = 1000;
/** Pairs of servers that are about the same age. */
const PAIRS = [
  [1, 2],
  [4, 5],
  [3, 6],
];
/** The ranks in their teams of the two who meet in each match of the first round. The two best players can only meet in the final. */
const SEEDS = [0, 3, 5, 6, 7, 4, 2, 1].map((place) => [place, A_SERVER - 1 - place]);

export const DRAW_MARK = intoWeek(...splitWeekTime(ZX_GLOBAL.SERVER_PK_SVR_MATCH_TIME));

export function marksOf(round: number): { begin: number; preEnd: number; guessEnd: number } {
  const { begin, preEnd, guessEnd } = ZX_GLOBAL.ServerPKRoundTime[round];
  return { begin: intoWeek(SATURDAY, begin), preEnd: intoWeek(SATURDAY, preEnd), guessEnd: intoWeek(SATURDAY, guessEnd) };
}

export interface Round extends Book {
  readonly round: number;
  /** Players can guess the first of these matches. */
  readonly matches: readonly Match[];
}

export interface Cup {
  readonly week: number;
  /** The eight players of each server, by the server's id, the best first. */
  readonly teams: Record<number, readonly number[]>;
  /** The rounds that have been drawn, the first one first. */
  readonly rounds: Round[];
}

/** The cups by the id of the pair's first server. */
const cups = sharedPart('pvp/serverPK', (): Record<number, Cup | undefined> => ({}));
const purses = playerPart('pvp/serverPK', () => ({ week: 0, points: 0, hasShownUp: false }));

/** The player's guess points of this week, and whether he has looked at a match or lined up for one. */
export function purseOf({ player, now }: Actor) {
  const purse = purses.of(player);
  if (purse.week !== startOfWeek(now)) Object.assign(purse, { week: startOfWeek(now), points: POINTS_A_WEEK, hasShownUp: false });
  return purse;
}

const isOfAge = ({ player }: Actor): boolean => attributeOf(player, Attr.teamLevel) >= LEVEL;

export const secondsIntoWeek = (now: number): number => now - startOfWeek(now);

/** This week's cup of a server; undefined before it is drawn. */
export function drawnCupOf(server: GameServer): Cup | undefined {
  const cup = cups.of(server)[pairOf(server)[0].id];
  return cup?.week === startOfWeek(server.now) ? cup : undefined;
}

/** The reports of the last cups of all servers. */
export const reportsOfCups = (server: GameServer): number[] =>
  Object.values(cups.of(server)).flatMap((cup) => cup?.rounds.flatMap(({ matches }) => matches.map(({ idReport }) => idReport)) ?? []);

/** The player's cup. Undefined before the draw, on a server that is too young, and for a player whose level is too low. */
export function cupOf(actor: Actor): Cup | undefined {
  const { server, now } = actor;
  const pair = pairOf(server);
  if (!isOfAge(actor) || secondsIntoWeek(now) < DRAW_MARK || !isTaskOver(server, UNLOCKING_TASK) || pair.length < 2) return undefined;
  const cup = drawnCupOf(server) ?? draw(pair);
  cups.of(server)[pair[0].id] = cup;
  advance(server, cup);
  return cup;
}

export const currentRoundOf = ({ rounds }: Cup): Round => rounds[rounds.length - 1];

/** Fights the rounds for which guessing has closed. */
export function advance(server: GameServer, cup: Cup): void {
  const isDue = ({ round, matches }: Round) => !matches[0].idWinner && secondsIntoWeek(server.now) >= marksOf(round).guessEnd;
  while (isDue(currentRoundOf(cup))) {
    const current = currentRoundOf(cup);
    for (const match of current.matches) fightOut(server, match, Ranking.serverPk, FormType.serverPk);
    settleBets(server, current.matches[0], current, server.tables.setting('SERVER_PK_GUESS_WIN_RATE'), (winner, points) => {
      purseOf(winner).points += points;
    });
    if (current.round === FINAL) payPlacings(server, cup);
    else cup.rounds.push(newRound(server, current.round - 1, inPairs(current.matches.map(({ idWinner }) => idWinner))));
  }
}

const pairOf = ({ id, world }: GameServer): GameServer[] =>
  (PAIRS.find((pair) => pair.includes(id)) ?? [id]).flatMap((one) => world.server(one) ?? []);

const newRound = (server: GameServer, round: number, pairs: number[][]): Round => ({
  round,
  matches: pairs.map(newMatch),
  ...newBook(server),
});

function draw(pair: readonly GameServer[]): Cup {
  const [home, away] = pair.map(teamOf);
  const pairs = SEEDS.map(([ofHome, ofAway]) => [home[ofHome], away[ofAway]]);
  return {
    week: startOfWeek(pair[0].now),
    teams: { [pair[0].id]: home, [pair[1].id]: away },
    rounds: [newRound(pair[0], FIRST_ROUND, pairs)],
  };
}

/** The eight players of a server. Players with an account come first, then the best of the family ladder, then the strongest residents. */
function teamOf(server: GameServer): number[] {
  const residents = residentsOf(server).reverse();
  const players = strongestFirst(server.everybody.filter((actor) => !isResident(actor.player) && isOfAge(actor)));
  const ladder = ranksOf(residents[0], Ranking.familyKing).flatMap((rank) => ('actor' in rank ? rank.actor : []));
  const ids = new Set([...players, ...ladder, ...residents].map(({ player }) => player.id));
  return strongestFirst(actorsOf(server, [...ids].slice(0, A_SERVER))).map(({ player }) => player.id);
}

function payPlacings(server: GameServer, { rounds }: Cup): void {
  const placings = new Map<number, number>();
  for (const { round, matches } of rounds)
    for (const { fighters, idWinner } of matches) for (const id of fighters) placings.set(id, 2 ** (id === idWinner ? round - 1 : round));
  for (const fighter of actorsOf(server, [...placings.keys()])) {
    const place = placings.get(fighter.player.id) ?? 0;
    const reward = rewardOfPlace(server, Ranking.serverPk, place);
    if (!reward || !purseOf(fighter).hasShownUp) continue;
    setAttribute(fighter, Attr.serverPkBestPlace, Math.min(place, attributeOf(fighter.player, Attr.serverPkBestPlace) || place));
    const text = place === 1 ? 'You are the champion!' : `You were among the best ${place}. Well fought!`;
    sendMail(fighter, { title: "Champions' Cup: your prize", text, goods: packageOf(server, reward.sk_gift) });
    putUp(fighter.server, AuctionSource.league, packageOf(server, reward.sk_cond_gift));
  }
}
