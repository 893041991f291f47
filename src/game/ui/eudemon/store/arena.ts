import { s_eudemon } from '#game/data/tables/s_eudemon';
import type { ActInfo } from '#game/model/ActInfo';
import { ActInfoMgr } from '#game/model/ActInfoMgr';
import { timeOfYYMMDDHHMM } from '#game/model/packedTimes';
import { SECOND_MS } from '#platform/time/durations';
import type { EudemonInfo } from './EudemonInfo';

/** The activity in which one eudemon of each player competes. */
export const EUDEMON_ARENA = 2555;

export const isArenaOpen = (): boolean => ActInfoMgr.Ins.IsOpen(EUDEMON_ARENA);

/** The eudemon that the player has entered, while the arena is open; else 0. */
export const arenaEntrant = (): number => (isArenaOpen() && ActInfoMgr.Ins.QueryActInfo(EUDEMON_ARENA)?.i64FlagExtra1) || 0;

/** Whether it has a passive skill, is of the arena's group, and has come since the arena began. */
export const mayEnterArena = ({ u8PassiveLev, u32Time, nType }: EudemonInfo, { startTime, u32Param3: group }: ActInfo): boolean =>
  u8PassiveLev > 0 && u32Time * SECOND_MS >= timeOfYYMMDDHHMM(startTime) && s_eudemon.Ins.Query(nType)?.sk_group === group;
