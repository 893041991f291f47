/** The progress of activities, and the rewards of their lines. */
import { GainGroup } from '#wire/GainGroup';
import { Long } from '#wire/Long';
import { parseActInfoUpdate } from '#wire/MsgCard2';
import type { Actor } from '#world/game/Actor';
import { dayOf } from '#world/game/calendar';
import type { Deed } from '#world/game/deeds';
import { refuseUnless } from '#world/game/Feature';
import type { GameServer } from '#world/game/GameServer';
import { progressOf } from '#world/game/goals';
import { attributeOf, give } from '#world/game/goods';
import { remembered } from '#world/game/remembered';
import { type Activity, LINES_AN_ACTIVITY, type Line } from './Activity';
import { activitiesOf, hooksOf, lineOf, own, type Run, runOf } from './state';

/** The client shows gains in this group in the reward popup. */
export const POPUP = GainGroup.popup;
/** The number of bits that a JavaScript number holds exactly. */
const MOST_BITS = 53;

/** Sends the player's progress in an activity, if it is open. Lines with `paidBy: 'itself'` are paid now if their goal is reached. */
export function tellAct(actor: Actor, actId: number): void {
  const run = runOf(actor, actId);
  if (!run) return;
  const progress = progressIn(actor, run);
  // If the client does not know the edition yet, it gets the progress together with the activity.
  const isKnown = own.of(actor.player).told[actId] === run.edition.start && actor.server.sessionOf(actor.player);
  if (isKnown) actor.send(parseActInfoUpdate, progressRecord(actor, run));
  for (const [index, { paidBy, goal = 1 }] of (run.activity.lines ?? []).entries())
    if (paidBy === 'itself' && progress >= goal && !run.state.claimed.includes(index)) payLine(actor, run, index);
}

export function progressRecord(actor: Actor, run: Run) {
  const [i64FlagExtra1, i64FlagExtra2, i64FlagExtra3, i64FlagExtra4] =
    hooksOf(actor.server, run.activity.id).extras?.(actor, run) ?? run.state.extras;
  const word = (first: number) =>
    run.state.claimed.reduce((bits, index) => (index >= first && index < first + 32 ? bits | (1 << (index - first)) : bits), 0);
  const [lineId, curPrg, i64Flag] = [run.activity.id * LINES_AN_ACTIVITY, progressIn(actor, run), new Long(word(0), word(32))];
  return { lineId, curPrg, i64Flag, i64FlagExtra1, i64FlagExtra2, i64FlagExtra3, i64FlagExtra4 };
}

/** The progress that the client is told. After the end of an edition it no longer changes with goals and attributes. */
export function progressIn(actor: Actor, run: Run): number {
  if (run.isRunning) run.state.progress = readProgress(actor, run) ?? run.state.progress;
  return hooksOf(actor.server, run.activity.id).progress?.(actor, run) ?? run.state.progress;
}

function readProgress(actor: Actor, { activity: { progress }, state, day }: Run): number | undefined {
  if (progress === 'day') return day;
  if (progress === 'loginDays') return state.daysIn;
  if (typeof progress !== 'object' || 'deed' in progress) return undefined;
  return 'goal' in progress ? progressOf(actor, progress.goal).now : attributeOf(actor.player, progress.attribute);
}

/** Adds to the progress of an activity while it runs. */
export function advanceAct(actor: Actor, actId: number, amount = 1): void {
  const run = runOf(actor, actId);
  if (!run?.isRunning || !amount) return;
  run.state.progress += amount;
  tellAct(actor, actId);
}

/** Gives the rewards of a line without checking its goal. Refuses the request if they were already given. */
export function payLine(actor: Actor, run: Run, index: number): void {
  const line = lineOf(run, index);
  refuseUnless(!run.state.claimed.includes(index), `line ${index + 1} of activity ${run.activity.id} is paid already`);
  const { times, extraGoods, claimed } = hooksOf(actor.server, run.activity.id);
  run.state.claimed.push(index);
  const goods = [...(line.goods ?? []), ...(extraGoods?.(actor, run, index) ?? [])];
  giveLine(actor, run.activity, { ...line, goods }, times?.(actor, run, index));
  claimed?.(actor, run, index);
}

export function giveLine(actor: Actor, { gainGroup = POPUP }: Activity, { goods = [] }: Line, times = 1): void {
  const given = goods.map(([itemType, amount]) => ({ itemType, amount: amount * times }));
  if (given.length) give(actor, given, gainGroup);
}

/** The index of the line with this id. */
export const indexOfLine = (lineId: number): number => (lineId % LINES_AN_ACTIVITY) - 1;

/** Checks whether a line can be claimed, and gives its rewards. */
export function claimLine(actor: Actor, lineId: number): void {
  const run = runOf(actor, Math.floor(lineId / LINES_AN_ACTIVITY));
  refuseUnless(run, `the activity of line ${lineId} is not open`);
  const index = indexOfLine(lineId);
  const obstacle = whatStops(actor, run, index);
  refuseUnless(!obstacle, `line ${lineId} ${obstacle}`);
  payLine(actor, run, index);
  tellAct(actor, run.activity.id);
}

/** Why a line cannot be claimed; undefined if it can. */
export function whatStops(actor: Actor, run: Run, index: number): string | undefined {
  const { activity, state } = run;
  const { goal = 1, paidBy = 'claim', pack } = lineOf(run, index);
  if (paidBy !== 'claim' || pack) return 'is not for claiming';
  if (state.claimed.includes(index)) return 'is paid already';
  if (progressIn(actor, run) < goal) return 'is not reached';
  if (activity.inOrder && state.claimed.length < index) return 'is not the next one';
  return (hooksOf(actor.server, activity.id).mayClaim?.(actor, run, index) ?? true) ? undefined : 'is locked';
}

// ---- events that change the progress

export function countDeedIn(actor: Actor, deed: Deed, times: number, detail: number): void {
  if (deed === 'recharged') own.of(actor.player).paidDay = dayOf(actor.now);
  for (const { id, progress } of activitiesOf(actor.server)) {
    if (deed === 'recharged') countRecharge(actor, id, times);
    if (typeof progress !== 'object') continue;
    if ('deed' in progress && progress.deed === deed && detail === (progress.detail ?? detail)) advanceAct(actor, id, times);
    else if ('goal' in progress) tellIfMoved(actor, id);
  }
}

function countRecharge(actor: Actor, actId: number, diamonds: number): void {
  const run = runOf(actor, actId);
  if (!run?.isRunning) return;
  run.state.recharged += diamonds;
  run.state.rechargedToday += diamonds;
  run.state.lastDayPaid = dayOf(actor.now);
  const { recharged, progress, extras } = hooksOf(actor.server, actId);
  recharged?.(actor, run, diamonds);
  if (recharged || progress || extras) tellAct(actor, actId);
}

const followersAmong = remembered((activities: readonly Activity[]) =>
  activities.flatMap(({ id, progress }) =>
    typeof progress === 'object' && 'attribute' in progress ? { id, follows: progress.attribute } : [],
  ),
);

export function followAttribute(actor: Actor, attribute: number): void {
  for (const { id, follows } of followersAmong(activitiesOf(actor.server))) if (follows === attribute) tellIfMoved(actor, id);
}

function tellIfMoved(actor: Actor, actId: number): void {
  const run = runOf(actor, actId);
  if (run?.isRunning && readProgress(actor, run) !== run.state.progress) tellAct(actor, actId);
}

/** Counts today as a day on which the player was online. */
export function countDayIn(actor: Actor, run: Run): void {
  const { activity, state, day } = run;
  if (!run.isRunning || state.lastDayIn === dayOf(actor.now)) return;
  state.lastDayIn = dayOf(actor.now);
  state.daysIn++;
  if (activity.loginBits && day <= MOST_BITS) setExtraBit(run, 0, day - 1);
}

/** Whether a bit of an extra is set. `extra` counts from 0. `bit` may be above 31. */
export const hasExtraBit = ({ state }: Run, extra: number, bit: number): boolean => Math.floor(state.extras[extra] / 2 ** bit) % 2 === 1;

export function setExtraBit(run: Run, extra: number, bit: number): void {
  if (!hasExtraBit(run, extra, bit)) run.state.extras[extra] += 2 ** bit;
}

/** Adds the time since the last count to the activities that count the time online. */
export function countTimeIn(actor: Actor): void {
  const mine = own.of(actor.player);
  const seconds = actor.now - mine.countedAt;
  mine.countedAt = actor.now;
  for (const { id, progress } of activitiesOf(actor.server)) if (progress === 'onlineSeconds') advanceAct(actor, id, seconds);
}

// ---- scores

/** Adds to the player's score while the activity runs. */
export function addScore(actor: Actor, actId: number, points: number): void {
  const run = runOf(actor, actId);
  if (run?.isRunning) run.state.score += points;
}

export const scoreOf = (actor: Actor, actId: number): number => runOf(actor, actId)?.state.score ?? 0;

/** All players and residents who have a score in the current edition, the best first. A `begins` hook gives the residents their scores. */
export const standingsOf = (server: GameServer, actId: number): { actor: Actor; score: number }[] =>
  server.everybody
    .map((actor) => ({ actor, score: scoreOf(actor, actId) }))
    .filter(({ score }) => score > 0)
    .sort((a, b) => b.score - a.score);
