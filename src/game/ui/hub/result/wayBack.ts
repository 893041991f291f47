import { UIMgr } from '#core/window/UIMgr';
import type { BtlTypeBase } from '#game/battle/flow/BtlTypeBase';
import { Slot } from '#game/battle/flow/BtlTypeData';
import { s_sgmap, type s_sgmap_item } from '#game/data/tables/s_sgmap';
import { s_sgmap_type } from '#game/data/tables/s_sgmap_type';
import { ZXGoFuncMgr } from '#game/flag/ZXGoFuncMgr';
import { Func } from '#wire/Func';
import { MapType } from '#wire/MapType';
import { WndGuildBattleMain } from '../../guild/WndGuildBattleMain';
import { WndGuildBossFight } from '../../guild/WndGuildBossFight';
import { WndAncientTempleBattle } from '../../pve/WndAncientTempleBattle';
import { WndAncientTempleChose } from '../../pve/WndAncientTempleChose';
import { WndElementTower } from '../../pve/WndElementTower';
import { WndForm3v3 } from '../../pve/WndForm3v3';
import { WndForm5v5 } from '../../pve/WndForm5v5';
import { WndHeroicBiographyLevel } from '../../pve/WndHeroicBiographyLevel';
import { WndMistIllusionMap } from '../../pve/WndMistIllusionMap';
import { WndRoguelikeChoice } from '../../pve/WndRoguelikeChoice';
import { WndVoidTower } from '../../pve/WndVoidTower';
import { ZXMSExpeditionMgr } from '../../pve/ZXMSExpeditionMgr';
import { TabNo } from '../tabs/tabs';
import { WndBattle } from '../tabs/WndBattle';

/** All fields of the map have been given up. */
const ALL_FIELDS_LEFT = 1;

const closeSetAside = () => UIMgr.Ins.CloseBackUpWnds();
const go = (way: number) => ZXGoFuncMgr.Ins.OnGoFunc(way, undefined, 0, closeSetAside);

/** Leads the player back to where the battle was started. Answers false when nobody knows the way. */
export function goBack(battle: BtlTypeBase): boolean {
  const type = battle.Data.GetData(Slot.type);
  if (type) {
    const way = ZXGoFuncMgr.Ins.GetToptenzGetway(type);
    if (!way) return false;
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
  const field = (Data.GetData(Slot.field) || 1) - 1;
  switch (type) {
    case MapType.heroicBiography:
      WndBattle.Ins.OnBtnTab(TabNo.trials, () => WndHeroicBiographyLevel.Ins.OpenEnd(), Func.heroicBiography);
      break;
    case MapType.elementTower1:
    case MapType.elementTower2:
    case MapType.elementTower3:
    case MapType.elementTower4:
      WndBattle.Ins.OnBtnTab(TabNo.trials, () => WndElementTower.Ins.OpenWindow(type), Func.elementTowers);
      break;
    case MapType.guildBoss:
      WndGuildBossFight.Ins.Open();
      break;
    case MapType.ancientTemple:
      closeSetAside();
      if (isLeft) return;
      ZXGoFuncMgr.Ins.OnGoFunc(Func.ancientTemple);
      WndAncientTempleChose.Ins.Open();
      WndAncientTempleBattle.Ins.Open();
      WndForm3v3.Ins.Open(id, field);
      break;
    case MapType.voidTower:
      closeSetAside();
      if (isLeft) return;
      ZXGoFuncMgr.Ins.OnGoFunc(Func.voidTower);
      WndVoidTower.Ins.OpenWindow();
      WndForm5v5.Ins.Open(id, field);
      break;
    case MapType.mistIllusion:
      WndBattle.Ins.OnBtnTab(TabNo.city, () => WndMistIllusionMap.Ins.Open(id), Func.mistIllusion);
      break;
    case MapType.guildBattleMap:
      closeSetAside();
      WndGuildBattleMain.Ins.Open();
      break;
    case MapType.roguelike:
      closeSetAside();
      WndRoguelikeChoice.Ins.Open();
      break;
    default: {
      const way = s_sgmap_type.Ins.getItem(type)?.sk_getway;
      if (way) go(way);
    }
  }
}
