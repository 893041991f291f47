import { errorTip_strGet } from '#core/base/tips';
import { registerView } from '#core/ui/views';
import { visible } from '#core/ui/visible';
import { s_config } from '#game/data/tables/s_config';
import { ZXComAttrMgr } from '#game/model/ZXComAttrMgr';
import { Attr } from '#wire/Attr';
import type { ShopPlaceView } from '../base/ShopPlaceView';
import { WndShopUnlockBase_tbl } from '../base/WndShopUnlockBase_tbl';
import { showGoodsPrice } from '../goods/prices';
import type { S_SHOP_ITEM } from '../goods/S_SHOP_ITEM';
import { ZXShopMgr } from '../goods/ZXShopMgr';

const NO_PURCHASE_LEFT = 20010061;

/** How many purchases the player has made in the guild shop today (1 until the server has sent it), and how many are allowed. */
export const guildShopPurchases = (): [made: number, most: number] => [
  ZXComAttrMgr.Ins.Query(Attr.guildShopPurchases, 1),
  s_config.Ins.QueryVal('GUILD_SHOP_BUY_NUM'),
];

/** A shelf of the guild shop. Articles that are sold out show who has bought them. */
export class WndShopGuild_Tbl extends WndShopUnlockBase_tbl {
  protected override PartUI_SellOut({ ui }: ShopPlaceView, goods: S_SHOP_ITEM, isSoldOut: boolean): void {
    for (const part of [ui.guildimg_sellOut, ui.img_sellOut, ui.g_sellOut, ui.unameBg]) visible(part, isSoldOut);
    visible(ui.pkimg_sellOut, false);
    visible(ui.btn_buy, !isSoldOut);
    if (isSoldOut) ui.uname.text = ZXShopMgr.Ins.GetFamilyRefeshShopHistory(goods.goodsID)?.uName ?? '';
    else showGoodsPrice(ui.btn_buy, goods);
  }

  protected override OnBtnBuy(n: number): void {
    const [made, most] = guildShopPurchases();
    if (this.data[n].goods && made >= most) errorTip_strGet(NO_PURCHASE_LEFT);
    else super.OnBtnBuy(n);
  }
}

registerView('WndShopGuild_Tbl', WndShopGuild_Tbl, {}, 'Guild_Shop_tblSkin');
