import { EventDispatcher } from '../events/EventDispatcher';
import { Events } from '../events/GameEvent';
import { GetTime } from '../time/clock';
import { ticker } from '../time/Ticker';
import { describeProperties, registerComponent } from './properties';
import type { TweenItem } from './TweenItem';

/**
 * An animation that a skin holds among its declarations, under a name. Its items play side by side.
 *
 * ```xml
 * <TweenGroup id="sT">
 *   <TweenItem target="title"><Set y="-50" alpha="0"/><To duration="300" y="0" alpha="1" ease="backOut"/></TweenItem>
 *   <TweenItem target="star" loop="true"><To duration="2000" rotation="360"/></TweenItem>
 * </TweenGroup>
 * ```
 *
 * It is a course of time that can be entered anywhere: `play(1000)` begins with everything as it is after a second.
 * Sends `Events.COMPLETE` when all items are over, never from within `play`; with an item that loops it has no end.
 */
export class TweenGroup extends EventDispatcher {
  items: TweenItem[] = [];
  /** How fast it plays; 2 is twice as fast. */
  rate = 1;

  private lastTime = 0;
  private running = false;
  /** Changes whenever somebody starts or ends a run. */
  private run = 0;
  /** Playing without a position begins at the start. */
  private fresh = true;

  /** Milliseconds until the last item is over; of those that loop, one turn counts. */
  get duration(): number {
    return Math.max(0, ...this.items.map((item) => item.duration));
  }

  get isPlaying(): boolean {
    return this.running;
  }

  /** Plays from this moment, or on from where it was paused. */
  play(from?: number): void {
    if (from !== undefined || this.fresh) this.seek(from ?? 0);
    this.fresh = false;
    this.running = true;
    this.run++;
    this.lastTime = GetTime();
    ticker.add(this.tick, this);
  }

  pause(): void {
    this.running = false;
    this.run++;
    ticker.remove(this.tick, this);
  }

  /** Leaves the targets as they are; the next run begins at the start. */
  stop(): void {
    this.pause();
    this.fresh = true;
  }

  /** Shows this moment. Whatever is passed on the way tells nobody. */
  seek(position: number): void {
    for (const item of this.items) item.seek(position);
  }

  /** Stops, with everything as it is when the animation begins. */
  reset(): void {
    this.stop();
    this.seek(this.duration);
    this.seek(0);
  }

  private tick(now: number): undefined {
    const ms = (now - this.lastTime) * this.rate;
    this.lastTime = now;
    const { run } = this;
    for (const item of this.items) {
      item.advance(ms);
      // Who heard that an item is over may have stopped the group, or played it anew.
      if (run !== this.run) return;
    }
    if (!this.items.every((item) => item.isOver)) return;
    this.stop();
    this.emit(Events.COMPLETE);
  }
}

describeProperties(TweenGroup, { items: 'Array', rate: 'number' }, 'items');
registerComponent('TweenGroup', TweenGroup);
