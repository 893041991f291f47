import { singleton } from '#core/host/singleton';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import { WND } from '#game/ui/windows';
import { Act } from '#wire/Act';
import type { PageSpec } from '../frame/page/ActPage';
import { BannerShop } from '../shops/BannerShop';
import { ALTAR_SHOP } from './altarShop';

/** Sells for the points of stones that were cashed in. */
export class WndAct_Compass_Altar_Shop extends BannerShop {
  static get Ins(): WndAct_Compass_Altar_Shop {
    return singleton(this);
  }

  protected readonly shops = [{ actID: Act.stoneLottery, ...ALTAR_SHOP }];
  protected readonly spec: PageSpec = { window: WND.WndAct_Compass_Altar_Shop, act: Act.stoneLottery, countdown: 'end' };

  Open(): void {
    this.OpenWnd();
  }
}

registerWindow('WndAct_Compass_Altar_Shop', WndAct_Compass_Altar_Shop, {}, DIALOG);
