import { singleton } from '#core/host/singleton';
import { each } from '#core/ui/parts';
import { selectOnly } from '#core/ui/selectOnly';
import { visible } from '#core/ui/visible';
import { UIMgr } from '#core/window/UIMgr';
import { registerWindow } from '#core/window/WND_INFO';
import { FuncOpen, FuncPreShow } from '#game/flag/check';
import { ShopFlag } from '#game/flag/shop/ShopFlag';
import { AchieveObserver } from '#game/msg/AchieveObserver';
import { registerEntrance } from '#game/ui/entrances';
import { getWnd } from '#game/ui/getWnd';
import { WND } from '#game/ui/windows';
import { Button } from '#platform/ui/controls/Button';
import { ToggleButton } from '#platform/ui/controls/ToggleButton';
import { UIComponent } from '#platform/ui/UIComponent';
import { AchieveType } from '#wire/AchieveType';
import { Evt } from '#wire/Evt';
import { Func } from '#wire/Func';
import { PayWindow } from '../pay/PayWindow';
import { CARD_FUNCS } from '../vip/cardTerms';
import { claimableGift } from '../vip/vipLadder';
import { WndRmbPrivilege } from '../vip/WndRmbPrivilege';
import { WndRmbSvip } from '../vip/WndRmbSvip';
import { WndRmbShop } from '../vipShops/WndRmbShop';
import { type RechargePage, RechargeTab } from './RechargePage';
import { WndAct_Accumulate } from './WndAct_Accumulate';
import { WndAct_AddRmb } from './WndAct_AddRmb';
import { WndAct_EssenseDay } from './WndAct_EssenseDay';
import { WndRmbGiftPackage } from './WndRmbGiftPackage';

const VIP_SHOP = 163;

/** The page of each tab, and the function that shows the tab. */
const TABS: Readonly<Record<RechargeTab, { readonly page: () => RechargePage; readonly func: number }>> = {
  [RechargeTab.diamonds]: { page: () => WndAct_AddRmb.Ins, func: Func.rechargeCentre },
  [RechargeTab.gifts]: { page: () => WndRmbGiftPackage.Ins, func: Func.rechargeGifts },
  [RechargeTab.privileges]: { page: () => WndRmbPrivilege.Ins, func: Func.rechargePrivileges },
  [RechargeTab.vip]: { page: () => WndRmbSvip.Ins, func: Func.rechargeVip },
  [RechargeTab.shop]: { page: () => WndRmbShop.Ins, func: Func.rechargeShop },
  [RechargeTab.days]: { page: () => WndAct_Accumulate.Ins, func: Func.rechargeDays },
};

const parts = {
  btn: each(ToggleButton, 0, 5),
  g_btn: each(UIComponent, 1, 5),
  btnback: Button,
  flag_dailyfree: UIComponent,
  flag_giftPackage: UIComponent,
  newBagNew: UIComponent,
  flag_vip_gift: UIComponent,
  flag_vip_shop: UIComponent,
  /** The red dot of the tab for recharging on several days. */
  flag_vip_shop0: UIComponent,
};

/** The recharge centre: a background with six tabs. Each tab has a window of its own, which lies above it. */
export class WndRmbMain extends PayWindow<typeof parts> {
  static get Ins(): WndRmbMain {
    return singleton(this);
  }

  private mCurSel = RechargeTab.diamonds;
  /** The tab whose page is open. */
  private mLastSel?: RechargeTab;
  /** A parameter for the page that opens next. */
  private mExt = 0;

  Open(tab = RechargeTab.diamonds, extra = 0): void {
    if (!FuncOpen(Func.rechargeCentre, true)) return;
    this.mCurSel = tab;
    this.mExt = extra;
    if (UIMgr.Ins.IsWndVisible(WND.WndRmbMain)) this.showPage();
    else UIMgr.Ins.OpenWindow(WND.WndRmbMain);
    getWnd('WndActBack').OpenWnd(WND.WndRmbMain);
  }

  OnBtnSwich(tab: RechargeTab): void {
    if (tab === this.mCurSel || (tab === RechargeTab.shop && !FuncOpen(Func.rechargeShop, true))) {
      this.PartUI_Tabs();
      return;
    }
    this.mCurSel = tab;
    this.showPage();
  }

  OnNewFlag(): void {
    if (this.curSkin) visible(this.ui.newBagNew, WndRmbGiftPackage.Ins.CheckShowAllNewflag());
  }

  override OnCreateWindow(): void {
    this.tap(this.ui.btn, (tab) => this.OnBtnSwich(tab));
    this.tap(this.ui.btnback, () => this.SimpleClose());
  }

  override OnInit(): void {
    this.AddObserver(Evt.teamLevelChanged, this.OnUpdateUI);
    this.subscriptions.on(AchieveObserver, AchieveType.vipGift, this.PartUI_Tabs);
    this.subscriptions.onFlag(ShopFlag.Ins, this.PartUI_Flags);
    this.everySecond(this.PartUI_Flags);
    this.showPage();
  }

  override OnUpdateUI(): void {
    this.PartUI_Tabs();
    this.PartUI_Flags();
  }

  override OnHideWindow(): void {
    super.OnHideWindow();
    this.closePage();
  }

  ReloginClearData(): void {
    this.mCurSel = RechargeTab.diamonds;
  }

  private showPage(): void {
    if (this.mLastSel !== this.mCurSel) this.closePage();
    UIMgr.Ins.OpenPage(() => TABS[this.mCurSel].page().OpenWnd(this.mExt));
    this.mExt = 0;
    this.mLastSel = this.mCurSel;
    this.OnUpdateUI();
  }

  private closePage(): void {
    if (this.mLastSel !== undefined) TABS[this.mLastSel].page().CloseWnd();
    this.mLastSel = undefined;
  }

  private PartUI_Tabs(): void {
    selectOnly(this.ui.btn, this.mCurSel);
    for (const [tab, group] of this.ui.g_btn.entries()) visible(group, FuncPreShow(TABS[tab as RechargeTab].func));
  }

  private PartUI_Flags(): void {
    const { ui } = this;
    visible(ui.flag_dailyfree, WndAct_EssenseDay.Ins.CheckFlag() && WndAct_AddRmb.Ins.Level());
    visible(ui.flag_giftPackage, WndRmbGiftPackage.Ins.GetFreeFlag());
    visible(ui.flag_vip_gift, !!claimableGift());
    visible(ui.flag_vip_shop, ShopFlag.Ins.GetFlag(VIP_SHOP));
    visible(ui.flag_vip_shop0, WndAct_Accumulate.Ins.CheckFlag());
    this.OnNewFlag();
  }
}

// Directly below the last of its pages.
registerWindow('WndRmbMain', WndRmbMain, parts, { uiZIndex: WND.WndRmbSvip + 1, fullScr: { keepWnds: [] }, showTop: true });

const opens = (tab: RechargeTab) => ({ open: () => WndRmbMain.Ins.Open(tab) });
registerEntrance([Func.recharge, Func.rechargeCentre], opens(RechargeTab.diamonds));
registerEntrance(Func.rechargeGifts, opens(RechargeTab.gifts));
registerEntrance([Func.rechargePrivileges, ...CARD_FUNCS], opens(RechargeTab.privileges));
registerEntrance([Func.rechargeVip, Func.vipJumpWindow1], opens(RechargeTab.vip));
registerEntrance(Func.rechargeShop, opens(RechargeTab.shop));
registerEntrance(Func.rechargeDays, opens(RechargeTab.days));
registerEntrance(Func.rechargeCentre, {
  dot: (func) =>
    FuncOpen(func) &&
    (ShopFlag.Ins.GetFlag(VIP_SHOP) || (FuncOpen(Func.rechargeVip) && !!claimableGift()) || WndRmbGiftPackage.Ins.GetFreeFlag()),
});
