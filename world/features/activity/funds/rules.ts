import type { Actor } from '#world/game/Actor';
import { type Feature, refuseUnless } from '#world/game/Feature';
import { take } from '#world/game/goods';
import {
  type ActHooks,
  actHooks,
  answerOperation,
  hasExtraBit,
  indexOfLine,
  lineOf,
  payLine,
  type Run,
  runOf,
  setExtraBit,
} from '../frame/server';
import { CELEBRATION_FUND, DAY_FUNDS, GROWTH_FUNDS, NEW_FUND } from './activities';

/** The operations of a day fund: claiming a day, and paying for a missed one. */
const [CLAIM, MAKE_UP] = [1, 2];

const isBought = ({ state }: Run) => Object.keys(state.bought).length > 0;

/** The progress of a fund stays at 0 until it is bought. Then everything counts that the player has reached before. */
const paysOnceBought: ActHooks = { progress: (_, run) => (isBought(run) ? run.state.progress : 0) };

/** Funds. A fund is bought once, and pays by the day or by the team level. */
export const rules = (): Feature => ({
  answers: [answerOperation(DAY_FUNDS, (session, run, { param1, param2 }) => payDay(session, run, param1, indexOfLine(param2)))],
  adds: [
    actHooks.add(DAY_FUNDS, {
      mayBuy: (_, { day, activity }) => day <= (activity.params?.[4] ?? 0),
      bought(_, run) {
        setExtraBit(run, 1, 0);
        // The payment can arrive while he is away. Its day is not a missed one.
        setExtraBit(run, 0, run.day - 1);
      },
      leftovers: (actor, run) =>
        (isBought(run) ? (run.activity.lines ?? []) : []).map((_, index) => () => payDay(actor, run, CLAIM, index)),
    }),
    actHooks.add(NEW_FUND, { ...paysOnceBought, extras: (_, run) => (isBought(run) ? [2 ** run.day - 1, 1, 0, 0] : run.state.extras) }),
    actHooks.add(CELEBRATION_FUND, { ...paysOnceBought, bought: (_, run) => setExtraBit(run, 0, 0) }),
    actHooks.add(GROWTH_FUNDS, { ...paysOnceBought, mayBuy: followsPaidFund }),
  ],
});

function payDay(actor: Actor, run: Run, operation: number, index: number): void {
  const { params = {} } = lineOf(run, index);
  const wasMissed = index + 1 < run.day && !hasExtraBit(run, 0, index);
  refuseUnless(isBought(run) && index < run.day, `day ${index + 1} of the fund is not open`);
  refuseUnless(operation === (wasMissed ? MAKE_UP : CLAIM), `operation ${operation} does not fit day ${index + 1}`);
  if (wasMissed && params[2] && params[3]) take(actor, [{ itemType: params[2], amount: params[3] }]);
  payLine(actor, run, index);
}

/** A growth fund can be bought when all rewards of the fund before it are claimed. */
function followsPaidFund(actor: Actor, { activity }: Run): boolean {
  const before = runOf(actor, GROWTH_FUNDS[GROWTH_FUNDS.indexOf(activity.id) - 1]);
  return !before || before.state.claimed.length === before.activity.lines?.length;
}
