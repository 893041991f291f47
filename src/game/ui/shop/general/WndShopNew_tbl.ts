import { registerView } from '#core/ui/views';
import { visible } from '#core/ui/visible';
import { ShopFlag } from '#game/flag/shop/ShopFlag';
import { WndShopBase_tbl } from '../base/WndShopBase_tbl';
import { ShopType } from '../goods/ShopType';
import { GOODS_FLAG } from '../goods/ZXShopMgr';

/** An article in the general shop, with its red dot. */
export class WndShopNew_tbl extends WndShopBase_tbl {
  override OnDataChg(): void {
    super.OnDataChg();
    const { shopType, sortIndex, goodsID, hasBuysLeft } = this.data;
    const isLeagueShop = shopType === ShopType.league;
    visible(this.ui.flag, isLeagueShop ? sortIndex === 1 && ShopFlag.Ins.GetFlag(shopType) : goodsID === GOODS_FLAG && hasBuysLeft);
  }
}

registerView('WndShopNew_tbl', WndShopNew_tbl, {}, 'Shop_BaseTblSkin');
