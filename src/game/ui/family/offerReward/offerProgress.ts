/*
 * Turns the state of a task into the two numbers shown as its progress. The kind decides the way:
 * some kinds count the player's heroes or runes, some turn map ids into map numbers, some are
 * simply met or not, and the rest show value and target unchanged. The counts are read from the
 * managers at the time of the call.
 */
import { s_card } from '#game/data/tables/s_card';
import { s_item_type } from '#game/data/tables/s_item_type';
import { s_sgmap } from '#game/data/tables/s_sgmap';
import type { CardInfo } from '#game/model/CardInfo';
import { ZxCardMgr } from '#game/model/ZxCardMgr';
import { ZXActivityMapMgr } from '#game/ui/pve/progress/ZXActivityMapMgr';
import { ZXRuneMgr } from '#game/ui/rune/runes/ZXRuneMgr';
import { MapType } from '#wire/MapType';
import { E_LEAGUE_ACT_TYPE as Kind } from './E_LEAGUE_ACT_TYPE';

/**
 * The first call fixes what is measured, the second the target. Heroes with 3, 5 and 6 stars give
 * 2 for a target of 5. A card whose type is not in s_card is left out.
 */
const heroesWith = (measure: (card: CardInfo) => number) => (target: number) =>
  [...ZxCardMgr.Ins.GetCInfoAll().values()].filter((card) => s_card.Ins.Query(card.idCardType) && measure(card) >= target).length;

/**
 * A rune counts only if it has an owner, its type is in the item table and its quality is at least
 * the one asked for.
 */
const wornRunes = (quality: number) =>
  [...ZXRuneMgr.Ins.GetAllRuneInfo().values()].filter((rune) => s_item_type.Ins.Query(rune.itemType) && rune.idOwner && rune.qua >= quality)
    .length;

const [starredHeroes, levelledHeroes] = [heroesWith((card) => card.u32Star), heroesWith((card) => card.u8Lev)];

/** Kinds that need some heroes or runes which reach the target. `count` tells how many do. */
const COUNTED: Partial<Record<number, { readonly count: (target: number) => number; readonly needed: number }>> = {
  [Kind.eLA_CARD_UPSTAR]: { count: starredHeroes, needed: 1 },
  [Kind.eLA_5_CARD_UPSTAR]: { count: starredHeroes, needed: 5 },
  [Kind.eLA_CARD_UPGRADE]: { count: levelledHeroes, needed: 1 },
  [Kind.eLA_5_CARD_UPGRADE]: { count: levelledHeroes, needed: 5 },
  [Kind.eLA_EQUIP_RUNE_QUALITY]: { count: wornRunes, needed: 1 },
  [Kind.eLA_EQUIP_2_RUNE_QUALITY]: { count: wornRunes, needed: 2 },
};

/** Kinds whose target is a map of this type. */
const ON_MAPS: Partial<Record<number, number>> = {
  [Kind.eLA_MAIN_MAP]: MapType.mainLine,
  [Kind.eLA_MAP_TRIAL_TOWER]: MapType.trialTower,
  [Kind.eLA_MAP_TRIAL]: 30,
  [Kind.eLA_WATER]: MapType.elementTower1,
  [Kind.eLA_FIRE]: MapType.elementTower2,
  [Kind.eLA_WIND]: MapType.elementTower3,
  [Kind.eLA_THUNDER]: MapType.elementTower4,
};

/** How far a task is, in the numbers that the player reads. */
export function shownProgress(kind: number, value: number, target: number, isDone: boolean): [now: number, of: number] {
  const [counted, mapType] = [COUNTED[kind], ON_MAPS[kind]];
  // A finished task shows the full count even if fewer heroes or runes reach the target by now, so
  // 5 of 5 and not 3 of 5.
  if (counted) return [isDone ? counted.needed : counted.count(target), counted.needed];
  if (mapType !== undefined) {
    // A value of 0 counts as not told, so the last map passed stands in for it. If that is unknown
    // too, 0 is looked up.
    const passed = value || lastPassed(mapType) || 0;
    return [s_sgmap.Ins.numberOf(passed, mapType), s_sgmap.Ins.numberOf(target, mapType)];
  }
  // Kinds listed in the two tables have returned by now. For these, a value of 7 against a target
  // of 5 shows 1 of 1, and a value of 3 shows 0 of 1.
  const isYesOrNo = kind === Kind.eLA_LEAGUE_MEDAL_LEV || (kind >= Kind.eLA_CARD_BEGIN && kind <= Kind.eLA_CARD_END);
  return isYesOrNo ? [Number(value >= target), 1] : [value, target];
}

/**
 * Undefined when there is no info for the map type, which the caller turns into 0.
 */
const lastPassed = (mapType: number) =>
  mapType === MapType.mainLine ? ZXActivityMapMgr.Ins.GetPassMapbyAType(mapType) : ZXActivityMapMgr.Ins.GetInfo(mapType)?.nCurMap;
