/** The gold touch's type in `CreateSacrifice` and `s_sacrifice_price`. */
export const GOLD_TOUCH = 1;
/** An item that pays for one touch. */
export const TOUCH_TICKET = 15;

export const TouchPrivilege = {
  limit: 1,
  /** In hundredths of a percent. */
  doubleChance: 66,
  tripleChance: 67,
  /** The same, by the growth-VIP level. */
  growthBonus: 503,
} as const;

export const goldOfTouch = (idleGold: number, growthBonus: number): number => Math.floor((idleGold * (10_000 + growthBonus)) / 10_000);
