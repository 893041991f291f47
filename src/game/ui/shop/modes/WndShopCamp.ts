import { singleton } from '#core/host/singleton';
import { UIMgr } from '#core/window/UIMgr';
import { registerWindow } from '#core/window/WND_INFO';
import { registerEntrance } from '#game/ui/entrances';
import { WND } from '#game/ui/windows';
import { Func } from '#wire/Func';
import { SHOP_PAGE } from '../base/ShopWindow';
import { WndShopBase } from '../base/WndShopBase';
import { ShopType } from '../goods/ShopType';

/** The shop of the camp temple. */
export class WndShopCamp extends WndShopBase {
  static get Ins(): WndShopCamp {
    return singleton(this);
  }

  protected override mCurShop: number = ShopType.camps;

  Open(): void {
    UIMgr.Ins.OpenWindow(WND.WndShopCamp);
  }
}

registerWindow('WndShopCamp', WndShopCamp, {}, SHOP_PAGE);
registerEntrance(Func.campShops, { open: () => WndShopCamp.Ins.Open() });
