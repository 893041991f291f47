import { strFormat, strGet } from '#core/base/strings';
import { gGameCfg } from '#core/host/GameCfg';
import { singleton } from '#core/host/singleton';
import { fillList } from '#core/ui/lists';
import { each, optional, rows } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import { UIMgr } from '#core/window/UIMgr';
import { registerWindow } from '#core/window/WND_INFO';
import { s_bargainpackage } from '#game/data/tables/s_bargainpackage';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { FuncOpen, FuncPreShow } from '#game/flag/check';
import { OpenNewFlag } from '#game/flag/OpenNewFlag';
import { ActInfoMgr } from '#game/model/ActInfoMgr';
import { ActItemID2ActID } from '#game/model/ActItem';
import { msUntil } from '#game/model/packedTimes';
import { priceOfPack } from '#game/ui/activity/frame/page/packs';
import { GetStrIDBySDK } from '#game/ui/common/money';
import { WND } from '#game/ui/windows';
import { DAY_MS, HOUR_MS } from '#platform/time/durations';
import { Button } from '#platform/ui/controls/Button';
import { ToggleButton } from '#platform/ui/controls/ToggleButton';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { ArrayCollection } from '#platform/ui/list/ArrayCollection';
import { UIComponent } from '#platform/ui/UIComponent';
import { Evt } from '#wire/Evt';
import { Func } from '#wire/Func';
import { DoAddRmb } from '../pay/DoAddRmb';
import { PayWindow } from '../pay/PayWindow';
import { type ActPack, actPack, soldPacks } from './actPacks';
import { dailyBundle, savingOfBundle } from './dailyBundle';
import { hasNewPack, isNewPack, markPackSeen } from './newPacks';
import type { RechargePage } from './RechargePage';
import { WndRmbGiftPackage_tbl } from './WndRmbGiftPackage_tbl';
import { WndRmbMain } from './WndRmbMain';

const YOU_SAVE = 22000449;
const ENDS_IN = 500000421;
const OVER = 30000073;

/** For each sub-tab: the function that shows it, its picture, and the activity of its free pack. */
const SUB_TABS = [
  { getway: Func.giftPackagesTab0, bgRes: 'yw008_9_jpg', ActIDLogin: 626 },
  { getway: Func.giftPackagesTab1, bgRes: 'yw008_10_jpg', ActIDLogin: 624 },
  { getway: Func.giftPackagesTab2, bgRes: 'yw008_11_jpg', ActIDLogin: 625 },
  { getway: Func.giftPackagesTab3, bgRes: 'yw008_16_jpg', ActIDLogin: 0 },
];
const DAILY = 0;

const parts = {
  btn: each(ToggleButton, 0, 3),
  g_tab: each(UIComponent, 0, 3),
  flag_free: each(optional(UIComponent), 0, 3),
  new: UIComponent,
  img_bg: Image,
  list: rows(WndRmbGiftPackage_tbl),
  g_time: UIComponent,
  end_time: Label,
  btnBuy: Button,
  one_key_price: Label,
  g_save: UIComponent,
  save_num: Label,
};

/** The page of the recharge centre with the daily, weekly, monthly and special gift packages. */
export class WndRmbGiftPackage extends PayWindow<typeof parts> implements RechargePage {
  static get Ins(): WndRmbGiftPackage {
    return singleton(this);
  }

  private subTab = DAILY;
  private readonly packs = new ArrayCollection<ActPack>();

  OpenWnd(subTab = DAILY): void {
    this.subTab = SUB_TABS[subTab] ? subTab : DAILY;
    if (UIMgr.Ins.IsWndVisible(WND.WndRmbGiftPackage)) this.OnUpdateUI();
    else UIMgr.Ins.OpenWindow(WND.WndRmbGiftPackage);
  }

  CloseWnd(): void {
    UIMgr.Ins.CloseWindow(WND.WndRmbGiftPackage);
  }

  /** Whether there is a free pack that the player can claim. */
  GetFreeFlag(): boolean {
    return FuncOpen(Func.rechargeGifts) && SUB_TABS.some((_, subTab) => hasFreePack(subTab));
  }

  CheckShowAllNewflag(): boolean {
    return hasNewPack();
  }

  CheckShowNewflag(activity: number): boolean {
    return isNewPack(activity);
  }

  SetReadNewflag(activity: number): void {
    markPackSeen(activity);
  }

  override OnCreateWindow(): void {
    this.tap(this.ui.btn, (subTab) => this.OnBtnTab(subTab));
    this.tap(this.ui.btnBuy, () => DoAddRmb(dailyBundle()));
    this.ui.list.dataProvider = this.packs;
  }

  override OnInit(): void {
    this.AddObserver(Evt.activityChanged, ({ data }) => this.OnActivity(data));
    this.AddObserver(Evt.activityLineClaimed, ({ data }) => this.OnActivity(ActItemID2ActID(data)));
    this.everySecond(this.PartUI_Time);
  }

  override OnUpdateUI(): void {
    const { bgRes, ActIDLogin } = SUB_TABS[this.subTab];
    const free = ActIDLogin ? actPack(ActIDLogin) : undefined;
    const sold = soldPacks(activitiesOf(this.subTab)).sort(byPriceText);
    fillList(this.ui.list, free ? [free, ...sold] : sold, this.subTab);
    this.ui.img_bg.source = bgRes;
    this.PartUI_Tabs();
    this.PartUI_Bundle();
    this.PartUI_Time();
  }

  override OnHideWindow(): void {
    super.OnHideWindow();
    this.packs.removeAll();
    // So that the main screens redraw their marks for new things.
    OpenNewFlag.Ins.NotifyAllListneners();
  }

  /** The packs of a sub-tab are sent as a series. The event then contains only the first id of their range. */
  private OnActivity(activity?: number): void {
    const listed = [SUB_TABS[this.subTab].ActIDLogin, ...activitiesOf(this.subTab)];
    if (!activity || listed.some((id) => id === activity || id - (id % 100) + 1 === activity)) this.OnUpdateUI();
  }

  private OnBtnTab(subTab: number): void {
    if (subTab === this.subTab) {
      this.PartUI_Tabs();
      return;
    }
    this.subTab = subTab;
    this.OnUpdateUI();
    WndRmbMain.Ins.OnNewFlag();
  }

  private PartUI_Tabs(): void {
    const { ui } = this;
    for (const [subTab, { getway }] of SUB_TABS.entries()) {
      visible(ui.g_tab[subTab], FuncPreShow(getway));
      ui.btn[subTab].selected = subTab === this.subTab;
      visible(ui.flag_free[subTab], hasFreePack(subTab));
    }
    visible(ui.new, hasNewPack());
  }

  private PartUI_Bundle(): void {
    const { ui } = this;
    const isDaily = this.subTab === DAILY;
    const saving = isDaily ? savingOfBundle() : 0;
    visible(ui.btnBuy, isDaily);
    visible(ui.one_key_price, isDaily);
    visible(ui.g_save, saving > 0);
    ui.btnBuy.enabled = saving > 0;
    ui.one_key_price.text = priceOfPack(dailyBundle());
    ui.save_num.text = strFormat(YOU_SAVE, strFormat(GetStrIDBySDK(), saving));
  }

  private PartUI_Time(): void {
    const last = this.subTab === DAILY ? undefined : soldPacks(activitiesOf(this.subTab)).at(-1);
    visible(this.ui.g_time, !!last);
    if (!last) return;
    const left = msUntil(last.info.endTime);
    this.ui.end_time.text = left > 0 ? strFormat(ENDS_IN, Math.floor(left / DAY_MS), Math.floor((left % DAY_MS) / HOUR_MS)) : strGet(OVER);
  }
}

const activitiesOf = (subTab: number): readonly number[] =>
  subTab === DAILY ? ZX_GLOBAL.GetDailyBuyGiftBySdk(gGameCfg.sdkType) : s_bargainpackage.Ins.QueryActID(subTab + 1);

/** Compares prices as texts: "12" comes before "6". */
function byPriceText(a: ActPack, b: ActPack): number {
  const [first, second] = [priceOfPack(a.packageId), priceOfPack(b.packageId)];
  return Number(first > second) - Number(first < second);
}

function hasFreePack(subTab: number): boolean {
  const { getway, ActIDLogin } = SUB_TABS[subTab];
  return !!ActIDLogin && FuncPreShow(getway) && !ActInfoMgr.Ins.QueryIsDone(ActIDLogin);
}

registerWindow('WndRmbGiftPackage', WndRmbGiftPackage, parts);
