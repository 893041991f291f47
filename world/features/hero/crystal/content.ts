import { BuyType } from '#wire/BuyType';
import { Func } from '#wire/Func';
import { Item } from '#wire/Item';
import { type FeatureContent, Page, table } from '#world/content/kit';
import { heroContent, LEVELS_A_RANK } from '#world/content/tables/heroRows';
import { rowsOf } from '#world/content/tables/table';
import { upTo } from '../common/gifts';

/** Up to this level, heroes are raised one by one. */
const FIRST_LEVEL = 100;

/**
 * The crystal rises as high as heroes can. Each level takes the star that it would take of a single hero: of three heroes during the first
 * half rank with that star, and of five from then on.
 */
const levels = rowsOf(Object.assign({}, ...(heroContent.tables ?? [])), 's_card_lev')
  .map((next) => ({ level: Number(next.sk_id) - 1, star: Number(next.sk_need_star) }))
  .filter(({ level }) => level >= FIRST_LEVEL)
  .map(({ level, star }, i, all) => ({
    sk_id: level,
    sk_need_star: star,
    sk_need_num: star === all[i - LEVELS_A_RANK / 2]?.star ? 5 : 3,
    sk_item_type1: Item.gold,
    sk_item_num1: 200_000 + 20_000 * i,
    sk_item_type2: Item.heroExperience,
    sk_item_num2: 150_000 + 15_000 * i,
    sk_item_type3: Item.breakthroughStone,
    sk_item_num3: 100 + 20 * i,
  }));

export const content: FeatureContent = {
  tables: [table('s_crystal_lev', ['sk_id'], levels)],
  counts: { 's_crystal_lev.sk_id': { of: 'hero level', first: FIRST_LEVEL, end: 'top' } },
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
