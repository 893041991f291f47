import { SceneMgr } from './SceneMgr';

/** The stage's size as it is now, in the units that everything on it is placed in; 0 before there is a stage. */
export function getScreenWidth(): number {
  return SceneMgr.Ins.Stage?.stageWidth ?? 0;
}

export function getScreenHeight(): number {
  return SceneMgr.Ins.Stage?.stageHeight ?? 0;
}
