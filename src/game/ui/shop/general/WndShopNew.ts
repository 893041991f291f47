import { singleton } from '#core/host/singleton';
import { rows } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import { UIMgr } from '#core/window/UIMgr';
import { registerWindow } from '#core/window/WND_INFO';
import { DailyFirstLoginTimeFlag } from '#game/flag/DailyFirstLoginTimeFlag';
import { ShopFlag } from '#game/flag/shop/ShopFlag';
import { getTimeLeft2Str } from '#game/model/timeTexts';
import { registerEntrance } from '#game/ui/entrances';
import { WND } from '#game/ui/windows';
import { DailyFlag } from '#wire/DailyFlag';
import { Func } from '#wire/Func';
import { SHOP_PAGE } from '../base/ShopWindow';
import { WndShopBase } from '../base/WndShopBase';
import { ShopType } from '../goods/ShopType';
import { msToFreeRefresh } from '../goods/shopTimes';
import { ZXShopMgr } from '../goods/ZXShopMgr';
import { WndShopNew_tbl } from './WndShopNew_tbl';

const REFRESHABLE: readonly number[] = [ShopType.heroes, ShopType.talents];

const parts = { list_goods: rows(WndShopNew_tbl) };

/** The general shop of the city. */
export class WndShopNew extends WndShopBase<typeof parts> {
  static get Ins(): WndShopNew {
    return singleton(this);
  }

  override readonly mShopList: readonly number[] = [ShopType.heroes, ShopType.league, ShopType.talents];
  protected override mCurShop: number = ShopType.heroes;

  /** `shopType` need not be the shop of one of the tabs. */
  Open(shopType: number): void {
    if (!this.CheckLev(shopType, true)) return;
    this.mCurShop = shopType;
    this.InitShowParam();
    UIMgr.Ins.OpenWindow(WND.WndShopNew);
  }

  protected override OnShowChange(): void {
    this.InitShowParam();
  }

  protected override PartUI_Tab(): void {
    super.PartUI_Tab();
    const daily = DailyFirstLoginTimeFlag.Ins;
    if (this.mCurShop !== ShopType.league || daily.GetFirstLoginBit(DailyFlag.leagueShopSeen)) return;
    daily.SetFirstLoginBit(DailyFlag.leagueShopSeen, true);
    ShopFlag.Ins.Notify(ShopType.league);
  }

  protected override OnTimer(): void {
    visible(this.ui.g_time, this.mShowTime && ZXShopMgr.Ins.GetShopReFreshInfo(this.mCurShop)?.nFreeNum === 0);
    this.ui.freshTime.text = getTimeLeft2Str(msToFreeRefresh());
  }

  private InitShowParam(): void {
    this.mShowTime = this.mShowRefresh = REFRESHABLE.includes(this.mCurShop);
  }
}

registerWindow('WndShopNew', WndShopNew, parts, SHOP_PAGE);
registerEntrance(Func.cityShop, { open: () => WndShopNew.Ins.Open(ShopType.heroes) });
registerEntrance(Func.talentShop, { open: () => WndShopNew.Ins.Open(ShopType.talents) });
registerEntrance(Func.leagueShop, { open: () => WndShopNew.Ins.Open(ShopType.league) });
registerEntrance(Func.ingotShops, { open: () => WndShopNew.Ins.Open(ShopType.ingots) });
