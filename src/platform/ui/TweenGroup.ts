import { EventDispatcher } from '../events/EventDispatcher';
import { Events } from '../events/GameEvent';
import { GetTime } from '../time/clock';
import { ticker } from '../time/Ticker';
import { describeProperties, registerComponent } from './properties';
import type { TweenItem } from './TweenItem';

/**
 * An animation that a skin declares under a name. Its items play at the same time.
 *
 * ```xml
 * <TweenGroup id="sT">
 *   <TweenItem target="title"><Set y="-50" alpha="0"/><To duration="300" y="0" alpha="1" ease="backOut"/></TweenItem>
 *   <TweenItem target="star" loop="true"><To duration="2000" rotation="360"/></TweenItem>
 * </TweenGroup>
 * ```
 *
 * It can start at any time of its course: `play(1000)` begins with the state after one second. It sends `Events.COMPLETE` when all items
 * are over, but never during the call of `play`. With an item that loops it never ends.
 */
export class TweenGroup extends EventDispatcher {
  items: TweenItem[] = [];
  /** The speed; 2 is twice as fast. */
  rate = 1;

  private lastTime = 0;
  private running = false;
  /** Changes whenever the animation is started or stopped. */
  private run = 0;
  /** Whether `play` without a position begins at the start. */
  private fresh = true;

  /** The milliseconds until the last item is over. Of items that loop, only the first run counts. */
  get duration(): number {
    return Math.max(0, ...this.items.map((item) => item.duration));
  }

  get isPlaying(): boolean {
    return this.running;
  }

  /** Plays from this time on, or from where the animation was paused. */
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

  /** Stops the animation without changing the targets. The next run begins at the start. */
  stop(): void {
    this.pause();
    this.fresh = true;
  }

  /** Shows the state at this time. Items that end before it send no events. */
  seek(position: number): void {
    for (const item of this.items) item.seek(position);
  }

  /** Stops the animation and restores the state at its beginning. */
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
      // A listener for the item's end may have stopped or restarted the group.
      if (run !== this.run) return;
    }
    if (!this.items.every((item) => item.isOver)) return;
    this.stop();
    this.emit(Events.COMPLETE);
  }
}

describeProperties(TweenGroup, { items: 'Array', rate: 'number' }, 'items');
registerComponent('TweenGroup', TweenGroup);
