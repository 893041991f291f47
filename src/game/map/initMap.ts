import { ZXScrObserver } from '#core/scene/ZXScrObserver';
import { BattleFunc } from '#game/battle/role/BattleFunc';
import { RoleMgr } from '#game/battle/role/RoleMgr';
import type { Stage } from '#platform/display/Stage';
import { MapLayers } from './MapLayers';
import { MapMgr } from './MapMgr';
import { WorldEvent, WorldInfoMgr } from './WorldInfoMgr';

/** Readies the map, on which heroes run and fight, for a stage of this size. `MapMgr.Ins` is what has to be shown. */
export function initMap(stage: Stage): void {
  WorldInfoMgr.Ins.addEventListener(WorldEvent.ON_CAMERA_UPDATE, MapMgr.Ins.OnCameraUpdate, MapMgr.Ins);
  WorldInfoMgr.Ins.Init(stage);
  MapMgr.Ins.Init();
  MapLayers.Ins.InitLayers();
  BattleFunc.Init();
  ZXScrObserver.addEventListener(ZXScrObserver.SIZE_CHG, () => RoleMgr.Ins.FitToScreen());
}
