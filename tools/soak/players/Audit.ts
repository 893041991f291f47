import { ANSWER_LIMIT_MS, RequestGuard } from '#game/msg/RequestGuard';
import { GetTime } from '#platform/time/clock';
import { readRecord } from '#wire/codec';
import type { Player } from '#world/game/Player';
import { Session } from '#world/game/Session';
import type { Gamer } from '#world/game/testing/Gamer';
import { copyOf } from '../shared/copyOf';
import { type Goods, gainsBetween, goodsCounter } from '../shared/goods';
import { requestIn } from '../shared/requests';

/** The time after which the requests of a tap have arrived. */
const ON_ITS_WAY_MS = 100;

/** Watches a player for problems that no log shows: buttons that stay locked, and double taps that are paid twice. */
export class Audit {
  /** The time at which the connection was last lost. */
  linkLostAt = Number.NEGATIVE_INFINITY;
  /** The names of all kinds of request that have reached the server. */
  readonly requests = new Set<string>();
  /** Restores the functions that the audit has replaced. */
  readonly leave: () => void;
  private readonly problems = new Set<string>();
  private readonly goodsOf: (player: Player) => Goods;
  private checkedUntil = Number.NEGATIVE_INFINITY;
  /** The changes from the requests of the last double tap, by the content of the request. */
  private readonly deals = new Map<string, Goods>();

  constructor(private readonly player: Gamer) {
    this.goodsOf = goodsCounter(player.server.tables);
    this.leave = this.watch();
  }

  /**
   * Call this before a player taps the same thing several times. Of several equal requests that arrive within this time, only one may change
   * what he owns.
   */
  expectOneDeal(withinMs = ON_ITS_WAY_MS): void {
    this.checkedUntil = GetTime() + withinMs;
    this.deals.clear();
  }

  /** The problems that were found since the last call. */
  take(): string[] {
    const found = [...this.problems];
    this.problems.clear();
    return found;
  }

  private watch(): () => void {
    const { send, free } = RequestGuard.prototype;
    const { take } = Session.prototype;
    const audit = this;
    const waits = new Map<RequestGuard, { request: string; since: number }>();
    RequestGuard.prototype.send = function (request, onAnswer) {
      const sent = send.call(this, request, onAnswer as (data: unknown) => void);
      // A road may have cut the line itself.
      if (sent && !audit.player.world.gameLine.isCut) waits.set(this, { request: requestIn(request.out.buffer), since: GetTime() });
      return sent;
    };
    RequestGuard.prototype.free = function () {
      const wait = waits.get(this);
      waits.delete(this);
      if (wait && GetTime() - wait.since >= ANSWER_LIMIT_MS && audit.linkLostAt < wait.since)
        audit.problems.add(`a guard has heard no answer to ${wait.request}`);
      free.call(this);
    };
    Session.prototype.take = function (message, name, buf) {
      audit.requests.add(name);
      const isChecked = GetTime() < audit.checkedUntil && this.hasPlayer && this.player === audit.player.record;
      const before = isChecked ? audit.goodsOf(this.player) : {};
      const request = isChecked ? `${name} ${JSON.stringify(readRecord(copyOf(buf), message))}` : name;
      take.call(this, message, name, buf);
      if (isChecked) audit.note(request, gainsBetween(before, audit.goodsOf(this.player)));
    };
    return () => {
      Object.assign(RequestGuard.prototype, { send, free });
      Session.prototype.take = take;
    };
  }

  private note(request: string, gains: Goods): void {
    const first = this.deals.get(request);
    if (!Object.keys(gains).length) return;
    if (first) this.problems.add(`${request} went out twice for one tap: ${JSON.stringify([first, gains])}`);
    this.deals.set(request, gains);
  }
}
