/** The page of tasks, and the activity that counts the fights for it. */
export const [OPEN_BOSS_TASKS, OPEN_BOSS_FIGHTS] = [4410, 10462];
