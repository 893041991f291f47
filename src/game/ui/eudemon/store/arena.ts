import { s_eudemon } from '#game/data/tables/s_eudemon';
import type { ActInfo } from '#game/model/ActInfo';
import { ActInfoMgr } from '#game/model/ActInfoMgr';
import { timeOfYYMMDDHHMM } from '#game/model/packedTimes';
import { SECOND_MS } from '#platform/time/durations';
import { Act } from '#wire/Act';
import type { EudemonInfo } from './EudemonInfo';

export const isArenaOpen = (): boolean => ActInfoMgr.Ins.IsOpen(Act.eudemonArena);

/** The eudemon that the player has entered, while the arena is open; else 0. */
export const arenaEntrant = (): number => (isArenaOpen() && ActInfoMgr.Ins.QueryActInfo(Act.eudemonArena)?.i64FlagExtra1) || 0;

/** Whether it has a passive skill, is of the arena's group, and has come since the arena began. */
export const mayEnterArena = ({ u8PassiveLev, u32Time, nType }: EudemonInfo, { startTime, u32Param3: group }: ActInfo): boolean =>
  u8PassiveLev > 0 && u32Time * SECOND_MS >= timeOfYYMMDDHHMM(startTime) && s_eudemon.Ins.Query(nType)?.sk_group === group;
