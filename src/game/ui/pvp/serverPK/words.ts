import { strFormat, strGet } from '#core/base/strings';

/** The text id of a round's name is this number plus the round. */
const ROUND_NAME = 440000213;
const NAME_WITH_SERVER = 420000243;
const VACANT = 420000514;
const NO_PLACING = 440000236;
/** The worst place that belongs to each placing, and the placing's name. */
const PLACINGS = [
  [1, 440000231],
  [2, 440000232],
  [4, 440000233],
  [8, 440000234],
  [16, 440000235],
] as const;

/** The marks for the winner and the loser of a match. */
export const [WON_PICTURE, LOST_PICTURE] = ['ywwd511_2_png', 'ywwd511_1_png'];

export const roundName = (round: number): string => strGet(ROUND_NAME + round);

/** Texts like "Champion" or "Top 8". A place of 0 means that the player is not placed. */
export const placingName = (place: number): string => strGet(PLACINGS.find(([worst]) => place > 0 && place <= worst)?.[1] ?? NO_PLACING);

/** "S2 Ada" for a player Ada on server 2002. */
export const serverName = (idServer: number, name: string): string => strFormat(NAME_WITH_SERVER, Math.max(idServer % 1000, 1), name);

export const vacantName = (): string => strGet(VACANT);
