/** What players have earned or paid for and not claimed when its time is over. It is claimed for them, and comes by mail. */
import type { Actor } from './Actor';
import { type Addition, Contributions } from './additions';
import { deedsOf } from './deeds';
import { Refusal } from './Feature';
import { claimGoals } from './goals';
import { type Good, joined, withhold } from './goods';
import { sendMail } from './mail';

export interface Leftover {
  /** Where it comes from, in the words of the game. */
  readonly title: string;
  /** The claims that may be due. One that is refused is passed over, so these can be the functions that answer the player's requests. */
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

export const wasInToday = (actor: Actor): boolean => deedsOf(actor, 'dayPlayed').today > 0;

/** The rewards of goals that are reset each day, in the order in which they have to be claimed. */
export const leftGoals = (title: string, ...counters: number[]): Addition =>
  leftovers.add((actor) => (wasInToday(actor) ? [{ title, claims: counters.map((counter) => () => claimGoals(actor, counter)) }] : []));

/** Claims everything for a player, in this order, and sends it to him in one mail. */
export function mailLeftovers(actor: Actor, all: Iterable<Leftover>): void {
  const goods: Good[] = [];
  const titles = new Set<string>();
  try {
    for (const { title, claims } of all)
      for (const claim of claims) {
        const given = claimed(actor, title, claim);
        goods.push(...given);
        if (given.length) titles.add(title);
      }
  } finally {
    if (titles.size)
      sendMail(actor, {
        title: titles.size === 1 ? [...titles][0] : 'Unclaimed rewards',
        text: `You earned this, but did not claim it in time: ${[...titles].join(', ')}.`,
        goods: joined(goods),
      });
  }
}

/** What a claim gives. One that is refused changes nothing. */
function claimed(actor: Actor, title: string, claim: () => void): Good[] {
  try {
    return withhold(actor, () => actor.runWhole(claim));
  } catch (error) {
    if (!(error instanceof Refusal)) actor.server.log(`leftovers of ${title}: ${(error as Error).stack}`);
    return [];
  }
}
