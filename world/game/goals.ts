import { AchieveGroup } from '#wire/AchieveGroup';
import { Attr } from '#wire/Attr';
import { GainGroup } from '#wire/GainGroup';
import { parseAcieveUserVal } from '#wire/MsgAchieve2';
import { Counter, points } from '#world/content/tables/goals';
import { attributeOf, give } from './goods';
import type { Session } from './Session';
import type { Tables } from './Tables';

/** How far a player is on a counter, and up to where its rewards were claimed. */
export interface Progress {
  now: number;
  claimed: number;
}

const ofMap: readonly number[] = [Counter.mapsPassed, Counter.chapterRewards, Counter.mapInChapter];
const DAY_S = 86_400;

const goalsOn = (tables: Tables, counter: number) =>
  tables
    .rows('s_achieve')
    .filter(({ sk_achieveType }) => sk_achieveType === counter)
    .sort((a, b) => a.sk_goalVal - b.sk_goalVal);

export function progressOf({ player, server }: Session, counter: number): Progress {
  const progress = (player.goals[counter] ??= { now: 0, claimed: 0 });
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

export function tellProgress(session: Session, ...counters: number[]): void {
  for (const achieveType of counters) {
    const { now, claimed } = progressOf(session, achieveType);
    session.send(parseAcieveUserVal, { achieveType, getVal: claimed, curVal: now });
  }
}

/** The player has done something that goals ask for. */
export function countDeed(session: Session, counter: number, times = 1): void {
  progressOf(session, counter).now += times;
  tellProgress(session, counter);
}

/** The player stands on another map. */
export const tellMapGoals = (session: Session): void => tellProgress(session, ...ofMap);

/** Whoever comes on another day begins the tasks of the day anew. */
export function beginDay(session: Session): void {
  const { player, server, now } = session;
  const today = Math.floor(now / DAY_S);
  if (player.goalDay === today) return;
  player.goalDay = today;
  for (const { sk_typeID, sk_achieveType } of server.tables.rows('s_achieve'))
    if (sk_typeID === AchieveGroup.daily) delete player.goals[sk_achieveType];
  progressOf(session, Counter.daysPlayed).now = 1;
}

/** Hands over what the next goals of a counter bring, up to `last`. Answers how many there were. */
export function claimGoals(session: Session, counter: number, last = Number.POSITIVE_INFINITY): number {
  const { tables } = session.server;
  const progress = progressOf(session, counter);
  const reached = goalsOn(tables, counter).filter(
    ({ sk_goalVal: goal }) => goal > progress.claimed && goal <= Math.min(progress.now, last),
  );
  if (!reached.length) return 0;
  progress.claimed = reached[reached.length - 1].sk_goalVal;
  const gifts = reached.flatMap((goal) => tables.rows('s_gift').filter(({ sk_package_id }) => sk_package_id === goal.sk_achieveItem));
  give(
    session,
    gifts.map(({ sk_itemtype, sk_item_data }) => ({ itemType: sk_itemtype, amount: sk_item_data })),
    GainGroup.godKingContract,
  );
  tellProgress(session, counter);
  const earned = points[reached[0].sk_typeID];
  if (earned && earned.counter !== counter) countDeed(session, earned.counter, earned.each * reached.length);
  return reached.length;
}
