/** Whether the next map can be fought right after the last one. */

import { UIMgr } from '#core/window/UIMgr';
import type { BattleResInfo } from '#game/battle/flow/BattleResMgr';
import { BtlKind } from '#game/battle/flow/BtlKind';
import type { BtlTypeBase } from '#game/battle/flow/BtlTypeBase';
import { Slot } from '#game/battle/flow/BtlTypeData';
import { s_activity_map } from '#game/data/tables/s_activity_map';
import { s_sgmap, type s_sgmap_item } from '#game/data/tables/s_sgmap';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { TeamLev } from '#game/flag/check';
import { ZXComAttrMgr } from '#game/model/ZXComAttrMgr';
import { getWnd } from '#game/ui/getWnd';
import { ZXGuildBattleMgr } from '#game/ui/guild/battle/ZXGuildBattleMgr';
import { MOST_STARS, starsOn } from '#game/ui/pve/biography/biography';
import { ZXActivityMapMgr } from '#game/ui/pve/progress/ZXActivityMapMgr';
import { Attr } from '#wire/Attr';
import { MapType } from '#wire/MapType';
import { WND } from '../../windows';
import { ResKind } from './ResKind';
import { isWin } from './resultTexts';

/**
 * Compared with the time state of ZXGuildBattleMgr: the next guild map is offered in this phase
 * only.
 */
const GUILD_MAP_PHASE = 1;

/** The map that was fought on and the one after it. */
export function mapsOf(battle: BtlTypeBase | undefined): { map: s_sgmap_item; next: s_sgmap_item } | undefined {
  // Only normal battles have a following map, which is the one with the next id: after 1005 comes
  // 1006. The result is undefined if either row is missing, so the last map of the table has no
  // successor and the callers need no check of their own.
  if (battle?.Type !== BtlKind.normal) return undefined;
  const id = battle.Data.GetData(Slot.map) ?? 0;
  const [map, next] = [s_sgmap.Ins.Query(id), s_sgmap.Ins.Query(id + 1)];
  return map && next && { map, next };
}

/**
 * Some conditions hold for all modes: there must be a next map, the battle must be won, and it
 * must not have been fought to help somebody. After that each mode adds its own, and a mode that
 * is not listed offers nothing.
 */
export function isNextOffered(battle: BtlTypeBase | undefined, info: BattleResInfo): boolean {
  const maps = mapsOf(battle);
  if (!maps || !isWin(info) || battle?.Data.GetData(Slot.helpEvent)) return false;
  const { map, next } = maps;
  const sameChapter = map.sk_chapter === next.sk_chapter;
  // A function, so that only the modes that limit tries ask for them. Missing info counts as no
  // tries left.
  const triesLeft = () => !!ZXActivityMapMgr.Ins.GetInfo(next.sk_activity_type)?.RemainAmount;
  switch (info.base_Type) {
    case ResKind.trialTower:
    case ResKind.heroChallenge:
      return true;
    case ResKind.mainLine:
      // Early maps up to the limit never offer the next one, and beyond it the team's level must
      // suffice. A change of chapter is not tested here but in isChapterOver.
      return map.sk_id > ZX_GLOBAL.AUTO_NEXT_NORMAL_MAP && TeamLev(next.sk_need_lev).bOpen;
    case ResKind.biography:
      // A next map that already has all its stars is not offered again.
      return sameChapter && ZXComAttrMgr.Ins.Query(Attr.highestMap, 0) >= next.sk_need_pass_map && starsOn(next.sk_id) < MOST_STARS;
    case ResKind.elementTower:
      return s_activity_map.Ins.CheckOpen(next.sk_activity_type) && triesLeft();
    case ResKind.holyLand:
      return sameChapter;
    case ResKind.guildBattle:
      return ZXGuildBattleMgr.Ins.GetTimeState() === GUILD_MAP_PHASE;
    case ResKind.familyKing:
      return triesLeft();
    default:
      return false;
  }
}

/** Whether the next map of the main line belongs to another chapter, which has to be opened first. */
export function isChapterOver(battle: BtlTypeBase | undefined): boolean {
  // Does not look at whether the battle was won.
  const maps = mapsOf(battle);
  return !!maps && maps.map.sk_activity_type === MapType.mainLine && maps.map.sk_chapter !== maps.next.sk_chapter;
}

/** The windows from which the battles of each mode are started. */
const ENTRANCES: Readonly<Record<number, number>> = {
  [MapType.trialTower]: WND.WndTrialTower,
  [MapType.heroicBiography]: WND.WndHeroicBiographyLevel,
  [MapType.holyLand1]: WND.WndHolyLandMap,
  [MapType.holyLand2]: WND.WndHolyLandMap,
  [MapType.holyLand3]: WND.WndHolyLandMap,
  [MapType.holyLand4]: WND.WndHolyLandMap,
  [MapType.holyLand5]: WND.WndHolyLandMap,
  [MapType.guildBattleMap]: WND.WndGuildBattleMain,
  [MapType.familyKingLadder]: WND.WndFamilyKingMain,
};

/** Whether the window from which battles on this map are started is visible. */
export function isEntranceShown(map: number): boolean {
  // An unknown map has no entrance.
  const type = s_sgmap.Ins.Query(map)?.sk_activity_type;
  if (type === undefined) return false;
  if (type === MapType.mainLine) return getWnd('WndBattle').IsFight;
  // These types count as shown without any window being asked.
  if (type >= MapType.heroChallenge1 && type <= MapType.heroChallenge4) return true;
  const isOnScreen = (id: number) => UIMgr.Ins.IsWndVisible(id);
  // The four element towers share one window, so being visible is not enough: it must also be
  // showing the tower of this map.
  if (type >= MapType.elementTower1 && type <= MapType.elementTower4)
    return getWnd('WndElementTower').CurActMapType === type && isOnScreen(WND.WndElementTower);
  // Types without an entry in ENTRANCES give false before UIMgr is asked with an undefined id.
  return ENTRANCES[type] !== undefined && isOnScreen(ENTRANCES[type]);
}
