import { strFormat, strGet } from '#core/base/strings';

/** Plus the round. */
const ROUND_NAME = 440000213;
const NAME_WITH_SERVER = 420000243;
const VACANT = 420000514;
const NO_PLACING = 440000236;
/** The placings with a name, each with the worst place that it stands for. */
const PLACINGS = [
  [1, 440000231],
  [2, 440000232],
  [4, 440000233],
  [8, 440000234],
  [16, 440000235],
] as const;

/** The pictures that say how a side has fared. */
export const [WON_PICTURE, LOST_PICTURE] = ['ywwd511_2_png', 'ywwd511_1_png'];

export const roundName = (round: number): string => strGet(ROUND_NAME + round);

/** "Champion", "Top 8". 0 is no placing. */
export const placingName = (place: number): string => strGet(PLACINGS.find(([worst]) => place > 0 && place <= worst)?.[1] ?? NO_PLACING);

/** "S2 Ada" for Ada of server 2002. */
export const serverName = (idServer: number, name: string): string => strFormat(NAME_WITH_SERVER, Math.max(idServer % 1000, 1), name);

export const vacantName = (): string => strGet(VACANT);
