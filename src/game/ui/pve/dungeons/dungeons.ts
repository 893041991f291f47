/** The seven daily dungeons, and what the player needs for their difficulties. */

import { strFormat } from '#core/base/strings';
import { s_sgmap, type s_sgmap_item } from '#game/data/tables/s_sgmap';
import { s_vip2 } from '#game/data/tables/s_vip2';
import { ZXComAttrMgr } from '#game/model/ZXComAttrMgr';
import { Attr } from '#wire/Attr';
import { BuyType } from '#wire/BuyType';
import { MapType } from '#wire/MapType';
import { ZXActivityMapMgr } from '../progress/ZXActivityMapMgr';

export const NO_DUNGEON = -1;

/** `buyType`: that of further tries in `s_sacrifice_price`. `privilege`: the VIP privilege that says how many can be bought. */
export const DUNGEONS = [
  { mapType: MapType.dailyDungeon3, buyType: BuyType.dailyDungeon3, privilege: 508 },
  { mapType: MapType.dailyDungeon2, buyType: BuyType.dailyDungeon2, privilege: 506 },
  { mapType: MapType.dailyDungeon1, buyType: BuyType.dailyDungeon1, privilege: 507 },
  { mapType: MapType.dailyDungeon4, buyType: BuyType.dailyDungeon4, privilege: 510 },
  { mapType: MapType.dailyDungeon5, buyType: BuyType.dailyDungeon5, privilege: 509 },
  { mapType: MapType.dailyDungeon6, buyType: BuyType.dailyDungeon6, privilege: 513 },
  { mapType: MapType.dailyDungeon7, buyType: BuyType.dailyDungeon7, privilege: 518 },
] as const;

const NEEDS_MAIN_MAP = 10000023;
const NEEDS_OTHER_MAP = 500000715;
/** Difficulties from this index on have the same letter, followed by a number. */
const LAST_LETTER = 8;

export const Map2Sac = (mapType: number): number => DUNGEONS.find((one) => one.mapType === mapType)?.buyType ?? 0;
export const Map2Vip = (mapType: number): number => DUNGEONS.find((one) => one.mapType === mapType)?.privilege ?? NO_DUNGEON;

/** How many tries the player may buy in a day. */
export const buyLimitOf = (mapType: number): number => s_vip2.Ins.QueryVipNum(Map2Vip(mapType));

/** The easiest difficulty first. */
export const difficultiesOf = (mapType: number): s_sgmap_item[] => Object.values(s_sgmap.Ins.QueryMapGroup(mapType) ?? {});

export const isPassed = (map: s_sgmap_item): boolean => (ZXActivityMapMgr.Ins.GetInfo(map.sk_activity_type)?.nCurMap ?? 0) >= map.sk_id;

/** "a" to "h", then "i1", "i2" and on. */
export function difficultyLetter(index: number): string {
  const letter = String.fromCharCode('a'.charCodeAt(0) + Math.min(index, LAST_LETTER));
  return index < LAST_LETTER ? letter : `${letter}${index - LAST_LETTER + 1}`;
}

export interface Lacks {
  readonly level: boolean;
  readonly power: boolean;
  /** A text with the map that must be passed first; empty if none is missing. */
  readonly map: string;
}

export function lacksFor({ sk_need_lev, sk_battle_power, sk_need_pass_map }: s_sgmap_item): Lacks {
  return {
    level: ZXComAttrMgr.Ins.Query(Attr.teamLevel, 0) < sk_need_lev,
    power: ZXComAttrMgr.Ins.Query(Attr.dungeonGatePower, 0) < sk_battle_power,
    map: lackingMapText(sk_need_pass_map),
  };
}

export const lacksAnything = ({ level, power, map }: Lacks): boolean => level || power || !!map;

function lackingMapText(mapId: number): string {
  const map = s_sgmap.Ins.Query(mapId);
  if (!map || ZXActivityMapMgr.Ins.GetPassMapbyMapID(mapId) >= mapId) return '';
  if (map.sk_activity_type === MapType.mainLine) return strFormat(NEEDS_MAIN_MAP, s_sgmap.Ins.numberOf(mapId, MapType.mainLine));
  return strFormat(NEEDS_OTHER_MAP, map.sk_nickname);
}
