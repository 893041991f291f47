import type { s_week_card_item } from '#game/data/tables/s_week_card';
import { Func } from '#wire/Func';
import { Item } from '#wire/Item';
import { MAY_HAVE_WEEK_CARD, WEEK_CARD_BUNDLE, WeekCard } from '#wire/WeekCard';
import { type FeatureContent, type Goods, idsOf, table } from '#world/content/kit';
import { DIAMONDS_A_UNIT, paidPackages } from '../../shop/pay/packages';
import { titledBanner } from '../frame/pictures';
import { templates } from './templates';

const ids = idsOf('activity', 12);
/** The number of diamonds that each card's gift adds to those of the package. */
const BONUS_DIAMONDS = 20;

export type WeekCardRow = s_week_card_item & { sk_id: number };

const card = (type: number, name: string, price: number, atOnce: Goods[number], ...daily: Goods) => ({ type, name, price, atOnce, daily });

const CARDS = [
  card(WeekCard.eudemon, 'Eudemon Card', 98, [Item.frostEgg, 3], [Item.frostEgg, 1], [Item.smithsHammer, 2]),
  card(WeekCard.silver, 'Silver Card', 98, [Item.chestOfChoice, 2], [Item.boundDiamonds, 150], [Item.gold, 50_000]),
  card(WeekCard.third, 'Hero Card', 30, [Item.heroChest, 1], [Item.heroExperience, 30_000], [Item.breakthroughStone, 50]),
  card(WeekCard.fourth, 'Scroll Card', 68, [Item.recruitmentScroll, 10], [Item.recruitmentScroll, 3], [Item.gold, 20_000]),
  card(WeekCard.void, 'Void Card', 128, [Item.chestOfChoice, 3], [Item.boundDiamonds, 200], [Item.breakthroughStone, 100]),
];

export const packageOfCard = (type: number): number => ids.row(type);
const [giftOfCard, dailyGiftOfCard] = [(type: number) => ids.gift(type), (type: number) => ids.gift(10 + type)];

const BUNDLED = CARDS.slice(0, 2);
const sold = (name: string, price: number, gift: number) => ({ name, price, diamonds: price * DIAMONDS_A_UNIT, gift });
const opens = (name: string, icon: string) => ({ name, desc: 'A reward on each of seven days.', icon, level: 22, hidden: true });

export const content: FeatureContent = {
  functions: {
    [Func.eudemonWeekCards]: opens('Week Cards', 'ticket'),
    [Func.weekCard3]: opens('Hero Card', 'crested-helmet'),
    [Func.weekCard4]: opens('Scroll Card', 'tied-scroll'),
  },
  privileges: { [MAY_HAVE_WEEK_CARD]: [0, 0, 1] },
  tables: [
    table<WeekCardRow>(
      's_week_card',
      ['sk_id'],
      CARDS.map(({ type }) => ({ sk_id: type, sk_grade_id: packageOfCard(type), sk_package: dailyGiftOfCard(type), sk_time: 7 })),
    ),
    paidPackages({
      ...Object.fromEntries(CARDS.map(({ type, name, price }) => [packageOfCard(type), sold(name, price, giftOfCard(type))])),
      [WEEK_CARD_BUNDLE]: { ...sold('Both Week Cards', 128, giftOfCard(0)), diamonds: 2 * (98 * DIAMONDS_A_UNIT + BONUS_DIAMONDS) },
    }),
  ],
  packages: {
    ...Object.fromEntries(CARDS.map(({ type, atOnce }) => [giftOfCard(type), [[Item.diamonds, BONUS_DIAMONDS], atOnce]])),
    ...Object.fromEntries(CARDS.map(({ type, daily }) => [dailyGiftOfCard(type), daily])),
    [giftOfCard(0)]: BUNDLED.map(({ atOnce }) => atOnce),
  },
  pictures: () => ({
    yw122_2_jpg: titledBanner('ember', 'crested-helmet', 'Hero Card', 'Seven days of growth.'),
    yw122_1_jpg: titledBanner('sea', 'tied-scroll', 'Scroll Card', 'Seven days of recruits.'),
  }),
  templates,
};
