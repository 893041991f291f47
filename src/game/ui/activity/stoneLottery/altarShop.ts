import { Item } from '#wire/Item';

/** The shop behind the altar, and the points that it takes. */
export const ALTAR_SHOP = { shopType: 220, itemType: Item.altarPoints } as const;
