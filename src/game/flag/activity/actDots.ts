/** Pages of login days on which only the days that the player was there light a tab. */
export const LOGIN_BIT_ACTS: readonly number[] = [642, 666, 667, 668, 669, 671];
