import { singleton } from '#core/host/singleton';
import { optional } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import { UIMgr } from '#core/window/UIMgr';
import { registerWindow } from '#core/window/WND_INFO';
import { TimeSeviceGet } from '#game/net/TimeSeviceGet';
import { WND } from '#game/ui/windows';
import { Button } from '#platform/ui/controls/Button';
import { Label } from '#platform/ui/Label';
import { Item } from '#wire/Item';
import { MapType } from '#wire/MapType';
import { WndShopUnlockBase } from '../base/WndShopUnlockBase';
import { ShopType } from '../goods/ShopType';

const parts = { freshTime: Label, btnReturn: optional(Button) };

/** The shop on the second tab of the god-king contract, which also closes it. Its places open with floors of the trial tower. */
export class WndShopContract extends WndShopUnlockBase<typeof parts> {
  static get Ins(): WndShopContract {
    return singleton(this);
  }

  protected readonly mShopType = ShopType.contract;
  protected readonly preview = { next: 320000667, allOpen: 320000666, mapType: MapType.trialTower };
  protected override mRuleStrID = 320000673;
  protected override readonly topItems = [Item.diamonds, Item.contractSeal];

  Open(): void {
    UIMgr.Ins.OpenWindow(WND.WndShopContract);
  }

  override OnUpdateUI(): void {
    super.OnUpdateUI();
    visible(this.ui.btnReturn, false);
    visible(this.ui.g_time, true);
  }

  protected override OnTimer(): void {
    this.countDown(this.ui.freshTime, TimeSeviceGet.Ins.GetCurToNextWeekTm());
  }
}

registerWindow('WndShopContract', WndShopContract, parts);
