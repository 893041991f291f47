import { BuyType } from '#wire/BuyType';
import { Func } from '#wire/Func';
import { Item } from '#wire/Item';
import { type FeatureContent, Page, table } from '#world/content/kit';
import { upTo } from '../common/gifts';

/** Up to this level, heroes are raised one by one. */
const FIRST_LEVEL = 100;

const levels = upTo(9, 0).map((i) => ({
  sk_id: FIRST_LEVEL + i,
  sk_need_star: i < 5 ? 7 : 9,
  sk_need_num: i < 3 ? 3 : 5,
  sk_item_type1: Item.gold,
  sk_item_num1: 200_000 + 20_000 * i,
  sk_item_type2: Item.heroExperience,
  sk_item_num2: 150_000 + 15_000 * i,
  sk_item_type3: Item.breakthroughStone,
  sk_item_num3: 100 + 20 * i,
}));

export const content: FeatureContent = {
  tables: [table('s_crystal_lev', ['sk_id'], levels)],
  items: {
    [Item.crystalKey]: {
      name: 'Crystal Key',
      quality: 5,
      page: Page.things,
      icon: 'boss-key',
      desc: 'Opens slots of the crystal.',
      from: [Func.talentShop],
      to: Func.crystalSlots,
    },
  },
  // The prices in crystal keys.
  prices: { [BuyType.crystalSlot]: upTo(45).map((count) => 10 * count) },
};
