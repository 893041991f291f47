import { SceneMgr } from '#core/scene/SceneMgr';
import type { Stage } from '#platform/display/Stage';

/** Puts the game's layers above the gallery, for things that float over everything. */
export function openOverlay(stage: Stage): void {
  if (!SceneMgr.Ins.GameLayer) SceneMgr.Ins.Init(stage);
  const layer = SceneMgr.Ins.GameLayer;
  if (layer) stage.addChild(layer);
}

export function closeOverlay(): void {
  const layer = SceneMgr.Ins.GameLayer;
  layer?.parent?.removeChild(layer);
}
