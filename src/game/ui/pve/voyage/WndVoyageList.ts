/*
 * Runs the voyage board, which shows either the free events or the missions in one list, depending
 * on mTab. OnUpdateUI rebuilds the rows and the panels around them, and a timer keeps the times
 * and the main button current between rebuilds. That button refreshes the offer on one tab and
 * collects ended missions on the other. Requests go out through guard; their answers arrive as
 * events, which lead back to OnUpdateUI.
 */
import { strFormat, strGet } from '#core/base/strings';
import { singleton } from '#core/host/singleton';
import { MoveListFocus } from '#core/ui/listFocus';
import { rowsOf } from '#core/ui/lists';
import { each, rows } from '#core/ui/parts';
import { selectOnly } from '#core/ui/selectOnly';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { registerWindow } from '#core/window/WND_INFO';
import { IconInfoMgr } from '#game/data/IconInfoMgr';
import { s_config } from '#game/data/tables/s_config';
import { s_sacrifice_price } from '#game/data/tables/s_sacrifice_price';
import { NumValFormate } from '#game/data/text/numberTexts';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { VoyageFlag } from '#game/flag/pve/VoyageFlag';
import { ActData_Loop } from '#game/model/ActData_Loop';
import { amountHeld } from '#game/model/ZXComAttrMgr';
import { AttrObser } from '#game/msg/AttrObser';
import type { Heard } from '#game/msg/EventData';
import { releaseSpendingTips } from '#game/msg/heldTips';
import { Msgh5new } from '#game/msg/Msgh5new';
import { RequestGuard } from '#game/msg/RequestGuard';
import { loopWhile } from '#game/ui/common/loopWhile';
import { MainCommon } from '#game/ui/common/MainCommon';
import { mostInformation } from '#game/ui/common/main/spending';
import { openRules } from '#game/ui/common/openTips';
import { registerEntrance } from '#game/ui/entrances';
import { getWnd } from '#game/ui/getWnd';
import { Subscriptions } from '#game/ui/hub/Subscriptions';
import { WND } from '#game/ui/windows';
import { GetTime } from '#platform/time/clock';
import { SECOND_MS } from '#platform/time/durations';
import { Button } from '#platform/ui/controls/Button';
import { ProgressBar } from '#platform/ui/controls/ProgressBar';
import { ToggleButton } from '#platform/ui/controls/ToggleButton';
import { Group } from '#platform/ui/Group';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { ArrayCollection } from '#platform/ui/list/ArrayCollection';
import { UIComponent } from '#platform/ui/UIComponent';
import { Act } from '#wire/Act';
import { Evt } from '#wire/Evt';
import { Func } from '#wire/Func';
import { Item } from '#wire/Item';
import { refreshUnlessGood } from './qualities';
import { freeRows, inBoardOrder, missionRows, RefreshKind, refreshThreshold, showPriced, type VoyageRow } from './voyageRules';
import { WndVoyageLev } from './WndVoyageLev';
import { WndVoyageListTbl } from './WndVoyageListTbl';
import { WndVoyagePrivilegeTips } from './WndVoyagePrivilegeTips';
import { ZxVoyageMgr } from './ZxVoyageMgr';

const RULES = 10000323;
const REFRESH_FOR_FREE = 320000026;
const REFRESH_FOR = 320000027;
const COLLECT_ALL = 21002030;

const TAP_PAUSE_MS = 500;
const PRIVILEGE_GLOW = 'ui_txtqsg';

/**
 * The values are the indexes of btnTab, so the number from a tap is used directly as the tab.
 */
enum Tab {
  offer = 0,
  missions = 1,
}

const parts = {
  list: rows(WndVoyageListTbl),
  g_none: Group,
  btnTab: each(ToggleButton, Tab.offer, Tab.missions),
  flag: each(UIComponent, 1, 2),
  point_num: Label,
  point_bar: ProgressBar,
  item_icon: Image,
  item_num: Label,
  btnRefresh: Button,
  btnvoyagelev: Button,
  btnTip: Button,
  is_get: UIComponent,
  img_flag: UIComponent,
  btnAct: Button,
  btnRule: Button,
};

/** The voyage board, with the events on offer and the missions under way. */
export class WndVoyageList extends UIBase<typeof parts> {
  static get Ins(): WndVoyageList {
    return singleton(this);
  }

  private mTab = Tab.offer;
  /**
   * Starts at minus infinity so that the first tap is accepted, whatever the clock shows.
   */
  private mTouchTime = Number.NEGATIVE_INFINITY;
  private readonly rows = new ArrayCollection<VoyageRow>();
  private readonly subscriptions = new Subscriptions(this);
  private readonly guard = new RequestGuard(Evt.voyageRefreshAnswered, Evt.voyageCollectAnswered);

  Open(): void {
    UIMgr.Ins.OpenWindow(WND.WndVoyageList);
  }

  GetList(): ArrayCollection<VoyageRow> {
    return this.rows;
  }

  /** Collects a mission. With an id of 0, collects all that have ended. */
  Complete(id: number, speedUp = false): void {
    // The last argument asks for all ended missions, and is true just for an id of 0. Complete(0)
    // sends (0, false, true); Complete(37, true) sends (37, true, false).
    this.guard.send(Msgh5new.CreateVoyageComplete(id, speedUp, !id));
  }

  override OnCreateWindow(): void {
    const { ui } = this;
    ui.list.dataProvider = this.rows;
    this.tap(ui.btnTab, (tab) => this.OnBtnTab(tab));
    this.tap(ui.btnRefresh, () => this.OnBtnRefresh());
    this.tap(ui.btnvoyagelev, () => this.OnBtnLevel());
    this.tap(ui.btnTip, () => WndVoyagePrivilegeTips.Ins.Open());
    this.tap(ui.btnAct, () => this.OnBtnAct());
    this.tap(ui.btnRule, () => openRules(RULES));
  }

  override OnInit(): void {
    // This answer has its own handler, because a refused refresh must not redraw the board. The
    // events below redraw it whatever they carry.
    this.AddObserver(Evt.voyageRefreshAnswered, this.OnRefreshed);
    for (const event of [Evt.voyageDispatchAnswered, Evt.voyageCollectAnswered, Evt.voyageEventsChanged])
      this.AddObserver(event, this.OnUpdateUI);
    this.subscriptions.on(AttrObser, Item.information, this.PartUI_Points);
    this.subscriptions.onFlag(VoyageFlag.Ins, this.OnFlagComplete);
    this.subscriptions.every(SECOND_MS, this.OnTimer);
    this.scrollToTop();
  }

  override OnUpdateUI(): void {
    const { ui } = this;
    selectOnly(ui.btnTab, this.mTab);
    ui.btnAct.visible = ActData_Loop.GetVoyageCostRate().completeRate !== 1;
    ui.btnvoyagelev.label = String(ZxVoyageMgr.Ins.mVoyageLev);
    // Both kinds of rows go through the same collection, so switching tabs replaces the whole
    // content.
    this.rows.replaceAll((this.mTab === Tab.offer ? freeRows() : missionRows()).sort(inBoardOrder));
    ui.g_none.visible = !this.rows.length;
    this.PartUI_Points();
    this.PartUI_Refresh();
    this.PartUI_Privileges();
    this.OnFlagComplete();
    // Runs last, so that the new rows get their times and the button its state at once, and not up
    // to a second later.
    this.OnTimer();
  }

  override OnHideWindow(): void {
    // The tab is not reset here, so the board opens again on the tab last used. Only
    // ReloginClearData goes back to the offer.
    this.rows.removeAll();
  }

  ReloginClearData(): void {
    this.mTab = Tab.offer;
    this.mTouchTime = Number.NEGATIVE_INFINITY;
  }

  // ---- drawing

  private PartUI_Points(): void {
    const points = amountHeld(Item.information);
    const most = mostInformation();
    // A maximum of 0 means that there is no limit to show: the amount stands alone and the bar is
    // full, which also avoids dividing by 0. With 30 of 120 points the bar stands at 25.
    this.ui.point_num.text = most ? `${points}/${most}` : String(points);
    this.ui.point_bar.value = most ? (100 * points) / most : 100;
  }

  private PartUI_Refresh(): void {
    const { ui } = this;
    const helpful = this.mTab === Tab.offer ? Item.harbourTicket : Item.bottledWind;
    // Undefined means free, which the chain below tells apart from a price. The missions tab is
    // handled first there, as collecting has no price.
    const price = refreshPrice();
    ui.item_icon.source = IconInfoMgr.Ins.QueryItem(helpful);
    ui.item_num.text = NumValFormate(amountHeld(helpful));
    if (this.mTab === Tab.missions) showPriced(ui.btnRefresh, strGet(COLLECT_ALL));
    else if (price) showPriced(ui.btnRefresh, strFormat(REFRESH_FOR, price.amount), price.itemType);
    else showPriced(ui.btnRefresh, strGet(REFRESH_FOR_FREE));
  }

  private PartUI_Privileges(): void {
    const { ui } = this;
    const { isShowOpen, isLastThreeCanBuy } = ZxVoyageMgr.Ins;
    // The glow on the button and the is_get mark exclude each other, as both follow isShowOpen.
    loopWhile(isShowOpen, ui.btnTip, PRIVILEGE_GLOW);
    ui.is_get.visible = !isShowOpen;
    ui.img_flag.visible = isLastThreeCanBuy;
  }

  private OnFlagComplete(): void {
    // The flags are numbered from 1, as in parts; there is no flag[0].
    this.ui.flag[1].visible = VoyageFlag.Ins.CanGetFlag();
    this.ui.flag[2].visible = VoyageFlag.Ins.GetIsUpLev();
  }

  private OnTimer(): void {
    for (const row of rowsOf(this.ui.list, WndVoyageListTbl)) row.OnUpdateTime();
    // A mission ends by the mere passing of time, without an event, so the tick has to notice it.
    // The first test stops the notices once the flag can be shown.
    if (!VoyageFlag.Ins.CanGetFlag() && hasEndedMission()) VoyageFlag.Ins.Notify();
    // On the missions tab the button collects, so it is enabled only while a mission has ended.
    this.ui.btnRefresh.enabled = this.mTab === Tab.offer || hasEndedMission();
  }

  private OnRefreshed({ data: ok }: Heard<'voyageRefreshAnswered'>): void {
    // After a refusal the rows, the scroll position and the held tips stay as they are.
    if (!ok) return;
    this.scrollToTop();
    this.OnUpdateUI();
    releaseSpendingTips();
  }

  private scrollToTop(): void {
    MoveListFocus(this.ui.list, 0, 0);
  }

  // ---- taps

  private OnBtnTab(tab: Tab): void {
    this.mTab = tab;
    this.scrollToTop();
    this.OnUpdateUI();
  }

  private OnBtnRefresh(): void {
    if (GetTime() - this.mTouchTime < TAP_PAUSE_MS) return;
    // Only accepted taps set the time, so dropped ones do not prolong the pause. Of taps at 0, 300
    // and 600 ms, the second is dropped and the third goes through.
    this.mTouchTime = GetTime();
    const offered = freeRows().map(({ SNEED }) => SNEED.sk_quality);
    // The refresh is handed over as a callback, since a good event on offer may call for a
    // question first. The price is worked out when the callback runs, not at the tap.
    if (this.mTab === Tab.missions) this.Complete(0);
    else refreshUnlessGood(offered, ZX_GLOBAL.VoyageShowData[refreshThreshold()], () => this.refresh());
  }

  private refresh(): void {
    // A free refresh is treated as one that costs 0 tickets, so it takes the same path as a ticket
    // below.
    const { itemType, amount } = refreshPrice() ?? { itemType: Item.harbourTicket, amount: 0 };
    const isSold = itemType === Item.diamonds;
    // Only diamonds need a check here. refreshPrice returns a ticket only if the player has one,
    // and a free refresh needs nothing.
    if (isSold && !MainCommon.CheckItemNum(itemType, amount, true)) return;
    this.guard.send(Msgh5new.CreateVoyageRefresh(isSold ? RefreshKind.diamonds : RefreshKind.freeOrTicket).costing(itemType, amount));
  }

  private OnBtnLevel(): void {
    WndVoyageLev.Ins.OpenFor();
    VoyageFlag.Ins.SetNeed();
    // Must follow SetNeed, so that listeners such as OnFlagComplete read the flag after the
    // change.
    VoyageFlag.Ins.Notify();
  }

  private OnBtnAct(): void {
    this.SimpleClose();
    getWnd('WndActMain').OpenForAct(Act.voyageWeek);
  }
}

const hasEndedMission = (): boolean => missionRows().some(({ complete }) => complete);

/** The price of the next refresh. Undefined if it is free; otherwise a ticket or, if the player has none, diamonds. */
function refreshPrice(): { itemType: number; amount: number } | undefined {
  const { refreshNum, buyNum } = ZxVoyageMgr.Ins;
  // With 3 free refreshes, a refreshNum of 0, 1 or 2 is free and 3 is the first to cost something.
  if (refreshNum < s_config.Ins.QueryVal('VOYAGE_PRIVILEGE_FREE_NUM')) return undefined;
  if (MainCommon.CheckItemNum(Item.harbourTicket, 1)) return { itemType: Item.harbourTicket, amount: 1 };
  // Reached only without a ticket. The price is looked up by buyNum, so it can differ from one
  // purchase to the next.
  return { itemType: Item.diamonds, amount: s_sacrifice_price.Ins.QueryPrice(RefreshKind.diamonds, buyNum) };
}

registerWindow('WndVoyageList', WndVoyageList, parts);
// Ins is read inside the function, so registering the entrance does not yet create the window.
registerEntrance(Func.voyages, { open: () => WndVoyageList.Ins.Open() });
