/** The VIP privileges that concern the gold touch. */
export const TouchPrivilege = {
  limit: 1,
  /** This and the next one are chances in hundredths of a percent. */
  doubleChance: 66,
  tripleChance: 67,
  /** The bonus on the gold, in hundredths of a percent, by the growth-VIP level. */
  growthBonus: 503,
} as const;

export const goldOfTouch = (idleGold: number, growthBonus: number): number => Math.floor((idleGold * (10_000 + growthBonus)) / 10_000);
