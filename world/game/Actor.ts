import type { Field, GivenOf } from '#wire/layout';
import type { MessageLayout } from '#wire/message';
import type { GameServer } from './GameServer';
import { orRestore } from './orRestore';
import type { Player } from './Player';

/**
 * A player on his server, online or not. The rules work on this. A `Session` is an actor, and `server.actor(player)` returns one for any
 * player. Messages to offline players are dropped, because the next login sends their current state.
 */
export interface Actor {
  readonly server: GameServer;
  readonly player: Player;
  /** The server's clock, in whole seconds. */
  readonly now: number;
  send<B extends Field>(message: MessageLayout<B>, record?: GivenOf<B>): void;
  sendFrame(frame: Uint8Array): void;
  /** Runs a function completely or not at all. If it throws, the player's data are restored and its messages are dropped. */
  runWhole(run: () => void): void;
}

/** A player who is offline. */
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

  runWhole(run: () => void): void {
    orRestore(this.player, run);
  }
}
