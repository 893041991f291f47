import type { s_activity_map_item } from '#game/data/tables/s_activity_map';
import type { s_cs_arena_award_item } from '#game/data/tables/s_cs_arena_award';
import type { s_cs_arena_rank_item } from '#game/data/tables/s_cs_arena_rank';
import type { s_diy_package_item } from '#game/data/tables/s_diy_package';
import type { s_sgmap_type_item } from '#game/data/tables/s_sgmap_type';
import { E_BATTLE_TYPE } from '#game/ui/pve/adventure/E_BATTLE_TYPE';
import { Func } from '#wire/Func';
import { Item } from '#wire/Item';
import { MapType } from '#wire/MapType';
import { Ranking } from '#wire/Ranking';
import { type FeatureContent, fill, type Goods, hitBurst, idsOf, Page, rest, shine, table } from '#world/content/kit';
import { adventureCard } from '#world/features/pve/adventure/card';
import { ticketButton } from '../arena/templates';
import { placeRewards } from '../rankings/placeRewards';

const ids = idsOf('pvp', 2);
export const NAME = 'Cross-server Arena';
const EVERY_DAY = 1111111;

export const VICTORY_GIFT = ids.gift(1);
export const SEASONS = 3;
const SHOWN_REWARDS = ids.gift(2);
const CHOICES: Goods = [
  [Item.recruitmentScroll, 5],
  [Item.breakthroughStone, 300],
  [Item.gold, 200_000],
];

const tier = (name: string, badge: string, from: number, gift: Goods[number], ...extra: Goods) => ({ name, badge, from, gift, extra });
const TIERS = [
  tier('Bronze', 'ember_round_shield', 0, [Item.gold, 20_000], [Item.diamonds, 100], [Item.duelTicket, 2]),
  tier('Silver', 'frost_checked_shield', 20, [Item.diamonds, 50], [Item.diamonds, 150], [Item.championsChoice, 1]),
  tier('Gold', 'gold_winged_shield', 60, [Item.recruitmentScroll, 2], [Item.diamonds, 200], [Item.breakthroughStone, 200]),
  tier('Emerald', 'forest_laurel_crown', 120, [Item.breakthroughStone, 150], [Item.diamonds, 300], [Item.recruitmentScroll, 5]),
  tier('Diamond', 'sea_cut_diamond', 220, [Item.diamonds, 200], [Item.diamonds, 400], [Item.breakthroughStone, 500]),
  tier('Legend', 'void_crown', 360, [Item.recruitmentScroll, 10], [Item.diamonds, 600], [Item.recruitmentScroll, 10]),
];
const giftOf = (n: number) => ids.gift(10 + n);
const extraOf = (n: number) => ids.gift(20 + n);

/** The diamonds that a season brings to each band of places. The key is the last place of the band. */
const PRIZES = { 1: 1500, 2: 1200, 3: 1000, 10: 700, 50: 400, 100: 200, 999: 100 };
const places = placeRewards(
  Ranking.csArena,
  ids.gift(100),
  Object.entries(PRIZES).map(([last, diamonds]) => [
    Number(last),
    [
      [Item.diamonds, diamonds],
      [Item.recruitmentScroll, diamonds / 100],
      [Item.breakthroughStone, diamonds / 2],
    ],
  ]),
  1,
);

const tierRows = TIERS.map(({ name, badge, from }, n) => ({
  sk_id: n + 1,
  sk_rank_name: name,
  sk_rank_png: `emblem_${badge}_png`,
  sk_score_begin: from,
  sk_score_end: TIERS[n + 1]?.from ?? from,
}));
const giftRows = Array.from({ length: SEASONS }, (_, season) =>
  TIERS.map((_, n) => ({ sk_season: season + 1, sk_rank: n + 1, sk_normal_gift: giftOf(n), sk_privilege_gift: extraOf(n) })),
).flat();
const choiceRows = CHOICES.map(([sk_item_type, sk_item_num], n) => ({
  sk_diy_package: Item.championsChoice,
  sk_group: n + 1,
  sk_item_type,
  sk_item_num,
}));
const hours = { sk_open_date: EVERY_DAY, sk_begin_time: 1000, sk_end_time: 2200 };

export const content: FeatureContent = {
  functions: { [Func.csArena]: { name: NAME, desc: 'Duels with other servers.', icon: 'winged-sword', level: 31 } },
  settings: {
    CS_ARENA_SCORE_LOW: 10,
    CS_ARENA_SCORE_HIGH: 15,
    CS_ARENA_COST_ITEM: Item.duelTicket,
    CS_ARENA_REFRESH_INTERVAL: 30,
    CS_ARENA_PRIVILEGE_PRICE: 680,
    CS_ARENA_BATTLE_SKIP: 0,
  },
  items: {
    [Item.duelTicket]: {
      name: 'Duel Ticket',
      quality: 5,
      page: Page.things,
      icon: 'ticket',
      desc: 'One more fight in the cross-server arena.',
      from: [Func.csArena],
      to: Func.csArena,
    },
    [Item.championsChoice]: { name: "Champion's Choice", quality: 5, page: Page.none, icon: 'present', desc: 'One of three rewards.' },
  },
  tables: [
    places.table,
    table<s_cs_arena_rank_item & { sk_id: number }>('s_cs_arena_rank', ['sk_id'], tierRows),
    table<s_cs_arena_award_item & { sk_season: number }>('s_cs_arena_award', ['sk_season', 'sk_rank'], giftRows),
    table<s_diy_package_item>('s_diy_package', ['sk_diy_package', 'sk_group'], choiceRows),
    table<s_activity_map_item & { sk_type: number }>(
      's_activity_map',
      ['sk_type'],
      [{ sk_type: MapType.csArena, sk_name: NAME, ...hours, sk_amount: 5, sk_allow_eudemon: 1 }],
    ),
    table<s_sgmap_type_item & { sk_type: number }>(
      's_sgmap_type',
      ['sk_type'],
      [{ sk_type: MapType.csArena, sk_name: NAME, sk_getway: Func.csArena, sk_toptenz: Ranking.csArena }],
    ),
    adventureCard({
      place: 40,
      tab: E_BATTLE_TYPE.TrialBattle,
      func: Func.csArena,
      mood: 'night',
      sign: 'winged_sword',
      text: 'Rise through the tiers of a season.',
      rewards: SHOWN_REWARDS,
    }),
  ],
  packages: {
    ...places.packages,
    ...Object.fromEntries(
      TIERS.flatMap(({ gift, extra }, n) => [
        [giftOf(n), [gift]],
        [extraOf(n), extra],
      ]),
    ),
    [VICTORY_GIFT]: [[Item.gold, 5000]],
    [SHOWN_REWARDS]: [
      [Item.diamonds, 1],
      [Item.recruitmentScroll, 1],
      [Item.breakthroughStone, 1],
    ],
  },
  counts: { 's_cs_arena_award.sk_season': { of: 'season', end: 'repeats' } },
  effects: () => ({ kfjjc: { d_show: hitBurst('#ffd23c') }, kfjjc2: { d_show: shine('#ffe9a8') } }),
  templates: {
    /** Darkens a slot of 88 by 88 pixels and puts a tick on it. */
    TakenGift: (values) => `
      <s:Group width="88" height="88" touchEnabled="false" touchChildren="false"${rest(values)}>
        <s:Rect fillColor="0x0D1330" fillAlpha="0.55" ellipseWidth="20" ellipseHeight="20" ${fill}/>
        <s:Image source="icon_forest_check_mark_png" left="16" top="16" width="56" height="56"/>
      </s:Group>`,
  },
  skins: { btn_crossArenaFightSkin: ticketButton('icon_frost_ticket_png') },
};
