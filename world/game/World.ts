import { DAY_S, HOUR_S } from '#platform/time/durations';
import type { Actor } from './Actor';
import type { GameServer } from './GameServer';
import type { Parts } from './parts';
import type { Realm } from './Realm';
import { nextDue, settle } from './settling';

const WEEK_S = 7 * DAY_S;
/** If a server on which nobody has ever played was left alone for longer, it only lives through its last weeks. */
const UNSEEN_S = 5 * WEEK_S;
/** A machine that takes local time for UTC is wrong by up to fourteen hours, and some seconds. */
const ZONE_ERROR_S = 15 * HOUR_S;

/** The data of all game servers. It is plain data: `new World(clock, JSON.parse(saved))` continues a saved world. */
export interface WorldState {
  /** By how many seconds operators have moved the clock forward. */
  aheadSeconds: number;
  /** The realms by server id. */
  readonly realms: Record<number, Realm>;
  /** The data that the servers share. */
  readonly parts: Parts;
}

export const newWorldState = (): WorldState => ({ aheadSeconds: 0, realms: {}, parts: {} });

/** All game servers, with their common clock and their data. */
export class World {
  /** The servers, which add themselves. */
  readonly servers: GameServer[] = [];
  /** The time of the event that is being processed; undefined if none is. */
  private settling?: number;
  /**
   * By how many seconds the world is ahead of a clock that was set back. It is not saved: a machine that is two hours ahead at each start would
   * gain two hours with each.
   */
  private keptSeconds = 0;
  /** What the machine's clock has shown at the last look. */
  private lookedAt = 0;

  /** `realClock` returns milliseconds since 1970. */
  constructor(
    readonly realClock: () => number,
    readonly state: WorldState = newWorldState(),
  ) {
    this.neverGoBack();
  }

  /** The world's time in milliseconds since 1970. */
  readonly clock = (): number => this.realClock() + (this.state.aheadSeconds + this.keptSeconds) * 1000;

  /** The time for the rules, in whole seconds. */
  get now(): number {
    return Math.floor(this.settling ?? this.clock() / 1000);
  }

  server(id: number): GameServer | undefined {
    return this.servers.find((server) => server.id === id);
  }

  /** A player of any server by his role id. */
  actorOf(idPlayer: number): Actor | undefined {
    return this.server(serverIdOf(idPlayer))?.actorOf(idPlayer);
  }

  /** Moves the clock forward and tells all online players. */
  pass(seconds: number): void {
    this.state.aheadSeconds += Math.max(0, seconds);
    this.catchUp();
    for (const server of this.servers) server.tellTime();
  }

  /**
   * Processes all due events of all servers in chronological order. This runs before each request and on a timer. It stops early when
   * `hasTime` says so, and returns whether it is done.
   */
  catchUp(hasTime = () => true): boolean {
    if (this.settling !== undefined) return true;
    this.neverGoBack();
    const until = this.now;
    this.skipUnseen(until);
    try {
      for (let due = this.earliest(until); due; due = this.earliest(until)) {
        this.settling = due.time;
        settle(due.server, due.time, until);
        if (!hasTime()) return false;
      }
      for (const { realm } of this.servers) realm.settledAt = Math.max(realm.settledAt, until);
    } finally {
      this.settling = undefined;
    }
    return true;
  }

  /** The first server skips nothing, because it does what happens once for all. */
  private skipUnseen(until: number): void {
    for (const { realm, players } of this.servers.slice(1))
      if (until - realm.settledAt > UNSEEN_S && !players.some(({ uid }) => uid)) realm.settledAt = until - UNSEEN_S;
  }

  /**
   * If the machine's clock is set back, the world goes on from where it was, because its data is of then. After a clock that was far ahead it moves
   * by whole weeks, so that the hour and the weekday are right. Once the clock is put right, the world follows it again, or stays up to a week
   * ahead.
   */
  private neverGoBack(): void {
    const real = this.realClock();
    // After so long a step the world can follow the clock again. The step may be shorter than `keptSeconds`, which is rounded up to whole weeks.
    if (real - this.lookedAt >= Math.min(this.keptSeconds, WEEK_S) * 1000) this.keptSeconds = 0;
    this.lookedAt = real;
    const latest = Math.max(...Object.values(this.state.realms).map(({ settledAt }) => settledAt));
    const back = latest - this.now;
    if (back > 0) this.keptSeconds += back < ZONE_ERROR_S ? back : Math.ceil(back / WEEK_S) * WEEK_S;
  }

  private earliest(until: number): { server: GameServer; time: number } | undefined {
    const due = this.servers.map((server) => ({ server, time: nextDue(server, until) }));
    return due.filter(({ time }) => time <= until).sort((a, b) => a.time - b.time)[0];
  }
}

/** The role ids of a server begin at the server's id times this number. */
export const ROLES_A_SERVER = 1_000_000;

const serverIdOf = (idPlayer: number): number => Math.floor(idPlayer / ROLES_A_SERVER);
