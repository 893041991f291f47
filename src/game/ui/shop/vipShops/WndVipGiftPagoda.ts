/*
 * Shows a single VIP gift in a dialog and lets the player buy it. The window stores no gift of its
 * own: drawing, buying and closing each ask `nextVipGift` afresh. After a purchase, `OnUpdateUI`
 * therefore moves on to the next gift, or closes the window if none is left.
 */
import { singleton } from '#core/host/singleton';
import { each } from '#core/ui/parts';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import type { Heard } from '#game/msg/EventData';
import { CheckItemArr } from '#game/ui/common/main/spending';
import { registerEntrance } from '#game/ui/entrances';
import { WND } from '#game/ui/windows';
import { Component } from '#platform/ui/Component';
import { Label } from '#platform/ui/Label';
import { Evt } from '#wire/Evt';
import { Func } from '#wire/Func';
import { ShopTill } from '../goods/ShopTill';
import { ShopType } from '../goods/ShopType';
import { ZXShopMgr } from '../goods/ZXShopMgr';
import { nextVipGift, showVipGift, vipGiftParts } from './vipGifts';

const parts = { ...vipGiftParts, giftName: Label, item: each(Component, 1, 4) };

/** Offers the next VIP gift that the player may buy, and closes when there is none. */
export class WndVipGiftPagoda extends UIBase<typeof parts> {
  static get Ins(): WndVipGiftPagoda {
    return singleton(this);
  }

  OpenWindow(): void {
    UIMgr.Ins.OpenWindow(WND.WndVipGiftPagoda);
  }

  override OnCreateWindow(): void {
    this.tap(this.ui.btn, () => this.OnBtnBuy());
  }

  override OnInit(): void {
    for (const event of [Evt.shopListEnded, Evt.shopPurchaseDone]) this.AddObserver(event, this.OnUpdateUI);
    this.AddObserver(Evt.shopGoodsChanged, this.PartUI_Gift);
    // Has a handler of its own, because this event names the shop whose goods are complete, and
    // other shops send it as well.
    this.AddObserver(Evt.shopGoodsEnded, this.OnShopDataRet);
  }

  override OnUpdateUI(): void {
    const shops = ZXShopMgr.Ins;
    // A shop that is known but not loaded says nothing yet about its gifts, so it is asked for and
    // the window stays open. `OnShopDataRet` then decides once the goods have arrived.
    if (shops.GetShopByType(ShopType.vipGifts) && !shops.isLoaded(ShopType.vipGifts)) shops.CreateShopReq(ShopType.vipGifts);
    else if (nextVipGift()) this.PartUI_Gift();
    else this.SimpleClose();
  }

  /** Closes the window if the shop turns out to have no gift for the player. */
  private OnShopDataRet({ data: shopType }: Heard<'shopGoodsEnded'>): void {
    if (shopType === ShopType.vipGifts && !nextVipGift()) this.SimpleClose();
  }

  private PartUI_Gift(): void {
    const goods = nextVipGift();
    // Leaves the last gift on show. Goods may still be on their way, so closing is left to the
    // other two handlers.
    if (!goods) return;
    showVipGift(this.ui, this.ui.item, goods);
    this.ui.giftName.text = goods.title;
  }

  private OnBtnBuy(): void {
    const goods = nextVipGift();
    if (goods && CheckItemArr(goods.Price, true)) ShopTill.Ins.buy(ShopType.vipGifts, goods);
  }
}

registerWindow('WndVipGiftPagoda', WndVipGiftPagoda, parts, DIALOG);
// The entrance follows the same condition as the window, so it disappears together with the last
// gift.
registerEntrance(Func.vipGiftOffer, { open: () => WndVipGiftPagoda.Ins.OpenWindow(), shown: () => !!nextVipGift() });
