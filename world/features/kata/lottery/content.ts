/*
 * Sets up the kata draw: its price, the chance of every card, the points item and the box with a
 * card of each kind. The draw and the box use card ids with one star.
 */
import type { s_lottery_item } from '#game/data/tables/s_lottery';
import type { s_lottery_probability_item } from '#game/data/tables/s_lottery_probability';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { BOX_PRIVILEGE, KATA_DRAW } from '#game/ui/kata/lottery/boxPoints';
import { BuyType } from '#wire/BuyType';
import { Item } from '#wire/Item';
import { type FeatureContent, groupedTable, Page, shine, table } from '#world/content/kit';
import { kataCard, kinds } from '../cards/kinds';

export const POINTS_A_DRAW = 10;

/**
 * The percentages add up to 100. Object keys like these are walked in ascending order, so the rows
 * begin with quality 5.
 */
const PERCENT_BY_QUALITY = { 7: 2, 6: 14, 5: 84 };
const BOX_QUALITY = 7;

/**
 * Chances are in hundredths of a percent, shared evenly by the eight kinds: 25 for a card of
 * quality 7, 175 for quality 6 and 1050 for quality 5, 10000 in all.
 */
const chances = Object.entries(PERCENT_BY_QUALITY).flatMap(([quality, percent]) =>
  kinds.map(({ kind }) => ({
    sk_lottery: KATA_DRAW,
    itemType: kataCard(kind, Number(quality)),
    itemNum: 1,
    probability: (100 * percent) / kinds.length,
  })),
);

export const content: FeatureContent = {
  tables: [
    table<s_lottery_item>(
      's_lottery',
      ['sk_id'],
      [{ sk_id: KATA_DRAW, sk_cost_itemtype: Item.diamonds, sk_cost_itemnum: 150, sk_multi_num: 3, sk_multi_cost_itemnum: 400 }],
    ),
    groupedTable<s_lottery_probability_item>('s_lottery_probability', ['sk_lottery'], chances),
  ],
  items: {
    [Item.kataPoints]: {
      name: 'Kata Points',
      quality: 5,
      page: Page.none,
      icon: 'yin-yang',
      desc: 'Earned by kata draws. VIP players buy a card of their choice with them.',
    },
  },
  packages: { [ZX_GLOBAL.KATA_LOTTERY_BOX_GIFT]: kinds.map(({ kind }) => [kataCard(kind, BOX_QUALITY), 1]) },
  prices: { [BuyType.kataBox]: [100, 100, 200] },
  privileges: { [BOX_PRIVILEGE]: [0, 1] },
  effects: () => ({ ktck: { ani1: shine('#c08aff'), ani2: shine('#ffe08a') } }),
};
