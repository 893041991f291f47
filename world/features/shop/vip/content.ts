import type { s_activity_config_item } from '#game/data/tables/s_activity_config';
import type { s_privilege_card_item } from '#game/data/tables/s_privilege_card';
import type { s_vip_right_item } from '#game/data/tables/s_vip_right';
import type { s_vip_treasure_item } from '#game/data/tables/s_vip_treasure';
import { funcOfCard, MAY_BUY_QUICK_FIGHT_CARD, TIMED_CARDS, VOYAGE_CARDS } from '#game/ui/shop/vip/cardTerms';
import { HOUR_S } from '#platform/time/durations';
import { AchieveType } from '#wire/AchieveType';
import { Func } from '#wire/Func';
import { Item } from '#wire/Item';
import { LocalAct } from '#wire/LocalAct';
import { emblem, type FeatureContent, type Goods, idsOf, table } from '#world/content/kit';
import { DIAMONDS_A_UNIT, paidPackages } from '../pay/packages';
import { hasWaresFor } from '../vipShops/wares';

const ids = idsOf('shop', 1);

// ---- levels

/** The number of the privilege whose values are the experience for each VIP level. */
export const EXPERIENCE_NEEDED = 0;
const THRESHOLDS = [0, 60, 300, 1000, 2000, 5000, 10000, 15000, 20000, 30000, 50000, 80000, 120000, 180000, 250000, 400000];
const LEVELS = THRESHOLDS.map((_, level) => level);
/** The group of goals that no list shows. */
const UNLISTED = 31;

const giftOf = (level: number): Goods => [
  [Item.recruitmentScroll, 2 * level],
  [Item.gold, 20000 * level],
  [Item.breakthroughStone, 30 * level],
  ...(level % 3 ? [] : [[Item.heroChest, level / 3] as const]),
];

// ---- privilege cards

/** The voyage cards, in the order of `VOYAGE_CARDS`. */
const VOYAGE_OFFERS = [
  { name: 'Advanced Voyage Card', sign: 'sailboat', price: 280, vip: 1 },
  { name: 'Super Voyage Card', sign: 'galleon', price: 680, vip: 3 },
  { name: 'Epic Voyage Card', sign: 'compass', price: 2480, vip: 5 },
  { name: 'Legendary Voyage Card', sign: 'anchor', price: 2980, vip: 7 },
  { name: 'Ultimate Voyage Card', sign: 'ship_wheel', price: 3680, vip: 9 },
];
const voyageCards = VOYAGE_CARDS.map((terms, i) => ({ ...terms, ...VOYAGE_OFFERS[i], gift: ids.gift(100 + i) }));

export const KATA_CARD = { privilege: 1, rmbPackage: ids.row(100) };
const moneyCards = [
  { ...TIMED_CARDS[0], name: 'Quick Fight Card', sign: 'sprint', price: 30, gift: ids.gift(110) },
  { ...TIMED_CARDS[1], name: 'Swift Fight Card', sign: 'fast_forward_button', price: 68, gift: ids.gift(111) },
  { ...KATA_CARD, actID: LocalAct.kataCard, name: 'Kata Card', sign: 'card_pick', price: 98, gift: ids.gift(112) },
];
const cards = [...moneyCards, ...voyageCards];
const CARD_GROUP = 6;

// ---- timed treasures

const TREASURE_OFFERS: readonly { level: number; price: number; goods: Goods }[] = [
  {
    level: 3,
    price: 30,
    goods: [
      [102100, 1],
      [Item.recruitmentScroll, 10],
      [Item.gold, 100000],
    ],
  },
  {
    level: 6,
    price: 128,
    goods: [
      [Item.heroChest, 3],
      [Item.recruitmentScroll, 30],
      [Item.breakthroughStone, 500],
    ],
  },
  {
    level: 9,
    price: 328,
    goods: [
      [Item.chestOfChoice, 5],
      [Item.heroChest, 6],
      [Item.recruitmentScroll, 60],
    ],
  },
];
export const TREASURES = TREASURE_OFFERS.map((offer) => ({
  ...offer,
  rmbPackage: ids.row(200 + offer.level),
  gift: ids.gift(200 + offer.level),
}));
export const TREASURE_LASTS_S = 12 * HOUR_S;

const marked = (value: string | number) => `<font color=0xB5540C>${value}</font>`;

function privilegesOf(level: number): string {
  if (!level)
    return `• Every recharge brings VIP points, ${marked(DIAMONDS_A_UNIT)} for each unit of money.\n• Each level has a gift, and privileges that stay.`;
  const allowed = [moneyCards[0], ...voyageCards.filter(({ vip }) => vip <= level)];
  return [
    `Reached with ${marked(THRESHOLDS[level])} VIP points.`,
    `The treasure chest brings ${marked(`${5 * level}%`)} more gold and experience.`,
    ...(hasWaresFor(level) ? [`The goods of ${marked(`VIP ${level}`)} in the VIP shops.`] : []),
    ...allowed.map(({ name }) => `You may buy the ${marked(name)}.`),
    ...TREASURES.filter((treasure) => treasure.level === level).map(
      () => `A ${marked('VIP treasure')} for twelve hours, or until the next one.`,
    ),
  ]
    .map((line) => `• ${line}`)
    .join('\n');
}

const byId = <T, V>(list: readonly T[], entry: (of: T) => readonly [number | string, V]) => Object.fromEntries(list.map(entry));

/** The second quick-fight card adds an icon to the map, so it starts later: a newcomer already has many icons there. */
function levelOfCard(actID: number): number {
  if (funcOfCard(actID) === Func.activityQuickFight) return 17;
  return VOYAGE_CARDS.some((card) => card.actID === actID) ? 20 : 13;
}

export const content: FeatureContent = {
  functions: {
    [Func.vip]: { name: 'VIP', desc: 'Privileges for those who recharge.', icon: 'crown' },
    [Func.rechargeVip]: { name: 'VIP Gifts', desc: 'A gift with every VIP level.', icon: 'crown' },
    [Func.rechargePrivileges]: { name: 'Privilege Cards', desc: 'Cards that make life easier.', icon: 'ticket', level: 13, hidden: true },
    [Func.vipLevelGift]: {
      name: 'VIP Treasure',
      desc: `On offer at VIP ${TREASURES.map(({ level }) => level).join(', ')}.`,
      icon: 'open-treasure-chest',
    },
    ...byId(cards, ({ actID, name, sign }) => [
      funcOfCard(actID),
      {
        name,
        desc: 'A privilege card.',
        icon: sign.replaceAll('_', '-'),
        level: levelOfCard(actID),
      },
    ]),
  },
  privileges: { [EXPERIENCE_NEEDED]: THRESHOLDS, [MAY_BUY_QUICK_FIGHT_CARD]: [0, 1] },
  settings: { ...byId(voyageCards, (card) => [card.giftSetting, card.gift]), ...byId(voyageCards, (card) => [card.vipSetting, card.vip]) },
  prices: byId(voyageCards, ({ sacType, price }) => [sacType, [price]]),
  packages: {
    ...byId(LEVELS.slice(1), (level) => [ids.gift(level), giftOf(level)]),
    ...byId(voyageCards, ({ gift, price }): [number, Goods] => [
      gift,
      [
        [Item.gold, 200 * price],
        [Item.heroExperience, 100 * price],
      ],
    ]),
    ...byId(moneyCards, ({ gift, price }): [number, Goods] => [
      gift,
      [
        [Item.gold, 2000 * price],
        [Item.breakthroughStone, 2 * price],
      ],
    ]),
    ...byId(TREASURES, ({ gift, goods }) => [gift, goods]),
  },
  goals: byId(LEVELS.slice(1), (level) => [
    ids.row(level),
    { group: UNLISTED, counter: AchieveType.vipGift, goal: level + 1, text: `Reach VIP ${level}`, gift: ids.gift(level) },
  ]),
  tables: [
    paidPackages({
      ...byId(moneyCards, ({ rmbPackage, name, price, gift }) => [rmbPackage, { name, price, gift, diamonds: price * DIAMONDS_A_UNIT }]),
      ...byId(TREASURES, ({ rmbPackage, level, price, gift }) => [
        rmbPackage,
        { name: `VIP ${level} Treasure`, price, gift, diamonds: price * DIAMONDS_A_UNIT },
      ]),
    }),
    table<s_vip_right_item & { sk_id: number }>(
      's_vip_right',
      ['sk_id'],
      LEVELS.map((level) => ({ sk_id: level, sk_desc: privilegesOf(level) })),
    ),
    table<s_vip_treasure_item>(
      's_vip_treasure',
      ['sk_lev'],
      TREASURES.map(({ level, rmbPackage, gift }) => ({
        sk_lev: level,
        sk_goods_type: rmbPackage,
        sk_package_id: gift,
        sk_valid_time: TREASURE_LASTS_S,
        sk_desc: 'For your new rank, and only once.',
        sk_img: 'emblem_gold_open_treasure_chest_png',
      })),
    ),
    table<s_activity_config_item>(
      's_activity_config',
      ['sk_actID'],
      cards.map(({ actID, name, sign }) => ({ sk_actID: actID, sk_actwnd: CARD_GROUP, sk_extra: name, sk_icon: `emblem_sea_${sign}_png` })),
    ),
    table<s_privilege_card_item & { sk_id: number }>(
      's_privilege_card',
      ['sk_id'],
      [{ sk_id: KATA_CARD.privilege, sk_rmb_lev: KATA_CARD.rmbPackage }],
    ),
  ],
  pictures: () => ({ vip_title_png: emblem('gold', 'crown'), growth_vip_title_png: emblem('forest', 'laurel-crown') }),
};
