import type { Field, GivenOf, List } from '#wire/layout';
import type { MessageLayout } from '#wire/message';
import type { Actor } from './Actor';

/** In most messages, the length of a list is one byte. What is beyond that would be cut off. */
const MOST_IN_LIST = 255;

/** Sends a list in as many messages as it needs. An empty list needs none. */
export function sendInParts<F extends Field>(actor: Actor, message: MessageLayout<List<F>>, records: readonly GivenOf<F>[]): void {
  for (let from = 0; from < records.length; from += MOST_IN_LIST)
    actor.send(message, records.slice(from, from + MOST_IN_LIST) as GivenOf<List<F>>);
}
