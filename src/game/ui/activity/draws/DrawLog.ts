/** The types of the public logs that activities keep. */
export const DrawLog = { runeMine: 7, luckyBox1: 8, luckyBox2: 9, talentBox: 10, goldenEgg: 11 } as const;
