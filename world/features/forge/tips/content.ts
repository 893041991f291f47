import { REUSE_UNLOCK_TYPE, type s_reuse_item_item } from '#game/data/tables/s_reuse_item';
import { Func } from '#wire/Func';
import { Item } from '#wire/Item';
import { type FeatureContent, idsOf, Page, Sketch, table } from '#world/content/kit';
import { CAMP_SEAL, GOD_IRON } from '../equipment/content';

const ids = idsOf('forge', 2);
export const BOX_DAYS = [1, 2, 3];

const rowGround = (colour: string, stroke: string) => new Sketch(540, 92).box(2, 2, 536, 88, 14, { fill: colour, stroke, line: 3 });

export const content: FeatureContent = {
  items: {
    [Item.threeDayGift]: {
      name: 'Three-Day Gift',
      quality: 4,
      page: Page.things,
      icon: 'present',
      desc: 'One pack a day, for three days.',
      to: Func.bag,
    },
  },
  packages: {
    [ids.gift(1)]: [
      [Item.diamonds, 50],
      [Item.gold, 20_000],
    ],
    [ids.gift(2)]: [
      [Item.diamonds, 100],
      [GOD_IRON, 10],
    ],
    [ids.gift(3)]: [
      [Item.diamonds, 200],
      [CAMP_SEAL, 2],
    ],
  },
  tables: [
    table<s_reuse_item_item>(
      's_reuse_item',
      ['sk_item_type', 'sk_value'],
      BOX_DAYS.map((day) => ({
        sk_unlock_type: REUSE_UNLOCK_TYPE.SGIN,
        sk_item_type: Item.threeDayGift,
        sk_value: day,
        sk_package: ids.gift(day),
      })),
    ),
  ],
  pictures: () => ({ ywbg961_1_png: rowGround('#161f47', '#3a4d96'), ywbg961_2_png: rowGround('#4a3312', '#eeb243') }),
};
