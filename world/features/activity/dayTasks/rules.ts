import { SpareAct } from '#wire/SpareAct';
import { isFullyRaised } from '#world/features/hero/crystal/crystal';
import type { Actor } from '#world/game/Actor';
import { dayOf } from '#world/game/calendar';
import type { Feature } from '#world/game/Feature';
import { packageOf } from '#world/game/goods';
import { sendMail } from '#world/game/mail';
import { type ActHooks, actHooks, type Run } from '../frame/server';
import { DAYS_OF_RUN, DIAMONDS_A_DAY, FINAL_GIFT, HOLIDAY_TASKS, LEVELS_A_DAY, RECHARGE_RUN } from './activities';

const taskOfDay: ActHooks = {
  newDay: (_, { state }) => {
    state.progress = 0;
  },
  mayClaim: (_, { day }, index) => index + 1 === day,
};

/** Activities with one line for each day. */
export const rules = (): Feature => ({
  adds: [
    actHooks.add(HOLIDAY_TASKS, taskOfDay),
    actHooks.add(SpareAct.heroTasks, {
      ...taskOfDay,
      // A player with nothing left to raise only has to come for the reward.
      progress: (actor, { state }) => (isFullyRaised(actor) ? LEVELS_A_DAY : state.progress),
    }),
    actHooks.add(RECHARGE_RUN, { recharged: completeDay, extras: (_, { state }) => [state.own.doneAt ?? 0, state.rechargedToday, 0, 0] }),
  ],
});

/** Completes a day of the run if the player has recharged enough today. Only one day of the run can be completed a day. */
function completeDay(actor: Actor, { activity, state }: Run): void {
  const isDoneToday = !!state.own.doneAt && dayOf(state.own.doneAt) === dayOf(actor.now);
  if (isDoneToday || state.rechargedToday < DIAMONDS_A_DAY || state.progress >= DAYS_OF_RUN) return;
  state.own.doneAt = actor.now;
  state.progress++;
  if (state.progress === DAYS_OF_RUN)
    sendMail(actor, {
      title: activity.title,
      text: 'You have finished the run. Here is its gift.',
      goods: packageOf(actor.server, FINAL_GIFT),
    });
}
