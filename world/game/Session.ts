import { Attr } from '#wire/Attr';
import { readRecord } from '#wire/codec';
import { frameOf, MOST_COUNT, numbered, readHeader } from '#wire/frame';
import { InBuffer } from '#wire/InBuffer';
import type { Field, GivenOf } from '#wire/layout';
import { ShowModuleError } from '#wire/Msgh5new';
import { SetTimeDifValve } from '#wire/MsgTimeSyn';
import { processLoginSuc } from '#wire/MsgUserInfo';
import type { MessageLayout } from '#wire/message';
import { hasVerdict } from '#wire/verdict';
import type { Actor } from './Actor';
import { Refusal } from './Feature';
import type { GameServer } from './GameServer';
import type { Link } from './Link';
import { grantLostAwards } from './mapModes';
import { orRestore } from './orRestore';
import type { Player } from './Player';
import { sharedRefusals } from './refusals';

/** How long a session waits for the player to reconnect. */
const WAIT_MS = 120_000;
/** How many messages are stored. If a lost client has missed more of them, it must log in again. */
const MOST_KEPT = 2000;

/**
 * A logged-in account. It continues for a while after its link is lost. The loss may be noticed late, and no message of the client proves
 * that it has received the latest answers. So the last messages are stored with their running numbers. After a reconnection the client tells
 * the number of the last one that has arrived, and gets those after it.
 */
export class Session implements Actor {
  /** The secret with which the client resumes the session. */
  readonly text = crypto.randomUUID().replaceAll('-', '');
  private held?: Player;
  private link?: Link;
  private lostAt = 0;
  /** The last messages, and the running number of the latest one. */
  private readonly kept: Uint8Array[] = [];
  private count = 0;
  /** The messages of the current request. They are sent when it has ended. */
  private pending?: Uint8Array[];
  /** Whether one of them says if the request was successful. */
  private hasVerdict = false;
  /** Whether a request of the client has shown that it has received the complete login. */
  private isIn = false;

  constructor(
    readonly server: GameServer,
    readonly uid: number,
    /** The publishing channel from the login; 0 for none. */
    readonly channelType = 0,
  ) {}

  get player(): Player {
    if (!this.held) throw new Refusal('there is no role yet');
    return this.held;
  }

  get hasPlayer(): boolean {
    return !!this.held;
  }

  /** The server's clock, in whole seconds. */
  get now(): number {
    return this.server.now;
  }

  send<B extends Field>(message: MessageLayout<B>, record?: GivenOf<B>): void {
    this.hasVerdict ||= hasVerdict(message);
    this.sendFrame(frameOf(message, record).buffer);
  }

  sendFrame(frame: Uint8Array): void {
    if (this.pending) {
      this.pending.push(frame);
      return;
    }
    this.count = (this.count % MOST_COUNT) + 1;
    const sent = numbered(frame, this.count);
    this.kept.push(sent);
    if (this.kept.length > MOST_KEPT) this.kept.shift();
    this.link?.sendFrame(sent);
  }

  /** Lets the player enter the game. */
  enter(player: Player): void {
    this.held = player;
    this.server.eachFeature(({ atLogin }) => atLogin?.(this));
    const { id, name, lookFace, attributes } = player;
    const values = Object.entries(attributes).map(([key, value]): [number, number | string] => [Number(key), value]);
    this.send(processLoginSuc, new Map([...values, [Attr.roleId, id], [Attr.roleName, name], [Attr.lookFace, lookFace]]));
    this.server.eachFeature(({ afterLogin }) => afterLogin?.(this));
    grantLostAwards(this);
  }

  take(message: MessageLayout, name: string, buf: InBuffer): void {
    if (this.hasPlayer) this.isIn = true;
    const request = readRecord(buf, message) as never;
    const answer = this.server.rules.answerTo(this, message, request);
    const refuse = answer?.refuse ?? sharedRefusals.get(message);
    if (!answer) {
      this.server.logOnce(`nobody answers ${name}`);
      if (refuse) this.refuse(() => refuse(this, request));
      return;
    }
    try {
      this.runWhole(() => answer.run(this, request));
    } catch (error) {
      if (refuse) this.refuse(() => refuse(this, request, error instanceof Refusal ? error.code : undefined));
      throw error;
    }
  }

  /** Sends the answer to a refused request. Some answers only repeat a record: then the client is told first that this is a refusal. */
  private refuse(answer: () => void): void {
    this.hasVerdict = false;
    const frames = this.collect(answer);
    if (!this.hasVerdict) this.send(ShowModuleError, { code: 0 });
    for (const frame of frames) this.sendFrame(frame);
  }

  runWhole(run: () => void): void {
    const frames = this.collect(() => (this.held ? orRestore(this.held, run) : run()));
    for (const frame of frames) this.sendFrame(frame);
  }

  /** Runs a function, and returns its messages instead of sending them. */
  private collect(run: () => void): Uint8Array[] {
    const outer = this.pending;
    const frames: Uint8Array[] = (this.pending = []);
    try {
      run();
    } finally {
      this.pending = outer;
    }
    return frames;
  }

  // ---- the link

  bind(link: Link): void {
    this.link = link;
    link.session = this;
  }

  /**
   * Continues the session on a new link. This is not possible if the old one was lost during the login, because the client may have
   * received only a part of it, and if it has missed more messages than are stored.
   */
  resume(link: Link, received: number): boolean {
    if (!this.isIn || this.isOver || this.missedAfter(received) > this.kept.length) return false;
    this.leaveLink()?.close();
    this.bind(link);
    return true;
  }

  /** Sends what the client has missed, after it was told that the session continues. Missed times are wrong by now. */
  deliver(received: number): void {
    const missed = this.kept.slice(this.kept.length - this.missedAfter(received));
    for (const frame of missed) if (readHeader(new InBuffer(frame)).type !== SetTimeDifValve.type) this.link?.sendFrame(frame);
    this.send(SetTimeDifValve, { seconds: this.now });
    grantLostAwards(this);
  }

  private missedAfter(received: number): number {
    return received ? (this.count - received + MOST_COUNT) % MOST_COUNT : Number.POSITIVE_INFINITY;
  }

  get isLinked(): boolean {
    return !!this.link;
  }

  get isOver(): boolean {
    // The machine's clock may have been set back since then.
    return !this.link && Math.abs(this.server.world.realClock() - this.lostAt) > WAIT_MS;
  }

  lose(link: Link): void {
    if (link === this.link) this.leaveLink();
  }

  /** Ends the session, because the account has logged in again elsewhere. */
  end(): void {
    const link = this.leaveLink();
    link?.refuse('LOGIN_AGAIN');
    link?.close();
  }

  private leaveLink(): Link | undefined {
    const { link } = this;
    this.link = undefined;
    this.lostAt = this.server.world.realClock();
    if (link) link.session = undefined;
    return link;
  }
}
