/** The open-server boss. Its progress is the player's best damage, as in the ranking. */
export const OPEN_BOSS = 4432;
/** The page of tasks, and the activity that counts the fights for it. */
export const [OPEN_BOSS_TASKS, OPEN_BOSS_FIGHTS] = [4410, 10462];
