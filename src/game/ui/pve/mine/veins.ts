/** Rules of the mine for client and server. Linked positions of one guild form a chain, which gives a bonus. */

import { mineConstants } from '#game/data/constants/mine';
import { MINUTE_S } from '#platform/time/durations';

export const MIN_AREA = 1;
export const MAX_AREA = 9;
/** The positions of an area. */
export const POSITIONS = [1, 2, 3, 4, 5, 6, 7, 8, 9];
export const MID_POS = 5;
/** The number that windows use for the private mine, after those of the nine positions. */
export const PRIVATE_PLACE = 10;

export const RAPID_PRIVILEGE = 87;
/** The server-wide task that decides which rewards the mine gives. */
export const MINE_TASK = 1;
/** Bonuses and shares are in ten-thousandths. */
export const WHOLE = 10_000;

/** The defender of a position, seen from the player. */
export enum MineFight {
  guard = 1,
  holder = 2,
  /** The player himself. */
  own = 3,
}

/** Pairs of neighbouring positions. The links between them are numbered from 1. */
export const LINKS: readonly (readonly [number, number])[] = [
  [1, 2],
  [1, 3],
  [3, 7],
  [2, 8],
  [7, 8],
  [4, 5],
  [5, 6],
  [2, 5],
  [4, 9],
  [4, 6],
  [5, 8],
  [6, 9],
];

const neighboursOf = (pos: number): number[] => LINKS.flatMap(([a, b]) => (a === pos ? [b] : b === pos ? [a] : []));

/** The position itself and those of `held` that can be reached from it over links, directly or through each other. */
export function chainOf(pos: number, held: readonly number[]): number[] {
  const chain = [pos];
  for (const reached of chain) chain.push(...neighboursOf(reached).filter((next) => held.includes(next) && !chain.includes(next)));
  return chain;
}

/** The guild that holds each position of an area: its name or its id, and nothing for a guard or a player without one. */
export type GuildAt = (pos: number) => string | number | undefined;

/** The player's own position and those of his guild that are chained to it. */
function guildChainOf(pos: number, guildAt: GuildAt): number[] {
  const guild = guildAt(pos);
  return chainOf(pos, guild ? POSITIONS.filter((other) => guildAt(other) === guild) : []);
}

export const chainBonusOf = (pos: number, guildAt: GuildAt): number =>
  mineConstants.getScoreAddtionByNum(guildChainOf(pos, guildAt).length);

/** Whether the holder of the middle position fights for this one, because both are in one chain. */
export const isBacked = (pos: number, guildAt: GuildAt): boolean => pos !== MID_POS && guildChainOf(MID_POS, guildAt).includes(pos);

export const isHeldWhole = (guildAt: GuildAt): boolean => guildChainOf(MID_POS, guildAt).length === POSITIONS.length;

export const pointsAMinute = (award: number, multiplier: number, bonus: number): number =>
  Math.floor((award * multiplier * (WHOLE + bonus)) / WHOLE);

/** The price in diamonds for ending a cooldown. A minute that has begun counts as a whole one. */
export const priceOfCooldown = (secondsLeft: number): number => Math.ceil(secondsLeft / MINUTE_S) * mineConstants.ORE_BUY_TIME_COST;
