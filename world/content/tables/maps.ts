import { ReportType } from '#game/battle/report/ReportType';
import type { s_activity_map_item } from '#game/data/tables/s_activity_map';
import type { s_chaptermap_item } from '#game/data/tables/s_chaptermap';
import type { s_offline_item } from '#game/data/tables/s_offline';
import type { s_sgmap_item } from '#game/data/tables/s_sgmap';
import type { s_sgmap_type_item } from '#game/data/tables/s_sgmap_type';
import { Func } from '#wire/Func';
import { MapType, mapIdOf } from '#wire/MapType';
import { type Documents, table } from './table';

export interface Chapter {
  name: string;
  /** The number of the ground's pictures: for 1, "map1_jpg" and the strips "mainmap1_1_png" and so on. */
  ground: number;
  maps: readonly string[];
}

/** The chapters of the main line. */
export const chapters: readonly Chapter[] = [
  {
    name: 'Dawn Meadows',
    ground: 1,
    maps: [
      'The Old Road',
      "Miller's Ford",
      'Windmill Hill',
      'Goblin Camp',
      'Stone Circle',
      'Hedge Maze',
      'Burnt Farm',
      'The Palisade',
      'Watchtower',
      'Goblin Throne',
    ],
  },
  {
    name: 'Silverwood',
    ground: 2,
    maps: [
      'Forest Edge',
      'Moonlit Glade',
      'Hollow Oak',
      'Spider Path',
      'Sunken Shrine',
      'Whisper Grove',
      'Rootbridge',
      'Wolf Den',
      'The Black Pond',
      'Heart of the Wood',
    ],
  },
  {
    name: 'Ember Canyon',
    ground: 3,
    maps: [
      'Red Gate',
      'Dust Road',
      'Cracked Bridge',
      'Bone Field',
      'The Furnace',
      'Glass Dunes',
      'Ash Market',
      'Titan Ribs',
      'Cinder Stair',
      'Throne of Embers',
    ],
  },
  {
    name: 'High Pastures',
    ground: 4,
    maps: [
      "Shepherd's Gate",
      'Lark Rise',
      'The Long Fence',
      'Kite Hill',
      "Giant's Table",
      'Thistle Pass',
      'Cloud Mill',
      'The Old Beacon',
      'Eagle Rock',
      'Hall of Winds',
    ],
  },
  {
    name: 'The Deepwood',
    ground: 5,
    maps: [
      'Last Lantern',
      'Fern Hollow',
      'Owl Court',
      'The Mossy Stair',
      'Witch Well',
      'Amber Marsh',
      'Root Cellar',
      'Silent Grove',
      'Thorn Wall',
      'The Elder Tree',
    ],
  },
  {
    name: 'Starfall Crater',
    ground: 6,
    maps: [
      'Scorched Rim',
      'Smoke Trail',
      'Obsidian Steps',
      'The Slag Sea',
      'Chain Bridge',
      'Salamander Nest',
      'Molten Gate',
      'Black Anvil',
      'Edge of Night',
      'The Last Star',
    ],
  },
];

export const FIRST_MAP = mapIdOf(MapType.mainLine, 1);
const WORLD_MAP_ROWS = 'WorldMap_tbl1Skin';

/** The power of the guards on the n-th map of the first chapter. Two new heroes can win it. */
const earlyPowerOf = (n: number) => 300 + 55 * n;
const LAST_EARLY = 9;
const FIRST_EVENING = 17;
/**
 * In the second chapter the guards catch up with a full team. From the end of the first evening on they grow as evenly as the team of
 * somebody who plays every day, so that the road lasts ten days.
 */
function powerOf(n: number): number {
  const catchingUp = earlyPowerOf(Math.min(n, LAST_EARLY)) * 1.5 ** Math.max(0, n - LAST_EARLY);
  const evenly = Math.max(18_000 + 700 * (n - FIRST_EVENING), 13_000 + 1900 * (n - FIRST_EVENING));
  return Math.round(Math.min(catchingUp, evenly));
}

const maps = chapters.flatMap(({ ground, maps: names }, chapter) =>
  names.map((sk_name, i) => {
    const n = chapter * 10 + i;
    return {
      sk_id: FIRST_MAP + n,
      sk_activity_type: MapType.mainLine,
      sk_chapter: chapter + 1,
      sk_name,
      sk_nickname: `${chapter + 1}-${i + 1}`,
      sk_need_lev: Math.max(1, Math.floor(n / 4)),
      sk_need_pass_map: n ? FIRST_MAP + n - 1 : 0,
      sk_lookface: 100118 + (n % 8),
      sk_battle_bg: `map${ground}_jpg`,
      sk_battle_field_num: 1,
      sk_battle_power: powerOf(n),
      sk_boss_gift: 5000001 + n,
      sk_activity_gift: 0,
      sk_fighting_gift: 0,
    };
  }),
);

/** The package with the drops of a chapter. The first chapter is 1. */
export const dropsOfChapter = (chapter: number): number => 5100020 + chapter;

/** The income of a minute on each map. */
const income = maps.map(({ sk_id, sk_chapter }, n) => ({
  sk_id,
  // Most of the team's experience comes from bosses. A quick fight brings two hours at once, and should not be worth five levels.
  sk_team_exp: 1 + Math.floor(n / 6),
  sk_money: 60 + 3 * n,
  sk_info_val: 1,
  sk_card_exp: 20 + 5 * n,
  sk_package: dropsOfChapter(sk_chapter),
}));

const EVERY_DAY = 1111111;
const allDay = { sk_open_date: EVERY_DAY, sk_begin_time: 0, sk_end_time: 2400, sk_amount: 2, sk_allow_eudemon: 1 };

const kinds: readonly (readonly [type: number, name: string, way: number, ranking?: number])[] = [
  [MapType.mainLine, 'Main Line', 0],
  [MapType.trialTower, 'Trial Tower', Func.trialTower],
  [MapType.arena, 'Arena', Func.arena, ReportType.arena],
  [MapType.contest, 'Contest', 0, ReportType.contest],
  [MapType.contest3v3, 'Contest of Three', 0, ReportType.contest3v3],
  [MapType.guildBoss, 'Guild Boss', Func.guildBoss],
];

export const mapTables: Documents = {
  ...table<s_sgmap_item>('s_sgmap', ['sk_id'], maps),
  ...table<s_offline_item & { sk_id: number }>('s_offline', ['sk_id'], income),
  ...table<s_chaptermap_item & { sk_id: number }>(
    's_chaptermap',
    ['sk_id'],
    chapters.map(({ name, ground }, i) => ({
      sk_id: i + 1,
      sk_chapter_id: i + 1,
      sk_chapter_name: name,
      sk_chapter_card: `cardimg_${[101000, 103100, 102100, 104102, 103102, 100402][i]}_png`,
      sk_chapter_img: `chapter_${ground}_png`,
      sk_map_tbl: WORLD_MAP_ROWS,
      sk_chapter_gift: dropsOfChapter(i + 1),
      sk_chapter_gift2: 0,
      sk_chapter_gift3: 0,
    })),
  ),
  ...table<s_activity_map_item & { sk_type: number }>(
    's_activity_map',
    ['sk_type'],
    kinds.map(([sk_type, sk_name]) => ({ sk_type, sk_name, ...allDay })),
  ),
  ...table<s_sgmap_type_item & { sk_type: number }>(
    's_sgmap_type',
    ['sk_type'],
    kinds.map(([sk_type, sk_name, sk_getway, sk_toptenz = 0]) => ({ sk_type, sk_name, sk_getway, sk_toptenz })),
  ),
};
