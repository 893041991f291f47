import '../link';
import { RhythmMgr } from '#core/base/RhythmMgr';
import { gGameCfg } from '#core/host/GameCfg';
import { SceneMgr } from '#core/scene/SceneMgr';
import { ZXScreenAdapter } from '#core/scene/ZXScreenAdapter';
import { BattleFunc } from '#game/battle/role/BattleFunc';
import { Stage } from '#platform/display/Stage';
import { MapLayers } from '../MapLayers';
import { MapMgr } from '../MapMgr';
import { WorldEvent, WorldInfoMgr } from '../WorldInfoMgr';

/** Starts the map on a stage of 720 by 1200 pixels, like the game. */
export function startMap(): Stage {
  gGameCfg.stdWidth = 720;
  gGameCfg.useMaxSize = true;
  const size = ZXScreenAdapter.Ins.calculateStageSize('', 720, 1200);
  const stage = new Stage(size.stageWidth, size.stageHeight);
  SceneMgr.Ins.Init(stage);
  RhythmMgr.Ins.Init();
  WorldInfoMgr.Ins.addEventListener(WorldEvent.ON_CAMERA_UPDATE, MapMgr.Ins.OnCameraUpdate, MapMgr.Ins);
  WorldInfoMgr.Ins.Init(stage);
  MapMgr.Ins.Init();
  MapLayers.Ins.InitLayers();
  BattleFunc.Init();
  stage.addChild(MapMgr.Ins);
  return stage;
}
