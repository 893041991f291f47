import { SceneMgr } from '#core/scene/SceneMgr';
import type { Stage } from '#platform/display/Stage';

/** Puts the layers of the game above the gallery, for what floats over everything. */
export function openOverlay(stage: Stage): void {
  if (!SceneMgr.Ins.GameLayer) SceneMgr.Ins.Init(stage);
  const layer = SceneMgr.Ins.GameLayer;
  if (layer) stage.addChild(layer);
}

export function closeOverlay(): void {
  const layer = SceneMgr.Ins.GameLayer;
  layer?.parent?.removeChild(layer);
}
