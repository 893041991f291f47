import type { Field, u8, ValueOf } from '#wire/layout';
import type { MessageLayout } from '#wire/message';
import type { Actor } from './Actor';
import type { Addition, Keys } from './additions';
import type { GameServer } from './GameServer';
import type { Session } from './Session';
import type { Appointment } from './schedule';

/**
 * The server's side of a feature. The function `rules` in `world/features/<area>/<feature>/rules.ts` returns it. It is called when all
 * features are loaded, so it can use exports of other features. See docs/rules.md.
 *
 * ```ts
 * export const rules = (): Feature => ({
 *   atLogin: (session) => session.send(wire.parseFriendList, friends.of(session.player).list),
 *   answers: [answer(wire.Create_FriendOperateReq, (session, { operate, idUser }) => …)],
 * });
 * ```
 */
export interface Feature {
  /** The order in which the hooks of the features run: the lowest number first, and equal numbers by their paths. The default is 0. */
  readonly order?: number;

  /** Sets the initial data of each player. This also runs for saved players when the feature is new. */
  readonly newPlayer?: (actor: Actor) => void;
  /** Turns a new player into one who has played for two months, so that every window has content. */
  readonly longTimePlayer?: (actor: Actor) => void;
  /**
   * Lets a long-time player take, use and look at what he would have long ago, so that only what is worth a visit is marked as new or waiting.
   * It runs after all `longTimePlayer`, for accounts that begin as veterans. Tests begin without it, because they count on what waits.
   */
  readonly upToDate?: (actor: Actor) => void;
  /** Turns a new player into a resident. `strength` is 0 for the weakest resident of a server and 1 for the strongest. */
  readonly resident?: (actor: Actor, strength: number) => void;
  /** Adds simulated players to a server. This runs once, when other players are first needed. */
  readonly populate?: (server: GameServer) => void;

  /** Sends messages before the login record, which opens the game. They are for data that windows read when they open. */
  readonly atLogin?: (session: Session) => void;
  /** Sends messages after the login record. They are for data that the client combines with the player's attributes. */
  readonly afterLogin?: (session: Session) => void;

  /** Runs for every player at midnight, even if he is offline. */
  readonly newDay?: (actor: Actor) => void;
  /** Runs for every player on Mondays, after `newDay`. */
  readonly newWeek?: (actor: Actor) => void;
  /** The actions of the server at recurring times. */
  readonly schedule?: readonly Appointment[];

  readonly answers?: readonly Answer[];
  /** The feature's additions to `Cases` and `Contributions` of other features, and its listeners for signals. */
  readonly adds?: readonly Addition[];
  /** The operators' commands by their first word. Missing numbers are 0. */
  readonly commands?: Readonly<Record<string, Command>>;
}

export type Command = (actor: Actor, ...numbers: number[]) => void;

type Run<B extends Field> = (session: Session, request: ValueOf<B>) => void;
/** Tells the client that its request has failed. `code` is that of the `Refusal`, if it has one. */
export type Refuse<B extends Field> = (session: Session, request: ValueOf<B>, code?: number) => void;

/** The answer to a message of the client, or to certain cases of it. */
export interface Answer {
  readonly message: MessageLayout;
  readonly run: (session: Session, request: never) => void;
  readonly refuse?: (session: Session, request: never, code?: number) => void;
  readonly cases?: { readonly by: CaseKey<never>; readonly keys: Keys };
}

/** Distinguishes the cases of a message: the name of a field, or a function that several features share. */
export type CaseKey<Request> = string | ((session: Session, request: Request) => number);

/**
 * Answers a message. If other features answer certain cases, this handles the remaining ones. If `run` throws a `Refusal`, all changes to
 * the player are undone and the messages so far are dropped, and `refuse` runs instead.
 */
export function answer<B extends Field>(message: MessageLayout<B>, run: Run<B>, refuse?: Refuse<B>): Answer {
  return { message: message as MessageLayout, run, refuse };
}

/** Answers a request whose result only contains whether it was successful. The result is sent after `run`, or after a refusal. */
export function answerOk<B extends Field>(message: MessageLayout<B>, result: MessageLayout<{ ok: typeof u8 }>, run: Run<B>): Answer {
  const runAndTell: Run<B> = (session, request) => {
    run(session, request);
    session.send(result, { ok: 1 });
  };
  return answer(message, runAndTell, (session) => session.send(result, { ok: 0 }));
}

/**
 * Answers a message for certain values of one of its fields. Other features can answer the other values.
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

/** Thrown when a player's request is not allowed. The reason is logged. `code` is for messages whose result contains an error code. */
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
