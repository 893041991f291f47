import type { s_sacrifice_price_item } from '#game/data/tables/s_sacrifice_price';
import { type FeatureContent, table } from '#world/content/kit';
import { diamondPacks, giftOf } from './offers';
import { skins, templates } from './templates';

/** The prices of the first, second… pack, in tenths of the full price. */
const TENTHS = [3, 5, 7, 9, 10];

const prices = Object.values(diamondPacks).flatMap(({ buyType, fullPrice }) =>
  TENTHS.map((tenths, i) => ({ sk_type: buyType, sk_count: i + 1, sk_emoney_price: (fullPrice * tenths) / 10, sk_org_price: fullPrice })),
);

export const content: FeatureContent = {
  tables: [table<s_sacrifice_price_item>('s_sacrifice_price', ['sk_type', 'sk_count'], prices)],
  packages: Object.fromEntries(
    Object.entries(diamondPacks).map(([actId, { itemType, amount }]) => [giftOf(Number(actId)), [[itemType, amount]]]),
  ),
  templates,
  skins,
};
