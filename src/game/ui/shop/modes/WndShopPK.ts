import { singleton } from '#core/host/singleton';
import { visible } from '#core/ui/visible';
import { UIMgr } from '#core/window/UIMgr';
import { registerWindow } from '#core/window/WND_INFO';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { FuncOpen } from '#game/flag/check';
import { getNextWeekDayTime } from '#game/model/timeTexts';
import { registerEntrance } from '#game/ui/entrances';
import { WND } from '#game/ui/windows';
import { Button } from '#platform/ui/controls/Button';
import { Group } from '#platform/ui/Group';
import { Label } from '#platform/ui/Label';
import { ConfirmKey } from '#wire/ConfirmKey';
import { Evt } from '#wire/Evt';
import { Func } from '#wire/Func';
import { Item } from '#wire/Item';
import { MapType } from '#wire/MapType';
import { SHOP_PAGE } from '../base/ShopWindow';
import { WndShopUnlockBase } from '../base/WndShopUnlockBase';
import { refreshCostOf, showPrice } from '../goods/prices';
import { ShopType } from '../goods/ShopType';
import { ZXShopMgr } from '../goods/ZXShopMgr';

const parts = { freshTime: Label, btnRefresh: Button, g_cost: Group, cost_num: Label };

/** The arena's shop. Its places open with the main line, and its goods change each week. */
export class WndShopPK extends WndShopUnlockBase<typeof parts> {
  static get Ins(): WndShopPK {
    return singleton(this);
  }

  protected readonly mShopType = ShopType.arena;
  protected readonly preview = { next: 560015690, allOpen: 560015686, mapType: MapType.mainLine };
  protected override mRuleStrID = 560015684;
  protected override readonly topItems = [Item.diamonds, Item.arenaLaurel];

  Open(): void {
    if (FuncOpen(Func.arenaShop, true)) UIMgr.Ins.OpenWindow(WND.WndShopPK);
  }

  override OnCreateWindow(): void {
    super.OnCreateWindow();
    this.tap(this.ui.btnRefresh, () => this.refreshOrAsk(this.mShopType, ConfirmKey.refreshArenaShop));
  }

  override OnInit(): void {
    super.OnInit();
    this.AddObserver(Evt.shopRefreshInfoArrived, this.PartUI_Refresh);
    visible(this.ui.g_time, true);
    visible(this.ui.gPKShop, true);
  }

  override OnUpdateUI(): void {
    super.OnUpdateUI();
    this.PartUI_Refresh();
  }

  protected override OnTimer(): void {
    this.countDown(this.ui.freshTime, getNextWeekDayTime(ZX_GLOBAL.PK_SHOP_END_TIME));
  }

  private PartUI_Refresh(): void {
    const { ui } = this;
    const cost = ZXShopMgr.Ins.freeRefreshesOf(this.mShopType) > 0 ? undefined : refreshCostOf(this.mShopType);
    visible(ui.g_cost, !!cost);
    showPrice(ui.btnRefresh, ui.btnRefresh.label, cost?.item);
    if (cost) ui.cost_num.text = String(cost.num);
  }
}

registerWindow('WndShopPK', WndShopPK, parts, SHOP_PAGE);
registerEntrance(Func.arenaShop, { open: () => WndShopPK.Ins.Open() });
