import { strFormat, strGet } from '#core/base/strings';
import { successTip_strGet } from '#core/base/tips';
import { ZXTimer } from '#core/base/ZXTimer';
import { gGameCfg } from '#core/host/GameCfg';
import { Observer } from '#core/host/Observer';
import { singleton } from '#core/host/singleton';
import { gGameAdp } from '#core/host/ZXGameAdp';
import { optional, rows } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import { askThen } from '#core/window/askThen';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { registerWindow } from '#core/window/WND_INFO';
import type { ItemBase } from '#game/data/ItemBase';
import { s_achieve } from '#game/data/tables/s_achieve';
import { s_team } from '#game/data/tables/s_team';
import { s_vip2 } from '#game/data/tables/s_vip2';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { AchiState, GetAchiState } from '#game/flag/achi';
import { FuncOpen, FuncPreShow } from '#game/flag/check';
import { DailyFirstLoginTimeFlag } from '#game/flag/DailyFirstLoginTimeFlag';
import { FlyAchieveMgr } from '#game/model/FlyAchieveMgr';
import { ZXComAttrMgr } from '#game/model/ZXComAttrMgr';
import { Msgh5new } from '#game/msg/Msgh5new';
import { TimeSeviceGet } from '#game/net/TimeSeviceGet';
import { show } from '#game/ui/common/fill';
import { head } from '#game/ui/common/head';
import { MainCommon } from '#game/ui/common/MainCommon';
import { WndFlyGetItem2 } from '#game/ui/hub/gains/WndFlyGetItem2';
import { WndBattleInfo } from '#game/ui/hub/hud/WndBattleInfo';
import { WndBarrageTalkBattle } from '#game/ui/hub/panel/WndBarrageTalkBattle';
import { playSound } from '#game/ui/hub/playSound';
import { TabNo } from '#game/ui/hub/tabs/TabNo';
import { WndBattle } from '#game/ui/hub/tabs/WndBattle';
import { QQ_GAME } from '#game/ui/social/hosts/hostKinds';
import { WND } from '#game/ui/windows';
import { Events } from '#platform/events/GameEvent';
import { TouchEvents } from '#platform/input/TouchEvent';
import { clearTimeOut, setTimeOut } from '#platform/time/Ticker';
import { Tween } from '#platform/tween/Tween';
import { Component } from '#platform/ui/Component';
import { CheckBox } from '#platform/ui/controls/CheckBox';
import { ProgressBar } from '#platform/ui/controls/ProgressBar';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { ArrayCollection } from '#platform/ui/list/ArrayCollection';
import { Scroller } from '#platform/ui/scroll/Scroller';
import { UIComponent } from '#platform/ui/UIComponent';
import { Attr } from '#wire/Attr';
import { DailyFlag } from '#wire/DailyFlag';
import { Evt } from '#wire/Evt';
import { Func } from '#wire/Func';
import { Item } from '#wire/Item';
import { WndTeamLevUp } from '../journey/WndTeamLevUp';
import { estimate, type OfflinePrice } from './estimate';
import { CELL, flyHome } from './flyHome';
import { askForMessage, messageState } from './fullChestMessage';
import { IncomeKind, incomeLooks, secondsOf } from './incomeKinds';
import { type IncomeEntry, WndOfflineIncome_Tbl } from './WndOfflineIncome_Tbl';

const parts = {
  imgTitle: Image,
  /** The time in which the income was earned, and its caption. */
  group1: UIComponent,
  profitType: Label,
  offlineTime: Label,
  /** The heroes who have earned the income. */
  group2: UIComponent,
  my_head: Component,
  my_lev: Label,
  ProBar0: ProgressBar,
  CurPrg1: Label,

  scroller: Scroller,
  list: rows(WndOfflineIncome_Tbl),

  ios_vip_sy: optional(UIComponent),
  vip_more: optional(Label),
  vip_lev: optional(Label),
  g_wx: optional(UIComponent),
  wxSub: optional(CheckBox),
  reward_text: optional(Label),
};

/** The VIP privilege that raises the income, in hundredths of a percent. */
const VIP_INCOME = 64;
const GAP = 24;
/** Notices of these achievements are held back until this window closes. */
const HELD_BACK = [110046, 110060, 110206, 120039, 120003];
const LOGIN_GOAL = 110030;
/** If the chest is filled to at least this part when the player returns, he is told that it is nearly full. */
const NEARLY_FULL = 0.9;
/** The percentage of a full bar. */
const FULL = 100;

const TOO_LITTLE = 22000374;
const HOURS_MINUTES = 30000286;
const VIP_MORE = 320000081;
const CHEST_FULL = 550010903;
const CHEST_NEARLY_FULL = 550010904;

const attr = (id: number) => ZXComAttrMgr.Ins.Query(id, 0);

/** What the player has earned while he was away, or in another way that takes only time. */
export class WndOfflineIncome extends UIBase<typeof parts> {
  static get Ins(): WndOfflineIncome {
    return singleton(this);
  }

  private mShowType = 0;
  private mItems?: readonly ItemBase[];
  private mBox = { type: 0, count: 0 };
  /** When the shown chest began to fill, in seconds of server time; 0 if that is unknown. */
  private mSettleTime = 0;
  private prompted = false;
  private greeted = false;
  private filling = 0;
  /** The timer that runs until the window opens for the chest. */
  private opening = 0;
  private isSliding = false;
  private readonly entries = new ArrayCollection<IncomeEntry>();
  private readonly timer = new ZXTimer(ZX_GLOBAL.OFFLINE_ITEM_SHOW_SPACE);

  constructor() {
    super();
    this.timer.addEventListener(Events.TIMER, this.reveal, this);
  }

  // ---- the chest

  GetOfflineBtlPrice(lastTime = 0): OfflinePrice {
    return estimate(lastTime);
  }

  /** Requests what is in the chest. With `share`, the player has to share the game first, and gets more for it. */
  OnBtnDone(_event: unknown, share = true): void {
    WndBarrageTalkBattle.Ins.PlayBoxAnimation();
    if (!share) {
      Msgh5new.CreateGetOfflinePrize(false).send();
      return;
    }
    const adapter = gGameAdp.GetSDKAdp();
    adapter.SetShareNotifySer(false);
    adapter.AddShareCB(() => Msgh5new.CreateGetOfflinePrize(true).send());
  }

  /** Stores when the chest began to fill. The server resets that time when the chest is emptied. */
  RecoredTime(): void {
    this.mSettleTime = attr(Attr.offlineStart);
  }

  /** If the chest is full or nearly full when the player returns, he is told so. */
  CheckOpen(price?: OfflinePrice, flyAchieve = false): void {
    if (this.prompted || MainCommon.HasInGuide()) return;
    if (gGameCfg.sdkType === QQ_GAME && UIMgr.Ins.IsWndVisible(WND.WndQQSubscribe)) return;
    const { maxMin, perSecond, nMaxMinVal } = price ?? this.GetOfflineBtlPrice();
    // A chest whose limit is 0 is not full.
    if (maxMin && nMaxMinVal && FuncPreShow(Func.offlineIncome)) this.prompt(CHEST_FULL, true);
    else if (perSecond >= NEARLY_FULL) this.prompt(CHEST_NEARLY_FULL, false);
    if (flyAchieve) this.greet();
  }

  private prompt(text: number, keepsWindows: boolean): void {
    this.prompted = true;
    const goThere = () => {
      if (keepsWindows) keepOpen();
      WndBattle.Ins.OnBtnTab(TabNo.fight);
    };
    askThen(strGet(text), goThere);
  }

  /** Announces that the player has reached the goal for the day's first login. */
  private greet(): void {
    const daily = DailyFirstLoginTimeFlag.Ins;
    if (this.greeted || daily.GetFirstLoginBit(DailyFlag.firstLoginNotice) || !FuncOpen(Func.dailyTasks)) return;
    this.greeted = true;
    const [goal] = s_achieve.Ins.QueryAllAchiData(LOGIN_GOAL);
    if (goal && GetAchiState(goal.sk_id) === AchiState.claimable) FlyAchieveMgr.Ins.AddToFlyQueue(goal, false);
    Observer.dispatchEvent(Evt.heldAchievementTips, [LOGIN_GOAL]);
    daily.SetFirstLoginBit(DailyFlag.firstLoginNotice, true);
  }

  // ---- the window

  Open(items: readonly ItemBase[], showType: number, useItem = 0, useNum = 0): void {
    if (!items.length) return;
    clearTimeOut(this.opening);
    this.mShowType = showType;
    this.mItems = items;
    this.mBox = { type: useItem, count: useNum };
    if (showType !== IncomeKind.chest) {
      UIMgr.Ins.OpenWindow(WND.WndOfflineIncome);
      return;
    }
    const since = this.mSettleTime || attr(Attr.offlineStart);
    if (TimeSeviceGet.Ins.NowSec - since < 60) {
      successTip_strGet(TOO_LITTLE);
      WndFlyGetItem2.Ins.AddItem(items);
      return;
    }
    WndBattleInfo.Ins.PartUI_OffLine();
    this.opening = setTimeOut(() => UIMgr.Ins.OpenWindow(WND.WndOfflineIncome), this, ZX_GLOBAL.SHOW_OFFLINE_DELAY);
  }

  /** How much team experience has come in. */
  get GetItemExp(): number {
    return this.mItems?.find(({ itemType }) => itemType === Item.teamExperience)?.itemNum ?? 0;
  }

  override OnCreateWindow(): void {
    this.ui.list.dataProvider = this.entries;
    this.AddCtrlLsn(this.ui.scroller, this.OnStop, TouchEvents.BEGIN);
  }

  override OnInit(): void {
    this.AddObserver(Evt.offlineIncomeRedraw, this.OnUpdateUI);
  }

  override OnUpdateUI(): void {
    const { ui, mShowType: kind } = this;
    const { title, label } = incomeLooks[kind] ?? incomeLooks[IncomeKind.other];
    ui.imgTitle.source = title;
    for (const group of [ui.group1, ui.group2]) visible(group, label !== undefined);
    if (label !== undefined) {
      ui.profitType.text = strGet(label);
      this.PartUI_Time();
      this.PartUI_Team();
    }
    this.PartUI_Vip();
    this.PartUI_Message();
    clearTimeOut(this.filling);
    this.filling = setTimeOut(() => this.fill(), this, ZX_GLOBAL.OFFLINE_ITEM_FIRST_ITEM_MOMENT);
    playSound('jiangli_mp3', this);
  }

  private PartUI_Time(): void {
    const { mShowType: kind, mBox: box } = this;
    const gathered = TimeSeviceGet.Ins.NowSec - this.mSettleTime;
    const seconds =
      kind === IncomeKind.chest
        ? Math.min(Math.max(gathered, 0), this.GetOfflineBtlPrice(this.mSettleTime).nMaxMinVal)
        : secondsOf(kind, box.type, box.count);
    const minutes = Math.floor(seconds / 60);
    this.ui.offlineTime.text = strFormat(HOURS_MINUTES, Math.floor(minutes / 60), minutes % 60);
  }

  private PartUI_Team(): void {
    const { ui } = this;
    const [level, exp] = [attr(Attr.teamLevel), attr(Attr.teamExp)];
    head.SetMyHead(ui.my_head);
    show(ui.my_head, 'g_lev', false);
    ui.my_lev.text = `LV.${level}`;
    const need = s_team.Ins.QueryExp(level);
    ui.CurPrg1.text = need ? `${exp}/${need}` : String(exp);
    // At the highest level there is nothing to gain.
    if (need) MainCommon.TweenExpProBar(ui.ProBar0, level, exp, this.GetItemExp);
    else ui.ProBar0.value = FULL;
  }

  private PartUI_Vip(): void {
    const { ios_vip_sy: group, vip_more, vip_lev } = this.ui;
    visible(group, this.mShowType === IncomeKind.chest);
    const level = attr(Attr.vipLevel);
    if (vip_more) vip_more.text = strFormat(VIP_MORE, s_vip2.Ins.QueryVipNum(VIP_INCOME) / 100);
    if (vip_lev) vip_lev.text = String(level);
    if (group) MainCommon.setComponentGray(group, !level);
  }

  private PartUI_Message(): void {
    const { g_wx, wxSub, reward_text } = this.ui;
    const state = this.mShowType === IncomeKind.chest ? messageState() : 'none';
    visible(g_wx, state !== 'none');
    visible(wxSub, state === 'offered');
    if (reward_text) MainCommon.setComponentGray(reward_text, state !== 'held');
  }

  override OnHideWindow(): void {
    this.mShowType = this.mSettleTime = 0;
    this.mItems = undefined;
    this.endReveal();
    clearTimeOut(this.filling);
    this.entries.source = [];
    WndTeamLevUp.Ins.NeedsOpen(0);
    if (!WndTeamLevUp.Ins.NeedOpenLevUp()) Observer.dispatchEvent(Evt.heldAchievementTips, HELD_BACK);
  }

  /** The rewards fly to where they are kept. */
  override SimpleClose(): void {
    const { mItems: items, ui, mShowType: kind } = this;
    if (items && this.curSkin) flyHome(items, ui.list.localToGlobal());
    if (ui.wxSub?.selected && kind !== IncomeKind.quickFight) askForMessage();
    super.SimpleClose();
  }

  // ---- the rewards appear one after another

  private fill(): void {
    if (!this.curSkin || !this.mItems) return;
    const sorted = this.mItems.toSorted((a, b) => a.itemType - b.itemType || a.groupIndex - b.groupIndex);
    this.entries.source = sorted.map((itemB, index) => ({ itemB, index, show: index === 0 }));
    this.ui.list.scrollV = 0;
    this.ui.list.validateNow();
    this.timer.reset();
    this.timer.start();
    this.reveal();
  }

  private reveal(): void {
    const index = this.timer.currentCount;
    const entry = this.entries.source[index];
    if (!entry) {
      this.timer.reset();
      this.showAll();
      return;
    }
    this.SetArrShow(index, true);
    this.rows.find(({ data }) => data === entry)?.PlayGet();
    const isRowFull = (index + 1) % ZX_GLOBAL.OFFLINE_LIST_ROW_ITEM_NUM === 0;
    if (isRowFull && index + 1 < this.entries.length) {
      this.timer.stop();
      this.scrollTo(index + 2);
    }
  }

  /** Stores whether a reward in the list has appeared yet. */
  SetArrShow(index: number, show: boolean): void {
    const entry = this.entries.source[index];
    if (entry) entry.show = show;
  }

  private get rows(): WndOfflineIncome_Tbl[] {
    return this.ui.list.children.filter((row) => row instanceof WndOfflineIncome_Tbl);
  }

  /** Scrolls down until `count` rewards are in view, and then goes on revealing. */
  private scrollTo(count: number): void {
    const { list } = this.ui;
    if (this.isSliding) return;
    const lines = Math.ceil(count / ZX_GLOBAL.OFFLINE_LIST_ROW_ITEM_NUM);
    const scrollV = lines * CELL + (lines - 1) * GAP - list.height;
    if (scrollV <= list.scrollV) {
      this.timer.start();
      return;
    }
    this.isSliding = true;
    const goOn = () => {
      this.isSliding = false;
      this.timer.start();
    };
    Tween.get(list).to({ scrollV }, ZX_GLOBAL.OFFLINE_LIST_TO_BOTTOM_DURATION).call(goOn);
  }

  /** Called when the player does not want to wait: everything appears at once. */
  private OnStop(): void {
    this.endReveal();
    this.showAll();
  }

  private endReveal(): void {
    Tween.removeTweens(this.ui.list);
    this.isSliding = false;
    this.timer.reset();
  }

  private showAll(): void {
    for (const entry of this.entries.source) entry.show = true;
    for (const row of this.rows) row.ShowEnd();
  }

  ReloginClearData(): void {
    this.prompted = false;
    clearTimeOut(this.opening);
  }
}

/** The change to another tab closes windows. These offers stay open, or may still open. */
function keepOpen(): void {
  const offers = [WND.WndAct_Push, WND.WndServerBattleGo].filter((window) => UIMgr.Ins.IsWndVisible(window));
  for (const window of [...offers, WND.WndActBackGift, WND.Wnd_LevelSingleCharge]) WndBattle.Ins.SetExceptWnd(window);
}

registerWindow('WndOfflineIncome', WndOfflineIncome, parts, { need_black: true, ani: true, opensByItself: true });
