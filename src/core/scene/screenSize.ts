import { SceneMgr } from './SceneMgr';

/** The current size of the stage, in the units of positions on it; 0 before the stage exists. */
export function getScreenWidth(): number {
  return SceneMgr.Ins.Stage?.stageWidth ?? 0;
}

export function getScreenHeight(): number {
  return SceneMgr.Ins.Stage?.stageHeight ?? 0;
}
