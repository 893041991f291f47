import type { DataOf } from '#game/msg/EventData';
import type { Message } from '#game/msg/Message';
import { RequestGuard } from '#game/msg/RequestGuard';
import { GetTime } from '#platform/time/clock';
import type { Evt } from '#wire/Evt';

const THROTTLE_MS = 1000;

/** A guard that also lets no more than one request a second through. */
export class ThrottledGuard<out Id extends Evt> extends RequestGuard<Id> {
  private lockedUntil = 0;

  override send(request: Message, onAnswer?: (data: DataOf<Id>) => void): boolean {
    if (GetTime() < this.lockedUntil || !super.send(request, onAnswer)) return false;
    this.lockedUntil = GetTime() + THROTTLE_MS;
    return true;
  }
}
