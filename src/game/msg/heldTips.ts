import { Observer } from '#core/host/Observer';
import { Evt } from '#wire/Evt';

/** The achievement types whose progress purchases change. */
const MOVED_BY_PURCHASES = [110060, 120003];

/** Called when a purchase was answered. Shows the notices of the achievements that it has changed. */
export function releasePurchaseTips(): void {
  Observer.dispatchEvent(Evt.heldAchievementTips, MOVED_BY_PURCHASES);
}
