import { s_achieve, type s_achieve_item } from '#game/data/tables/s_achieve';
import { s_config } from '#game/data/tables/s_config';
import { AchiState, GetAchiState } from '#game/flag/achi';
import { achieveTabs, DAILY } from './entries';

export interface DailyBox {
  /** The goal whose reward it shows. */
  readonly goal: s_achieve_item;
  readonly state: AchiState;
}

/** The box of the daily points stands at the first goal that was not claimed, or at the last one. */
export function dailyBox(): DailyBox | undefined {
  const { points, group } = achieveTabs[DAILY];
  const goals = s_achieve.Ins.QueryAllAchiData(points, group);
  const shown = s_config.Ins.QueryComment('DAILY_QUESTS_REWARD_SPECIAL').flatMap((value) => {
    const goal = goals.find(({ sk_goalVal }) => sk_goalVal === Number(value));
    return goal ? [{ goal, state: GetAchiState(goal.sk_id, false) }] : [];
  });
  return shown.find(({ state }) => state !== AchiState.claimed) ?? shown.at(-1);
}
