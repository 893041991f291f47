import { DayOperation } from '#wire/DayOperation';
import { WeekCard } from '#wire/WeekCard';
import type { Actor } from '#world/game/Actor';
import { type Feature, refuseUnless } from '#world/game/Feature';
import { packageOf, take } from '#world/game/goods';
import { actHooks, answerOperation, giveLine, hasExtraBit, indexOfLine, lineOf, payLine, type Run, setExtraBit } from '../frame/server';
import { hasWeekCard } from '../weekCard/cards';
import { activities } from './activities';
import { PRESENTS } from './rewards';

/** The indexes of two extras that have a bit for each day: whether the player was online, and whether the extra gift was taken. */
const [LOGGED, GIFT_TAKEN] = [0, 2];

/** Login days. The reward of a day on which the player was online is free. Missed days can be bought back. */
export function rules(): Feature {
  const acts = activities.map(({ id }) => id);
  return {
    answers: [answerOperation(acts, (session, run, { param1, param2 }) => operate(session, run, param1, indexOfLine(param2)))],
    adds: [actHooks.add(acts, { progress: daysTakenInARow, leftovers: freeDays })],
  };
}

function daysTakenInARow(_actor: Actor, { state }: Run): number {
  let days = 0;
  while (state.claimed.includes(days)) days++;
  return days;
}

/** Missed days lapse. A present has two gifts a day, and the second can only be claimed after the first. */
function* freeDays(actor: Actor, run: Run): Generator<() => void> {
  for (const day of (run.activity.lines ?? []).keys()) {
    if (!hasExtraBit(run, LOGGED, day)) continue;
    const claim = () => operate(actor, run, DayOperation.claim, day);
    if (!run.state.claimed.includes(day)) yield claim;
    if (run.activity.id === PRESENTS && isExtraGiftOpen(actor, run, day)) yield claim;
  }
}

function operate(actor: Actor, run: Run, operation: number, day: number): void {
  if (operation === DayOperation.buyBack) buyBack(actor, run, day);
  else refuseUnless(operation === DayOperation.claim && hasExtraBit(run, LOGGED, day), `day ${day + 1} was no login day`);
  if (run.activity.id === PRESENTS && run.state.claimed.includes(day)) giveExtraGift(actor, run, day);
  else payLine(actor, run, day);
}

function buyBack(actor: Actor, run: Run, day: number): void {
  const { 2: itemType = 0, 3: amount = 0 } = lineOf(run, day).params ?? {};
  refuseUnless(day + 1 < run.day && !hasExtraBit(run, LOGGED, day), `day ${day + 1} was not missed`);
  take(actor, [{ itemType, amount }]);
  setExtraBit(run, LOGGED, day);
}

function isExtraGiftOpen(actor: Actor, run: Run, day: number): boolean {
  const { 4: needed = 0 } = lineOf(run, day).params ?? {};
  // The type of each card is also its bit in `needed`.
  const hasCards = [WeekCard.eudemon, WeekCard.silver].every((card) => !(needed & card) || hasWeekCard(actor, card));
  return hasCards && !hasExtraBit(run, GIFT_TAKEN, day);
}

function giveExtraGift(actor: Actor, run: Run, day: number): void {
  const { 5: gift = 0 } = lineOf(run, day).params ?? {};
  refuseUnless(isExtraGiftOpen(actor, run, day), `the gift of day ${day + 1} is locked or taken`);
  setExtraBit(run, GIFT_TAKEN, day);
  giveLine(actor, run.activity, { goods: packageOf(actor.server, gift).map(({ itemType, amount }) => [itemType, amount]) });
}
