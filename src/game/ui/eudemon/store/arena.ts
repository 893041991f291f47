import { ActInfoMgr } from '#game/model/ActInfoMgr';

/** The activity in which one eudemon of each player competes. */
export const EUDEMON_ARENA = 2555;

export const isArenaOpen = (): boolean => ActInfoMgr.Ins.IsOpen(EUDEMON_ARENA);

/** The eudemon that the player has entered, while the arena is open; else 0. */
export const arenaEntrant = (): number => (isArenaOpen() && ActInfoMgr.Ins.QueryActInfo(EUDEMON_ARENA)?.i64FlagExtra1) || 0;
