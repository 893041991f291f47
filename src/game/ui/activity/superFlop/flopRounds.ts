/** The rounds of the super flop, and the groups of prizes that each offers. */

export const CARDS = 15;
export const TENTH = 10;
/** The `sk_type` of a group. */
export const GroupType = { ordinary: 1, tenth: 2 } as const;
const FIRST_TENTH_GROUP = 1000;

/** Rounds count from 1 to 10, and begin again. */
export const shownRound = (round: number): number => round % TENTH || TENTH;

export const isGroupOfRound = (group: number, round: number): boolean => group >= FIRST_TENTH_GROUP === (shownRound(round) === TENTH);
