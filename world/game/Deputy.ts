import { frameOf } from '#wire/frame';
import type { Field, GivenOf } from '#wire/layout';
import type { MessageLayout } from '#wire/message';
import type { Actor } from './Actor';
import type { GameServer } from './GameServer';
import type { Player } from './Player';
import { UndoLog } from './UndoLog';

/**
 * Acts for a player in many small steps. Like those of the other actors, each step is done completely or not at all. But the others copy all
 * of the player's data before it, and this one only remembers what is changed.
 *
 * ```ts
 * const deputy = new Deputy(actor);
 * deputy.act(() => {
 *   for (const claim of claimsOf(deputy)) deputy.runWhole(claim);
 * });
 * ```
 */
export class Deputy implements Actor {
  readonly server: GameServer;
  readonly player: Player;
  /** The last whole second, also if the deputy acts between two of them. */
  readonly now: number;
  /** Most deputies find that there is nothing to do. */
  private log?: UndoLog;
  private readonly isHeard: boolean;
  /** The messages of the current step. They are sent when it has ended. */
  private pending?: Uint8Array[];

  constructor(private readonly principal: Actor) {
    this.server = principal.server;
    this.player = principal.player;
    this.now = Math.floor(principal.now);
    this.isHeard = !!this.server.sessionOf(this.player);
  }

  /** Runs the function that makes the steps. The steps must use no data of the player that were read before. */
  act(run: () => void): void {
    const log = (this.log = new UndoLog());
    this.eachField((data) => log.watch(data));
    try {
      run();
    } finally {
      this.eachField((data) => log.unwatched(data));
      this.log = undefined;
    }
  }

  private eachField(change: <T>(data: T) => T): void {
    for (const [name, data] of Object.entries(this.player)) Reflect.set(this.player, name, change(data));
  }

  /** Can only be used while the deputy acts. */
  runWhole(run: () => void): void {
    if (!this.log) throw new Error('the deputy does not act');
    const outer = this.pending;
    const frames: Uint8Array[] = (this.pending = []);
    const fields = { ...this.player };
    try {
      this.log.whole(run);
    } catch (error) {
      Object.assign(this.player, fields);
      throw error;
    } finally {
      this.pending = outer;
    }
    for (const frame of frames) this.sendFrame(frame);
  }

  send<B extends Field>(message: MessageLayout<B>, record?: GivenOf<B>): void {
    if (this.isHeard) this.sendFrame(frameOf(message, record).buffer);
  }

  sendFrame(frame: Uint8Array): void {
    if (this.pending) this.pending.push(frame);
    else this.principal.sendFrame(frame);
  }
}
