/** A day of the growth tasks has a free gift, a task with a gift, and after that an appended task with another. */
import { BitTest } from '#game/model/bits';
import { GrowthSlot } from './GrowthSlot';

export type GrowthDay = Readonly<Record<keyof typeof GrowthSlot, boolean>> & {
  /** How many days the day is ahead: below 0 for a past day, 0 for the current one. */
  readonly ahead: number;
};

type Slots = (slot: GrowthSlot) => number;

/** The last day that was reached; 0 for none. */
export function currentDay(slots: Slots, days: number): number {
  const bits = Array.from({ length: days + 1 }, (_, bit) => BitTest(slots(GrowthSlot.reached), bit));
  return bits.lastIndexOf(true) + 1;
}

export function growthDay(slots: Slots, day: number, today: number): GrowthDay {
  const has = (slot: GrowthSlot) => BitTest(slots(slot), day - 1);
  return {
    ahead: day - today,
    reached: has(GrowthSlot.reached),
    freeTaken: has(GrowthSlot.freeTaken),
    achieved: has(GrowthSlot.achieved),
    taskTaken: has(GrowthSlot.taskTaken),
    appendAchieved: has(GrowthSlot.achieved) && has(GrowthSlot.appendAchieved),
    appendTaken: has(GrowthSlot.appendTaken),
  };
}

const taskWaits = (day: GrowthDay) => day.achieved && !day.taskTaken;
const appendWaits = (day: GrowthDay) => day.appendAchieved && !day.appendTaken;
const firstWaits = (day: GrowthDay) => !day.freeTaken || taskWaits(day);
const isPending = (day: GrowthDay) => firstWaits(day) || appendWaits(day);

export type DayLook = 'go' | 'claim' | 'claimed' | 'missed' | 'recharge' | 'ahead';

/**
 * How the button of a day looks. The gifts of tasks are for players who have recharged, so the button can ask for that, unless the day has
 * nothing left.
 */
export function lookOfDay(day: GrowthDay, hasRecharged: boolean): { look: DayLook; isGrey: boolean } {
  if (day.ahead > 0) return { look: 'ahead', isGrey: true };
  const look = day.ahead ? lookOfPast(day) : lookOfToday(day);
  const isGrey = look === 'claimed' || look === 'missed';
  return { look: !hasRecharged && day.freeTaken && !isGrey ? 'recharge' : look, isGrey };
}

export const hasDayDot = (day: GrowthDay, hasRecharged: boolean): boolean => lookOfDay(day, hasRecharged).look === 'claim';

function lookOfPast(day: GrowthDay): DayLook {
  if (day.reached && isPending(day)) return 'claim';
  return day.freeTaken && day.appendTaken ? 'claimed' : 'missed';
}

function lookOfToday(day: GrowthDay): DayLook {
  if (day.freeTaken && day.appendTaken) return 'claimed';
  return firstWaits(day) || (day.taskTaken && appendWaits(day)) ? 'claim' : 'go';
}

export type DayAction = 'recharge' | 'claim' | 'claimAppend' | 'goTask' | 'goAppend' | 'none';

export function actionOfDay(day: GrowthDay, hasRecharged: boolean): DayAction {
  const { look, isGrey } = lookOfDay(day, hasRecharged);
  if (isGrey) return 'none';
  if (look === 'recharge') return look;
  if (firstWaits(day)) return 'claim';
  if (appendWaits(day)) return 'claimAppend';
  return day.achieved ? 'goAppend' : 'goTask';
}
