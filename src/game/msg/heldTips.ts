import { Observer } from '#core/host/Observer';
import { Evt } from '#wire/Evt';

/** Achievement types that purchases move on. */
const MOVED_BY_PURCHASES = [110060, 120003];

/** A purchase is answered: the notices of the achievements that it moved on may fly now. */
export function releasePurchaseTips(): void {
  Observer.dispatchEvent(Evt.heldAchievementTips, MOVED_BY_PURCHASES);
}
