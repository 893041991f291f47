import { strFormat, strGet } from '#core/base/strings';
import { singleton } from '#core/host/singleton';
import { each, rows } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import { tmpConfirmInfo } from '#core/window/ConfirmInfo2';
import { UIMgr } from '#core/window/UIMgr';
import { registerWindow } from '#core/window/WND_INFO';
import { IconInfoMgr } from '#game/data/IconInfoMgr';
import { s_gift } from '#game/data/tables/s_gift';
import { s_rmbpackage_lev } from '#game/data/tables/s_rmbpackage_lev';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { ZXComAttrMgr } from '#game/model/ZXComAttrMgr';
import { AchieveObserver } from '#game/msg/AchieveObserver';
import { AttrObser } from '#game/msg/AttrObser';
import { priceOfPack } from '#game/ui/activity/frame/page/packs';
import { hasPaid } from '#game/ui/common/money';
import { UIEffect } from '#game/ui/common/UIEffect';
import { tmpEft } from '#game/ui/common/UIEftParam';
import { WndTipItemInfo } from '#game/ui/hub/tips/WndTipItemInfo';
import { WND } from '#game/ui/windows';
import { Button } from '#platform/ui/controls/Button';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { ArrayCollection } from '#platform/ui/list/ArrayCollection';
import { UIComponent } from '#platform/ui/UIComponent';
import { AchieveType } from '#wire/AchieveType';
import { Attr } from '#wire/Attr';
import { Evt } from '#wire/Evt';
import { DoAddRmb } from '../pay/DoAddRmb';
import { PayWindow } from '../pay/PayWindow';
import { PurchasePrompt } from '../pay/PurchasePrompt';
import { showVipProgress, vipProgressParts } from '../vip/vipProgress';
import { listedPackages, PACKAGE_EVENTS } from './PackageRow';
import type { RechargePage } from './RechargePage';
import { WndAct_AddRmbTbl_rmb, wickedMoneyOf } from './WndAct_AddRmbTbl_rmb';
import { WndAct_EssenseDay } from './WndAct_EssenseDay';

/** Text ids. All but the first one contain the price of the package in the slot before. */
const SLOT_TITLES = [30000030, 30000031, 30000032, 30000033];
const SLOT_BRINGS = 560015753;
const REALLY_A_SMALLER_ONE = 320000395;

/** The packages of the first-pay screen. The last one is recommended, and bought without a question. */
const FIRST_PAY_PACKAGES = [1, 3, 5, 6];
const RECOMMENDED = 6;
const ESSENCE_FROM_LEVEL = 18;

const parts = {
  ...vipProgressParts,
  g_addRmb: UIComponent,
  list_rmb: rows(WndAct_AddRmbTbl_rmb),
  g_firstPay: UIComponent,
  g_main: each(UIComponent, 0, 3),
  lbl_first: each(Label, 0, 3),
  slotDesc: each(Label, 0, 3, 'lbl_first#_desc'),
  slotPrice: each(Label, 0, 3, 'lbl_first#_rmb'),
  g_icon: each(UIComponent, 0, 3),
  extra_icon: each(Image, 0, 3),
  extra_num: each(Label, 0, 3),
  first_eff3: UIComponent,
  /** The button that opens the daily essence packs. */
  everyday: UIComponent,
  btn_yes: Button,
  Flag: UIComponent,
};

/** The first page of the recharge centre. It shows all packages of diamonds; to players who have never paid, only four. */
export class WndAct_AddRmb extends PayWindow<typeof parts> implements RechargePage {
  static get Ins(): WndAct_AddRmb {
    return singleton(this);
  }

  private readonly packages = new ArrayCollection<number>();
  private readonly prompt = new PurchasePrompt(RECOMMENDED);

  OpenWnd(): void {
    if (UIMgr.Ins.IsWndVisible(WND.WndAct_AddRmb)) this.OnUpdateUI();
    else UIMgr.Ins.OpenWindow(WND.WndAct_AddRmb);
  }

  CloseWnd(): void {
    UIMgr.Ins.CloseWindow(WND.WndAct_AddRmb);
  }

  /** Whether the team's level is high enough for the essence packs. */
  Level(): boolean {
    return ZXComAttrMgr.Ins.Query(Attr.teamLevel, 0) >= ESSENCE_FROM_LEVEL;
  }

  OnAddrmb(packageId: number): void {
    this.prompt.ask(packageId);
  }

  override OnCreateWindow(): void {
    this.tap(this.ui.g_main, (slot) => this.buyFirst(FIRST_PAY_PACKAGES[slot]));
    this.tap(this.ui.g_icon, (slot) => showExtraOf(FIRST_PAY_PACKAGES[slot]));
    this.tap(this.ui.btn_yes, () => WndAct_EssenseDay.Ins.Open());
    this.ui.list_rmb.dataProvider = this.packages;
  }

  override OnInit(): void {
    this.AddObserver(Evt.rechargedTotalChanged, this.PartUI_Progress);
    this.AddObserver(Evt.vipLevelChanged, this.PartUI_Progress);
    for (const event of PACKAGE_EVENTS) this.AddObserver(event, this.PartUI_List);
    this.subscriptions.on(AttrObser, Attr.vipGiftState, this.PartUI_Progress);
    this.subscriptions.on(AttrObser, Attr.rechargeTotal, this.OnUpdateUI);
    this.subscriptions.on(AchieveObserver, AchieveType.vipGift, this.OnUpdateUI);
    this.everySecond(this.PartUI_Flag);
  }

  override OnUpdateUI(): void {
    // The first-pay screen promises a bonus with each package, but a package brings it only once. The list tells which ones still do.
    const isFirstPay = !hasPaid();
    visible(this.ui.g_firstPay, isFirstPay);
    visible(this.ui.g_addRmb, !isFirstPay);
    if (isFirstPay) this.PartUI_FirstPay();
    else {
      this.PartUI_Progress();
      this.PartUI_List();
    }
    visible(this.ui.everyday, this.Level());
    this.PartUI_Flag();
  }

  private PartUI_Progress(): void {
    showVipProgress(this.ui, ZX_GLOBAL.ADDRMB_MAX_VIP_LEV);
  }

  private PartUI_List(): void {
    this.packages.replaceAll(listedPackages());
  }

  private PartUI_Flag(): void {
    visible(this.ui.Flag, WndAct_EssenseDay.Ins.CheckFlag());
  }

  private PartUI_FirstPay(): void {
    const { ui } = this;
    for (const [slot, packageId] of FIRST_PAY_PACKAGES.entries()) {
      const row = s_rmbpackage_lev.Ins.Query(packageId);
      if (!row) continue;
      const worth = Math.floor(row.sk_rmb / 10);
      ui.lbl_first[slot].text = slot ? strFormat(SLOT_TITLES[slot], priceOfPack(FIRST_PAY_PACKAGES[slot - 1])) : strGet(SLOT_TITLES[0]);
      ui.slotDesc[slot].text = strFormat(SLOT_BRINGS, worth, worth);
      ui.slotPrice[slot].text = priceOfPack(packageId);

      const extra = wickedMoneyOf(row);
      visible(ui.g_icon[slot], !!extra);
      if (!extra) continue;
      ui.extra_icon[slot].source = IconInfoMgr.Ins.QueryItem(extra.itemType);
      ui.extra_num[slot].text = String(extra.itemNum);
    }
    UIEffect.AddEffectFront(ui.first_eff3, tmpEft.get().SetEft('ui_cztj01'));
  }

  private buyFirst(packageId: number): void {
    const buy = () => void DoAddRmb(packageId);
    if (packageId === RECOMMENDED) this.OnAddrmb(packageId);
    else tmpConfirmInfo.get().SetBtnNum(2).SetContent(strGet(REALLY_A_SMALLER_ONE)).SetCostWarn(true).SetCbFunc(buy).OpenWnd();
  }
}

function showExtraOf(packageId: number): void {
  const extra = s_gift.Ins.QueryFirstItem(s_rmbpackage_lev.Ins.Query(packageId)?.sk_guild_gift_id ?? 0);
  if (extra) WndTipItemInfo.Ins.OpenFor(extra.itemType, false);
}

registerWindow('WndAct_AddRmb', WndAct_AddRmb, parts);
