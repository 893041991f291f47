import { strFormat, strGet } from '#core/base/strings';
import { s_pk_daypos_award } from '#game/data/tables/s_pk_daypos_award';
import { ZXSvrActiveTaskMgr } from '#game/ui/activity/serverTasks/ZXSvrActiveTaskMgr';

const EARNS_PLACE = 560015651;
const EARNS_NOTHING = 560015650;
/** The task of the whole server that makes the battle's rewards richer. */
export const SUPPRESS_TASK = 2;

export const rewardBatch = (): number => Number(ZXSvrActiveTaskMgr.Ins.TaskOver(SUPPRESS_TASK));

/** Whether a holder has too low a value for the reward of his place, and the text for the reward that he gets. */
export function holderStanding(topType: number, place: number, value: number): { fallsShort: boolean; reward: string } {
  const ofPlace = s_pk_daypos_award.Ins.FilterAward(topType, place, rewardBatch());
  const earned = s_pk_daypos_award.Ins.FilterCond(topType, place, value, rewardBatch());
  return {
    fallsShort: !ofPlace || value < ofPlace.sk_cond,
    reward: earned ? strFormat(EARNS_PLACE, earned.sk_high_pos) : strGet(EARNS_NOTHING),
  };
}
