import { strFormat, strHtmlParse } from '#core/base/strings';
import { errorTip_str } from '#core/base/tips';
import { BaseItemRenderer } from '#core/ui/BaseItemRenderer';
import { optional } from '#core/ui/parts';
import { registerView } from '#core/ui/views';
import { visible } from '#core/ui/visible';
import { IconInfoMgr } from '#game/data/IconInfoMgr';
import { IsCard, IsCardChip } from '#game/data/itemKinds';
import { s_item_type } from '#game/data/tables/s_item_type';
import { neededText } from '#game/data/text/numberTexts';
import { item } from '#game/ui/common/item';
import { setComponentGray } from '#game/ui/common/main/colours';
import { BuyShopItem } from '#game/ui/common/main/spending';
import { checkNeeded } from '#game/ui/shop/goods/needless';
import { Component } from '#platform/ui/Component';
import { Group } from '#platform/ui/Group';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { UIComponent } from '#platform/ui/UIComponent';
import { E_GOODS_UNLOCK_TYPE as Unlock } from '../goods/E_GOODS_UNLOCK_TYPE';
import { lockOf } from '../goods/goodsLocks';
import { discountText } from '../goods/prices';
import type { S_SHOP_ITEM } from '../goods/S_SHOP_ITEM';
import { tellSoldOut } from '../goods/ShopTill';
import { ZXShopMgr } from '../goods/ZXShopMgr';

const BOUGHT_OF = 10100102;
const RED = 0xff0707;
const BROWN = 0x5f402e;
const LOCKS_IN_RED = [
  Unlock.GOODS_UNLOCK_TYPE_HELP_WEEKLY,
  Unlock.GOODS_UNLOCK_TYPE_HELP_TOTAL,
  Unlock.GOODS_UNLOCK_TYPE_MEDAL_LEV,
  Unlock.GOODS_UNLOCK_TYPE_MAXMAP,
  Unlock.GOODS_UNLOCK_TYPE_GROWTH_VIP,
];

const parts = {
  g_shop: Group,
  item: Component,
  item_name: Label,
  desc_num: Label,
  discount_img: Image,
  discount_num: Label,
  img_lock: optional(Image),
  costItem: Image,
  costNum: Label,
  g_price: optional(Group),
  g_sellOut: Group,
  bak_role: UIComponent,
  bak_item: UIComponent,
  flag: Image,
};

/** One article of a shop with tabs. A tap anywhere on it begins the purchase. */
export class WndShopBase_tbl extends BaseItemRenderer<typeof parts, S_SHOP_ITEM> {
  override OnCreateTbl(): void {
    this.tap(this.ui.g_shop, () => this.OnBtnGet());
  }

  OnDataChg(): void {
    const { ui, data: goods } = this;
    const row = s_item_type.Ins.Query(goods.idItemType);
    item.SetType(ui.item, goods.idItemType, goods.unItemAmount);
    if (!row) return;
    // Articles with several items have a name of their own.
    ui.item_name.text = (goods.ArrItem.length > 1 && goods.title) || row.sk_name;
    this.showLimit();

    for (const part of [ui.discount_img, ui.discount_num]) visible(part, !!goods.oldPrice);
    ui.discount_num.text = discountText(goods.discount, goods.percent);
    ui.costItem.source = IconInfoMgr.Ins.QueryItem(goods.PriceType1);
    ui.costNum.text = neededText(goods.PriceNum1);

    const isHero = IsCard(goods.idItemType) || IsCardChip(goods.idItemType);
    setComponentGray(ui.g_price, !goods.canBuy || lockOf(goods).bLock);
    visible(ui.g_sellOut, !goods.canBuy);
    visible(ui.bak_role, isHero);
    visible(ui.bak_item, !isHero);
    visible(ui.img_lock, false);
    visible(ui.flag, false);
  }

  protected OnBtnGet(): void {
    const { data: goods } = this;
    const { bLock, strLock } = ZXShopMgr.Ins.GetLockInfo(goods.unlockType, goods.u8Unlock, false, goods.IsShowTips2);
    if (!goods.canBuy) tellSoldOut();
    else if (bLock) errorTip_str(strLock);
    else if (goods.isChooseOne || checkNeeded(goods.ArrItem)) BuyShopItem(goods.shopType, goods);
  }

  private showLimit(): void {
    const { ui, data: goods } = this;
    const { bLock, strLock } = lockOf(goods);
    visible(ui.desc_num, bLock || !!goods.maxBuyNum);
    ui.desc_num.textFlow = strHtmlParse(bLock ? strLock : strFormat(BOUGHT_OF, goods.hasBuyNum, goods.maxBuyNum));
    ui.desc_num.textColor = bLock && LOCKS_IN_RED.includes(goods.unlockType) ? RED : BROWN;
  }
}

registerView('WndShopBase_tbl', WndShopBase_tbl, parts, 'Shop_BaseTblSkin');
