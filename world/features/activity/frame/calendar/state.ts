/** The edition of an activity that is open for a player, and his progress in it. */
import type { s_getway_detail_item } from '#game/data/tables/s_getway_detail';
import { DAY_S } from '#platform/time/durations';
import { Attr } from '#wire/Attr';
import type { Goods } from '#world/content/FeatureContent';
import type { Actor } from '#world/game/Actor';
import { Cases, Contributions } from '#world/game/additions';
import { dayNumber, dayOf } from '#world/game/calendar';
import { refuseUnless } from '#world/game/Feature';
import type { GameServer } from '#world/game/GameServer';
import { attributeOf } from '#world/game/goods';
import type { Player } from '#world/game/Player';
import { playerPart } from '#world/game/parts';
import { remembered } from '#world/game/remembered';
import type { Tables } from '#world/game/Tables';
import { clearUserRecord } from '../userRecords';
import { type Activity, type Line, type Pack, type Params, packsOf } from './Activity';
import { Hub, levelOfGroup } from './groups';
import type { Clocks, Edition } from './schedules';

/** A player's state in one edition. Rules change it directly and then call `tellAct`. */
export interface ActState {
  /** The start of the edition, and the day to which the daily values belong. */
  start: number;
  day: number;
  progress: number;
  /** The indexes of the lines whose rewards were given. */
  claimed: number[];
  /** `i64FlagExtra1` to `i64FlagExtra4`. */
  extras: [number, number, number, number];
  /** The number of days on which the player was online, and the last of them. */
  daysIn: number;
  lastDayIn: number;
  /** The recharges during the edition and those of today, in diamonds. */
  recharged: number;
  rechargedToday: number;
  /** The last day on which the player has recharged. Editions that began before this was counted do not have it. */
  lastDayPaid?: number;
  /** The number of purchases by package id. For daily packs it is reset at midnight. */
  bought: Record<number, number>;
  /** The score for rankings; see `standingsOf`. */
  score: number;
  /** Other values that a rule needs during the edition. They are not sent to the client. */
  own: Record<string, number>;
}

/** An activity that is open for a player. */
export interface Run {
  readonly activity: Activity;
  readonly edition: Edition;
  readonly state: ActState;
  /** The current day of the edition, from 1. */
  readonly day: number;
  /** False when the edition has ended but is still shown. */
  readonly isRunning: boolean;
}

/**
 * What a feature adds to the way the calendar handles an activity. The player's state is sent after each of these calls. `bought`, `claimed`
 * and the claims of `leftovers` are also called as a trial, to find out what an open order would bring. They may change nothing but the
 * player's own data, because a trial puts back only those.
 */
export interface ActHooks {
  /** Called when a new edition begins for the player, with a fresh state. */
  readonly begins?: (actor: Actor, run: Run) => void;
  /**
   * Called when a new day has begun, after the daily values were reset. For a player who was absent it is called once, when his state is
   * next read.
   */
  readonly newDay?: (actor: Actor, run: Run) => void;
  /** Called once for a server, when an edition that all players share has ended. This is the place for rewards by rank. */
  readonly ends?: (server: GameServer, actId: number) => void;
  /**
   * Returns the claims that may be due besides those of the lines, such as the steps of a pass. They are made for the player when
   * he can no longer make them himself, and what they give is mailed. Leave out what he cannot claim: a refusal is passed over, but takes
   * time.
   */
  readonly leftovers?: (actor: Actor, run: Run) => Iterable<() => void>;
  /** Returns whether a line can be claimed, in addition to the calendar's own checks. `claimed` is called after the claim. */
  readonly mayClaim?: (actor: Actor, run: Run, index: number) => boolean;
  readonly claimed?: (actor: Actor, run: Run, index: number) => void;
  /** Returns how many times the goods of a line are given. Once, unless given. */
  readonly times?: (actor: Actor, run: Run, index: number) => number;
  /** Returns what a line gives besides its own goods. The player sees all of it together. */
  readonly extraGoods?: (actor: Actor, run: Run, index: number) => Goods;
  /** Returns whether a pack can be ordered, in addition to the calendar's own checks. `bought` is called after the payment. */
  readonly mayBuy?: (actor: Actor, run: Run, pack: Pack) => boolean;
  readonly bought?: (actor: Actor, run: Run, pack: Pack) => void;
  /** Called when the player has recharged this many diamonds while the activity runs. */
  readonly recharged?: (actor: Actor, run: Run, diamonds: number) => void;
  /** Return values that replace those in the state. They are called whenever the progress is sent, and at a claim. */
  readonly progress?: (actor: Actor, run: Run) => number;
  readonly extras?: (actor: Actor, run: Run) => readonly number[];
  /** Returns parameters that depend on the edition or the player. They replace those of the activity's record. */
  readonly params?: (actor: Actor, run: Run) => Params;
}

/** The hooks of activities by id: `adds: [actHooks.add([700, 701], { bought: (actor, { state }) => state.progress++ })]`. */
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
  /** When `setOff` was last called for each activity. */
  setOffAt: {} as Record<number, number>,
  /** For each activity that the client knows to be open, the start of its edition. */
  told: {} as Record<number, number>,
  /** The last days on which the player was told of all activities, and on which he has recharged. */
  toldDay: 0,
  paidDay: 0,
  /** The time up to which the time online was counted. */
  countedAt: 0,
}));

/** The team level from which players are told of an activity. A page does not come before the place opens to which it leads. */
export function levelOf(tables: Tables, { level, tab }: Activity): number {
  // Unlisted tasks come with the page that shows them.
  if (level !== undefined || !tab || tab.group === Hub.unlisted) return level ?? 0;
  const place = tables.row<s_getway_detail_item>('s_getway_detail', { sk_id: tab.getway ?? 0 });
  return Math.max(levelOfGroup(tab.group), place?.sk_open_param1 ?? 0);
}

export const hasLevelFor = ({ player, server }: Actor, activity: Activity): boolean =>
  attributeOf(player, Attr.teamLevel) >= levelOf(server.tables, activity);

export const showEndOf = ({ showDays = 0 }: Activity, { end }: Edition): number => end + showDays * DAY_S;

/**
 * The edition that is open now, including the days after its end on which it is shown. Without a player, only editions that all players
 * share are found.
 */
export function editionOf(server: GameServer, activity: Activity, { player }: Partial<Actor> = {}): Edition | undefined {
  const clocks = new ActClocks(server, activity.id, player);
  const edition = activity.schedule?.(clocks);
  return edition && edition.start <= clocks.now && clocks.now < showEndOf(activity, edition) ? edition : undefined;
}

/** The times of one activity. Those of the player are looked up only for the few schedules that depend on them. */
class ActClocks implements Clocks {
  readonly now: number;
  readonly openedAt: number;
  readonly mergedAt: number;

  constructor(
    { now, realm }: GameServer,
    private readonly actId: number,
    private readonly player?: Player,
  ) {
    this.now = now;
    this.openedAt = realm.openedAt;
    this.mergedAt = realm.mergedAt;
  }

  get roleCreatedAt(): number {
    return this.player ? attributeOf(this.player, Attr.roleCreateTime) : 0;
  }

  get setOffAt(): number {
    return (this.player && own.of(this.player).setOffAt[this.actId]) ?? 0;
  }
}

/** When the current edition ends that all players share. Undefined if there is none. */
export function endOf(server: GameServer, actId: number): number | undefined {
  const activity = activityOf(server, actId);
  return activity && editionOf(server, activity)?.end;
}

/**
 * The activity if it is open for the player, including the days after its end on which it is shown. His state is updated if a new day has
 * begun.
 */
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

/** Returns the activity if it runs for the player. Refuses the request if it does not. */
export function running(actor: Actor, actId: number): Run {
  const run = runOf(actor, actId);
  refuseUnless(run?.isRunning, `activity ${actId} does not run`);
  return run;
}

export const isRunning = (actor: Actor, actId: number): boolean => !!runOf(actor, actId)?.isRunning;

/** Returns the line with this index. Refuses the request if there is none. */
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

/** Begins a new day in the state. After the edition's end the progress stays, so that the rewards of the last day can still be claimed. */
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
