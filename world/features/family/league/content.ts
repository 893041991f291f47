import { LeagueRight } from '#game/data/tables/s_league_authority';
import type { s_league_box_item } from '#game/data/tables/s_league_box';
import type { s_league_box_stage_item } from '#game/data/tables/s_league_box_stage';
import type { s_league_lev_item } from '#game/data/tables/s_league_lev';
import { E_LEAGUE_JOB_TYPE } from '#game/ui/family/league/leagueRecords';
import { Func } from '#wire/Func';
import { Item } from '#wire/Item';
import { emblem, type FeatureContent, type Goods, idsOf, table } from '#world/content/kit';

const ids = idsOf('family', 0);
const UNCAPPED = 99999;
/** The family's levels, stages and sales are planned for ten years. */
export const LAST_DAY = 3650;
/** From this day on, a new level begins every 60 days. */
const LATE_DAY = 181;
const DAYS_A_LEVEL = 60;

/** The day of the server on which each level begins, and the highest level of heroes with it. */
const LEVELS = [
  { day: 1, cap: 100 },
  { day: 8, cap: 120 },
  { day: 22, cap: 150 },
  { day: 45, cap: 180 },
  { day: 121, cap: 220 },
  ...Array.from({ length: Math.floor((LAST_DAY - LATE_DAY) / DAYS_A_LEVEL) + 1 }, (_, n) => ({
    day: LATE_DAY + DAYS_A_LEVEL * n,
    cap: UNCAPPED,
  })),
];
/** Each stage lasts as long as the level with the same number. */
const STAGES = LEVELS.slice(1).map(({ day }, i) => ({ stage: i + 1, firstDay: LEVELS[i].day, lastDay: day - 1 }));
/** The boxes of later stages are as rich as those of this one. */
const RICHEST_STAGE = 4;
/** The family's points for each box, for each day of its stage. Residents earn about 1800 a day. */
const POINTS_A_DAY = [0, 500, 1820];
const BOX_MOODS = ['forest', 'frost', 'gold'] as const;

const boxes = STAGES.flatMap(({ stage, firstDay, lastDay }) =>
  POINTS_A_DAY.map((points, i) => {
    const richness = Math.min(stage, RICHEST_STAGE);
    const size = richness + i;
    const row: s_league_box_item = {
      sk_league_lev: stage,
      sk_box_lev: i + 1,
      sk_unlock_activity: points * (lastDay - firstDay + 1),
      // The same for all boxes of a stage, so that nobody loses his gift when the family reaches a better box.
      sk_get_activity: 10 * richness,
      // The last stage only fills the fund.
      sk_user_pkg: stage < STAGES.length ? ids.gift(10 * richness + i) : 0,
      sk_box_image: `family_box_${i + 1}`,
      sk_auction_fund: 1000 * size,
    };
    const goods: Goods = [
      [Item.diamonds, 50 * size],
      [Item.familyCrest, 100 * size],
      [Item.breakthroughStone, 20 * size],
    ];
    return { row, goods };
  }),
);

function gainsOf(level: number): string {
  const { cap } = LEVELS[level - 1];
  const heroes = cap === UNCAPPED ? 'Heroes rise as far as their stars allow' : `Heroes rise to level <font color="#3A7D1C">${cap}</font>`;
  return [
    ...(cap === LEVELS[level - 2]?.cap ? [] : [heroes]),
    level <= RICHEST_STAGE ? 'A new stage begins, with richer boxes' : 'A new stage begins',
  ].join(';');
}

export const content: FeatureContent = {
  functions: { [Func.league]: { name: 'Family', desc: 'Guilds that stand together.', icon: 'family-tree', level: 30 } },
  homes: { 'family stage': ['s_league_box_stage', 'sk_id'] },
  counts: { 's_league_box_stage.sk_end_time': { of: 'server day', steps: true }, 's_league_box.sk_league_lev': 'family stage' },
  settings: { LEAGUE_ANNOUCE_CHARS: 85, LEAGUE_SHOW_USER_NUM: 35, LEAGUE_AUCTION_FUND_POINT: 50 },
  packages: Object.fromEntries(boxes.flatMap(({ row, goods }) => (row.sk_user_pkg ? [[row.sk_user_pkg, goods]] : []))),
  pictures: () => Object.fromEntries(BOX_MOODS.map((mood, i) => [`family_box_${i + 1}_png`, emblem(mood, 'locked-chest')])),
  tables: [
    table<s_league_lev_item>(
      's_league_lev',
      ['sk_lev'],
      LEVELS.map(({ day, cap }, i) => ({ sk_lev: i + 1, sk_svr_day: day, sk_card_lev: cap, sk_up_desc: gainsOf(i + 1) })),
    ),
    table<s_league_box_stage_item>(
      's_league_box_stage',
      ['sk_id'],
      STAGES.map(({ stage, lastDay }) => ({ sk_id: stage, sk_end_time: lastDay })),
    ),
    table<s_league_box_item>(
      's_league_box',
      ['sk_league_lev', 'sk_box_lev'],
      boxes.map(({ row }) => row),
    ),
    table(
      's_league_authority',
      ['sk_right', 'sk_job'],
      [LeagueRight.rename, LeagueRight.announce].map((sk_right) => ({ sk_right, sk_job: E_LEAGUE_JOB_TYPE.LEAGUE_JOB_1, sk_allow: 1 })),
    ),
  ],
};
