/** The gold touch's type in `CreateSacrifice` and `s_sacrifice_price`. */
export const GOLD_TOUCH = 1;

export const TouchPrivilege = {
  limit: 1,
  /** This and the next one are chances in hundredths of a percent. */
  doubleChance: 66,
  tripleChance: 67,
  /** The bonus on the gold, in hundredths of a percent, by the growth-VIP level. */
  growthBonus: 503,
} as const;

export const goldOfTouch = (idleGold: number, growthBonus: number): number => Math.floor((idleGold * (10_000 + growthBonus)) / 10_000);
