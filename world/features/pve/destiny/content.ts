/*
 * Builds the ranking's settings, reward tables, gift packages and pictures. Kinds of round are
 * crossed with the bands of the ranking, and each pair yields a table row together with the goods
 * of the gift it names. `content` then splits these pairs into packages and rows, so the gift
 * numbers on both sides agree.
 */
import type { s_destiny_tower_rank_item } from '#game/data/tables/s_destiny_tower_rank';
import type { s_pk_daypos_award_item } from '#game/data/tables/s_pk_daypos_award';
import { FIRST_PLACE, MULTI_SERVER_REWARDS, ROUND_REWARDS } from '#game/ui/pve/destiny/schedule';
import { Func } from '#wire/Func';
import { Item } from '#wire/Item';
import type { FeatureContent, Goods } from '#world/content/kit';
import { ground, idsOf, lettering, table } from '#world/content/kit';
import { trialFloor } from '../trialTower/content';

const ids = idsOf('pve', 3);

/** The start of each band in the ranking, the lowest first. */
const BANDS = [0, 4000, 7000, 9000, FIRST_PLACE];

/**
 * Keep these in ascending order of floor: `divisionFor` takes the last row whose floor the player
 * has reached. The first one also supplies the map for the automatic sign-in.
 */
const divisions = [
  { sk_rank: 1, sk_rank_name: 'Bronze', sk_rank_png: 'medal_ember_tower_flag_png', sk_begin_map: trialFloor(5) },
  { sk_rank: 2, sk_rank_name: 'Silver', sk_rank_png: 'medal_frost_tower_flag_png', sk_begin_map: trialFloor(12) },
  { sk_rank: 3, sk_rank_name: 'Gold', sk_rank_png: 'medal_gold_tower_flag_png', sk_begin_map: trialFloor(22) },
];

/**
 * Rounds within one server use batch 0, which is what `divisionOf` returns without a division.
 * Multi-server rounds use the division as the batch.
 */
const rounds = [
  ...ROUND_REWARDS.map((sk_rank_type, n) => ({ sk_rank_type, sk_batch: 0, worth: n + 1 })),
  ...divisions.map(({ sk_rank }) => ({ sk_rank_type: MULTI_SERVER_REWARDS, sk_batch: sk_rank, worth: sk_rank })),
];

/**
 * A band ends one below the start of the next, so the second covers 4000 to 6999; the last holds
 * `FIRST_PLACE` alone. Ten gift numbers per round leave room for the five bands. For worth 1, the
 * third band (b = 2) brings 150 diamonds, 60 stones and 1 scroll.
 */
const bands = rounds.flatMap(({ worth, ...round }, r) =>
  BANDS.map((from, b) => ({
    row: { ...round, sk_high_pos: from, sk_low_pos: (BANDS[b + 1] ?? FIRST_PLACE + 1) - 1, sk_gift: ids.gift(10 * r + b) },
    goods: [
      [Item.diamonds, 50 * (b + 1) * worth],
      [Item.breakthroughStone, 20 * (b + 1) * worth],
      ...(b > 1 ? [[Item.recruitmentScroll, b + worth - 2] as const] : []),
    ] satisfies Goods,
  })),
);

export const content: FeatureContent = {
  functions: { [Func.destinyTower]: { name: 'Destiny Tower', desc: 'Who climbs highest?', icon: 'tower-flag', level: 16 } },
  settings: {
    DESTINY_TOWER_CYCLE_NUM: 3,
    DESTINY_TOWER_CYCLE_DAY: 7,
    DESTINY_TOWER_MS_CYCLE_DAY: 7,
    // This date is a Monday.
    MS_DESTINY_TOWER_BEGIN_TIME: 250106,
    DESTINY_TOWER_MS_SIGNUP_DAY: 1,
    DESTINY_TOWER_MS_SIGNUP_END_HHMM: 2000,
    DESTINY_TOWER_LOCK_TOPTEN_TIME: 2100,
    DESTINY_TOWER_AWARD_TOPTEN_TIME: 2200,
    DESTINY_TOWER_AUTO_SIGNIN_MAP: divisions[0].sk_begin_map,
  },
  packages: Object.fromEntries(bands.map(({ row, goods }) => [row.sk_gift, goods])),
  tables: [
    table<s_destiny_tower_rank_item>('s_destiny_tower_rank', ['sk_rank'], divisions),
    table<s_pk_daypos_award_item>(
      's_pk_daypos_award',
      ['sk_rank_type', 'sk_batch', 'sk_high_pos'],
      bands.map(({ row }) => row),
    ),
  ],
  pictures: () => ({
    ywwd235_1_png: lettering('Destiny Tower', 'gold', 30),
    ywwd235_2_png: lettering('Tower of Realms', 'frost', 30),
    ywbattlewd034_1_png: lettering('Next round awaits', 'frost', 26),
    ywbg307_4_png: ground('night'),
    ywbg307_4_1_png: ground('forest'),
  }),
};
