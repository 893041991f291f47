import { ZXTimer } from '#core/base/ZXTimer';
import type { Parts } from '#core/ui/parts';
import { UIBase } from '#core/window/UIBase';
import { Events } from '#platform/events/GameEvent';
import { SECOND_MS } from '#platform/time/durations';
import { Subscriptions } from './Subscriptions';

/** A window with something to count down: `OnTimer` runs every second while it is shown. Its subscriptions end when it hides. */
export abstract class TickingWindow<P extends Parts> extends UIBase<P> {
  protected readonly subscriptions = new Subscriptions(this);
  protected readonly mTimer: ZXTimer;

  constructor(periodMs = SECOND_MS) {
    super();
    this.mTimer = new ZXTimer(periodMs);
    this.mTimer.addEventListener(Events.TIMER, this.OnTimer, this);
  }

  override OnInit(): void {
    this.mTimer.start();
  }

  override OnHideWindow(): void {
    this.mTimer.reset();
  }

  protected abstract OnTimer(): void;
}
