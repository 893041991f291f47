/** The state of a week's war, which all servers share. */
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { splitWeekTime } from '#game/ui/pvp/guessing/weekTimes';
import { MOST_CARDS, UNLOCKING_TASK } from '#game/ui/pvp/serverBattle/records';
import { MINUTE_S } from '#platform/time/durations';
import { isTaskOver } from '#world/features/activity/serverTasks/tasks';
import type { Actor } from '#world/game/Actor';
import { startOfWeek } from '#world/game/calendar';
import type { GameServer } from '#world/game/GameServer';
import type { Formation, Hero } from '#world/game/Player';
import { playerPart, sharedPart } from '#world/game/parts';
import { isResident, residentsOf } from '#world/game/residents';
import { actorsOf, inPairs, strongestFirst } from '../guessing/matches';
import { intoWeek } from '../guessing/weekMarks';

/** The servers of the war, the youngest last. */
const SERVERS = [1, 2, 4, 5, 6];
/** Each of the four servers meets each other one once. A row holds the places of the servers in a round's two groups. */
const PAIRINGS = [
  [0, 1, 2, 3],
  [2, 0, 1, 3],
  [0, 3, 2, 1],
];
const GUESS_ITEMS_A_WEEK = 200;
const RESIDENTS_A_TEAM = 4;

const markOf = (dhhmm: number) => intoWeek(...splitWeekTime(dhhmm));

// These times are in seconds since the beginning of the week.
export const REGISTRATION_END = markOf(ZX_GLOBAL.SERVER_BATTLE_REGISTER_END);
export const DRAW = REGISTRATION_END + 10 * MINUTE_S;
export const ROUNDS = ZX_GLOBAL.SERVER_BATTLE_TIMEDATA.map(({ setcard, guess, battle, end }) => ({
  setcard: markOf(setcard),
  guess: markOf(guess),
  battle: markOf(battle),
  end: markOf(end),
}));

/** The share of HP that each fighter has left, from 0 to 1, under the keys of a `Health`. A fighter who is missing is unhurt. */
export type Vigour = Record<number, number>;

export interface Entrant {
  readonly idUser: number;
  readonly idSvr: number;
  cards: readonly number[];
  vigour: Vigour;
  wins: number;
  attackedAt: number;
}

export interface Fight {
  readonly nTime: number;
  readonly bWin: number;
  readonly nLeftHpPer: number;
  readonly idUserAtker: number;
  readonly idUserDefender: number;
  readonly idReport: number;
}

/** A position that has been attacked. Without a `holder` its guard still defends it. */
export interface Post {
  holder?: { readonly idUser: number; readonly form: Formation };
  vigour: Vigour;
  /** The latest fight comes first. */
  fights: readonly Fight[];
}

/** One of the two servers of a group. */
export interface Camp {
  readonly idSvr: number;
  /** The number of positions that the server holds. */
  score: number;
  points: number;
  readonly skills: number[];
  offered: readonly number[];
  /** The stakes on this server, by role id. */
  readonly bets: Record<number, number | undefined>;
}

export interface Group {
  readonly idGroup: number;
  readonly round: number;
  readonly camps: readonly Camp[];
  readonly posts: Record<number, Post | undefined>;
  /** The number of attacks that the residents have made so far. */
  moves: number;
  idWinSvr: number;
}

export interface War {
  readonly week: number;
  /** The server that takes no part. It is known from the first day on, so that nobody registers there. */
  idSittingOut?: number;
  /** Empty until the draw. */
  groups: readonly Group[];
  /** The participants by role id. */
  readonly entrants: Record<number, Entrant | undefined>;
  /**
   * Whether the residents have joined. Creating the residents of four servers takes a while, so they join only when a player takes part in
   * the war or looks at it.
   */
  isMustered: boolean;
  /** The latest round that has begun. The heroes are healed when a round begins. */
  roundBegun: number;
}

/** `idSittingOut` is the server that sat out last; 0 if none has yet. */
const wars = sharedPart('pvp/serverBattle', (): { current?: War; idSittingOut: number } => ({ idSittingOut: 0 }));
const spectators = playerPart('pvp/serverBattle', () => ({ week: 0, guessItems: 0, idWatchedGroup: 0 }));

export const secondsIntoWar = ({ now }: GameServer): number => now - startOfWeek(now);

export function warOf(server: GameServer): War {
  const [kept, week] = [wars.of(server), startOfWeek(server.now)];
  if (kept.current?.week !== week) kept.current = { week, groups: [], entrants: {}, isMustered: false, roundBegun: 0 };
  const war = kept.current;
  if (war.groups.length) return war;
  war.idSittingOut ??= kept.idSittingOut = nextToSitOut(server);
  if (secondsIntoWar(server) >= DRAW) war.groups = drawGroups(SERVERS.filter((id) => id !== war.idSittingOut));
  return war;
}

/** The servers that fight this week, by their ids; none before the draw. */
export const serversOfWar = (server: GameServer): number[] =>
  SERVERS.filter((idSvr) => warOf(server).groups.some((group) => campOf(group, idSvr)));

/** The reports of all fights that the positions still list. */
export const reportsOfWar = (server: GameServer): number[] =>
  (wars.of(server).current?.groups ?? [])
    .flatMap(({ posts }) => Object.values(posts))
    .flatMap((post) => post?.fights.map(({ idReport }) => idReport) ?? []);

export function spectatorOf({ player, now }: Actor) {
  const spectator = spectators.of(player);
  if (spectator.week !== startOfWeek(now)) Object.assign(spectator, { week: startOfWeek(now), guessItems: GUESS_ITEMS_A_WEEK });
  return spectator;
}

/** The residents who register every week. They are of medium strength, so that a player can make the difference. */
export const volunteersOf = (server: GameServer): Actor[] =>
  residentsOf(server)
    .slice(27 - server.id)
    .slice(0, RESIDENTS_A_TEAM);

export function enter({ server, player }: Actor, cards: readonly number[] = []): void {
  warOf(server).entrants[player.id] = { idUser: player.id, idSvr: server.id, cards, vigour: {}, wins: 0, attackedAt: 0 };
}

export const entrantOf = ({ server, player }: Actor): Entrant | undefined => warOf(server).entrants[player.id];

export const entrantsOf = (server: GameServer): Entrant[] => Object.values(warOf(server).entrants).flatMap((one) => one ?? []);

/** A server's team, the leader first. He is the strongest player with an account, or else the strongest resident. */
export function teamOf(server: GameServer, idSvr: number): Actor[] {
  const ids = entrantsOf(server).flatMap((one) => (one.idSvr === idSvr ? one.idUser : []));
  return strongestFirst(actorsOf(server, ids)).sort((a, b) => Number(isResident(a.player)) - Number(isResident(b.player)));
}

export const isLeader = ({ server, player }: Actor): boolean => teamOf(server, server.id)[0]?.player === player;

export const strongestCardsOf = ({ player }: Actor): number[] =>
  Object.values(player.heroes)
    .sort((a, b) => (b.nBattlePower ?? 0) - (a.nBattlePower ?? 0))
    .slice(0, MOST_CARDS)
    .map(({ idCard }) => idCard);

/** The heroes that the player has chosen for the war, as far as he still has them. */
export const broughtBy = (actor: Actor): Hero[] => entrantOf(actor)?.cards.flatMap((id) => actor.player.heroes[id] ?? []) ?? [];

export const groupWithId = (server: GameServer, id: number): Group | undefined =>
  warOf(server).groups.find(({ idGroup }) => idGroup === id);

/** The server's group in the latest round that has begun. */
export function currentGroupOf(server: GameServer): Group | undefined {
  const { groups, roundBegun } = warOf(server);
  return groups.find((group) => group.round === roundBegun && campOf(group, server.id));
}

export const campOf = ({ camps }: Group, idSvr: number): Camp | undefined => camps.find((camp) => camp.idSvr === idSvr);

/** Whether the time is between two marks of the group's round. */
export function isBetween(server: GameServer, { round }: Group, from: keyof (typeof ROUNDS)[0], to: typeof from): boolean {
  return secondsIntoWar(server) >= ROUNDS[round - 1][from] && secondsIntoWar(server) < ROUNDS[round - 1][to];
}

/** The youngest server joins when its task is over. From then on one of the five sits out, each in turn. */
function nextToSitOut(server: GameServer): number {
  const isReady = (one?: GameServer) => !!one && isTaskOver(one, UNLOCKING_TASK);
  if (!SERVERS.every((id) => isReady(server.world.server(id)))) return SERVERS[SERVERS.length - 1];
  const { idSittingOut } = wars.of(server);
  return SERVERS.find((id) => id > idSittingOut) ?? SERVERS[0];
}

function drawGroups(servers: readonly number[]): Group[] {
  const newCamp = (place: number): Camp => ({ idSvr: servers[place], score: 0, points: 0, skills: [], offered: [], bets: {} });
  return PAIRINGS.flatMap((places, n) =>
    inPairs(places).map((pair, k) => ({
      idGroup: 2 * n + k + 1,
      round: n + 1,
      camps: pair.map(newCamp),
      posts: {},
      moves: 0,
      idWinSvr: 0,
    })),
  );
}
