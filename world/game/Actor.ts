import type { Field, GivenOf } from '#wire/layout';
import type { MessageLayout } from '#wire/message';
import type { GameServer } from './GameServer';
import type { Player } from './Player';

/**
 * A player on his server, whether he is in or not: what a rule works on. A `Session` is one; `server.actor(player)` gives one for
 * anybody. What is sent to somebody who is not in goes nowhere, and his next login tells him how things stand.
 */
export interface Actor {
  readonly server: GameServer;
  readonly player: Player;
  /** The server's clock, in whole seconds. */
  readonly now: number;
  send<B extends Field>(message: MessageLayout<B>, record?: GivenOf<B>): void;
  sendFrame(frame: Uint8Array): void;
}

/** A player who is not in. */
export class Absent implements Actor {
  constructor(
    readonly server: GameServer,
    readonly player: Player,
  ) {}

  get now(): number {
    return this.server.now;
  }

  send(): void {}

  sendFrame(): void {}
}
