import { Func } from '#wire/Func';
import { Item } from '#wire/Item';
import { type FeatureContent, table } from '#world/content/kit';

/** The items that are in a guild's storage each day, and the price of one item in contribution. */
export const STORED = [
  { itemType: Item.recruitmentScroll, amount: 5, price: 150 },
  { itemType: Item.sixHoursOfGold, amount: 5, price: 160 },
  { itemType: Item.sixHoursOfLearning, amount: 5, price: 160 },
  { itemType: Item.smithsCrate, amount: 3, price: 250 },
  { itemType: Item.greaterSeal, amount: 2, price: 380 },
  { itemType: Item.chestOfChoice, amount: 1, price: 800 },
];

export const content: FeatureContent = {
  functions: { [Func.guildStorage]: { name: 'Storage', desc: 'One exchange a day.', icon: 'wooden-crate', level: 12 } },
  tables: [
    table(
      's_guild_depot_price',
      ['sk_id'],
      STORED.map(({ itemType, price }) => ({ sk_id: itemType, sk_item_type1: Item.contribution, sk_item_num1: price })),
    ),
  ],
};
