/** What players have earned or paid for and not claimed when its time is over. It is claimed for them, and comes by mail. */
import type { Actor } from './Actor';
import { type Addition, Contributions } from './additions';
import { Deputy } from './Deputy';
import { deedsOf } from './deeds';
import { Refusal } from './Feature';
import { claimGoals, progressOf } from './goals';
import { type Good, joined, withhold } from './goods';
import { sendMail } from './mail';

export interface Leftover {
  /** Where it comes from, in the words of the game. */
  readonly title: string;
  /**
   * The claims that are due; these can be the functions that answer the player's requests. One that is refused is passed over, but takes
   * time, so leave out what cannot be claimed. Each is made before the next one is asked for.
   */
  readonly claims: Iterable<() => void>;
}

/**
 * What a player would lose at the next midnight. Activities are looked after by their calendar; a feature adds what it resets by itself.
 * What begins anew each day is owed only to those who were in: see `wasInToday`.
 *
 * ```ts
 * adds: [leftovers.add((actor) => (wasInToday(actor) ? [{ title: 'Guild Hall', claims: boxes.map((box) => () => open(actor, box)) }] : []))]
 * ```
 */
export const leftovers = new Contributions<(actor: Actor) => Iterable<Leftover>>('leftovers');

/** Whether the player was in today, or has paid for something. A payment can arrive while he is away. */
export const wasInToday = (actor: Actor): boolean => deedsOf(actor, 'dayPlayed').today > 0 || deedsOf(actor, 'recharged').today > 0;

/** The rewards of goals that are reset each day, in the order in which they have to be claimed. */
export const leftGoals = (title: string, ...counters: number[]): Addition =>
  leftovers.add((actor) => (wasInToday(actor) ? [{ title, claims: reachedGoals(actor, counters) }] : []));

/** The claims for goals that were reached. An earlier claim may bring the points for a later one. */
export function* reachedGoals(actor: Actor, counters: Iterable<number>): Generator<() => void> {
  for (const counter of counters) {
    const { now, claimed } = progressOf(actor, counter);
    if (now > claimed) yield () => claimGoals(actor, counter);
  }
}

/**
 * Claims everything for a player, in this order, and sends it to him in one mail. `list` gets the actor who makes the claims. A list or a
 * claim that fails stops no other.
 */
export function mailLeftovers(player: Actor, list: (actor: Actor) => Iterable<Leftover>): void {
  const deputy = new Deputy(player);
  const { goods, titles } = claimAll(deputy, list);
  if (!titles.length) return;
  sendMail(deputy, {
    title: titles.length === 1 ? titles[0] : 'Unclaimed rewards',
    text: `You earned this, but did not claim it in time: ${titles.join(', ')}.`,
    goods,
  });
}

/** Makes all claims, and returns what they would have given, with the titles of those that gave something. */
export function claimAll(deputy: Deputy, list: (actor: Actor) => Iterable<Leftover>): { goods: Good[]; titles: string[] } {
  const goods: Good[] = [];
  const titles = new Set<string>();
  if (hasClaims(deputy, list(deputy)))
    deputy.act(() => {
      for (const { title, claims } of list(deputy))
        for (const claim of untilError(deputy, title, () => claims)) {
          const given = claimed(deputy, title, claim);
          goods.push(...given);
          if (given.length) titles.add(title);
        }
    });
  return { goods: joined(goods), titles: [...titles] };
}

/** For most players there is nothing to claim, and this is all that they cost. */
function hasClaims(actor: Actor, all: Iterable<Leftover>): boolean {
  for (const { title, claims } of all) for (const _ of untilError(actor, title, () => claims)) return true;
  return false;
}

/** What all features list for a player. */
export function* leftoversOf(actor: Actor): Generator<Leftover> {
  for (const list of leftovers.all(actor.server)) yield* untilError(actor, 'a list', () => list(actor));
}

/** The first lines of a stack say where the error is. The others differ from call to call. */
const LINES_OF_STACK = 4;

/** The entries of a list. If it throws, the list ends there. The log tells the error once, not for each player. */
export function* untilError<T>({ server }: Actor, what: string, list: () => Iterable<T>): Generator<T> {
  try {
    yield* list();
  } catch (error) {
    server.logOnce(`leftovers, ${what}: ${(error as Error).stack?.split('\n', LINES_OF_STACK).join('\n')}`);
  }
}

/** What a claim gives. One that is refused changes nothing. */
function claimed(actor: Actor, title: string, claim: () => void): Good[] {
  try {
    return withhold(actor, () => actor.runWhole(claim));
  } catch (error) {
    const { server, player } = actor;
    if (!(error instanceof Refusal)) server.log(`leftovers of player ${player.id}, ${title}: ${(error as Error).stack}`);
    return [];
  }
}
