import { type NoParts, optional, type Parts, type Ui } from '#core/ui/parts';
import { registerView } from '#core/ui/views';
import { visible } from '#core/ui/visible';
import type { ActInfo } from '#game/model/ActInfo';
import { msUntil } from '#game/model/packedTimes';
import { Button } from '#platform/ui/controls/Button';
import { UIComponent } from '#platform/ui/UIComponent';
import { ActPage, type PageSpec } from '../frame/page/ActPage';
import type { CountdownSpec } from '../frame/page/Countdown';
import { buyInAct, goodsParts, hasPackage, showGoods } from '../frame/page/offers';
import { priceOfPack } from '../frame/page/packs';
import { goodsOfOffer, isBoughtOut, packageOfOffer } from './offerKinds';

export function buyOffer(info: ActInfo | undefined): void {
  if (info && !isBoughtOut(info)) buyInAct(info.ActID, packageOfOffer(info));
}

const parts = { ...goodsParts, btnBuy: Button, img_done: optional(UIComponent), g_leftTime: UIComponent };

/** The page of one time-limited offer. Its time shows while it can be bought; it stays until the server withdraws the offer. */
export abstract class OfferPage<P extends Parts = NoParts> extends ActPage<P> {
  override get ui(): Ui<P> & Ui<typeof parts> {
    return super.ui as Ui<P> & Ui<typeof parts>;
  }

  override OnCreateWindow(): void {
    this.tap(this.ui.btnBuy, () => buyOffer(this.info));
  }

  override OnUpdateUI(): void {
    const { ui, info } = this;
    if (!info || !hasPackage(packageOfOffer(info))) return;
    showGoods(ui, goodsOfOffer(info));
    ui.btnBuy.label = priceOfPack(packageOfOffer(info));
    visible(ui.btnBuy, !isBoughtOut(info));
    visible(ui.img_done, isBoughtOut(info));
    this.showOwn(info);
  }

  /** Shows what the page has beside the pack. */
  protected showOwn(_info: ActInfo): void {}

  protected offerSpec(window: number, act: PageSpec['act'], time: Pick<CountdownSpec, 'label' | 'form'>): PageSpec {
    const countdown: CountdownSpec = {
      ...time,
      to: (info) => (info && !isBoughtOut(info) ? msUntil(info.endTime) : 0),
      onTick: (left) => visible(this.ui.g_leftTime, left > 0),
    };
    return { window, act, countdown, atEnd: 'stay', redraw: { acts: 'any' } };
  }
}

registerView('OfferPage', OfferPage, parts);
