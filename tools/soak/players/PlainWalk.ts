import { Observer } from '#core/host/Observer';
import { RequestGuard } from '#game/msg/RequestGuard';
import { TouchInput } from '#platform/input/TouchInput';
import { Evt } from '#wire/Evt';
import { Session } from '#world/game/Session';
import type { Path } from '#world/game/testing/paths';
import type { Road } from '#world/game/testing/walk';
import { gainsBetween } from '../shared/goods';
import { requestIn } from '../shared/requests';
import { type Deed, type Outcome, RoadWalk, type Screen, screenNow, windowNames } from './RoadWalk';

/** The time in which an answer shows: windows have opened, effects have ended. */
export const SHOWN_MS = 2000;

/** A tap that nobody disturbs. */
export interface Tap extends Outcome {
  readonly path: Path;
  /** Those of its requests that spend something: they go through a guard, or change what the player owns. */
  readonly requests: readonly string[];
  /** The windows when they have asked the server once more, as they do after a lost link. Rankings, for example, may have moved on. */
  readonly renewed: Screen;
  /** Whether it sends several requests of the first kind. If the link is lost, the player has to tap again for the rest. */
  readonly isSeries: boolean;
  /** Whether a tap of the road has opened one of the windows on the screen. */
  readonly canReopen: boolean;
}

const OWN_DELAY_MS = 1000;
/** The time in which windows get what they have asked for anew. */
export const RENEWED_MS = 1000;

/** Walks a road as it is, and notes what each tap brings about. After some taps, by their numbers, the player may take his time. */
export class PlainWalk extends RoadWalk {
  readonly taps: Tap[] = [];
  private requests: string[] = [];
  private arrived: string[] = [];

  constructor(
    road: Road,
    private readonly pausesMs: ReadonlyMap<number, number> = new Map(),
  ) {
    super(road);
  }

  override async run(): Promise<this> {
    const leave = this.noteRequests();
    return super.run().finally(leave);
  }

  protected async act(n: number, { path, run }: Deed): Promise<void> {
    const canReopen = windowNames().some((name) => this.openers.has(name));
    const watched = this.watch();
    await run();
    // A road that delays the answers has already disturbed them.
    const requests = this.player.world.gameLine.delay >= OWN_DELAY_MS ? [] : [...this.requests];
    const outcome = await watched(this.pausesMs.get(n) ?? (requests.length ? SHOWN_MS : 0));
    const renewed = requests.length ? await this.renew() : outcome.screen;
    const isSeries = this.arrived.filter((name) => name === requests[0]).length > 1;
    this.taps[n] = { ...outcome, path, requests, renewed, isSeries, canReopen };
  }

  private async renew(): Promise<Screen> {
    Observer.dispatchEvent(Evt.missedMessagesArrived);
    await this.player.wait(RENEWED_MS);
    return screenNow();
  }

  private noteRequests(): () => void {
    const { send } = RequestGuard.prototype;
    const { take } = Session.prototype;
    const { end } = TouchInput.prototype;
    const walk = this;
    TouchInput.prototype.end = function (x, y) {
      // What was sent before belongs to an earlier tap.
      walk.requests = [];
      walk.arrived = [];
      end.call(this, x, y);
    };
    const note = (request: string) => walk.requests.includes(request) || walk.requests.push(request);
    RequestGuard.prototype.send = function (request, onAnswer) {
      const sent = send.call(this, request, onAnswer as (data: unknown) => void);
      if (sent) note(requestIn(request.out.buffer));
      return sent;
    };
    Session.prototype.take = function (message, name, buf) {
      const isOwn = this.hasPlayer && this.player === walk.player?.record;
      const before = isOwn ? walk.goodsOf(this.player) : {};
      take.call(this, message, name, buf);
      if (isOwn) walk.arrived.push(name);
      if (isOwn && Object.keys(gainsBetween(before, walk.goodsOf(this.player))).length) note(name);
    };
    return () => {
      RequestGuard.prototype.send = send;
      Session.prototype.take = take;
      TouchInput.prototype.end = end;
    };
  }
}
