/** The medal of the winner or of the loser. */
export const resultBadge = (isWon: boolean): string => `ywwd189_${isWon ? 1 : 2}_png`;

/** A star in the result of a heroic biography. */
export const starPicture = (isEarned: boolean): string => `ufbg148_${isEarned ? 2 : 1}_png`;
