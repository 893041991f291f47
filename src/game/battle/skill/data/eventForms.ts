import { list, number, text } from '#platform/resource/checked';
import type { EventRecord } from './SkillEventMgr';

/** How a value of a record is read. `In` is the type that an author may write. */
interface Kind<T, In = T> {
  readonly read: (value: unknown) => T;
  /** The value if the author leaves it out. */
  readonly usual?: In;
}

/** `fallback` replaces a number that is missing or 0. */
const num = (fallback = 0, usual?: number): Kind<number> => ({ read: (value) => number(value) || fallback, usual });
const flag: Kind<boolean> = { read: (value) => !!value && value !== '0' };
const name: Kind<string> = { read: (value) => text(value) };
const numbers: Kind<readonly number[] | undefined> = {
  read: (value) => (Array.isArray(value) ? value.map((n) => number(n)) : undefined),
};

type Pair<T> = readonly [first: T, second: T];
/** One value for both cases, or a list with one for each. */
const pairOf = <T>({ read }: Kind<T>): Kind<Pair<T>, T | Pair<T>> => ({
  read: (value) => (Array.isArray(value) ? [read(value[0]), read(value[1])] : [read(value), read(value)]),
});
const names = pairOf(name);
/** A value for the running map, and one for battles. */
const byBattle = pairOf(num());

/** One height, or a list with one for each row of the formation. */
type Heights = number | readonly number[] | undefined;
const heights: Kind<Heights> = {
  read: (value) => (Array.isArray(value) ? value.map((n) => number(n)) : value == null ? undefined : number(value)),
};
/** A colour as a number, or as text that may be hexadecimal. */
const colour: Kind<number, number | string> = { read: (value) => number(value) };
const colours: Kind<readonly number[], readonly (number | string)[]> = { read: (value) => list(value).map((n) => number(n)) };
/** Whether an effect follows its role, and whether it also turns with it. */
const follow: Kind<Pair<boolean>, boolean | Pair<boolean>> = {
  read: (value) => (Array.isArray(value) ? [!!value[0], !!value[1]] : [flag.read(value), false]),
};

/** `times`: how often an animation plays; -1 without end. */
const times = num(0, 1);
const scale = num(0, 1);
const factor = num(1);

/** How an effect changes after it was placed. Each value is a list of numbers, in the order of its comment. */
const moving = {
  /** Alpha at the start, in the middle and at the end; milliseconds until the middle one, at it, and until the last one. */
  fade: numbers,
  /** Scales at the start and at the end, and the milliseconds between them. */
  grow: numbers,
  /** Pixels across and down, and the milliseconds for them. */
  move: numbers,
} as const;

// biome-ignore lint/suspicious/noExplicitAny: any kind of value may stand in a record
type Fields = Readonly<Record<string, Kind<any, any>>>;

interface Form<F extends Fields> {
  readonly type: number;
  /** In the order of the record. */
  readonly fields: F;
}

const form = <F extends Fields>(type: number, fields: F): Form<F> => ({ type, fields });

/**
 * The steps of which shows consist, and the values of each. This is the reference for authors of skills: times are
 * milliseconds, distances pixels, rates percent, `height` is a part of the body's height, and a speed is a factor.
 */
export const eventForms = {
  // ---- the caster moves. The show waits until it has arrived.

  /** Runs to its targets. With a `distance` below 0 it stops in front of them. */
  atkPos: form(1, { distance: num(), run: flag, speed: num() }),
  /**
   * Leaps to `distance` pixels in front of its targets. `bend` and `rise` place the control point of the curve: the part of the way across,
   * and the height, upwards negative.
   */
  atkPosB: form(19, { distance: num(), bend: num(), rise: num(), time: num() }),
  /** Leaps by the distance for the column of the first target. */
  atkPosB_Col: form(37, { time: num(), bend: num(), rise: num(), xs: numbers, ys: numbers, addOwn: flag, absolute: flag, addTarget: flag }),
  atkPosB_Row: form(38, {
    time: num(),
    bend: num(),
    rise: num(),
    xs: numbers,
    ys: numbers,
    addOwn: flag,
    addTarget: flag,
    absolute: flag,
    toTarget: flag,
  }),
  /** Leaps to a point of the screen. */
  atkPosB_Fix: form(39, { time: num(), bend: num(), rise: num(), x: num(), y: heights, battleY: heights }),
  /** Runs `x` pixels forward and `y` down. */
  atkPosS: form(21, { speed: num(), x: num(), y: num(), run: flag }),
  atkPosS_Col: form(34, { speed: num(), xs: numbers, ys: numbers, run: flag, addOwn: flag, absolute: flag }),
  atkPosS_Row: form(35, { speed: num(), xs: numbers, ys: numbers, run: flag, addOwn: flag, addTarget: flag, toTarget: flag }),
  atkPosS_Fix: form(36, { speed: num(), x: num(), y: heights, run: flag, battleY: heights }),
  /** Returns to its place. With `rise` it leaps: that is the height of the curve's control point over its place, upwards negative. */
  runBack: form(12, { run: flag, speed: num(), bend: num(), rise: num() }),
  /** Runs onto the battlefield: before the fight, or during it. */
  preBtlRun: form(33, {}),
  backUpRun: form(20, {}),
  /** Is thrown off the field. */
  fly: form(14, { speed: factor }),

  // ---- the caster acts

  action: form(2, { action: name, times }),
  /** Repeats the action, while the show waits. */
  actionTime: form(40, { action: name, time: num() }),
  /** Turns the body by `degrees`, and back after a halt. */
  rotate: form(13, { degrees: num(), time: num(), hold: num(), back: num() }),
  /** Grows or shrinks the body, and back after a halt. */
  scale: form(15, { scale: factor, time: num(), hold: num(), back: num() }),
  /** Leaves images of itself behind, which fade. */
  trail: form(18, { time: num(), interval: num(60), alpha: num(0.5), fade: num(300) }),
  /** Tips over and sinks into the ground. `turn` degrees and `sink` pixels for a millisecond are both multiplied by π / 18000. */
  rotateSkin: form(26, { turn: num(), turnTime: num(), sink: num(), sinkTime: num(), sinkFrom: num() }),
  /** Fades the whole caster, or some layers of it. */
  fading: form(11, { from: num(), to: num(), time: num(), layers: numbers }),
  sound: form(30, { sound: name }),
  /** A pause. */
  wait: form(45, { time: num() }),
  /** Changes the bar over a eudemon's head: 3 it comes up, 4 its show ends, 5 it glows. */
  client: form(9, { kind: num() }),

  // ---- the targets are hit. The rates of a show add up to 100.

  /** Hits all targets at once. */
  hit: form(3, {
    rate: num(0, 100),
    hitType: num(),
    effect: name,
    times,
    scale,
    height: num(0, 0.5),
    anyAngle: flag,
    follow: flag,
    unfocus: flag,
    mirror: flag,
  }),
  /** Hits one target after another. `group` 1 takes whole rows together, 2 whole columns. */
  hit2: form(22, {
    rate: num(0, 100),
    hitType: num(),
    effect: name,
    times,
    scale,
    height: num(0, 0.5),
    anyAngle: flag,
    follow: flag,
    interval: num(),
    reverse: flag,
    mirror: flag,
    sound: name,
    walk: num(),
    /** Whether it uses the same random order as other steps of the cast with `shared`. */
    shared: flag,
    group: num(),
  }),
  hitBack: form(5, { distance: num(), time: num(), hold: num(), back: num() }),
  hitBack2: form(23, { distance: num(), time: num(), hold: num(), back: num(), interval: num(), forwards: flag }),
  /** Copies of the caster hit the targets, each with its own show. */
  fss: form(17, { speed: factor, alpha: num(), show: num(), delay: num() }),
  /** Pulls the targets to a point, holds them there and lets them go. */
  blackHole: form(43, {
    moveIn: num(),
    hold: num(),
    x: num(),
    y: byBattle,
    radius: num(),
    back: num(),
    relative: flag,
    /** The targets come to: 0 one point, 1 points below each other, 2 points beside each other. */
    line: num(),
    spacing: num(),
    /** `y` counts from: 1 the caster, 2 the first target. */
    yFrom: num(),
    actions: numbers,
  }),

  // ---- something flies to the targets

  /**
   * With `kind` 1 it stands on its target, with 2 it is a beam to it; both play their animation once. With `walk` 1 to 3, one also goes to
   * each empty position in the targets' rows, in their columns, or anywhere.
   */
  arrow: form(7, {
    rate: num(0, 100),
    tag: name,
    scale,
    height: num(0, 0.5),
    speed: num(0, 1),
    ignore: flag,
    x: num(),
    y: num(),
    hitX: num(),
    hitY: num(),
    unfocus: flag,
    /** Between two projectiles. */
    delay: num(),
    hitDelay: num(),
    kind: num(),
    through: flag,
    walk: num(),
  }),
  /** A projectile that bounces from target to target. */
  arrowPingpong: form(31, {
    rate: num(0, 100),
    tag: name,
    scale,
    height: num(0, 0.5),
    speed: num(0, 1),
    ignore: flag,
    x: num(),
    y: num(),
    hitX: num(),
    hitY: num(),
    unfocus: flag,
  }),
  /** Flies in a curve: at `fraction` of the way it is bent aside by `offset`. With `wait` it hits only when its animation has played. */
  orb: form(16, {
    rate: num(0, 100),
    tag: name,
    scale,
    height: num(0, 0.5),
    speed: num(1),
    offset: num(),
    fraction: num(0, 0.5),
    wait: flag,
  }),
  /** Falls out of the sky onto each target, and hits it. */
  skyItem: form(10, {
    rate: num(0, 100),
    tag: name,
    scale,
    time: num(600),
    /** Between two items. */
    delay: num(),
    height: num(),
    effect: name,
    effectScale: scale,
  }),

  // ---- effects. Of two names and offsets, the first is for roles that look left, or for targets on the left.

  /** `at`: 0 on the caster, 1 on every target. */
  effect: form(6, {
    tag: names,
    times,
    at: num(),
    scale,
    anyAngle: flag,
    front: flag,
    height: num(),
    x: num(),
    y: num(),
    x2: num(),
    y2: num(),
    follow,
    mirror: flag,
    scaleX: factor,
    ...moving,
    back: flag,
    walk: num(),
    scaleY: factor,
    /** With 1, the caster's quality is appended to the name. */
    byQuality: num(),
  }),
  /** On one target after another. */
  effect2: form(24, {
    tag: names,
    times,
    scale,
    anyAngle: flag,
    front: flag,
    height: num(),
    x: num(),
    y: num(),
    x2: num(),
    y2: num(),
    follow: flag,
    interval: num(),
    reverse: flag,
    mirror: flag,
    growBy: factor,
    ...moving,
    back: flag,
    walk: num(),
    /** Factors for `grow`, one for each position. */
    growRates: numbers,
    shuffle: flag,
    shared: flag,
    scaleY: factor,
  }),
  /** On the caster, turned towards its targets. */
  effect3: form(25, {
    tag: names,
    times,
    scale,
    front: flag,
    height: num(),
    x: num(),
    y: num(),
    x2: num(),
    y2: num(),
    back: flag,
    time: num(),
    mirror: flag,
    growBy: factor,
    ...moving,
    scaleY: factor,
  }),
  /** In the middle of a camp's half of the field: `camp` 0 is the caster's, 1 the other one. */
  mapEffect: form(4, {
    tag: name,
    times,
    camp: num(),
    scale,
    anyAngle: flag,
    front: flag,
    x: num(),
    y: byBattle,
    ...moving,
    back: flag,
    scaleY: factor,
  }),

  // ---- the field

  /** With an `interval` it shakes once for each target. */
  shake: form(8, { x: num(), y: num(), period: num(100), time: num(100), interval: num() }),
  /** Shakes the caster, or the targets, and waits for the end. */
  roleShake: form(28, { targets: flag, x: num(), y: num(), period: num(), time: num() }),
  /** Darkens the ground for `stay`, then brightens it within `fade`. `scene` shows another ground instead. */
  mapBlack: form(32, { fade: num(1000), stay: num(), colour, from: num(), to: num(), scene: name }),
  /** Colours that slide over the ground. `ratios` go from 0 to 255. */
  mapColorChg: form(42, { colours, alphas: numbers, ratios: numbers, angle: num(), fadeOut: num(), time: num(), slide: num() }),
  /** Fades the roles that take no part: 0 the other side, 1 the own side, 2 both, 3 both except the partners of a combination. */
  focuseTarget: form(41, { out: num(), stay: num(), in: num(), kind: num() }),

  // ---- banners

  /** Shows the name of the skill, and its caster. */
  castWnd: form(27, { unused1: num(), unused2: num(), focus: flag }),
  topWnd: form(29, { time: num(), focus: flag }),
  /** Over the caster's head: a row of `s_card_superskillshow`, or a text. */
  superCardShow: form(44, { id: num(), text: name, frame: num() }),
} satisfies Record<string, Form<Fields>>;

export type EventName = keyof typeof eventForms;

type FieldsOf<N extends EventName> = (typeof eventForms)[N]['fields'];

/** The values of a step, as they are read. */
export type EventParams<N extends EventName> = {
  readonly [K in keyof FieldsOf<N>]: FieldsOf<N>[K] extends Kind<infer T, infer _> ? T : never;
};

/** The values of a step, as an author writes them. */
export type EventSource<N extends EventName> = {
  readonly [K in keyof FieldsOf<N>]?: FieldsOf<N>[K] extends Kind<infer _, infer In> ? In : never;
};

const byType = new Map<number, Fields>(Object.values(eventForms).map(({ type, fields }) => [type, fields]));
const read = new WeakMap<EventRecord, object>();

/** Reads a record into the names of its form. This happens only once, however often the skill is cast. */
export function readEvent<N extends EventName>(record: EventRecord): EventParams<N> {
  let params = read.get(record);
  if (!params) {
    const fields = Object.entries(byType.get(number(record[1])) ?? {});
    params = Object.fromEntries(fields.map(([field, kind], i) => [field, kind.read(record[i + 2])]));
    read.set(record, params);
  }
  return params as EventParams<N>;
}

/** The opposite of `readEvent`, for those who make shows: returns the type and the values in their order. */
export function writeEvent<N extends EventName>(event: N, source: EventSource<N>): unknown[] {
  const { type, fields } = eventForms[event];
  const given = source as Readonly<Record<string, unknown>>;
  const values = Object.entries(fields as Fields).map(([field, { usual }]) => given[field] ?? usual ?? null);
  while (values.length && values[values.length - 1] === null) values.pop();
  return [type, ...values.map((value) => (typeof value === 'boolean' ? Number(value) : value))];
}
