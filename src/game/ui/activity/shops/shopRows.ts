/** The rows of the shops of activities: one article, a trade of word cards, a bundle. */

import { strFormat, strHtmlParse } from '#core/base/strings';
import { errorTip_str } from '#core/base/tips';
import { BaseItemRenderer } from '#core/ui/BaseItemRenderer';
import { each } from '#core/ui/parts';
import { registerView } from '#core/ui/views';
import { visible } from '#core/ui/visible';
import { ItemBase } from '#game/data/ItemBase';
import { s_item_type } from '#game/data/tables/s_item_type';
import { item } from '#game/ui/common/item';
import { setComponentGray } from '#game/ui/common/main/colours';
import { BuyShopItem } from '#game/ui/common/main/spending';
import { showRewards } from '#game/ui/common/showRewards';
import { WndShopBase_tbl } from '#game/ui/shop/base/WndShopBase_tbl';
import { E_GOODS_UNLOCK_TYPE } from '#game/ui/shop/goods/E_GOODS_UNLOCK_TYPE';
import { lockInfo, lockOf } from '#game/ui/shop/goods/goodsLocks';
import { discountText, showPrice } from '#game/ui/shop/goods/prices';
import type { S_SHOP_ITEM } from '#game/ui/shop/goods/S_SHOP_ITEM';
import { tellSoldOut } from '#game/ui/shop/goods/ShopTill';
import { Component } from '#platform/ui/Component';
import { Button } from '#platform/ui/controls/Button';
import { Group } from '#platform/ui/Group';
import { Label } from '#platform/ui/Label';

const TRADES_LEFT = 420000060;
const LEFT = 22000300;
const BROWN = 0x5f402e;
/** An exchange shop stores this number for goods without a limit. */
const NO_LIMIT = 99999;

const leftOf = ({ maxBuyNum, hasBuyNum }: S_SHOP_ITEM): number => maxBuyNum - hasBuyNum;

// ---- banner shops

/** Like a row of the general shop, but it always shows its first item, and a lock that depends on a map is written in brown. */
export class WndAct_LoopShop_tbl extends WndShopBase_tbl {
  override OnDataChg(): void {
    super.OnDataChg();
    this.ui.item_name.text = s_item_type.Ins.QueryName(this.data.idItemType);
    if (this.data.unlockType === E_GOODS_UNLOCK_TYPE.GOODS_UNLOCK_TYPE_MAXMAP) this.ui.desc_num.textColor = BROWN;
  }
}

export class WndAct_SkinShop_tbl extends WndAct_LoopShop_tbl {}

/** A row whose lock lies over the item. */
export class WndAct_YearbossShop_tbl extends WndAct_LoopShop_tbl {
  override OnDataChg(): void {
    super.OnDataChg();
    const { unlockType, u8Unlock, IsShowTips2 } = this.data;
    const { bLock, strLock } = lockInfo(unlockType, u8Unlock, false, IsShowTips2);
    const words = this.ctr('unlock', Label);
    visible(this.ctr('g_unlock'), bLock);
    if (words) words.textFlow = strHtmlParse(strLock);
  }
}

registerView('WndAct_LoopShop_tbl', WndAct_LoopShop_tbl, {}, 'Activity_LoopShop_tblSkin');
registerView('WndAct_SkinShop_tbl', WndAct_SkinShop_tbl, {});
registerView('WndAct_YearbossShop_tbl', WndAct_YearbossShop_tbl, {}, 'Activity_Shop_BasetblSkin');

// ---- word-card shops

const tradeParts = {
  g_shop: Group,
  txt_title: Label,
  txt_title0: Label,
  txt_reset: Label,
  item: Component,
  price: each(Component, 0, 3, 'item#'),
};

/** An item that costs up to four word cards. */
export class WndAct_WordCardShop_tbl extends BaseItemRenderer<typeof tradeParts, S_SHOP_ITEM> {
  override OnCreateTbl(): void {
    this.tap(this.ui.g_shop, () => (this.data.canBuy ? BuyShopItem(this.data.shopType, this.data) : tellSoldOut()));
  }

  OnDataChg(): void {
    const { ui, data: goods } = this;
    ui.txt_title.text = goods.title;
    item.SetBase(ui.item, new ItemBase(goods.idItemType, goods.unItemAmount));
    showRewards(ui.price, goods.Price);
    ui.txt_title0.text = strFormat(TRADES_LEFT, leftOf(goods));
    setComponentGray(ui.g_shop, leftOf(goods) <= 0);
  }
}

/** The arena has three word cards, and its first article does not come back each day. */
export class WndAct_EudemonArenaWordCardShop_tbl extends WndAct_WordCardShop_tbl {
  override OnDataChg(): void {
    super.OnDataChg();
    visible(this.ui.price[3], false);
    visible(this.ui.txt_reset, this.itemIndex !== 0);
  }
}

registerView('WndAct_WordCardShop_tbl', WndAct_WordCardShop_tbl, tradeParts, 'Shop_WordCard_tblSkin');
registerView('WndAct_EudemonArenaWordCardShop_tbl', WndAct_EudemonArenaWordCardShop_tbl, {});

// ---- exchange shops

const bundleParts = {
  title: Label,
  leftTime: Label,
  btnBuy: Button,
  gDis: Group,
  discount_num: Label,
  item: each(Component, 0, 3),
  g_lock: Group,
  lock_desc: Label,
};

/** A row that sells several items for one price. */
export class WndActEudemonRank_tbl extends BaseItemRenderer<typeof bundleParts, S_SHOP_ITEM> {
  override OnCreateTbl(): void {
    this.tap(this.ui.btnBuy, () => this.OnBtnBuy());
  }

  OnDataChg(): void {
    const { ui, data: goods } = this;
    const { bLock, strLock } = lockOf(goods);
    ui.title.text = goods.title;
    ui.leftTime.text = strFormat(LEFT, leftOf(goods));
    visible(ui.leftTime, goods.maxBuyNum !== NO_LIMIT);
    ui.btnBuy.enabled = leftOf(goods) !== 0;
    showPrice(ui.btnBuy, goods.PriceNum1, goods.PriceType1);
    visible(ui.gDis, !!goods.oldPrice);
    // Rounded up, unlike the discount of other shops.
    if (goods.oldPrice) ui.discount_num.text = discountText(Math.ceil((100 * goods.PriceNum1) / goods.oldPrice) / 10);
    showRewards(ui.item, goods.ArrItem);
    visible(ui.g_lock, bLock);
    ui.lock_desc.textFlow = strHtmlParse(strLock);
  }

  private OnBtnBuy(): void {
    const { bLock, strLock } = lockOf(this.data);
    if (bLock) errorTip_str(strLock);
    else BuyShopItem(this.data.shopType, this.data);
  }
}

registerView('WndActEudemonRank_tbl', WndActEudemonRank_tbl, bundleParts, 'Activity_EudemonShop_tblSkin');
