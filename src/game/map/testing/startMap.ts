/*
 * Brings up the scene and the map for tests. The screen settings come first, because the stage
 * size is calculated from them. The managers and the map are then set up on that stage, and the
 * map is added to it last.
 */
import '../link';
import { RhythmMgr } from '#core/base/RhythmMgr';
import { gGameCfg } from '#core/host/GameCfg';
import { SceneMgr } from '#core/scene/SceneMgr';
import { ZXScreenAdapter } from '#core/scene/ZXScreenAdapter';
import { Stage } from '#platform/display/Stage';
import { initMap } from '../initMap';
import { MapMgr } from '../MapMgr';

/** Starts the map on a stage of 720 by 1200 pixels, like the game. */
export function startMap(): Stage {
  gGameCfg.stdWidth = 720;
  gGameCfg.useMaxSize = true;
  const size = ZXScreenAdapter.Ins.calculateStageSize('', 720, 1200);
  const stage = new Stage(size.stageWidth, size.stageHeight);
  SceneMgr.Ins.Init(stage);
  RhythmMgr.Ins.Init();
  initMap(stage);
  stage.addChild(MapMgr.Ins);
  return stage;
}
