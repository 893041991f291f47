import { AchieveType } from '#wire/AchieveType';
import { Act } from '#wire/Act';
import type { Actor } from '#world/game/Actor';
import { dayOf } from '#world/game/calendar';
import type { Feature } from '#world/game/Feature';
import { reachGoal } from '#world/game/goals';
import { give, packageOf } from '#world/game/goods';
import { sendMail } from '#world/game/mail';
import { hasPassed } from '../../pve/progress/progress';
import { actHooks, lineOf, POPUP, type Run } from '../frame/server';
import { countsMoney, moneyOf, offerAnew, renewLoginGift } from '../packs/selling';
import { AFTER_THE_CALENDAR } from '../packs/uninvited';
import { THREE_GIFTS, TOWER_GIFT } from './activities';

const THREE_GIFTS_LEVEL = 20;
/** The index of the extra that holds the time at which the last day was counted. */
const COUNTED_AT = 0;

/** Recharge goals: for several days, for a total amount, and for any recharge together with a floor of the tower. */
export const rules = (): Feature => ({
  order: AFTER_THE_CALENDAR,
  afterLogin: (session) => offerAnew(session, THREE_GIFTS, THREE_GIFTS_LEVEL),
  newDay: (actor) => renewLoginGift(actor, THREE_GIFTS, AchieveType.rechargeGoals),
  adds: [
    actHooks.add(Act.openingPay, {
      recharged: countDay,
      extras: (_, { state }) => [state.extras[COUNTED_AT], moneyOf(state.rechargedToday), 0, 0],
    }),
    actHooks.add(THREE_GIFTS, { ...countsMoney, begins: (actor) => reachGoal(actor, AchieveType.rechargeGoals, 1), claimed: mailGift }),
    actHooks.add(TOWER_GIFT, {
      ...countsMoney,
      mayClaim: (actor, run, index) => hasPassed(actor, paramOf(run, index, 2)),
      claimed: (actor, run, index) => give(actor, packageOf(actor.server, paramOf(run, index, 3)), POPUP),
    }),
  ],
});

const paramOf = (run: Run, index: number, param: 2 | 3): number => lineOf(run, index).params?.[param] ?? 0;

/** Counts today, unless it was counted already. The next line that the player has not reached says how much he must recharge. */
function countDay({ now }: Actor, run: Run): void {
  const { activity, state } = run;
  const next = activity.lines?.findIndex(({ goal = 1 }) => goal > state.progress) ?? -1;
  if (next < 0 || dayOf(state.extras[COUNTED_AT]) === dayOf(now) || moneyOf(state.rechargedToday) < paramOf(run, next, 2)) return;
  state.progress++;
  state.extras[COUNTED_AT] = now;
}

function mailGift(actor: Actor, run: Run, index: number): void {
  const goods = packageOf(actor.server, paramOf(run, index, 2));
  sendMail(actor, { title: run.activity.title, text: 'The god kings thank you for your recharge.', goods });
}
