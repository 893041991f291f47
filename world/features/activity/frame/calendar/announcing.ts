/** The messages that tell a client which activities are open for its player. */
import { DAY_S, MINUTE_S } from '#platform/time/durations';
import * as wire from '#wire/MsgCard2';
import type { Actor } from '#world/game/Actor';
import { dateOf, dayOf, startOfDay } from '#world/game/calendar';
import { Alarm, LAST_CALL_S } from '#world/game/schedule';
import { lineIdOf, type Params } from './Activity';
import { callFor, lastCall } from './lastCall';
import { countDayIn, progressRecord, tellAct } from './progress';
import { activitiesOf, hasLevelFor, hooksOf, own, type Run, runOf, showEndOf } from './state';

/** The values by which the client knows how a line is paid. */
const [BY_ITSELF, BY_REQUEST] = [1, 2];
const VERSIONS = 0xffff;

/** Goes off when an activity ends that `setOff` has started for a player. */
export const withdrawal = new Alarm<{ idPlayer: number }>('activity/withdrawal');

/** Starts a new edition of an activity for this player, now. Its schedule must be `whenSetOff` or `daysFromSetOff`. */
export function setOff(actor: Actor, actId: number): void {
  const { server, player, now } = actor;
  callFor(actor, actId);
  // The client knows times only to the minute.
  own.of(player).setOffAt[actId] = now - (now % MINUTE_S);
  delete own.of(player).states[actId];
  delete own.of(player).told[actId];
  const run = runOf(actor, actId);
  if (!run) return;
  const [key, end] = [`${player.id}/${actId}`, showEndOf(run.activity, run.edition)];
  lastCall.set(server, key, end - LAST_CALL_S, { idPlayer: player.id, actId });
  withdrawal.set(server, key, end, { idPlayer: player.id });
  announceChanges(actor);
}

/** Whether `setOff` was ever called for the player. */
export const wasSetOff = ({ player }: Actor, actId: number): boolean => actId in own.of(player).setOffAt;

/**
 * Sends all activities at the login, in three lists. The list of open ones comes last: after it the client requests what it does not have
 * yet.
 */
export function announceAll(actor: Actor): void {
  const runs = openRuns(actor);
  actor.send(
    wire.parseAllActInfoOnEnter,
    runs.map((run) => header(actor, run)),
  );
  actor.send(wire.parseAllActInfoActItemOnEnter, runs.flatMap(lineRecords));
  actor.send(
    wire.parseAllActInfoDetailInfoOnEnter,
    runs.map((run) => progressRecord(actor, run)),
  );
  tellOpen(actor, runs);
  own.of(actor.player).toldDay = dayOf(actor.now);
  for (const { activity } of runs) if (activity.lines?.some(({ paidBy }) => paidBy === 'itself')) tellAct(actor, activity.id);
}

/** Tells a player, if he is online, which editions have begun and which activities are gone. */
export function announceChanges(actor: Actor): void {
  if (!actor.server.sessionOf(actor.player)) return;
  const { told } = own.of(actor.player);
  const runs = openRuns(actor);
  const begun = runs.filter(({ activity, edition }) => told[activity.id] !== edition.start);
  for (const series of new Set(begun.map(({ activity }) => activity.family ?? activity.id))) sendSeries(actor, series);
  if (begun.length || runs.length !== Object.keys(told).length) tellOpen(actor, runs);
}

/** Sends all open activities once a day, since midnight may have changed each of them. */
export function announceDay(actor: Actor): void {
  const mine = own.of(actor.player);
  if (!isThere(actor) || mine.toldDay === dayOf(actor.now)) return;
  mine.toldDay = dayOf(actor.now);
  announceChanges(actor);
  for (const actId of Object.keys(own.of(actor.player).told)) tellAct(actor, Number(actId));
}

/**
 * Sends an activity again, with its lines and its progress. All activities of a family are sent after one header, because a header deletes
 * their old records.
 */
export function sendSeries(actor: Actor, actId: number): void {
  const all = activitiesOf(actor.server);
  const series = all.find(({ id }) => id === actId)?.family ?? actId;
  const members = all.filter((activity) => (activity.family ?? activity.id) === series && hasLevelFor(actor, activity));
  const runs = members.flatMap(({ id }) => runOf(actor, id) ?? []);
  if (!runs.length) return;
  actor.send(wire.parseActInfoCreate, header(actor, runs[0]));
  for (const run of runs) actor.send(wire.parseActItem, lineRecords(run));
  for (const run of runs) actor.send(wire.parseActInfoUpdate, progressRecord(actor, run));
  actor.send(wire.parseActInfoEnd);
}

/** Whether the player is connected. His session remains for a while after the connection is lost. */
export const isThere = ({ server, player }: Actor): boolean => !!server.sessionOf(player)?.isLinked;

function openRuns(actor: Actor): Run[] {
  const runs = activitiesOf(actor.server).flatMap(({ id }) => runOf(actor, id) ?? []);
  if (isThere(actor)) for (const run of runs) countDayIn(actor, run);
  return runs.filter(({ activity }) => hasLevelFor(actor, activity));
}

function tellOpen(actor: Actor, runs: readonly Run[]): void {
  own.of(actor.player).told = Object.fromEntries(runs.map(({ activity, edition }) => [activity.id, edition.start]));
  actor.send(
    wire.parseVersion,
    runs.map(({ activity, edition }) => ({ ActID: activity.id, version: 1 + (Math.floor(edition.start / MINUTE_S) % VERSIONS) })),
  );
}

function header(actor: Actor, run: Run) {
  const { activity, edition } = run;
  const { id, title, desc = '', startsOnDay = 1 } = activity;
  const params = { ...activity.params, ...hooksOf(actor.server, id).params?.(actor, run) };
  const times = {
    startTime: packedTime(edition.start + (startsOnDay - 1) * DAY_S),
    endTime: packedEnd(edition.end),
    endShowTime: packedEnd(showEndOf(activity, edition)),
  };
  return { ActID: id, title, desc, ...times, u32Param1: params[1], ...laterParams(params), u32CheckFlag: edition.start };
}

const lineRecords = ({ activity }: Run) =>
  (activity.lines ?? []).map(({ goal = 1, title = '', goods = [], params = {}, paidBy }, index) => ({
    id: lineIdOf(activity.id, index),
    maxPrg: goal,
    title,
    itemType: goods.map(([itemType]) => itemType),
    itemNum: goods.map(([, amount]) => amount),
    eGetType: paidBy === 'itself' ? BY_ITSELF : BY_REQUEST,
    ...laterParams(params),
  }));

const laterParams = (params: Params) => ({ u32Param2: params[2], u32Param3: params[3], u32Param4: params[4], u32Param5: params[5] });

/** Writes a time as the number YYMMDDHHMM, in the servers' time zone. */
export function packedTime(time: number): number {
  const { year, month, day, hour, minute } = dateOf(time);
  return [year % 100, month, day, hour, minute].reduce((packed, part) => 100 * packed + part);
}

/** Writes the end of an edition. Midnight is written as hour 24 of the day before. */
export const packedEnd = (time: number): number => (time === startOfDay(time) ? packedTime(startOfDay(time - 1)) + 2400 : packedTime(time));
