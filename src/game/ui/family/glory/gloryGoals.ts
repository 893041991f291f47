/** The achievement types of the glory window's four tasks, in their order. */
export const GloryTask = { prayers: 110208, ladderFights: 110209, mapBattles: 110210, bossFights: 110211 } as const;
export const GLORY_TASKS: readonly number[] = Object.values(GloryTask);

/** The achievement type of the rewards for glory levels. */
export const GLORY_UPGRADES = 220045;
