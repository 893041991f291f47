/** Which edition of an activity a player is in, and how far. */
import { DAY_S } from '#platform/time/durations';
import { Attr } from '#wire/Attr';
import type { Actor } from '#world/game/Actor';
import { Cases, Contributions } from '#world/game/additions';
import { dayNumber, dayOf } from '#world/game/calendar';
import { refuseUnless } from '#world/game/Feature';
import type { GameServer } from '#world/game/GameServer';
import { attributeOf } from '#world/game/goods';
import { playerPart } from '#world/game/parts';
import { remembered } from '#world/game/remembered';
import { clearUserRecord } from '../userRecords';
import { type Activity, type Line, type Pack, type Params, packsOf } from './Activity';
import type { Edition } from './schedules';

/** A player's side of one edition. Rules change it in place, and then call `tellAct`. */
export interface ActState {
  /** The start of the edition, and the day that the daily values speak of. */
  start: number;
  day: number;
  progress: number;
  /** The indexes of the lines that were paid. */
  claimed: number[];
  /** `i64FlagExtra1` to `i64FlagExtra4`. */
  extras: [number, number, number, number];
  /** On how many days the player was there, and the last of them. */
  daysIn: number;
  lastDayIn: number;
  /** In diamonds. */
  recharged: number;
  rechargedToday: number;
  /** Purchases by package id. Those of daily packs are forgotten at midnight. */
  bought: Record<number, number>;
  /** The score for rankings; see `standingsOf`. */
  score: number;
  /** Whatever else a rule wants to remember for the edition. The client is not told. */
  own: Record<string, number>;
}

/** An activity as it stands for one player. */
export interface Run {
  readonly activity: Activity;
  readonly edition: Edition;
  readonly state: ActState;
  /** Which day of the edition it is, from 1. */
  readonly day: number;
  /** False in the show phase. */
  readonly isRunning: boolean;
}

/** What a feature adds to the calendar's own handling. The player is told of the state after each of them. */
export interface ActHooks {
  /** The player's state of a new edition has been made. */
  readonly begins?: (actor: Actor, run: Run) => void;
  /** Once for any number of midnights, after the daily values were cleared. For the absent, when their state is next read. */
  readonly newDay?: (actor: Actor, run: Run) => void;
  /** Once for a server, in the last second of an edition that all its players share: the place for rank rewards. */
  readonly ends?: (server: GameServer, actId: number) => void;
  /** A further condition for a claim, and what follows it. */
  readonly mayClaim?: (actor: Actor, run: Run, index: number) => boolean;
  readonly claimed?: (actor: Actor, run: Run, index: number) => void;
  /** How many times over a line pays its goods; once unless given. */
  readonly times?: (actor: Actor, run: Run, index: number) => number;
  /** A further condition for an order, and what follows the payment. */
  readonly mayBuy?: (actor: Actor, run: Run, pack: Pack) => boolean;
  readonly bought?: (actor: Actor, run: Run, pack: Pack) => void;
  /** The player has recharged so many diamonds while it runs. */
  readonly recharged?: (actor: Actor, run: Run, diamonds: number) => void;
  /** Values that are worked out from the state or from elsewhere. They are asked for whenever the player is told, and at a claim. */
  readonly progress?: (actor: Actor, run: Run) => number;
  readonly extras?: (actor: Actor, run: Run) => readonly number[];
  /** Parameters that depend on the edition or the player, in place of those of the record. */
  readonly params?: (actor: Actor, run: Run) => Params;
}

/**
 * What activities add to their progress, claims and purchases, by id: `adds: [actHooks.add([700, 701], { bought: (actor, { state }) =>
 * state.progress++ })]`.
 */
export const actHooks = new Cases<ActHooks>('hooks of activity');
export const hooksOf = (server: GameServer, actId: number): ActHooks => actHooks.find(server, actId) ?? {};

/** The activities that a server announces, by their ids. */
export const calendars = new Contributions<ReadonlyMap<number, Activity>>('activities');
const joined = remembered((all: readonly ReadonlyMap<number, Activity>[]) => {
  const activities = all.flatMap((calendar) => [...calendar.values()]);
  return { activities, byId: new Map(activities.toReversed().map((activity) => [activity.id, activity])) };
});
export const activitiesOf = (server: GameServer): readonly Activity[] => joined(calendars.all(server)).activities;
export const activityOf = (server: GameServer, actId: number): Activity | undefined => joined(calendars.all(server)).byId.get(actId);

export const own = playerPart('activity/calendar', () => ({
  states: {} as Record<number, ActState>,
  /** When each activity that a deed sets off began. */
  setOffAt: {} as Record<number, number>,
  /** The start of the edition of each activity that the client was told is open. */
  told: {} as Record<number, number>,
  toldDay: 0,
  /** Up to when the time in the game has been counted. */
  countedAt: 0,
}));

export const showEndOf = ({ showDays = 0 }: Activity, { end }: Edition): number => end + showDays * DAY_S;

/** The edition that is open now, its show phase included. Without a player, only one that all players share. */
export function editionOf(server: GameServer, activity: Activity, { player }: Partial<Actor> = {}): Edition | undefined {
  const { now, openedAt, realm } = server;
  const roleCreatedAt = player ? attributeOf(player, Attr.roleCreateTime) : 0;
  const setOffAt = (player && own.of(player).setOffAt[activity.id]) ?? 0;
  const edition = activity.schedule?.({ now, openedAt, mergedAt: realm.mergedAt, roleCreatedAt, setOffAt });
  return edition && edition.start <= now && now < showEndOf(activity, edition) ? edition : undefined;
}

/** The activity while it is open for the player, its show phase included. His state is brought up to the day. */
export function runOf(actor: Actor, actId: number): Run | undefined {
  const { server, player, now } = actor;
  const activity = activityOf(server, actId);
  const edition = activity && editionOf(server, activity, actor);
  if (!edition) return undefined;
  const { states } = own.of(player);
  const isNew = states[actId]?.start !== edition.start;
  if (isNew) states[actId] = freshState(edition, now);
  const run = { activity, edition, state: states[actId], day: dayNumber(edition.start, now), isRunning: now < edition.end };
  if (isNew) begin(actor, run);
  else if (run.state.day !== dayOf(now)) turnDay(actor, run);
  return run;
}

/** The activity as it runs for the player. Refuses the request if it does not. */
export function running(actor: Actor, actId: number): Run {
  const run = runOf(actor, actId);
  refuseUnless(run?.isRunning, `activity ${actId} does not run`);
  return run;
}

export const isRunning = (actor: Actor, actId: number): boolean => !!runOf(actor, actId)?.isRunning;

/** The index of a line in its activity's record. */
export function lineOf({ activity }: Run, index: number): Line {
  const line = activity.lines?.[index];
  refuseUnless(line, `activity ${activity.id} has no line ${index + 1}`);
  return line;
}

const freshState = ({ start }: Edition, now: number): ActState => ({
  start,
  day: dayOf(now),
  progress: 0,
  claimed: [],
  extras: [0, 0, 0, 0],
  daysIn: 0,
  lastDayIn: 0,
  recharged: 0,
  rechargedToday: 0,
  bought: {},
  score: 0,
  own: {},
});

function begin(actor: Actor, run: Run): void {
  const { id, record } = run.activity;
  if (record) clearUserRecord(actor, record);
  hooksOf(actor.server, id).begins?.(actor, run);
}

/** What was reached on the last day can still be claimed in the show phase. */
function turnDay(actor: Actor, run: Run): void {
  const { activity, state } = run;
  state.day = dayOf(actor.now);
  state.rechargedToday = 0;
  if (!run.isRunning) return;
  if (activity.daily) Object.assign(state, { progress: 0, claimed: [] });
  for (const { id, daily } of packsOf(activity)) if (daily) delete state.bought[id];
  state.claimed = state.claimed.filter((index) => !activity.lines?.[index]?.pack?.daily);
  hooksOf(actor.server, activity.id).newDay?.(actor, run);
}
