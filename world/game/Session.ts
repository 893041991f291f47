import { Attr } from '#wire/Attr';
import { readRecord } from '#wire/codec';
import { frameOf } from '#wire/frame';
import type { InBuffer } from '#wire/InBuffer';
import type { Field, GivenOf } from '#wire/layout';
import { processLoginSuc } from '#wire/MsgUserInfo';
import type { MessageLayout } from '#wire/message';
import type { Actor } from './Actor';
import { type Answer, Refusal } from './Feature';
import type { GameServer } from './GameServer';
import type { Link } from './Link';
import type { Player } from './Player';
import { sharedRefusals } from './refusals';

/** How long a session waits for its player to come back. */
const WAIT_MS = 120_000;
/** A client that has missed more than this had better log in again. */
const MOST_KEPT = 2000;

/**
 * An account that is logged in. It outlives its link for a while. A link may be dead long before anybody notices, so all that is sent after
 * the client's last word is kept, and delivered when the client has found its way back.
 */
export class Session implements Actor {
  /** Opens the session again, so nobody may guess it. */
  readonly text = crypto.randomUUID().replaceAll('-', '');
  private held?: Player;
  private link?: Link;
  private lostAt = 0;
  /** What the client may not have got. */
  private kept: Uint8Array[] = [];
  /** What the request at hand has sent so far. It goes out once the request is granted. */
  private pending?: Uint8Array[];
  /** A request has shown that the client got everything that belongs to the login. */
  private isIn = false;

  constructor(
    readonly server: GameServer,
    readonly uid: number,
    /** The publishing channel that the login has named; 0 for none. */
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
    this.sendFrame(frameOf(message, record).buffer);
  }

  sendFrame(frame: Uint8Array): void {
    if (this.pending) {
      this.pending.push(frame);
      return;
    }
    if (this.kept.length <= MOST_KEPT) this.kept.push(frame);
    this.link?.sendFrame(frame);
  }

  /** The player is in the game from now on. */
  enter(player: Player): void {
    this.held = player;
    this.server.eachFeature(({ atLogin }) => atLogin?.(this));
    const { id, name, lookFace, attributes } = player;
    const values = Object.entries(attributes).map(([key, value]): [number, number | string] => [Number(key), value]);
    this.send(processLoginSuc, new Map([...values, [Attr.roleId, id], [Attr.roleName, name], [Attr.lookFace, lookFace]]));
    this.server.eachFeature(({ afterLogin }) => afterLogin?.(this));
  }

  take(message: MessageLayout, name: string, buf: InBuffer): void {
    if (this.hasPlayer) this.isIn = true;
    const request = readRecord(buf, message) as never;
    const answer = this.server.rules.answerTo(this, message, request);
    const refuse = answer?.refuse ?? sharedRefusals.get(message);
    if (!answer) {
      this.server.logOnce(`nobody answers ${name}`);
      refuse?.(this, request);
      return;
    }
    try {
      this.runWhole(answer, request);
    } catch (error) {
      refuse?.(this, request, error instanceof Refusal ? error.code : undefined);
      throw error;
    }
  }

  /** A request that fails half-way leaves the player as he was, and tells him nothing. */
  private runWhole(answer: Answer, request: never): void {
    const before = JSON.stringify(this.held);
    const frames: Uint8Array[] = (this.pending = []);
    try {
      answer.run(this, request);
    } catch (error) {
      if (this.held && before) restore(this.held, JSON.parse(before));
      throw error;
    } finally {
      this.pending = undefined;
    }
    for (const frame of frames) this.sendFrame(frame);
  }

  // ---- the link

  bind(link: Link): void {
    this.link = link;
    link.session = this;
  }

  /** Goes on over a new link. Not when the old one was lost during the login: nobody knows what the client got of it. */
  resume(link: Link): boolean {
    if (!this.isIn || this.isOver) return false;
    this.leaveLink()?.close();
    this.bind(link);
    return true;
  }

  /** The client speaks, so its link has worked until now. */
  hearClient(): void {
    this.kept = [];
  }

  /** What was kept goes out after the client has been told that the session goes on. */
  deliver(): void {
    for (const frame of this.kept.splice(0)) this.sendFrame(frame);
  }

  get isLinked(): boolean {
    return !!this.link;
  }

  get isOver(): boolean {
    return !this.link && (this.server.world.realClock() - this.lostAt > WAIT_MS || this.kept.length > MOST_KEPT);
  }

  lose(link: Link): void {
    if (link === this.link) this.leaveLink();
  }

  /** Somebody else has logged in to the account. */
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

type Plain = Record<string, unknown>;

/** Makes plain data equal to an earlier copy of it, in place, since others may hold its records. */
function restore(data: object, copy: object): void {
  const [now, then] = [data as Plain, copy as Plain];
  for (const key of Object.keys(now)) if (!(key in then)) delete now[key];
  if (Array.isArray(data)) data.length = (copy as unknown[]).length;
  for (const [key, value] of Object.entries(then)) {
    const held = now[key];
    if (value && held && typeof value === 'object' && typeof held === 'object') restore(held, value);
    else now[key] = value;
  }
}
