import { CONTRIBUTION } from '#game/ui/guild/home/guildRecords';
import { Func } from '#wire/Func';
import { type FeatureContent, table } from '#world/content/kit';
import { Thing } from '#world/features/shop/goods/things';

/** The items that are in a guild's storage each day, and the price of one item in contribution. */
export const STORED = [
  { itemType: Thing.scroll, amount: 5, price: 150 },
  { itemType: Thing.goldOf6Hours, amount: 5, price: 160 },
  { itemType: Thing.learningOf6Hours, amount: 5, price: 160 },
  { itemType: Thing.smithsCrate, amount: 3, price: 250 },
  { itemType: Thing.greaterSeal, amount: 2, price: 380 },
  { itemType: Thing.chestOfChoice, amount: 1, price: 800 },
];

export const content: FeatureContent = {
  functions: { [Func.guildStorage]: { name: 'Storage', desc: 'One exchange a day.', icon: 'wooden-crate', level: 12 } },
  tables: [
    table(
      's_guild_depot_price',
      ['sk_id'],
      STORED.map(({ itemType, price }) => ({ sk_id: itemType, sk_item_type1: CONTRIBUTION, sk_item_num1: price })),
    ),
  ],
};
