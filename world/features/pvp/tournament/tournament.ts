/**
 * A week's tournament: seven rounds for points, in which neighbours in the table meet, and three knockout rounds for the last eight.
 * Nothing happens in a tournament until a player first enters it.
 */
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { type Edition, IN_SERVER } from '#game/ui/pvp/tournament/editions';
import { FINAL, QUARTERFINALS } from '#game/ui/pvp/tournament/schedule';
import type { Actor } from '#world/game/Actor';
import { startOfWeek } from '#world/game/calendar';
import type { GameServer } from '#world/game/GameServer';
import { playerPart, realmPart, sharedPart } from '#world/game/parts';
import type { RankedPlayer } from '#world/game/rankings';
import { residentsOf } from '#world/game/residents';
import { actorsOf, type Book, fightOut, inPairs, type Match, newBook, newMatch, settleBets, strongestFirst } from '../guessing/matches';
import { intoWeek } from '../guessing/weekMarks';
import { payPlaces } from '../rankings/payPlaces';

const FIELD = 32;
const SHOWN_PLACES = 8;
const POINTS_A_WEEK = 300;
/** A victory in a knockout round brings more points than all rounds before, so the final table has the order of the bracket. */
const [FOR_A_WIN, FOR_A_KNOCKOUT] = [3, 30];
/** The indexes in the table of the eight players, in the order in which they meet in the quarterfinals. */
const SEEDS = [0, 7, 3, 4, 1, 6, 2, 5];
/** The servers whose residents take part in the tournament of all servers. */
const CROSS_SERVERS = [1, 2, 4, 5];

export interface Battle extends Match {
  readonly idBattle: number;
}

export interface Round extends Book {
  readonly round: number;
  readonly idGuess: number;
  /** Players can guess the first of these battles. */
  readonly battles: readonly Battle[];
}

const fresh = () => ({
  /** The ids of the players who have entered. */
  entrants: [] as number[],
  week: 0,
  /** This week's participants, the best first. */
  table: [] as { id: number; points: number }[],
  /** The rounds that have been drawn, the first one first. */
  rounds: [] as Round[],
  /** The ids of the best players of the last tournament that has ended. */
  standings: [] as number[],
});

export type Tournament = ReturnType<typeof fresh>;

const ofOneServer = realmPart('pvp/tournament', fresh);
const ofAllServers = sharedPart('pvp/tournament', fresh);
const figures = playerPart('pvp/tournament', (): Record<number, { week: number; points: number; bestPlace: number }> => ({}));

export const tournamentOf = (server: GameServer, edition: Edition): Tournament =>
  (edition === IN_SERVER ? ofOneServer : ofAllServers).of(server);

/** The player's guess points of this week, and his best place so far (0 if he has none). */
export function figuresOf({ player, now }: Actor, { topType }: Edition) {
  const own = (figures.of(player)[topType] ??= { week: 0, points: 0, bestPlace: 0 });
  if (own.week !== startOfWeek(now)) Object.assign(own, { week: startOfWeek(now), points: POINTS_A_WEEK });
  return own;
}

/** The times at which guessing closes, the battles are decided, and the next round is drawn, in seconds since the beginning of the week. */
export function marksOf(round: number): { begin: number; end: number; extra: number } {
  const { day, begin, end, extra } = ZX_GLOBAL.PKMASTER_OPEN[round];
  return { begin: intoWeek(day, begin), end: intoWeek(day, end), extra: intoWeek(day, end + extra) };
}

export const pointsFor = (round: number): number => (round < QUARTERFINALS ? FOR_A_WIN : FOR_A_KNOCKOUT);

export const tableOf = (server: GameServer, { table }: Tournament): RankedPlayer[] =>
  table.flatMap(({ id, points }) => actorsOf(server, [id]).map((actor) => ({ actor, value: points })));

/** Enters a player. During the rounds for points he replaces the last resident of the table, from the next draw on. */
export function enter({ server, player }: Actor, edition: Edition): void {
  const tournament = tournamentOf(server, edition);
  const { entrants, table, rounds } = tournament;
  entrants.push(player.id);
  const last = table.findLast(({ id }) => !entrants.includes(id));
  if (last && rounds.length < QUARTERFINALS - 1) Object.assign(last, { id: player.id, points: 0 });
  advance(server, edition);
}

/** Makes everything happen that is due by now. */
export function advance(server: GameServer, edition: Edition): void {
  const tournament = tournamentOf(server, edition);
  if (!tournament.entrants.length) return;
  if (tournament.week !== startOfWeek(server.now)) beginWeek(server, edition, tournament);
  const hasPassed = (mark: number) => server.now >= tournament.week + mark;
  for (let current = tournament.rounds.at(-1); current && hasPassed(marksOf(current.round).end); current = tournament.rounds.at(-1)) {
    if (!current.battles[0].idWinner) fightRound(server, edition, tournament, current);
    if (current.round === FINAL || !hasPassed(marksOf(current.round).extra)) return;
    drawRound(server, tournament);
  }
}

function beginWeek(server: GameServer, edition: Edition, tournament: Tournament): void {
  const servers = edition === IN_SERVER ? [server] : CROSS_SERVERS.flatMap((id) => server.world.server(id) ?? []);
  const idOf = ({ player }: Actor) => player.id;
  const residents = strongestFirst(servers.flatMap(residentsOf)).slice(0, Math.max(FIELD - tournament.entrants.length, SHOWN_PLACES));
  const field = strongestFirst([...residents, ...actorsOf(server, tournament.entrants)]);
  Object.assign(tournament, { week: startOfWeek(server.now), table: field.map((actor) => ({ id: idOf(actor), points: 0 })), rounds: [] });
  if (!tournament.standings.length) tournament.standings = residents.slice(0, SHOWN_PLACES).map(idOf);
  drawRound(server, tournament);
}

function drawRound(server: GameServer, { table, rounds }: Tournament): void {
  const round = rounds.length + 1;
  let order = table.map(({ id }) => id);
  if (round === QUARTERFINALS) order = SEEDS.map((place) => order[place]);
  else if (round > QUARTERFINALS) order = rounds[round - 2].battles.map(({ idWinner }) => idWinner);
  const battles = inPairs(order).map((fighters) => ({ ...newMatch(fighters), idBattle: server.newId() }));
  rounds.push({ round, idGuess: server.newId(), battles, ...newBook(server) });
}

/** Whether players can see a battle: it is the one to guess, one of the bracket, or one of a player in `watchers`. */
export const isWatched = ({ round, battles }: Round, battle: Battle, watchers: readonly number[]): boolean =>
  round >= QUARTERFINALS || battle === battles[0] || battle.fighters.some((id) => watchers.includes(id));

function fightRound(server: GameServer, edition: Edition, tournament: Tournament, current: Round): void {
  for (const battle of current.battles) {
    if (isWatched(current, battle, tournament.entrants)) fightOut(server, battle, edition.topType, edition.form);
    else battle.idWinner = strongestFirst(actorsOf(server, battle.fighters))[0].player.id;
  }
  const winners = current.battles.map(({ idWinner }) => idWinner);
  for (const line of tournament.table) if (winners.includes(line.id)) line.points += pointsFor(current.round);
  tournament.table.sort((a, b) => b.points - a.points);
  settleBets(server, current.battles[0], current, server.tables.setting('GUESS_WIN_RATE'), (winner, points) => {
    figuresOf(winner, edition).points += points;
  });
  if (current.round === FINAL) finish(server, edition, tournament);
}

function finish(server: GameServer, edition: Edition, tournament: Tournament): void {
  const ranks = tableOf(server, tournament);
  tournament.standings = tournament.table.slice(0, SHOWN_PLACES).map(({ id }) => id);
  for (const [n, { actor }] of ranks.entries()) {
    const own = figuresOf(actor, edition);
    own.bestPlace = Math.min(n + 1, own.bestPlace || n + 1);
  }
  const name = server.tables.row<{ sk_id: number; sk_name: string }>('s_getway_detail', { sk_id: edition.func })?.sk_name;
  payPlaces(ranks, edition.topType, `${name}: your prize`);
}
