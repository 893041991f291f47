import { errorTip_strGet } from '#core/base/tips';
import type { UIBase } from '#core/window/UIBase';
import type { Evt } from '#wire/Evt';
import { OfferState } from './VoyageStore';

const OFFER_IS_GONE = 320000033;

/** Whether heroes can be sent to an event. If another event has taken its place, the player is told so. */
export function checkOffer(state: OfferState): boolean {
  if (state === OfferState.gone) errorTip_strGet(OFFER_IS_GONE);
  return state === OfferState.open;
}

/**
 * Call this in `OnInit` of a window that sends heroes to an event. It closes the window when the event is no longer on offer, because the
 * server would refuse every request. If that is because they have left, and only the answer is late, it says nothing.
 */
export function closeWithOffer(window: Pick<UIBase, 'AddObserver' | 'SimpleClose'>, boardChanged: Evt, stateNow: () => OfferState): void {
  window.AddObserver(boardChanged, () => checkOffer(stateNow()) || window.SimpleClose());
}
