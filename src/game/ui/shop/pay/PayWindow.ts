import { ZXTimer } from '#core/base/ZXTimer';
import type { NoParts, Parts } from '#core/ui/parts';
import { UIBase } from '#core/window/UIBase';
import { Subscriptions } from '#game/ui/hub/Subscriptions';
import { Events } from '#platform/events/GameEvent';
import { SECOND_MS } from '#platform/time/durations';

/** The base of the windows for recharge and VIP. Its subscriptions and its timer end when the window hides. */
export class PayWindow<P extends Parts = NoParts> extends UIBase<P> {
  protected readonly subscriptions = new Subscriptions(this);
  private readonly mTimer = new ZXTimer(SECOND_MS);

  override OnHideWindow(): void {
    this.mTimer.stop();
  }

  protected everySecond(tick: () => void): void {
    this.subscriptions.on(this.mTimer, Events.TIMER, tick);
    this.mTimer.start();
  }
}
