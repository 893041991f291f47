import type { Field, ValueOf } from '#wire/layout';
import type { MessageLayout } from '#wire/message';
import type { Session } from './Session';

/**
 * One part of the game as the server plays it. A new one gets a file in `features/` and a line in `features.ts`.
 *
 * ```ts
 * export const friends: Feature = {
 *   atLogin: (session) => session.send(wire.parseFriendList, Object.values(session.player.friends)),
 *   answers: [answer(wire.Create_FriendOperateReq, (session, { operate, idUser }) => …)],
 * };
 * ```
 */
export interface Feature {
  /** Sends what a client must know of a player who enters. */
  readonly atLogin?: (session: Session) => void;
  readonly answers?: readonly Answer[];
}

/** What the server does about one message of a client. */
export interface Answer {
  readonly message: MessageLayout;
  readonly run: (session: Session, record: never) => void;
}

/** A request that cannot be granted throws a `Refusal` before it has changed anything, or answers in the way of its message. */
export function answer<B extends Field>(message: MessageLayout<B>, run: (session: Session, record: ValueOf<B>) => void): Answer {
  return { message: message as MessageLayout, run: run as Answer['run'] };
}

/** What the player asked for is not his to have. He hears nothing, and the log says why. */
export class Refusal extends Error {}

export function refuseUnless(allowed: unknown, why: string): asserts allowed {
  if (!allowed) throw new Refusal(why);
}
