import { errorTip_str } from '#core/base/tips';
import { BaseItemRenderer } from '#core/ui/BaseItemRenderer';
import { each } from '#core/ui/parts';
import { registerView } from '#core/ui/views';
import { visible } from '#core/ui/visible';
import { ItemBase } from '#game/data/ItemBase';
import { item } from '#game/ui/common/item';
import { CheckItemArr } from '#game/ui/common/main/spending';
import { discountText, showGoodsPrice } from '../goods/prices';
import type { S_SHOP_ITEM } from '../goods/S_SHOP_ITEM';
import { confirmPurchase, ShopTill, tellSoldOut } from '../goods/ShopTill';
import { ShopPlaceView } from './ShopPlaceView';
import type { ShopPlace } from './shelves';
import { PLACES_A_SHELF } from './shelves';

/** The `discount` of an article that costs its full price. */
const FULL_PRICE = 10;

const parts = { item: each(ShopPlaceView, 0, PLACES_A_SHELF - 1) };

/** One shelf of a shop whose places open step by step. */
export class WndShopUnlockBase_tbl extends BaseItemRenderer<typeof parts, readonly ShopPlace[]> {
  override OnCreateTbl(): void {
    for (const [n, view] of this.ui.item.entries()) this.tap(view.ui.btn_buy, () => this.OnBtnBuy(n));
  }

  OnDataChg(): void {
    for (const [n, view] of this.ui.item.entries()) {
      const place = this.data[n];
      visible(view, !!place);
      if (!place) continue;
      visible(view.ui.g_empty, place.bIsEmpty);
      visible(view.ui.g_have, !place.bIsEmpty);
      if (place.goods) this.showGoods(view, place.goods, place.bSellOut);
      else showEmpty(view, place.strLock);
    }
  }

  protected PartUI_SellOut({ ui }: ShopPlaceView, goods: S_SHOP_ITEM, isSoldOut: boolean): void {
    for (const part of [ui.guildimg_sellOut, ui.g_sellOut]) visible(part, false);
    for (const part of [ui.pkimg_sellOut, ui.img_sellOut]) visible(part, isSoldOut);
    visible(ui.btn_buy, true);
    showGoodsPrice(ui.btn_buy, goods);
  }

  protected OnBtnBuy(n: number): void {
    const { goods, bLock, strLock, bSellOut } = this.data[n];
    if (bLock || !goods) errorTip_str(strLock);
    else if (bSellOut) tellSoldOut();
    else confirmPurchase(goods, () => CheckItemArr(goods.Price, true) && ShopTill.Ins.buy(goods.shopType, goods, goods.unItemAmount));
  }

  private showGoods(view: ShopPlaceView, goods: S_SHOP_ITEM, isSoldOut: boolean): void {
    const { ui } = view;
    item.SetBase(ui.myItem, new ItemBase(goods.idItemType, goods.unItemAmount));
    visible(ui.g_discount, goods.discount > 0 && goods.discount < FULL_PRICE);
    ui.discount.text = discountText(goods.discount, goods.percent);
    this.PartUI_SellOut(view, goods, isSoldOut);
  }
}

function showEmpty({ ui }: ShopPlaceView, reason: string): void {
  visible(ui.g_discount, false);
  visible(ui.g_sellOut, true);
  visible(ui.unameBg, false);
  ui.uname.text = reason;
}

registerView('WndShopUnlockBase_tbl', WndShopUnlockBase_tbl, parts, 'Guild_Shop_tblSkin');
