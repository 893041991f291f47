import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import type { Field, GivenOf, RecordOf } from '#wire/layout';
import type * as MsgLogin from '#wire/MsgLogin';
import * as MsgReconnect from '#wire/MsgReconnect';
import { SetTimeDifValve } from '#wire/MsgTimeSyn';
import type { MessageLayout } from '#wire/message';
import { Absent, type Actor } from './Actor';
import { type Feature, refuseUnless } from './Feature';
import { foundRules } from './foundRules';
import { Link } from './Link';
import { beginFeatures, veteran } from './newPlayer';
import type { Peer } from './Peer';
import type { Player } from './Player';
import { refreshHeroes } from './power';
import { newRealm, type Realm } from './Realm';
import type { Rulebook } from './Rulebook';
import { Session } from './Session';
import { Tables } from './Tables';
import { ROLES_A_SERVER, World } from './World';

/** The object ids of a server begin at the server's id times this number. The ids of twenty servers fit into 31 bits. */
const IDS_A_SERVER = 100_000_000;

export interface GameServerSettings {
  readonly id: number;
  /** Whether a token is valid for the account. The account service checks this. */
  readonly check: (uid: number, token: string) => boolean;
  /** The world that the server shares with others and that stores its realm. By default it has its own world with `clock`. */
  readonly world?: World;
  /** Milliseconds since 1970. */
  readonly clock?: () => number;
  /** For a new realm: how many days ago the server was opened, and merged with another one. */
  readonly ageDays?: number;
  readonly mergedDays?: number;
  /** Replaces the rules of the local world. */
  readonly rules?: Rulebook;
  readonly log?: (line: string) => void;
  readonly tables?: Tables;
  /** Whether the account can enter commands in the chat. */
  readonly isOperator?: (uid: number) => boolean;
  /** The role name if the account starts as a long-time player; undefined for all other accounts. */
  readonly veteran?: (uid: number) => string | undefined;
  /** Whether new players have already finished all guides, for tests about other things. */
  readonly withoutGuides?: boolean;
  /** How many players can be online at the same time. */
  readonly places?: number;
  /** The oldest versions of clients that are accepted. */
  readonly codeVer?: number;
  readonly resVer?: number;
}

type Login = RecordOf<(typeof MsgLogin.create)['body']>;
type Resumption = RecordOf<(typeof MsgReconnect.CreateReconnectReq)['body']>;

/**
 * A game server of the local world. It has simple rules, checks the clients' messages, and stores all of its data in its realm. It does not
 * open connections itself; the caller passes them to `connect`.
 *
 * ```ts
 * const link = server.connect({ send: (frame) => socket.send(frame), close: (code, reason) => socket.close(code, reason) });
 * socket.on('message', (frame) => link.receive(frame));
 * socket.on('close', () => link.closed());
 * ```
 */
export class GameServer {
  readonly id: number;
  readonly world: World;
  readonly realm: Realm;
  readonly rules: Rulebook;
  readonly tables: Tables;
  readonly log: (line: string) => void;
  /** Sessions by account. */
  private readonly sessions = new Map<number, Session>();
  private readonly logged = new Set<string>();
  private isPopulated = false;

  constructor(readonly settings: GameServerSettings) {
    this.id = settings.id;
    this.world = settings.world ?? new World(settings.clock ?? Date.now);
    this.rules = settings.rules ?? foundRules;
    this.tables = settings.tables ?? new Tables();
    this.log = settings.log ?? (() => {});
    this.realm = this.world.state.realms[this.id] ??= newRealm(this.now, settings.ageDays, settings.mergedDays);
    this.world.servers.push(this);
    for (const player of this.players) beginFeatures(this, player);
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
    else if (obstacle) link.send(MsgReconnect.OnLoginRet, { idAccount: login.uid, outcome: obstacle });
    else this.open(link, login);
  }

  /** Why a login is refused: a word that the client knows, or a result code. Undefined if it is accepted. */
  private whatStops({ uid, token, serverId, codeVer, resVer }: Login): string | number | undefined {
    const { id, check, places = 1000, codeVer: oldestCode = 0, resVer: oldestResources = 0 } = this.settings;
    if (codeVer < oldestCode) return 'LOWER_VERSION';
    if (resVer < oldestResources) return 'LOWER_RESVERSION';
    if (serverId !== id || !check(uid, token)) return MsgReconnect.LoginOutcome.refused;
    return this.sessions.has(uid) || this.sessions.size < places ? undefined : 'MAX_PLAYER';
  }

  /** Starts a session. Each account can have only one, so a previous one ends. */
  private open(link: Link, { uid, sdkType }: Login): void {
    this.sessions.get(uid)?.end();
    const session = new Session(this, uid, sdkType);
    this.sessions.set(uid, session);
    session.bind(link);
    session.send(MsgReconnect.OnSession, { session: session.text });
    session.send(MsgReconnect.OnLoginRet, { idAccount: uid, outcome: MsgReconnect.LoginOutcome.accepted });
    const known = this.playerOfAccount(uid);
    // The tables may give his heroes other values by now than when they were saved.
    if (known) this.guarded('the values of heroes', () => refreshHeroes(new Absent(this, known)));
    const player = known ?? this.veteran(uid);
    if (player) session.enter(player);
    else session.send(MsgReconnect.OnNoRole);
  }

  private veteran(uid: number): Player | undefined {
    const name = this.settings.veteran?.(uid);
    if (!name) return undefined;
    return veteran(this, { id: this.newRoleId(), uid, name, lookFace: ZX_GLOBAL.COMMON_HEAD[0], avatarUrl: '' });
  }

  /** `received` is the running number of the last message that the client has received. */
  resume(link: Link, { idAccount, session: text }: Resumption, received: number): void {
    const session = this.sessions.get(idAccount);
    const goesOn = !!session && session.text === text && session.resume(link, received);
    link.send(MsgReconnect.OnReconnectRet, { outcome: goesOn ? 0 : MsgReconnect.LoginOutcome.refused });
    if (goesOn) session.deliver(received);
  }

  private forgetTheGone(): void {
    for (const [uid, session] of this.sessions) if (session.isOver) this.sessions.delete(uid);
  }

  // ---- time

  /** The world's clock, in whole seconds. */
  get now(): number {
    return this.world.now;
  }

  /** The opening time of the server in seconds. */
  get openedAt(): number {
    return this.realm.openedAt;
  }

  tellTime(): void {
    this.tellAll(SetTimeDifValve, { seconds: this.now });
  }

  // ---- players

  /** The sessions of all online players. */
  get playing(): Session[] {
    return [...this.sessions.values()].filter((session) => session.hasPlayer && !session.isOver);
  }

  /** All existing players. Residents are only included after the first use of `everybody` or `actorOf`. */
  get players(): Player[] {
    return Object.values(this.realm.players);
  }

  /** All players, online or not, including the residents. */
  get everybody(): Actor[] {
    this.populate();
    return this.players.map((player) => this.actor(player));
  }

  /** The player as an actor, with his session if he is online. */
  actor(player: Player): Actor {
    return this.sessionOf(player) ?? new Absent(this, player);
  }

  /** A player of this server by his role id. */
  actorOf(idPlayer: number): Actor | undefined {
    if (!this.realm.players[idPlayer]) this.populate();
    const player = this.realm.players[idPlayer];
    return player && this.actor(player);
  }

  playerOfAccount(uid: number): Player | undefined {
    return uid ? this.players.find((player) => player.uid === uid) : undefined;
  }

  sessionOf(player: Player): Session | undefined {
    const session = this.sessions.get(player.uid);
    return session?.hasPlayer && session.player === player && !session.isOver ? session : undefined;
  }

  /** Sends a message to all online players, or only to those for whom `hears` returns true. */
  tellAll<B extends Field>(message: MessageLayout<B>, record?: GivenOf<B>, hears?: (session: Session) => boolean): void {
    for (const session of this.playing) if (hears?.(session) ?? true) session.send(message, record);
  }

  /** Adds the residents, if that has not been done yet. */
  populate(): void {
    if (this.isPopulated) return;
    this.isPopulated = true;
    this.eachFeature(({ populate }, name) => {
      if (!populate || this.realm.populated.includes(name)) return;
      this.realm.populated.push(name);
      populate(this);
    });
  }

  // ---- ids

  /** A role id that no other server uses. */
  newRoleId(): number {
    let id: number;
    do id = this.id * ROLES_A_SERVER + ++this.realm.lastRole;
    while (this.realm.players[id]);
    return id;
  }

  /** A new id for a hero, an item, a mail or a guild. It is unique in the world. */
  newId(): number {
    return this.id * IDS_A_SERVER + ++this.realm.lastId;
  }

  // ---- calling the features

  /** Calls a function for each feature. `name` is the feature's folder, such as "bag/places". */
  eachFeature(run: (feature: Feature, name: string) => void): void {
    for (const { file, feature, name } of this.rules.features) this.guarded(file, () => run(feature, name));
  }

  /** Runs a function and logs errors, so that an error in one feature does not stop the others. */
  guarded(what: string, run: () => void): void {
    try {
      run();
    } catch (error) {
      this.log(`${what}: ${(error as Error).stack}`);
    }
  }

  logOnce(line: string): void {
    if (this.logged.has(line)) return;
    this.logged.add(line);
    this.log(line);
  }
}
