import { Act } from '#wire/Act';
import { Item } from '#wire/Item';
import type { Actor } from '#world/game/Actor';
import { type Feature, refuseUnless } from '#world/game/Feature';
import { take } from '#world/game/goods';
import { actHooks, answerOperation, hasExtraBit, type Run, setExtraBit } from '../frame/server';
import { COST, GOAL } from './activities';

const isInvested = (run: Run) => hasExtraBit(run, 0, 0);

/** A player who recharges enough on the first day of the plan can invest on that day. */
export const rules = (): Feature => ({
  answers: [answerOperation(Act.investPlan, invest)],
  adds: [
    actHooks.add(Act.investPlan, {
      progress: (_, run) => (isInvested(run) ? run.state.progress : 0),
      extras: (_, run) => [Number(isInvested(run)), run.state.recharged, 0, 0],
    }),
  ],
});

function invest(actor: Actor, run: Run): void {
  refuseUnless(run.day === 1 && !isInvested(run), 'the plan is not on offer');
  refuseUnless(run.state.recharged >= GOAL, 'too little was recharged');
  take(actor, [{ itemType: Item.diamonds, amount: COST }]);
  setExtraBit(run, 0, 0);
}
