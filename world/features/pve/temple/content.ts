import type { s_sgmap_item } from '#game/data/tables/s_sgmap';
import { MAPS_A_TEMPLE_CHAPTER, TEMPLE_FIELDS } from '#game/ui/pve/temple/temple';
import { AchieveGroup } from '#wire/AchieveGroup';
import { AchieveType } from '#wire/AchieveType';
import { BuyType } from '#wire/BuyType';
import { Func } from '#wire/Func';
import { Item } from '#wire/Item';
import { MapType, mapIdOf } from '#wire/MapType';
import { house } from '#world/content/art/houses';
import { type FeatureContent, idsOf, type MoodName, plainScenery, table } from '#world/content/kit';
import { alwaysOpen } from '../parts/kinds';
import { stones, waySkin } from './way';

const ids = idsOf('pve', 13);
const STEP_GIFTS = 200;
const STEP_MAPS = 5;
const FIRST_GUARD = 100118;

export const templeMap = (n: number): number => mapIdOf(MapType.ancientTemple, n);
export const FIRST_TEMPLE_SWEEP = templeMap(3);

const CHAPTERS = [
  'Sunken Steps',
  'Ivy Court',
  'Hall of Sand',
  'Ember Altar',
  'Frozen Nave',
  'Dusk Gallery',
  'Vault of Night',
  'Golden Crown',
  'The Steps Below',
];
/** The country of each chapter, and its building. */
const looks: readonly (readonly [mood: MoodName, building: string])[] = [
  ['sea', 'pyramid'],
  ['forest', 'library'],
  ['desert', 'dome'],
  ['ember', 'pagoda'],
  ['frost', 'temple'],
  ['dusk', 'gate'],
  ['night', 'soulTower'],
  ['gold', 'palace'],
];

const numbers = Array.from({ length: CHAPTERS.length * MAPS_A_TEMPLE_CHAPTER }, (_, i) => i + 1);
const steps = numbers.filter((n) => n % STEP_MAPS === 0);

function mapRow(n: number): Partial<s_sgmap_item> {
  const chapter = Math.ceil(n / MAPS_A_TEMPLE_CHAPTER);
  const place = n - (chapter - 1) * MAPS_A_TEMPLE_CHAPTER;
  return {
    sk_id: templeMap(n),
    sk_activity_type: MapType.ancientTemple,
    sk_chapter: chapter,
    sk_name: place === 1 ? CHAPTERS[chapter - 1] : `${CHAPTERS[chapter - 1]} ${place}`,
    sk_nickname: `Wardens ${chapter}-${place}`,
    sk_need_lev: 1,
    sk_need_pass_map: n > 1 ? templeMap(n - 1) : 0,
    sk_lookface: FIRST_GUARD + (n % 8),
    sk_battle_bg: `map${1 + (chapter % 3)}_jpg`,
    sk_battle_field_num: TEMPLE_FIELDS,
    sk_battle_power: Math.round(1500 * 1.04 ** n),
    sk_boss_gift: ids.gift(n),
    sk_sweep_gift: ids.gift(n),
  };
}

export const content: FeatureContent = {
  functions: {
    [Func.ancientTemple]: { name: 'Ancient Temple', desc: 'Three teams against three wardens.', icon: 'mayan-pyramid', level: 40 },
  },
  settings: { ANCIENT_TEMPLE_OPEN_SWEEP_MAP: FIRST_TEMPLE_SWEEP, ANCIENT_TEMPLE_BUY_SWEEP_NUM: 2 },
  prices: { [BuyType.ancientTempleSweep]: [80, 120] },
  goals: Object.fromEntries(
    steps.map((n) => [
      ids.row(n),
      {
        group: AchieveGroup.towerClearance,
        counter: AchieveType.ancientTempleRewards,
        goal: templeMap(n),
        text: `Clear ${n} maps of the Ancient Temple`,
        gift: ids.gift(STEP_GIFTS + n),
      },
    ]),
  ),
  packages: Object.fromEntries([
    ...numbers.map((n) => [
      ids.gift(n),
      [
        [Item.breakthroughStone, 20 + n],
        [Item.heroExperience, 2000 + 100 * n],
        [Item.gold, 5000 + 200 * n],
      ],
    ]),
    ...steps.map((n) => [
      ids.gift(STEP_GIFTS + n),
      [
        [Item.recruitmentScroll, 2],
        [Item.diamonds, 100],
      ],
    ]),
  ]),
  tables: [
    table<s_sgmap_item>('s_sgmap', ['sk_id'], numbers.map(mapRow)),
    ...alwaysOpen({ mapType: MapType.ancientTemple, name: 'Ancient Temple', func: Func.ancientTemple, dailyTries: 1 }),
  ],
  pictures: () => ({
    ...Object.fromEntries(
      looks.flatMap(([mood, building], n) => [
        [`ywbg725_${n + 1}_png`, house(building)],
        [`yw141_${n + 1}_jpg`, plainScenery(mood, 600, 300)],
      ]),
    ),
    ywbg708_1_png: stones('#6a7398'),
    ywbg708_2_png: stones('#ffd766'),
  }),
  skins: Object.fromEntries(looks.map((_, n) => [`Ancient_temple_chose_tbl${n + 1}Skin`, waySkin(n)])),
};
