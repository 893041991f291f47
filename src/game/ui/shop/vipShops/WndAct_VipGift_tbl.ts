/*
 * Draws one gift of the VIP gift page as a row and handles the tap on its button. The list hands
 * each row an article as `data`; `OnDataChg` turns it into texts and pictures, and leaves items,
 * old price and price to `showVipGift`, which the pop-up uses too. A tap reads the same `data`
 * again and passes it through three checks before the purchase reaches `ShopTill`.
 */
import { strFormat } from '#core/base/strings';
import { BaseItemRenderer } from '#core/ui/BaseItemRenderer';
import { each } from '#core/ui/parts';
import { registerView } from '#core/ui/views';
import { visible } from '#core/ui/visible';
import { CheckItemNum } from '#game/ui/common/main/spending';
import { getWnd } from '#game/ui/getWnd';
import { WND } from '#game/ui/windows';
import { Component } from '#platform/ui/Component';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { Item } from '#wire/Item';
import { lockOf } from '../goods/goodsLocks';
import { leadToUnlock } from '../goods/leadToUnlock';
import type { S_SHOP_ITEM } from '../goods/S_SHOP_ITEM';
import { ShopTill, tellSoldOut } from '../goods/ShopTill';
import { showVipGift, vipGiftParts } from './vipGifts';
import { BUYS_LEFT } from './vipShopOffers';

const NEEDS_HIGHER_VIP = 410000053;

const parts = { ...vipGiftParts, title: Label, desc: Label, flag: Image, p: each(Component, 1, 4) };

/** A VIP gift. If it is locked, its button leads to where the player can unlock it. */
export class WndAct_VipGift_tbl extends BaseItemRenderer<typeof parts, S_SHOP_ITEM> {
  override OnCreateTbl(): void {
    this.tap(this.ui.btn, () => this.OnBtnBuy());
  }

  OnDataChg(): void {
    const { ui, data: goods } = this;
    showVipGift(ui, ui.p, goods);
    ui.title.text = goods.title;
    // With a limit of 3 and 1 already bought, the text is filled with 2.
    ui.desc.text = strFormat(BUYS_LEFT, goods.maxBuyNum - goods.hasBuyNum);
    // Marks a gift that costs exactly one diamond, and only while the player could really take it:
    // a sold out or locked gift loses the mark.
    visible(ui.flag, goods.PriceType1 === Item.diamonds && goods.PriceNum1 === 1 && goods.hasBuysLeft && !lockOf(goods).bLock);
  }

  private OnBtnBuy(): void {
    const { data: goods } = this;
    // The order decides what the player is told. A gift that fails `canBuy` gets the sold out
    // notice even if it is locked too, and the price is only checked once the lock is open.
    if (!goods.canBuy) tellSoldOut();
    else if (lockOf(goods).bLock) leadToUnlock(goods, WND.WndAct_VipGift, () => leadToVipLevel(goods.u8Unlock));
    else if (CheckItemNum(goods.PriceType1, goods.PriceNum1, true)) ShopTill.Ins.buy(goods.shopType, goods);
  }
}

function leadToVipLevel(needed: number): void {
  getWnd('WndTipVipup').OpenFor(strFormat(NEEDS_HIGHER_VIP, needed), needed);
}

registerView('WndAct_VipGift_tbl', WndAct_VipGift_tbl, parts, 'Activity_VipGift_tblSkin');
