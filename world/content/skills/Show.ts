import { type EventName, type EventSource, eventForms, writeEvent } from '#game/battle/skill/data/eventForms';

/** One step of a show. */
export interface Step {
  readonly event: EventName;
  readonly source: EventSource<EventName>;
}

/** The steps of a show by the time at which they begin, in milliseconds from the start of the show. */
export type Course = Readonly<Record<number, Step | readonly Step[]>>;

type Steps = { readonly [N in EventName]: (source?: EventSource<N>) => Step };

/**
 * Makes the steps of shows. They have the names in `eventForms`, which also lists the parameters of each.
 *
 * ```ts
 * const slam: Course = {
 *   0: step.atkPos({ distance: 90, run: true }),        // the show waits until he is there
 *   10: step.action({ action: 'attack' }),
 *   320: [step.hit({ effect: 'hit_steel' }), step.shake({ y: 6, time: 300 })],
 * };
 * ```
 */
export const step = Object.fromEntries(
  Object.keys(eventForms).map((event) => [event, (source = {}) => ({ event, source })]),
) as unknown as Steps;

/** Delays a course by this many milliseconds. */
export function after(ms: number, course: Course): Course {
  return Object.fromEntries(Object.entries(course).map(([at, steps]) => [Number(at) + ms, steps]));
}

/** Joins several courses that run at the same time. */
export function together(...courses: Course[]): Course {
  const all: Record<number, Step[]> = {};
  for (const [at, steps] of courses.flatMap((course) => Object.entries(course))) (all[Number(at)] ??= []).push(...[steps].flat());
  return all;
}

export interface ShowDocuments {
  /** The course of each show, by the show's id. */
  readonly shows: Record<string, (readonly number[])[]>;
  /** The records of all steps, by their numbers. */
  readonly events: Record<string, unknown[]>;
}

/** Writes shows in the client's format. Equal steps share a number. */
export function writeShows(courses: Readonly<Record<number, Course>>): ShowDocuments {
  const numbers = new Map<string, number>();
  const events: Record<string, unknown[]> = {};
  const numberOf = ({ event, source }: Step): number => {
    const record = writeEvent(event, source);
    const text = JSON.stringify(record);
    const id = numbers.get(text) ?? numbers.size + 1;
    numbers.set(text, id);
    events[id] = [id, ...record];
    return id;
  };
  const shows = Object.entries(courses).map(([id, course]) => [
    id,
    Object.entries(course).map(([at, steps]) => [Number(at), ...[steps].flat().map(numberOf)]),
  ]);
  return { shows: Object.fromEntries(shows), events };
}
