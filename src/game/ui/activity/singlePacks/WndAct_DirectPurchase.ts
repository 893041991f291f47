/*
 * Sells the lines of one activity and hands them out through a single button. The page stores no
 * offer: both the drawing and the tap ask currentOffer again, so a tap acts on the offer that is
 * current at that moment and not on the one last drawn.
 */
import { singleton } from '#core/host/singleton';
import { registerWindow } from '#core/window/WND_INFO';
import { WND } from '#game/ui/windows';
import { Button } from '#platform/ui/controls/Button';
import { ActPage, type PageSpec } from '../frame/page/ActPage';
import { currentOffer, diamondsThen, goodsParts, hasPackage, showGoods, showOfferBtn, takeOffer } from '../frame/page/offers';
import { registerActs } from '../frame/registry';

const DIRECT_PURCHASE = 2562;

const parts = { ...goodsParts, btnGet: Button };

/** Offers the lines of its activity one after the other. Each is bought, and then claimed with the same button. */
export class WndAct_DirectPurchase extends ActPage<typeof parts> {
  static get Ins(): WndAct_DirectPurchase {
    return singleton(this);
  }

  protected readonly spec: PageSpec = { window: WND.WndAct_DirectPurchase, act: DIRECT_PURCHASE, countdown: 'end' };

  override OnCreateWindow(): void {
    this.tap(this.ui.btnGet, () => this.OnBtnBuy());
  }

  override OnUpdateUI(): void {
    const offer = currentOffer(DIRECT_PURCHASE);
    // Without an offer, or without its package, nothing is redrawn and the page keeps what it
    // showed before.
    if (!offer || !hasPackage(offer.packageId)) return;
    showGoods(this.ui, diamondsThen(offer.packageId, offer.AItem.ArrItem));
    showOfferBtn(this.ui.btnGet, offer);
  }

  private OnBtnBuy(): void {
    const offer = currentOffer(DIRECT_PURCHASE);
    // Buying and claiming both go through takeOffer, so the button needs no cases here.
    if (offer) takeOffer(offer);
  }
}

registerWindow('WndAct_DirectPurchase', WndAct_DirectPurchase, parts);
registerActs(DIRECT_PURCHASE, { page: 'WndAct_DirectPurchase' });
