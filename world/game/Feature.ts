import type { Field, u8, ValueOf } from '#wire/layout';
import type { MessageLayout } from '#wire/message';
import type { Actor } from './Actor';
import type { Addition, Keys } from './additions';
import type { GameServer } from './GameServer';
import type { Session } from './Session';
import type { Appointment } from './schedule';

/**
 * One part of the game as the server plays it: what `rules` of a `world/features/<area>/<feature>/rules.ts` returns.
 * `rules` is called when all features are loaded, so it may use whatever another one exports. See docs/rules.md.
 *
 * ```ts
 * export const rules = (): Feature => ({
 *   atLogin: (session) => session.send(wire.parseFriendList, friends.of(session.player).list),
 *   answers: [answer(wire.Create_FriendOperateReq, (session, { operate, idUser }) => …)],
 * });
 * ```
 */
export interface Feature {
  /** Features take their turn at every hook by this number, the lowest first, then by their paths. 0 unless given. */
  readonly order?: number;

  /** Gives every player his start; also a saved player who is older than the feature. */
  readonly newPlayer?: (actor: Actor) => void;
  /** Makes a new player into one who has played for two months, so that every window has something to show. */
  readonly longTimePlayer?: (actor: Actor) => void;
  /** Makes a new player into a resident. `strength` is 0 for the weakest of a server and 1 for the strongest. */
  readonly resident?: (actor: Actor, strength: number) => void;
  /** Adds simulated players to a server, once, when others than the player himself are first asked for. */
  readonly populate?: (server: GameServer) => void;

  /** Speaks before the login record, which opens the game: the place for what windows read as they open. */
  readonly atLogin?: (session: Session) => void;
  /** Speaks after the login record: the place for what the client works out from the player's attributes. */
  readonly afterLogin?: (session: Session) => void;

  /** Runs for every player at every midnight, logged in or not. */
  readonly newDay?: (actor: Actor) => void;
  /** Runs for every player on Mondays, after `newDay`. */
  readonly newWeek?: (actor: Actor) => void;
  /** What the server does at recurring times. */
  readonly schedule?: readonly Appointment[];

  readonly answers?: readonly Answer[];
  /** Answers to what other features ask, and the signals that the feature hears. */
  readonly adds?: readonly Addition[];
  /** Operators' commands by their first word. Numbers that are left out are 0. */
  readonly commands?: Readonly<Record<string, Command>>;
}

export type Command = (actor: Actor, ...numbers: number[]) => void;

type Run<B extends Field> = (session: Session, request: ValueOf<B>) => void;
/** Tells the client that its request has failed. `code` is that of the `Refusal`, if it has one. */
export type Refuse<B extends Field> = (session: Session, request: ValueOf<B>, code?: number) => void;

/** What the server does about one message of a client, or about some cases of it. */
export interface Answer {
  readonly message: MessageLayout;
  readonly run: (session: Session, request: never) => void;
  readonly refuse?: (session: Session, request: never, code?: number) => void;
  readonly cases?: { readonly by: CaseKey<never>; readonly keys: Keys };
}

/** Tells the cases of a message apart: the name of a field, or a function that features share. */
export type CaseKey<Request> = string | ((session: Session, request: Request) => number);

/**
 * Answers a message; if others answer cases of it, then every case that they leave. When `run` throws a `Refusal`, the player is as
 * he was before, nothing that was sent to him arrives, and `refuse` speaks in its place.
 */
export function answer<B extends Field>(message: MessageLayout<B>, run: Run<B>, refuse?: Refuse<B>): Answer {
  return { message: message as MessageLayout, run, refuse };
}

/** Answers a request whose result only says whether it was done: that is sent after `run`, or in its place. */
export function answerOk<B extends Field>(message: MessageLayout<B>, result: MessageLayout<{ ok: typeof u8 }>, run: Run<B>): Answer {
  const runAndTell: Run<B> = (session, request) => {
    run(session, request);
    session.send(result, { ok: 1 });
  };
  return answer(message, runAndTell, (session) => session.send(result, { ok: 0 }));
}

/**
 * Answers a message that several features share, for some values of one of its fields.
 *
 * ```ts
 * answerCase(wire.CreateSacrifice, 'buyType', [34, 35], buyPlaces);
 * answerCase(wire.CreateUSEITEM_REQ, 'itemType', IsDecorate, grantDecoration);
 * ```
 */
export function answerCase<B extends Field>(
  message: MessageLayout<B>,
  by: (keyof ValueOf<B> & string) | ((session: Session, request: ValueOf<B>) => number),
  keys: Keys,
  run: Run<B>,
  refuse?: Refuse<B>,
): Answer {
  return { ...answer(message, run, refuse), cases: { by, keys } };
}

/** The record of a request: `RequestOf<typeof wire.CreateSacrifice>`. */
export type RequestOf<M extends { readonly body: Field }> = ValueOf<M['body']>;

/** What the player asked for is not his to have. The log says why; `code` is for messages whose result names a reason. */
export class Refusal extends Error {
  constructor(
    why: string,
    readonly code?: number,
  ) {
    super(why);
  }
}

export function refuseUnless(allowed: unknown, why: string, code?: number): asserts allowed {
  if (!allowed) throw new Refusal(why, code);
}
