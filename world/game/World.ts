import type { Actor } from './Actor';
import type { GameServer } from './GameServer';
import type { Parts } from './parts';
import type { Realm } from './Realm';
import { nextDue, settle } from './settling';

/** All that the game servers remember. It is plain data: `new World(clock, JSON.parse(saved))` goes on where it was saved. */
export interface WorldState {
  /** How far operators have moved the clock. */
  aheadSeconds: number;
  /** By server id. */
  readonly realms: Record<number, Realm>;
  /** What the servers share. */
  readonly parts: Parts;
}

export const newWorldState = (): WorldState => ({ aheadSeconds: 0, realms: {}, parts: {} });

/** The game servers together: their one clock, and what they remember. */
export class World {
  /** Each adds itself. */
  readonly servers: GameServer[] = [];
  /** The time that is being caught up with. */
  private settling?: number;

  /** `realClock` gives milliseconds since 1970. */
  constructor(
    readonly realClock: () => number,
    readonly state: WorldState = newWorldState(),
  ) {}

  /** The world's time in milliseconds since 1970. */
  readonly clock = (): number => this.realClock() + this.state.aheadSeconds * 1000;

  /** In whole seconds, as rules see it. */
  get now(): number {
    return this.settling ?? Math.floor(this.clock() / 1000);
  }

  server(id: number): GameServer | undefined {
    return this.servers.find((server) => server.id === id);
  }

  /** Somebody of any server, by his role id. */
  actorOf(idPlayer: number): Actor | undefined {
    return this.server(serverIdOf(idPlayer))?.actorOf(idPlayer);
  }

  /** Moves the clock forward and tells those who are in. */
  pass(seconds: number): void {
    this.state.aheadSeconds += Math.max(0, seconds);
    this.catchUp();
    for (const server of this.servers) server.tellTime();
  }

  /** Lets everything happen that has become due, on all servers in the order of time. Runs before each request, and on a timer. */
  catchUp(): void {
    if (this.settling !== undefined) return;
    const until = this.now;
    try {
      for (let due = this.earliest(until); due; due = this.earliest(until)) {
        this.settling = due.time;
        settle(due.server, due.time, until);
      }
      for (const { realm } of this.servers) realm.settledAt = Math.max(realm.settledAt, until);
    } finally {
      this.settling = undefined;
    }
  }

  private earliest(until: number): { server: GameServer; time: number } | undefined {
    const due = this.servers.map((server) => ({ server, time: nextDue(server, until) }));
    return due.filter(({ time }) => time <= until).sort((a, b) => a.time - b.time)[0];
  }
}

/** The role ids of a server begin at its id times this. */
export const ROLES_A_SERVER = 1_000_000;

export const serverIdOf = (idPlayer: number): number => Math.floor(idPlayer / ROLES_A_SERVER);
