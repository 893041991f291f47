import { Item } from '#wire/Item';
import { MapType, mapIdOf } from '#wire/MapType';
import { byStep, lookup } from './lookup';

const guildBattleMap = byStep(
  [
    [10200000, 2057],
    [10200004, 1649],
    [10200007, 1374],
    [10200010, 1041],
    [10200013, 806],
    [10200016, 568],
    [10200019, 257],
    [10200021, 0],
    [10200026, 257],
    [10200027, 0],
  ],
  0,
);
const guildFortMap = lookup({ 1: 2045, 2: 1138, 3: 600, 4: 0 }, 0);
const templeChapters = [1500, 1350, 1200, 900, 600, 450, 300, 0];
const expeditionMaps = [2967, 2836, 2573, 2371, 2021, 1840, 1485, 1255, 975, 853, 514, 354, 0, 0, 0];

/** Picture numbers of the expedition's ranking boxes: empty, full, then the large last one empty and full. */
const rankBoxes: Record<number, readonly [string, string, string, string]> = {
  1: ['013', '011', '043', '041'],
  2: ['023', '031', '053', '051'],
};

const entranceOrder = [315, 316, 255, 307, 308, 309, 311, 312];
const entranceIcons = lookup({ 101000035: 42, 101000046: 43, 101000063: 44, 101000064: 45 }, 0);

/** The icon of an activity's entrance in the city. */
function GetMapEntranceRightIcon(id?: number, _getway?: number): string {
  if (!id) return 'item_0_png';
  const icon = entranceIcons(id);
  if (icon) return `ywwd170_${icon}_png`;
  const place = id >= 2100 && id <= 2199 ? id - 2100 + 9 : entranceOrder.indexOf(id) + 1;
  return place ? `ywwd170_8_${place % 3 || 3}_png` : 'item_0_png';
}

/** Maps, towers and dungeons. The `…Scroll` functions say how far a map is scrolled when it opens, in pixels. */
export const mapConstants = {
  GetGuildBattleScroll(mapType: number, map: number): number {
    if (mapType === MapType.guildBattleMap) return guildBattleMap(map);
    return mapType === MapType.guildBattleFort ? guildFortMap(map) : 0;
  },
  GetAncientTempleScroll: (chapter: number): number => (chapter >= 1 && chapter <= 16 ? templeChapters[(chapter - 1) % 8] : 0),
  GetMSExpeditionScroll: (map: number): number => expeditionMaps[map - 1] ?? 0,
  MS_EXPEDITION_SCROLL_TM: 1000,
  GetMSBoxSrc(kind: number, box: number, soldOut: boolean): string {
    if (!rankBoxes[kind] || !(box >= 0 && box <= 4)) return '';
    return `ufbg025_${rankBoxes[kind][(box === 4 ? 2 : 0) + (soldOut ? 0 : 1)]}_png`;
  },
  GetMapEntranceRightIcon,

  /** The daily dungeons in the order of their tabs. */
  Daily2AdvMap: [
    MapType.dailyDungeon3,
    MapType.dailyDungeon2,
    MapType.dailyDungeon1,
    MapType.dailyDungeon4,
    MapType.dailyDungeon5,
    MapType.dailyDungeon6,
    MapType.dailyDungeon7,
  ] as readonly number[],
  /** The price of another try in a daily dungeon, in diamonds, by the tries bought today. */
  BuyEliteMapPrice: (_mapType: number, bought: number): number => Math.min(50 + 50 * bought, 300),
  /** The purchase type that stands for such a try in the request. */
  ELITE_MAX_CHALLENGE_TIME: 1,

  // The trial tower and the element towers: their lists of floors.
  TRIAL_TOWER_EXTRA_FLOOR_SHOW: 5,
  TRIAL_TOWER_ENTER_NEXT_FLOOR_DELAY: 600,
  TRIAL_TOWER_TBL_SKIN_HEIGHT: 260,
  TRIAL_TOWER_MONSTER_STAR_EFFECT_OX: 0,
  TRIAL_TOWER_MONSTER_STAR_EFFECT_OY: 20,
  TRIAL_TOWER_MONSTER_STAR_EFFECT_EXTRA_SCALE_X: 0.7,
  TRIAL_TOWER_MONSTER_STAR_EFFECT_EXTRA_SCALE_Y: 0.7,
  ELEMENT_TOWER_SHOW_NUM: 5,
  ElEMENT_TOWER_TBL_HEIGHT: 260,
  ElEMENT_TOWER_ENTER_NEXT_FLOOR_DELAY: 600,
  HEROIC_TBL_HEIGHT: 300,
  LEGENDBTL_ALPHA_CHG_DURATION: 800,
  LEGENDBTL_SLIDE_CLOSE_DURATION: 300,
  /** Passing this floor of the trial tower starts the offer of the crazy ten-draw. */
  CRAZY_LOTTERY_MAP: mapIdOf(MapType.trialTower, 10),
  /** The family king's card in the adventure hub, until the player has climbed the ladder. */
  LEAGUE_KING_PVE_IMG: 'yw067_3_jpg',
  LEAGUE_KING_PVE_DESC: 'Climb the ladder to meet the king.',

  /** The mist illusion's maps: their tickets, whether these can be bought and from which VIP level, and the loot they show. */
  MistIllusionData: Object.fromEntries(
    [0, 1, 2].map((n) => [
      mapIdOf(MapType.mistIllusion, n + 1),
      { costitem: Item.whisperingMarshPass + n, canbuy: n < 2, needvip: 3 * n, showgift: 6900101 + n, showmap: 100010 + 20 * n },
    ]),
  ) as Readonly<Record<number, { costitem: number; canbuy: boolean; needvip: number; showgift: number; showmap: number }>>,
  /** How the drop chance of an item is described. */
  GetMistIllusionItemDrop: (_itemType: number): string => 'Chance',
};
