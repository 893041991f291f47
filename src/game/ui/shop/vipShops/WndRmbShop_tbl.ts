/*
 * Draws one offer of the VIP shop, which carries either goods or a pack, and starts its purchase.
 * `OnDataChg` shows the button that fits the offer, lets `showGoods` or `showPack` fill in title,
 * items and price, and then settles the text and the state of that button from `need`, `total` and
 * `bought`, which both kinds share. Goods are paid through `BuyShopItem`, packs through
 * `DoAddRmb`.
 */
import { strFormat, strGet } from '#core/base/strings';
import { BaseItemRenderer } from '#core/ui/BaseItemRenderer';
import { each } from '#core/ui/parts';
import { registerView } from '#core/ui/views';
import { visible } from '#core/ui/visible';
import type { ActInfo } from '#game/model/ActInfo';
import { ZXComAttrMgr } from '#game/model/ZXComAttrMgr';
import { itemsOfPack, priceOfPack } from '#game/ui/activity/frame/page/packs';
import { setComponentGray } from '#game/ui/common/main/colours';
import { BuyShopItem } from '#game/ui/common/main/spending';
import { showRewards } from '#game/ui/common/showRewards';
import { Component } from '#platform/ui/Component';
import { Button } from '#platform/ui/controls/Button';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { Attr } from '#wire/Attr';
import { showPrice } from '../goods/prices';
import type { S_SHOP_ITEM } from '../goods/S_SHOP_ITEM';
import { ShopType } from '../goods/ShopType';
import { DoAddRmb } from '../pay/DoAddRmb';
import type { VipOffer } from './vipShopOffers';
import { BUYS_LEFT, isBoughtOut } from './vipShopOffers';

const FREE = 10000189;
const NEEDS_VIP = 22000227;

const parts = { title: Label, desc: Label, item: each(Component, 0, 3), btnBuy: Button, btnAddrmb: Button, flag: Image };

/** An article or a pack in the VIP shop. */
export class WndRmbShop_tbl extends BaseItemRenderer<typeof parts, VipOffer> {
  override OnCreateTbl(): void {
    // The handlers are attached once per row, but read `data` at the time of the tap, so they act
    // on the offer that the row shows by then.
    this.tap(this.ui.btnBuy, () => this.data.goods && BuyShopItem(ShopType.vip, this.data.goods));
    this.tap(this.ui.btnAddrmb, () => this.data.pack && DoAddRmb(this.data.pack.u32Param2));
  }

  OnDataChg(): void {
    const { ui, data: offer } = this;
    const { goods, pack, need, total, bought } = offer;
    // Both buttons are set every time, since the row may have shown an offer of the other kind
    // before.
    visible(ui.btnBuy, !!goods);
    visible(ui.btnAddrmb, !!pack);
    visible(ui.flag, !!goods?.hasBuysLeft && goods.PriceNum1 === 1);
    if (goods) this.showGoods(goods);
    if (pack) this.showPack(pack);

    // The lock text takes precedence over the count. With `need` 5, a player at level 4 sees the
    // required level; at level 5 he sees the buys left.
    const isLocked = ZXComAttrMgr.Ins.Query(Attr.vipLevel, 0) < need;
    if (isLocked) ui.desc.text = strFormat(NEEDS_VIP, need);
    else ui.desc.text = total > 0 ? strFormat(BUYS_LEFT, Math.max(0, total - bought)) : '';
    const button = goods ? ui.btnBuy : ui.btnAddrmb;
    // An offer with a `total` of 0 has no limit, so it never counts as bought out and only the VIP
    // level can disable its button.
    button.enabled = !isLocked && !isBoughtOut(offer);
    setComponentGray(button, !button.enabled);
  }

  private showGoods({ title, ArrItem, PriceType1, PriceNum1 }: S_SHOP_ITEM): void {
    this.ui.title.text = title;
    showRewards(this.ui.item, ArrItem);
    // A price of 0 is replaced by a text, and no currency is passed along.
    if (PriceNum1 > 0) showPrice(this.ui.btnBuy, PriceNum1, PriceType1);
    else showPrice(this.ui.btnBuy, strGet(FREE));
  }

  private showPack({ title, u32Param2: packageId, ArrActItem: lines }: ActInfo): void {
    this.ui.title.text = title;
    // Relies on the pack having at least one line; `vipPacks` leaves out those without. The
    // package id used here is also the one that the button pays for, which keeps items, price and
    // payment together.
    showRewards(this.ui.item, itemsOfPack({ packageId, items: lines[0].ArrItem }));
    this.ui.btnAddrmb.label = priceOfPack(packageId);
  }
}

registerView('WndRmbShop_tbl', WndRmbShop_tbl, parts, 'Activity_Shop_tblSkin');
