import type { s_sgmap_item } from '#game/data/tables/s_sgmap';
import { chestsOf } from '#game/ui/family/holyLand/holyLines';
import { E_BATTLE_TYPE } from '#game/ui/pve/adventure/E_BATTLE_TYPE';
import { AchieveGroup } from '#wire/AchieveGroup';
import { Func } from '#wire/Func';
import { Item } from '#wire/Item';
import { mapIdOf } from '#wire/MapType';
import { type FeatureContent, type Goods, idsOf, plainScenery, table } from '#world/content/kit';
import { heroes } from '#world/content/tables/heroes';
import { adventureCard } from '#world/features/pve/adventure/card';
import { alwaysOpen } from '#world/features/pve/parts/kinds';
import { content as progress } from '#world/features/pve/progress/content';
import { LINES, MAPS_A_CHAPTER } from './lines';
import { LAND_SIZE, skins } from './skins';

const ids = idsOf('family', 14);
const CARD_REWARDS = ids.gift(999);
const MAPS_A_CHEST = 3;
/** The condition type for a day of the server. */
const BY_SERVER_DAY = 8;
const cast = Object.keys(heroes).map(Number);

const maps = LINES.flatMap(({ mapType, chapters, prize: [prize, amount] }, line) =>
  Array.from({ length: chapters.length * MAPS_A_CHAPTER }, (_, i) => {
    const [n, chapter] = [i + 1, 1 + Math.floor(i / MAPS_A_CHAPTER)];
    const [sk_id, gift] = [mapIdOf(mapType, n), ids.gift(100 * line + n)];
    const map: Partial<s_sgmap_item> = {
      ...{
        sk_id,
        sk_activity_type: mapType,
        sk_chapter: chapter,
        sk_name: chapters[chapter - 1],
        sk_nickname: `${chapter}-${1 + (i % MAPS_A_CHAPTER)}`,
      },
      ...{ sk_lookface: cast[(5 * line + i) % cast.length], sk_battle_bg: `map${1 + (line % 3)}_jpg`, sk_battle_field_num: 1 },
      ...{ sk_battle_power: 100 * Math.round(30 * 1.2 ** n), sk_boss_gift: gift },
    };
    const goods: Goods = [
      [Item.familyCrest, 10 * n],
      [prize, amount * chapter],
    ];
    return { map, gift, goods, sk_id, line, n };
  }),
);

const chests = maps
  .filter(({ n }) => n % MAPS_A_CHEST === 0)
  .map(({ sk_id, line, n }) => ({
    goal: {
      group: AchieveGroup.holyLandChests,
      counter: chestsOf(line),
      goal: sk_id,
      text: `${LINES[line].name} `,
      gift: ids.gift(100 * line + 50 + n),
    },
    goods: [
      [Item.diamonds, 10 * n],
      [Item.recruitmentScroll, 1],
    ] as Goods,
  }));

export const content: FeatureContent = {
  functions: {
    [Func.holyLand]: {
      ...{ name: 'Holy Land', desc: 'Five pilgrimages for the family.', icon: 'holy-symbol', level: 30 },
      columns: { sk_open_type3: BY_SERVER_DAY, sk_open_param3: Number(progress.settings?.HOLY_LAND_OPEN_MAP_DAY) },
    },
  },
  goals: Object.fromEntries(chests.map(({ goal }, i) => [ids.row(i + 1), goal])),
  packages: {
    ...Object.fromEntries(maps.map(({ gift, goods }) => [gift, goods])),
    ...Object.fromEntries(chests.map(({ goal, goods }) => [goal.gift, goods])),
    [CARD_REWARDS]: [Item.diamonds, Item.familyCrest, Item.recruitmentScroll, Item.breakthroughStone].map((itemType) => [itemType, 1]),
  },
  tables: [
    table<s_sgmap_item>(
      's_sgmap',
      ['sk_id'],
      maps.map(({ map }) => map),
    ),
    ...alwaysOpen(...LINES.map(({ mapType, name }) => ({ mapType, name, func: Func.holyLand, dailyTries: 0 }))),
    adventureCard({
      ...{ place: 44, tab: E_BATTLE_TYPE.DailyBattle, func: Func.holyLand, rewards: CARD_REWARDS },
      ...{ mood: 'dusk', sign: 'holy_symbol', text: 'Five ways. Each week the finished ones reopen.' },
    }),
  ],
  pictures: () => Object.fromEntries(LINES.map(({ mood }, line) => [`holy_land_${line}_jpg`, plainScenery(mood, ...LAND_SIZE)])),
  skins,
};
