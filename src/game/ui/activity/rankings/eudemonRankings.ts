import { ActInfoMgr } from '#game/model/ActInfoMgr';
import { msUntil } from '#game/model/packedTimes';
import { HOUR_MS } from '#platform/time/durations';
import { Act } from '#wire/Act';
import type { CountdownSpec } from '../frame/page/Countdown';

/** Scores count until an hour before the end. */
export const UNTIL_SCORES_CLOSE: CountdownSpec = { to: (info) => info && msUntil(info.endTime) - HOUR_MS, form: 'hours' };

/** The batch of rewards. Only the arena has several. */
export const batchOf = (actId: number): number => (actId === Act.eudemonArena && ActInfoMgr.Ins.QueryActInfo(actId)?.u32Param4) || 0;
