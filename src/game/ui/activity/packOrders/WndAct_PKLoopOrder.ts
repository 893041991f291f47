import { singleton } from '#core/host/singleton';
import { each } from '#core/ui/parts';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import { ActInfoMgr } from '#game/model/ActInfoMgr';
import { showRewards } from '#game/ui/common/showRewards';
import { WND } from '#game/ui/windows';
import { Component } from '#platform/ui/Component';
import { Button } from '#platform/ui/controls/Button';
import { Act } from '#wire/Act';
import { ActPage, type PageSpec } from '../frame/page/ActPage';
import { currentOffer, diamondsThen, hasPackage, showOfferBtn, takeOffer } from '../frame/page/offers';
import { registerActs } from '../frame/registry';

const parts = { item: each(Component, 0, 4), btnBuy: Button };

/** Packs one after the other: each is bought, then claimed, and then the next one shows. */
export class WndAct_PKLoopOrder extends ActPage<typeof parts> {
  static get Ins(): WndAct_PKLoopOrder {
    return singleton(this);
  }

  protected readonly spec: PageSpec = { window: WND.WndAct_PKLoopOrder, act: Act.pkOrder };

  override OnCreateWindow(): void {
    this.tap(this.ui.btnBuy, () => this.OnBtnBuy());
  }

  override OnUpdateUI(): void {
    const offer = currentOffer(Act.pkOrder);
    if (!offer || !hasPackage(offer.packageId)) return;
    showRewards(this.ui.item, diamondsThen(offer.packageId, offer.AItem.ArrItem));
    showOfferBtn(this.ui.btnBuy, offer);
  }

  private OnBtnBuy(): void {
    const offer = currentOffer(Act.pkOrder);
    if (offer) takeOffer(offer);
  }
}

registerWindow('WndAct_PKLoopOrder', WndAct_PKLoopOrder, parts, DIALOG);
registerActs(Act.pkOrder, {
  page: 'WndAct_PKLoopOrder',
  ownWindow: () => WndAct_PKLoopOrder.Ins.OpenWnd(),
  dot: (actId) => ActInfoMgr.Ins.QueryIsCanGet(actId),
});
