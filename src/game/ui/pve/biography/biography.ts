/**
 * The heroic biography. Each hero has a chapter of four maps (a "hero chapter"). Several of those form a chapter in `s_sgmap`, which
 * opens as a whole.
 */

import { ActionTag } from '#game/battle/role/roleConst';
import { s_sgmap, type s_sgmap_item } from '#game/data/tables/s_sgmap';
import { msUntil } from '#game/model/packedTimes';
import { ZXComAttrMgr } from '#game/model/ZXComAttrMgr';
import { tmpMdParams } from '#game/ui/common/ModelParams';
import { UIEffect } from '#game/ui/common/UIEffect';
import type { UIMapRole } from '#game/ui/common/UIMapRole';
import type { Image } from '#platform/ui/Image';
import { Attr } from '#wire/Attr';
import { MapType } from '#wire/MapType';
import { ZXActivityMapMgr } from '../progress/ZXActivityMapMgr';
import { HeroicMap2Chapter } from './HeroicMap2Chapter';

export const HAS_ALL_STARS = 10000055;
export const MAPS_A_CHAPTER = 4;
export const MOST_STARS = 3;
export const CHAPTER_STARS = MAPS_A_CHAPTER * MOST_STARS;
export const FIRST_BIOGRAPHY_MAP = 3_000_000;

export const starsOn = (mapId: number): number => ZXActivityMapMgr.Ins.GetEliteMap(mapId).nStar;

/** Lights up the first `count` stars. They are numbered from 1. */
export function showStars(stars: Iterable<[number, Image]>, count: number): void {
  for (const [n, star] of stars) star.source = `ufbg148_${n <= count ? 2 : 1}_png`;
}

export const lastPassed = (): number => ZXActivityMapMgr.Ins.GetPassMapbyAType(MapType.heroicBiography);

export const isMainLineFarEnough = (map: s_sgmap_item): boolean => ZXComAttrMgr.Ins.Query(Attr.highestMap, 0) >= map.sk_need_pass_map;

/** Milliseconds from now to the midnight after a map was first passed: 0 or less afterwards, infinite for a map not passed yet. */
export function msToDayAfterPass(mapId: number): number {
  const { passTime } = ZXActivityMapMgr.Ins.GetEliteMap(mapId);
  if (!passTime) return Number.POSITIVE_INFINITY;
  return msUntil((passTime + 1) * 10_000);
}

/** Whether a chapter of `s_sgmap` is open: on the day after the chapter before it was finished. */
export const IsCanOpen = (chapter: number): boolean =>
  !chapter || msToDayAfterPass(s_sgmap.Ins.GetChapterEnd(MapType.heroicBiography, chapter - 1)) <= 0;

/** Whether the hero chapter that begins with this map may be entered. */
export function isChapterOpen(first: s_sgmap_item): boolean {
  const before = s_sgmap.Ins.Query(first.sk_id - 1);
  if (!isMainLineFarEnough(first)) return false;
  if (!before) return true;
  return before.sk_id <= lastPassed() && (before.sk_chapter === first.sk_chapter || msToDayAfterPass(before.sk_id) <= 0);
}

/** The last hero chapter that the player may see. */
export function endChapter(): number {
  const passed = lastPassed();
  if (!s_sgmap.Ins.Query(passed)) return 0;
  const next = s_sgmap.Ins.Query(passed + 1);
  return HeroicMap2Chapter(next && isMainLineFarEnough(next) && IsCanOpen(next.sk_chapter) ? next.sk_id : passed);
}

export const mapsOfChapter = (heroChapter: number): (s_sgmap_item | undefined)[] =>
  Array.from({ length: MAPS_A_CHAPTER }, (_, n) => s_sgmap.Ins.Query(FIRST_BIOGRAPHY_MAP + MAPS_A_CHAPTER * heroChapter + n));

export const showBoss = (holder: UIMapRole, map: s_sgmap_item): void =>
  void UIEffect.SetModel(holder, tmpMdParams.get().CardType(map.sk_lookface).Act(ActionTag.stand).Scale(0.5));
