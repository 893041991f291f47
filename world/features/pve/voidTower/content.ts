import { AchieveGroup } from '#wire/AchieveGroup';
import { AchieveType } from '#wire/AchieveType';
import { Func } from '#wire/Func';
import { Item } from '#wire/Item';
import { MapType, mapIdOf } from '#wire/MapType';
import { type FeatureContent, idsOf, lettering, Page } from '#world/content/kit';
import { alwaysOpen } from '../parts/kinds';
import { hall, ledge } from '../parts/pictures';
import { STEP_FLOORS, towerContent } from '../trialTower/floors';

/** The number of the ground's pictures, by chapter. */
const GROUNDS = [3, 6];
/** The world map has room for ten. */
const FLOORS_A_CHAPTER = 10;
export const FLOORS = GROUNDS.length * FLOORS_A_CHAPTER;
/** The number of fields by floor. Higher floors have as many as the last one. */
const FIELDS = [1, 1, 2, 2, 2, 3, 3, 4, 5];
/** The first floors that ask for one, two and three different god kings. */
const GOD_KINGS_FROM = [9, 13, 17];

const chapterOf = (floor: number): number => Math.ceil(floor / FLOORS_A_CHAPTER);

/** In the first chapter the guards of a field catch up with a good team. In the second they only grow as fast as five of them. */
const powerOf = (floor: number): number => 1500 * 1.4 ** Math.min(floor, FLOORS_A_CHAPTER) * 1.16 ** Math.max(0, floor - FLOORS_A_CHAPTER);

export const voidFloor = (floor: number): number => mapIdOf(MapType.voidTower, floor);
export const FIRST_VOID_SWEEP = voidFloor(2);
export const ENERGY_A_FLOOR = 10;
export const MOST_ENERGY = 100;

const tower = towerContent({
  mapType: MapType.voidTower,
  name: 'Void Tower',
  floors: FLOORS,
  counter: AchieveType.voidTowerRewards,
  group: AchieveGroup.voidTowerClearance,
  ids: idsOf('pve', 14),
  power: powerOf,
  columns: (floor) => ({
    sk_chapter: chapterOf(floor),
    sk_battle_bg: `map${GROUNDS[chapterOf(floor) - 1]}_jpg`,
    sk_battle_field_num: FIELDS[floor - 1] ?? FIELDS.at(-1),
    sk_gods_num: GOD_KINGS_FROM.filter((from) => from <= floor).length,
  }),
  firstClear: (floor) => [
    [Item.voidCharts, 200],
    [Item.voidCoins, 50 * floor],
    [Item.diamonds, 50],
  ],
  sweep: (floor) => [
    [Item.voidCharts, 20 + 10 * floor],
    [Item.voidCoins, 5 * floor],
    [Item.breakthroughStone, 10],
  ],
  step: (floor) => [
    [Item.recruitmentScroll, floor],
    [Item.voidCoins, 500],
  ],
});

export const content: FeatureContent = {
  ...tower,
  functions: {
    [Func.voidTower]: {
      name: 'Void Realm',
      desc: 'A second world, and its tower.',
      icon: 'portal',
      level: 50,
      map: mapIdOf(MapType.mainLine, 30),
      hidden: true,
    },
  },
  settings: {
    VOID_HOLY_LAND_ATK_SPEED_VIT: ENERGY_A_FLOOR,
    VOID_HOLY_LAND_OPEN_SWEEP_MAP: FIRST_VOID_SWEEP,
    VOID_HOLY_LAND_OPEN_NORMAL_MAP: mapIdOf(MapType.mainLine, 30),
    VOID_INFO_MAX_VAL: 2000,
    VOID_TOWER_REWARD_SPECIAL: [voidFloor(5), voidFloor(10)].join(),
    VOID_TOWER_REWARD_CIRCULATION: STEP_FLOORS,
  },
  items: {
    [Item.voidCharts]: {
      name: 'Void Charts',
      quality: 4,
      page: Page.none,
      icon: 'treasure-map',
      desc: 'They pay for voyages through the void.',
      from: [Func.voidTower],
    },
    [Item.voidEnergy]: {
      name: 'Void Energy',
      quality: 4,
      page: Page.none,
      icon: 'electric',
      desc: 'The Void Tower takes it. It returns with time.',
      from: [Func.voidTower],
    },
    [Item.voidCoins]: {
      name: 'Void Coins',
      quality: 5,
      page: Page.none,
      icon: 'two-coins',
      desc: 'The money of the void market.',
      from: [Func.voidTower],
    },
  },
  tables: [
    ...tower.tables,
    ...alwaysOpen({ mapType: MapType.voidTower, name: 'Void Tower', func: Func.voidTower, dailyTries: MOST_ENERGY }),
  ],
  pictures: () => ({
    void_hall_jpg: hall('void'),
    void_ledge_jpg: ledge('void'),
    ywwd595_1_png: lettering('Enter the Void', 'gold', 44),
    ywwd595_2_png: lettering('Still sealed', 'night', 44),
  }),
};
