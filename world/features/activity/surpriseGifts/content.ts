import type { s_activity_config_item } from '#game/data/tables/s_activity_config';
import type { s_surprised_gift_item } from '#game/data/tables/s_surprised_gift';
import { Item } from '#wire/Item';
import { SpareAct } from '#wire/SpareAct';
import { type FeatureContent, idsOf, table } from '#world/content/kit';
import { wares } from '../packs/wares';

const ids = idsOf('activity', 48);

/** The row of this group decides how the tabs look. */
const TAB_GROUP = 19;

/** The offers. Each is made when the team reaches its `level`. */
export const surprises = [
  {
    level: 15,
    name: "Squire's Surprise",
    price: 180,
    limit: 2,
    goods: wares({ [Item.gold]: 100_000, [Item.breakthroughStone]: 100, [Item.heroExperience]: 50_000, [Item.recruitmentScroll]: 2 }),
  },
  {
    level: 30,
    name: "Knight's Surprise",
    price: 680,
    limit: 1,
    goods: wares({ [Item.breakthroughStone]: 400, [Item.recruitmentScroll]: 5, [Item.heroChest]: 1, [Item.chestOfChoice]: 1 }),
  },
].map((surprise, i) => ({ ...surprise, id: ids.row(i), gift: ids.gift(i) }));

export const content: FeatureContent = {
  packages: Object.fromEntries(surprises.map(({ gift, goods }) => [gift, goods])),
  tables: [
    table<s_surprised_gift_item & { sk_id: number }>(
      's_surprised_gift',
      ['sk_id'],
      surprises.map(({ id, name, gift, limit, price }) => ({
        sk_id: id,
        sk_name: name,
        sk_package: gift,
        sk_limit_num: limit,
        sk_price: price,
      })),
    ),
    table<s_activity_config_item>(
      's_activity_config',
      ['sk_actID'],
      [{ sk_actID: SpareAct.surpriseGifts, sk_actwnd: TAB_GROUP, sk_icon: 'medal_rose_present_png', sk_extra: 'Surprise' }],
    ),
  ],
};
