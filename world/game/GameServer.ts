import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import type { RecordOf } from '#wire/layout';
import type * as MsgLogin from '#wire/MsgLogin';
import * as MsgReconnect from '#wire/MsgReconnect';
import type { MessageLayout } from '#wire/message';
import { type Answer, refuseUnless } from './Feature';
import { features } from './features';
import { Link } from './Link';
import type { Peer } from './Peer';
import type { Player } from './Player';
import { playedPlayer } from './playedPlayer';
import { Reports } from './Reports';
import { Session } from './Session';
import { Tables } from './Tables';

/** Results of a login; a client shows any other with its number. */
const ACCEPTED = 1987666;
const REFUSED = 1502;

export interface GameServerSettings {
  readonly id: number;
  /** Whether a token opens the account: the account service knows. */
  readonly check: (uid: number, token: string) => boolean;
  /** Milliseconds since 1970. */
  readonly clock: () => number;
  readonly log?: (line: string) => void;
  readonly tables?: Tables;
  /** Whose lines may be commands. */
  readonly isOperator?: (uid: number) => boolean;
  /** The name of a player who has long been playing when the account comes for the first time; none for accounts that begin anew. */
  readonly veteran?: (uid: number) => string | undefined;
  /** How many may be in at the same time. */
  readonly places?: number;
  /** Clients older than this are sent away. */
  readonly codeVer?: number;
  readonly resVer?: number;
}

type Login = RecordOf<(typeof MsgLogin.create)['body']>;
type Resumption = RecordOf<(typeof MsgReconnect.CreateReconnectReq)['body']>;

/**
 * A game server of the local world. It decides as simply as possible, checks what clients send, and keeps its players in memory.
 * How it is reached is not its business: whoever has a connection calls `connect`.
 *
 * ```ts
 * const link = server.connect({ send: (frame) => socket.send(frame), close: (code, reason) => socket.close(code, reason) });
 * socket.on('message', (frame) => link.receive(frame));
 * socket.on('close', () => link.closed());
 * ```
 */
export class GameServer {
  readonly clock: () => number;
  readonly log: (line: string) => void;
  readonly tables: Tables;
  /** In seconds. */
  readonly openedAt: number;
  readonly reports = new Reports();
  /** By account. */
  readonly players = new Map<number, Player>();
  private readonly sessions = new Map<number, Session>();
  private readonly answers = new Map<string, Answer>();
  private readonly logged = new Set<string>();

  constructor(readonly settings: GameServerSettings) {
    this.clock = settings.clock;
    this.log = settings.log ?? (() => {});
    this.tables = settings.tables ?? new Tables();
    this.openedAt = Math.floor(this.clock() / 1000);
    for (const answer of features.flatMap((feature) => feature.answers ?? [])) this.answers.set(keyOf(answer.message), answer);
  }

  connect(peer: Peer): Link {
    return new Link(this, peer);
  }

  // ---- logging in

  logIn(link: Link, login: Login): void {
    refuseUnless(!link.session, 'has logged in already');
    this.forgetTheGone();
    const obstacle = this.whatStops(login);
    if (typeof obstacle === 'string') link.refuse(obstacle);
    else if (obstacle) link.send(MsgReconnect.OnLoginRet, { idAccount: login.uid, result: obstacle });
    else this.open(link, login.uid);
  }

  /** A word that the client knows, or the result of the login. */
  private whatStops({ uid, token, serverId, codeVer, resVer }: Login): string | number | undefined {
    const { id, check, places = 1000, codeVer: oldestCode = 0, resVer: oldestResources = 0 } = this.settings;
    if (codeVer < oldestCode) return 'LOWER_VERSION';
    if (resVer < oldestResources) return 'LOWER_RESVERSION';
    if (serverId !== id || !check(uid, token)) return REFUSED;
    return this.sessions.has(uid) || this.sessions.size < places ? undefined : 'MAX_PLAYER';
  }

  /** One link an account: whoever was in before has to go. */
  private open(link: Link, uid: number): void {
    this.sessions.get(uid)?.end();
    const session = new Session(this, uid);
    this.sessions.set(uid, session);
    session.bind(link);
    session.send(MsgReconnect.OnSession, { session: session.text });
    session.send(MsgReconnect.OnLoginRet, { idAccount: uid, result: ACCEPTED });
    const player = this.players.get(uid) ?? this.veteran(uid);
    if (player) session.enter(player);
    else session.send(MsgReconnect.OnNoRole);
  }

  private veteran(uid: number): Player | undefined {
    const name = this.settings.veteran?.(uid);
    if (!name) return undefined;
    const role = { id: this.newRoleId(), uid, name, lookFace: ZX_GLOBAL.COMMON_HEAD[0], avatarUrl: '' };
    const player = playedPlayer(role, this.tables, Math.floor(this.clock() / 1000), this.openedAt);
    this.players.set(uid, player);
    return player;
  }

  /** No other server has it. */
  newRoleId(): number {
    return this.settings.id * 1_000_000 + this.players.size + 1;
  }

  resume(link: Link, { idAccount, session: text }: Resumption): void {
    const session = this.sessions.get(idAccount);
    const goesOn = !!session && session.text === text && session.resume(link);
    link.send(MsgReconnect.OnReconnectRet, { result: goesOn ? 0 : REFUSED });
    if (goesOn) session.deliver();
  }

  private forgetTheGone(): void {
    for (const [uid, session] of this.sessions) if (session.isOver) this.sessions.delete(uid);
  }

  // ---- for the features

  /** Everybody who is in the game. */
  get playing(): Session[] {
    return [...this.sessions.values()].filter((session) => session.hasPlayer && !session.isOver);
  }

  answerTo(message: MessageLayout): Answer | undefined {
    return this.answers.get(keyOf(message));
  }

  logOnce(line: string): void {
    if (this.logged.has(line)) return;
    this.logged.add(line);
    this.log(line);
  }
}

/** Some messages have two names, so it is their numbers that count. */
const keyOf = ({ type, action }: MessageLayout) => `${type}-${action}`;
