/*
 * Pays out the goals that a player's counters have reached, and reports the progress after login.
 * Deeds raise the counters, a claim moves the claimed value up through the goals of one counter,
 * and a new day resets the daily counters. Daily goals that were reached but not claimed are
 * offered as leftovers.
 */
import { AchieveGroup } from '#wire/AchieveGroup';
import * as wire from '#wire/MsgAchieve2';
import { Counter } from '#world/content/tables/goals';
import type { Actor } from '#world/game/Actor';
import { answer, type Feature } from '#world/game/Feature';
import { claimGoals, goalCounts, goalsOn, progressOf, resetGoals } from '#world/game/goals';
import { type Leftover, leftovers, reachedGoals, wasInToday } from '#world/game/leftovers';
import { remembered } from '#world/game/remembered';
import type { Session } from '#world/game/Session';
import type { Tables } from '#world/game/Tables';
import { closeMapTasks } from '../tasks/rules';

/**
 * Sent as the achieveId when a claim brings nothing.
 */
const NOTHING = -1;

/** The goals of the game: the player's progress, and the rewards. */
export const rules = (): Feature => ({
  longTimePlayer: claimPastChapters,
  newDay: (actor) => resetGoals(actor, ...dailyCounters(actor.server.tables)),
  adds: [
    leftovers.add(leftTasks),
    goalCounts(Counter.daysPlayed, 'dayPlayed'),
    goalCounts(Counter.battlesWon, 'battleWon'),
    goalCounts(Counter.thingsUsed, 'thingUsed'),
    goalCounts(Counter.thingsSold, 'thingSold'),
    goalCounts(Counter.chestsEmptied, 'chestEmptied'),
  ],
  afterLogin: (session) => {
    // Several goals can share one counter, so the set reduces them to a single entry.
    const counters = new Set(session.server.tables.rows('s_achieve').map(({ sk_achieveType }) => sk_achieveType));
    const all = [...counters].map((achieveType) => {
      const { now, claimed } = progressOf(session, achieveType);
      return { achieveType, getVal: claimed, curVal: now };
    });
    session.send(wire.parseAcieveUserValList, all);
  },
  answers: [
    answer(wire.CreateGet, (session, { achieveId }) => session.send(wire.OnGetRet, { achieveId: claimOne(session, achieveId) })),
    answer(
      wire.CreateGetAll,
      (session, { achieveType }) => {
        claimGoals(session, achieveType);
        closeMapTasks(session);
        session.send(wire.OnGetAllRet);
      },
      (session) => session.send(wire.OnGetAllRet),
    ),
  ],
});

const dailyCounters = remembered((tables: Tables): ReadonlySet<number> => {
  const daily = tables.rows('s_achieve').filter(({ sk_typeID }) => sk_typeID === AchieveGroup.daily);
  return new Set(daily.map(({ sk_achieveType }) => sk_achieveType));
});

/** The tasks of the day come first, because their points fill its chests. */
function leftTasks(actor: Actor): Leftover[] {
  // A day on which the player was absent leaves nothing to hand over.
  if (!wasInToday(actor)) return [];
  const tasks = [...dailyCounters(actor.server.tables)].filter((counter) => counter !== Counter.dailyPoints);
  return [{ title: 'Daily Tasks', claims: reachedGoals(actor, [...tasks, Counter.dailyPoints]) }];
}

/** Marks the rewards of past chapters as claimed, for a player who does not start at the beginning. */
function claimPastChapters(actor: Actor): void {
  const progress = progressOf(actor, Counter.mapInChapter);
  // A progress of 305 puts the chapter start at 300. Goals below 300 count as claimed, one at
  // exactly 300 stays open, and without an earlier goal the value is 0. findLast gives the highest
  // of them only if goalsOn lists goals in rising order.
  const chapterStart = progress.now - (progress.now % 100);
  const goals = goalsOn(actor.server.tables, Counter.mapInChapter);
  progress.claimed = goals.findLast(({ sk_goalVal }) => sk_goalVal < chapterStart)?.sk_goalVal ?? 0;
}

/** Goals have to be claimed in their order. */
function claimOne(session: Session, id: number): number {
  const goals = session.server.tables.rows('s_achieve');
  const goal = goals.find(({ sk_id }) => sk_id === id);
  if (!goal) return NOTHING;
  const { claimed } = progressOf(session, goal.sk_achieveType);
  // With 10 claimed and goals at 10, 20 and 30, goal 30 is refused because 20 lies between. The
  // goal at 10 passes this test although it is claimed, and is left to claimGoals.
  const isNext = !goalsOn(session.server.tables, goal.sk_achieveType).some(
    ({ sk_goalVal }) => sk_goalVal > claimed && sk_goalVal < goal.sk_goalVal,
  );
  if (!isNext || !claimGoals(session, goal.sk_achieveType, goal.sk_goalVal)) return NOTHING;
  closeMapTasks(session);
  return id;
}
