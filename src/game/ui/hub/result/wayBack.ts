/*
 * Chooses what the player sees again after a battle. If the battle's data has a type, ZXGoFuncMgr
 * supplies the way, and only this branch can return false. Otherwise the map's table row is looked
 * up and its activity type decides: some types open their own windows, the rest use the way named
 * in s_sgmap_type.
 */
import { UIMgr } from '#core/window/UIMgr';
import type { BtlTypeBase } from '#game/battle/flow/BtlTypeBase';
import { Slot } from '#game/battle/flow/BtlTypeData';
import { s_sgmap, type s_sgmap_item } from '#game/data/tables/s_sgmap';
import { s_sgmap_type } from '#game/data/tables/s_sgmap_type';
import { ZXGoFuncMgr } from '#game/flag/ZXGoFuncMgr';
import { getWnd } from '#game/ui/getWnd';
import { ZXMSExpeditionMgr } from '#game/ui/pve/expedition/ZXMSExpeditionMgr';
import { Func } from '#wire/Func';
import { MapType } from '#wire/MapType';
import { TabNo } from '../tabs/TabNo';

/** The exit reason of a player who has left all fields of the map. */
const ALL_FIELDS_LEFT = 1;

/**
 * Handed to OnGoFunc as a callback by go, but called directly, before anything opens, in the cases
 * that open their windows themselves after clearing.
 */
const closeSetAside = () => UIMgr.Ins.CloseBackUpWnds();
const go = (way: number) => ZXGoFuncMgr.Ins.OnGoFunc(way, undefined, 0, closeSetAside);

/** Takes the player back to the place where the battle was started. Returns false if there is no such place. */
export function goBack(battle: BtlTypeBase): boolean {
  const type = battle.Data.GetData(Slot.type);
  if (type) {
    const way = ZXGoFuncMgr.Ins.GetToptenzGetway(type);
    if (!way) return false;
    // The way of the easy expedition is not used as it is: the real one is looked up from the
    // current rank type.
    go(way === Func.easyExpedition ? ZXMSExpeditionMgr.Ins.GetWayType(ZXMSExpeditionMgr.Ins.GetRankType()) : way);
    return true;
  }
  const map = s_sgmap.Ins.Query(battle.Data.GetData(Slot.map) ?? 0);
  if (map) goBackToMap(battle, map);
  return true;
}

function goBackToMap({ Data }: BtlTypeBase, map: s_sgmap_item): void {
  const { sk_activity_type: type, sk_id: id } = map;
  const isLeft = Data.GetData(Slot.exitReason) === ALL_FIELDS_LEFT;
  // The slot counts from 1 and the formation windows take a field from 0, so 2 becomes 1. An unset
  // slot or 0 counts as the first field and becomes 0.
  const field = (Data.GetData(Slot.field) || 1) - 1;
  switch (type) {
    case MapType.heroicBiography:
      getWnd('WndBattle').OnBtnTab(TabNo.trials, () => getWnd('WndHeroicBiographyLevel').OpenEnd(), Func.heroicBiography);
      break;
    case MapType.elementTower1:
    case MapType.elementTower2:
    case MapType.elementTower3:
    case MapType.elementTower4:
      getWnd('WndBattle').OnBtnTab(TabNo.trials, () => getWnd('WndElementTower').OpenWindow(type), Func.elementTowers);
      break;
    case MapType.guildBoss:
      getWnd('WndGuildBossFight').Open();
      break;
    case MapType.ancientTemple:
      closeSetAside();
      // The windows set aside are closed even here, but no new one opens.
      if (isLeft) return;
      ZXGoFuncMgr.Ins.OnGoFunc(Func.ancientTemple);
      getWnd('WndAncientTempleChose').Open();
      getWnd('WndAncientTempleBattle').Open();
      getWnd('WndForm3v3').Open(id, field);
      break;
    case MapType.voidTower:
      closeSetAside();
      if (isLeft) return;
      ZXGoFuncMgr.Ins.OnGoFunc(Func.voidTower);
      getWnd('WndVoidTower').OpenWindow();
      getWnd('WndForm5v5').Open(id, field);
      break;
    case MapType.mistIllusion:
      getWnd('WndBattle').OnBtnTab(TabNo.city, () => getWnd('WndMistIllusionMap').Open(id), Func.mistIllusion);
      break;
    case MapType.guildBattleMap:
      closeSetAside();
      getWnd('WndGuildBattleMain').Open();
      break;
    case MapType.roguelike:
      closeSetAside();
      getWnd('WndRoguelikeChoice').Open();
      break;
    default: {
      const way = s_sgmap_type.Ins.getItem(type)?.sk_getway;
      if (way) go(way);
    }
  }
}
