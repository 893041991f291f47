export const BLESSING = 672;
/** The activities whose tasks bring tickets. */
export const MS_BLESSING_ACT_LIST: readonly number[] = [4400, 4401, 10100, 10101];
