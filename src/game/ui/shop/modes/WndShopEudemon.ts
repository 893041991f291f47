import { singleton } from '#core/host/singleton';
import { UIMgr } from '#core/window/UIMgr';
import { registerWindow } from '#core/window/WND_INFO';
import { registerEntrance } from '#game/ui/entrances';
import { WND } from '#game/ui/windows';
import { Func } from '#wire/Func';
import { SHOP_PAGE } from '../base/ShopWindow';
import { WndShopBase } from '../base/WndShopBase';
import { ShopType } from '../goods/ShopType';

/** The shop for eudemons' eggs and tools. Callers check that its function is open. */
export class WndShopEudemon extends WndShopBase {
  static get Ins(): WndShopEudemon {
    return singleton(this);
  }

  protected override mCurShop: number = ShopType.eudemons;

  Open(): void {
    UIMgr.Ins.OpenWindow(WND.WndShopEudemon);
  }
}

registerWindow('WndShopEudemon', WndShopEudemon, {}, SHOP_PAGE);
registerEntrance(Func.eudemonShop, { open: () => WndShopEudemon.Ins.Open() });
