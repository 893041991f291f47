/** Pictures that say how a fight has gone. */

/** The medal of who has won, or lost. */
export const resultBadge = (isWon: boolean): string => `ywwd189_${isWon ? 1 : 2}_png`;

/** A star of a biography. */
export const starPicture = (isEarned: boolean): string => `ufbg148_${isEarned ? 2 : 1}_png`;
