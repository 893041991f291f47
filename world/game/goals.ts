import { AchieveGroup } from '#wire/AchieveGroup';
import { Attr } from '#wire/Attr';
import { GainGroup } from '#wire/GainGroup';
import { parseAcieveUserVal } from '#wire/MsgAchieve2';
import { Counter, points } from '#world/content/tables/goals';
import type { Actor } from './Actor';
import type { Addition } from './additions';
import { countDeed, type Deed, deedDone } from './deeds';
import { attributeOf, give, packageOf } from './goods';
import { playerPart } from './parts';
import type { Tables } from './Tables';

/** The value of a player's counter, and the value up to which rewards were claimed. */
export interface Progress {
  now: number;
  claimed: number;
}

/** The progress by counter. Counters are the achievement types of `s_achieve`. */
const goals = playerPart('goals', (): Record<number, Progress> => ({}));

const ofMap: readonly number[] = [Counter.mapsPassed, Counter.chapterRewards, Counter.mapInChapter];

/** The goals of a counter in ascending order. Goals that only describe tasks have no reward and are left out. */
export const goalsOn = (tables: Tables, counter: number) =>
  tables
    .rows('s_achieve')
    .filter(({ sk_achieveType }) => sk_achieveType === counter)
    .filter(({ sk_typeID, sk_achieveItem }) => sk_typeID !== AchieveGroup.mainQuest || sk_achieveItem)
    .sort((a, b) => a.sk_goalVal - b.sk_goalVal);

export function progressOf({ player, server }: Actor, counter: number): Progress {
  const progress = (goals.of(player)[counter] ??= { now: 0, claimed: 0 });
  if (ofMap.includes(counter)) {
    const passed = attributeOf(player, Attr.highestMap);
    progress.now = counter === Counter.mapInChapter ? mapInChapter(server.tables, passed) : passed;
  }
  return progress;
}

function mapInChapter(tables: Tables, id: number): number {
  const maps = tables.rows('s_sgmap');
  const map = maps.find(({ sk_id }) => sk_id === id);
  if (!map) return 0;
  const { sk_activity_type, sk_chapter } = map;
  const before = maps.filter(
    (other) => other.sk_activity_type === sk_activity_type && other.sk_chapter === sk_chapter && other.sk_id <= id,
  );
  return 100 * sk_chapter + before.length;
}

export function tellProgress(actor: Actor, ...counters: number[]): void {
  for (const achieveType of counters) {
    const { now, claimed } = progressOf(actor, achieveType);
    actor.send(parseAcieveUserVal, { achieveType, getVal: claimed, curVal: now });
  }
}

/** Increases a counter. */
export function advanceGoal(actor: Actor, counter: number, times = 1): void {
  progressOf(actor, counter).now += times;
  tellProgress(actor, counter);
}

/** Raises a counter with a best value, such as a level or a floor. */
export function reachGoal(actor: Actor, counter: number, value: number): void {
  const { now } = progressOf(actor, counter);
  if (value > now) advanceGoal(actor, counter, value - now);
}

/** Lets a counter count a deed, or only deeds with a certain detail: `adds: [goalCounts(Counter.thingsSold, 'thingSold')]`. */
export const goalCounts = (counter: number, counted: Deed, only?: number): Addition =>
  deedDone.on((actor, deed, times, detail) => {
    if (deed === counted && detail === (only ?? detail)) advanceGoal(actor, counter, times);
  });

/** Sends the counters that depend on the player's map. Must be called when it has changed. */
export const tellMapGoals = (actor: Actor): void => tellProgress(actor, ...ofMap);

/** Resets these counters, including the claims. */
export function resetGoals(actor: Actor, ...counters: number[]): void {
  const begun = [...new Set(counters)].filter((counter) => goals.of(actor.player)[counter]);
  for (const counter of begun) delete goals.of(actor.player)[counter];
  tellProgress(actor, ...begun);
}

/** Gives the rewards for the reached goals of a counter, up to `last`. Returns the number of goals. */
export function claimGoals(actor: Actor, counter: number, last = Number.POSITIVE_INFINITY): number {
  const { tables } = actor.server;
  const progress = progressOf(actor, counter);
  const reached = goalsOn(tables, counter).filter(
    ({ sk_goalVal: goal }) => goal > progress.claimed && goal <= Math.min(progress.now, last),
  );
  if (!reached.length) return 0;
  progress.claimed = reached[reached.length - 1].sk_goalVal;
  const gifts = reached.flatMap((goal) => packageOf(actor.server, goal.sk_achieveItem));
  give(actor, gifts, GainGroup.godKingContract);
  tellProgress(actor, counter);
  const earned = points[reached[0].sk_typeID];
  if (earned && earned.counter !== counter) advanceGoal(actor, earned.counter, earned.each * reached.length);
  if (earned?.counter === Counter.dailyPoints && counter !== Counter.dailyPoints)
    countDeed(actor, 'dailyPoints', earned.each * reached.length);
  return reached.length;
}
