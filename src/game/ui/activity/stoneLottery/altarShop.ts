/** The shop behind the altar, and the points that it takes. */
export const ALTAR_SHOP = { shopType: 220, itemType: 1_067_201 } as const;
