import { readRecord } from '#wire/codec';
import { frameOf } from '#wire/frame';
import type { InBuffer } from '#wire/InBuffer';
import type { Field, GivenOf } from '#wire/layout';
import type { MessageLayout } from '#wire/message';
import { Refusal } from './Feature';
import { features } from './features';
import type { GameServer } from './GameServer';
import type { Link } from './Link';
import type { Player } from './Player';

/** How long a session waits for its player to come back. */
const WAIT_MS = 120_000;
/** A client that has missed more than this had better log in again. */
const MOST_KEPT = 2000;

/**
 * An account that is logged in. It outlives its link for a while: what is sent meanwhile is kept and delivered when the client has
 * found its way back.
 */
export class Session {
  /** Opens the session again, so nobody may guess it. */
  readonly text = crypto.randomUUID().replaceAll('-', '');
  private held?: Player;
  private link?: Link;
  private lostAt = 0;
  private kept: Uint8Array[] = [];
  /** A request has shown that the client got everything that belongs to the login. */
  private isIn = false;

  constructor(
    readonly server: GameServer,
    readonly uid: number,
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
    return Math.floor(this.server.clock() / 1000);
  }

  send<B extends Field>(message: MessageLayout<B>, record?: GivenOf<B>): void {
    this.sendFrame(frameOf(message, record).buffer);
  }

  sendFrame(frame: Uint8Array): void {
    if (this.link) this.link.sendFrame(frame);
    else if (this.kept.length <= MOST_KEPT) this.kept.push(frame);
  }

  /** The player is in the game from now on. */
  enter(player: Player): void {
    this.held = player;
    for (const { atLogin } of features) atLogin?.(this);
  }

  take(message: MessageLayout, name: string, buf: InBuffer): void {
    const answer = this.server.answerTo(message);
    if (this.hasPlayer) this.isIn = true;
    if (answer) answer.run(this, readRecord(buf, message) as never);
    else this.server.logOnce(`nobody answers ${name}`);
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

  /** What was kept goes out after the client has been told that the session goes on. */
  deliver(): void {
    for (const frame of this.kept.splice(0)) this.sendFrame(frame);
  }

  get isOver(): boolean {
    return !this.link && (this.server.clock() - this.lostAt > WAIT_MS || this.kept.length > MOST_KEPT);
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
    this.lostAt = this.server.clock();
    if (link) link.session = undefined;
    return link;
  }
}
