/** What the tournaments have in common: a match of two players, and the bets on it. */
import { payoutOf } from '#game/ui/pvp/guessing/stakes';
import type { Actor } from '#world/game/Actor';
import { realmDice } from '#world/game/dice';
import { fightOffstage } from '#world/game/fight';
import type { GameServer } from '#world/game/GameServer';
import { battlePowerOf } from '#world/game/goods';
import { lineUpOf } from '#world/game/lineUps';
import type { Session } from '#world/game/Session';

export interface Match {
  /** Two role ids. */
  readonly fighters: readonly number[];
  /** 0 until the match is fought. */
  idWinner: number;
  idReport: number;
}

export interface Bet {
  readonly idBacked: number;
  readonly stake: number;
}

/** The bets on the featured match of a round. */
export interface Book {
  /** The number of residents who back each side. */
  readonly crowd: readonly number[];
  /** The bets by the role id of who placed them. */
  readonly bets: Record<number, Bet | undefined>;
}

export const strongestFirst = (actors: readonly Actor[]): Actor[] =>
  actors.toSorted((a, b) => battlePowerOf(b) - battlePowerOf(a) || a.player.id - b.player.id);

export const actorsOf = ({ world }: GameServer, ids: readonly number[]): Actor[] => ids.flatMap((id) => world.actorOf(id) ?? []);

/** All online players of all servers. */
export const onlineOf = ({ world }: GameServer): Session[] => world.servers.flatMap(({ playing }) => playing);

/** Turns [a, b, c, d] into [a, b] and [c, d]. The last of an odd number is left out. */
export const inPairs = (ids: readonly number[]): number[][] => ids.flatMap((id, n) => (n % 2 ? [[ids[n - 1], id]] : []));

export const newMatch = (fighters: readonly number[]): Match => ({ fighters, idWinner: 0, idReport: 0 });

export function newBook(server: GameServer): Book {
  const dice = realmDice(server, 'spectators');
  return { crowd: [dice.between(5, 30), dice.between(5, 30)], bets: {} };
}

/** Fights the match, in which both players use the formation `form`, and keeps the report. */
export function fightOut(server: GameServer, match: Match, topType: number, form: number): void {
  const [left, right] = actorsOf(server, match.fighters).map((actor) => lineUpOf(actor, form));
  const { won, idReport } = fightOffstage(server, { idTarget: match.fighters[1], topType }, [{ left, right }]);
  Object.assign(match, { idWinner: match.fighters[won ? 0 : 1], idReport });
}

/** The number of players and residents who back each side. */
export const backersOf = ({ fighters }: Match, { crowd, bets }: Book): number[] =>
  fighters.map((id, side) => crowd[side] + Object.values(bets).filter((bet) => bet?.idBacked === id).length);

/** Calls `pay` for each right guess with the points that it has won. */
export function settleBets(server: GameServer, match: Match, book: Book, rate: number, pay: (winner: Actor, points: number) => void): void {
  for (const backer of actorsOf(server, Object.keys(book.bets).map(Number))) {
    const bet = book.bets[backer.player.id];
    if (bet?.idBacked === match.idWinner) pay(backer, payoutOf(bet.stake, rate));
  }
}
