import { Observer } from '#core/host/Observer';
import { Evt } from '#wire/Evt';

/** The achievement types whose progress changes when the player spends something. */
const MOVED_BY_SPENDING = [110060, 120003];

/** Shows the notices of these achievements. They wait for this call, so that the player first sees what he has paid for. */
export function releaseSpendingTips(): void {
  Observer.dispatchEvent(Evt.heldAchievementTips, MOVED_BY_SPENDING);
}
