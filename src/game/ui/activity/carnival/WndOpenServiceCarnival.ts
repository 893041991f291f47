/*
 * Runs the window for one carnival week. The week, day, tag and entry are the shared state: Open
 * fills them in before the window appears, OnUpdateUI draws the chosen entry from them, and the
 * button handlers change them and redraw. Days are counted across the whole carnival while buttons
 * count within a week, so GetRelDay and SelDay convert between the two. Server events redraw only
 * the part they touch, such as the chest row, the list or the red dots. One countdown serves both
 * the running week and the time for claims after it, and closes the window at its end. The last
 * lines register the window and the entrances that lead to its weeks.
 */
import { strFormat, strGet } from '#core/base/strings';
import { errorTip_strGet } from '#core/base/tips';
import { ZXProgressBar } from '#core/controls/bar/ZXProgressBar';
import { Observer } from '#core/host/Observer';
import { singleton } from '#core/host/singleton';
import { fillList } from '#core/ui/lists';
import { each, optional, rows } from '#core/ui/parts';
import { selectOnly } from '#core/ui/selectOnly';
import { visible } from '#core/ui/visible';
import { tmpConfirmInfo } from '#core/window/ConfirmInfo2';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { registerWindow } from '#core/window/WND_INFO';
import type { ItemBase } from '#game/data/ItemBase';
import { s_7day } from '#game/data/tables/s_7day';
import { s_gift } from '#game/data/tables/s_gift';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { ActInfoFlag } from '#game/flag/activity/ActInfoFlag';
import type { ActInfo } from '#game/model/ActInfo';
import { ActInfoMgr } from '#game/model/ActInfoMgr';
import { ActItemID2ActID, GetType } from '#game/model/ActItem';
import { msUntil } from '#game/model/packedTimes';
import { GetSrvOpenDay } from '#game/model/time';
import { AttrObser } from '#game/msg/AttrObser';
import type { Heard } from '#game/msg/EventData';
import { MsgCard2 } from '#game/msg/MsgCard2';
import { MsgShop2 } from '#game/msg/MsgShop2';
import { item } from '#game/ui/common/item';
import { registerEntrance } from '#game/ui/entrances';
import { Subscriptions } from '#game/ui/hub/Subscriptions';
import { ZXShopMgr } from '#game/ui/shop/goods/ZXShopMgr';
import { WND } from '#game/ui/windows';
import { Component } from '#platform/ui/Component';
import { Button } from '#platform/ui/controls/Button';
import { ToggleButton } from '#platform/ui/controls/ToggleButton';
import { Label } from '#platform/ui/Label';
import { UIComponent } from '#platform/ui/UIComponent';
import { Act } from '#wire/Act';
import { Evt } from '#wire/Evt';
import { Func } from '#wire/Func';
import { UserRecord } from '#wire/UserRecord';
import { type Chest, ChestRow } from '../chests/ChestRow';
import { Countdown } from '../frame/page/Countdown';
import { LineState, linesOf, stateOfLine } from '../frame/page/lines';
import { claimLine } from '../frame/page/requests';
import { WndActivity_Hero_challenge } from '../heroChallenge/WndActivity_Hero_challenge';
import { GetFlagActOpenNewGift, lotteryState, lotteryTimeLeft } from './actOpenNewGift';
import { CARNIVAL_WEEKS, carnivalWeek, daysOfWeek, GetEndDay2, GetNowDay, GetStartDay2, GetTypeByDay, SHOP_TAG } from './carnivalDays';
import { goodsOf, hasWeekEnded, tasksOf } from './carnivalLists';
import { Showcase, showcaseParts } from './Showcase';
import { WndActivityOpenNewGift } from './WndActivityOpenNewGift';
import { DAY_NOT_BEGUN, WndOpenServiceCarnival_tbl } from './WndOpenServiceCarnival_tbl';
import { WndOpenServiceCarnivalPreview } from './WndOpenServiceCarnivalPreview';

/**
 * Text ids for strGet, strFormat and errorTip_strGet. DAY and UNTIL_DAY are formatted with a day
 * number.
 */
const DAY = 310000600;
const UNTIL_DAY = 320000612;
const ENDS_IN = 310000482;
const CLAIMS_END_IN = 310000483;
const WEEK_IS_OVER = 560015675;
const NOT_RUNNING = 22000325;

/** The challenge's second parameter is this plus the first week that shows it. */
const FIRST_CHALLENGE_CYCLE = 120;
/** Attributes whose changes can change the red dots. */
const WATCHED_ATTRIBUTES = [560, 561, 562, 563];
/**
 * The order matters: Open takes the first tag here that has a dot, so the shop is chosen only when
 * none of the three task tags has one.
 */
const TAGS = [1, 2, 3, SHOP_TAG];
const LAST_DAY_BUTTON = 7;
/**
 * Has two uses: OnFlag passes it to Get7Day in place of a day or tag, and QueryActInfo has it as
 * the default week.
 */
const ANY = -1;

/**
 * The values double as indexes into `btn`, `btng` and `btnflag`, and OnBtnJump takes a button
 * number as an entry. Reordering them would tie the buttons to the wrong views.
 */
enum CarnivalEntry {
  tasks,
  lottery,
  challenge,
}

/**
 * The numbers given to `each` are the first and last index, and the code uses them unchanged:
 * `btnDay[7]` is the seventh day of the week and `btnTag` n is tag n. `btng` starts at 1 because
 * the tasks entry has no group to hide.
 */
const parts = {
  g_jump: UIComponent,
  btn: each(ToggleButton, 0, 2),
  btng: each(UIComponent, 1, 2),
  btnflag: each(UIComponent, 0, 2),

  g_gift: UIComponent,
  desc: Label,
  ...showcaseParts,
  btnDay: each(ToggleButton, 1, 7),
  dayItem: each(Component, 1, 7),
  FlagDay: each(UIComponent, 1, 7),
  btnTag: each(ToggleButton, 1, 4),
  FlagTag: each(UIComponent, 1, 4),
  list: rows(WndOpenServiceCarnival_tbl),

  ProBar: ZXProgressBar,
  bar_num: Label,
  g_get: each(UIComponent, 0, 4),
  btnBox: each(Button, 0, 4),
  BoxEft: each(UIComponent, 0, 4),
  flagBox: each(UIComponent, 0, 4),
  num: each(Label, 0, 4),

  left_txt: Label,
  leftTime: Label,
  Comp_Open_Gift: WndActivityOpenNewGift,
  Comp_Hero_challenge: optional(WndActivity_Hero_challenge),
};

/** One week of the carnival of a new server: seven days of tasks and goods, five chests, and the week's lottery. */
export class WndOpenServiceCarnival extends UIBase<typeof parts> {
  static get Ins(): WndOpenServiceCarnival {
    return singleton(this);
  }

  /** The week, from 0. */
  mOpType = 0;
  private mCurEnt = CarnivalEntry.tasks;
  /** The day of the carnival, from 1 to 28. */
  private mDay = 1;
  /**
   * Picks the list within the day: SHOP_TAG shows goods, the other tags show tasks.
   */
  private mTag = 1;

  private readonly subscriptions = new Subscriptions(this);
  private readonly showcase = new Showcase(this);
  /**
   * The row gets a function instead of data, so each call of chestAt reads the activity as it
   * stands at that moment.
   */
  private readonly chests = new ChestRow(this, { button: 'btnBox', numbers: [0, 1, 2, 3, 4], chest: (n) => this.chestAt(n) });
  private readonly countdown = new Countdown(this, {
    to: () => this.timeLeft(),
    label: 'leftTime',
    // The caption is set on ticks because the week can end while the window is open, and the text
    // must then change to the time left for claims.
    onTick: () => this.showPhase(),
    onEnd: () => this.SimpleClose(),
  });

  /** Opens the carnival at the last day that has a red dot. */
  Open(opType: number, entry = CarnivalEntry.tasks): void {
    // All state has to be in place before OpenWindow, since OnInit already reads the week and
    // OnUpdateUI the rest. Without any dot the window opens at the first day of the week, tag 1.
    this.mOpType = opType;
    this.mCurEnt = entry;
    [this.mDay, this.mTag] = [this.GetRelDay(1), 1];
    // The loop runs on after a hit, so a later day replaces an earlier one, while `find` stops at
    // the first tag. With dots on day 2 tag 3 and on day 5 tags 2 and 3, the result is day 5, tag
    // 2.
    for (const day of daysOfWeek(opType)) {
      const tag = TAGS.find((one) => ActInfoFlag.Ins.Get7Day(day, one, opType));
      if (tag) [this.mDay, this.mTag] = [day, tag];
    }
    UIMgr.Ins.OpenWindow(WND.WndOpenServiceCarnival);
  }

  /** The week of a day, counted from the server's opening; -1 after the last. */
  GetTypeByDay(day: number): number {
    return GetTypeByDay(day);
  }

  GetNowDay(opType = this.mOpType): number {
    return GetNowDay(opType);
  }

  /** Whether the day has begun. */
  CheckOpen(day: number, opType = this.mOpType): boolean {
    return day <= GetNowDay(opType);
  }

  /** The day of button `n`. */
  GetRelDay(n: number, opType = this.mOpType): number {
    // The start value is the day before the week's first one. With a start of 7, button 3 gives
    // day 10.
    return GetStartDay2(opType) + n;
  }

  GetEndDay(opType = this.mOpType): number {
    return GetEndDay2(opType);
  }

  /** The activity of the week's chests. */
  GetActType(opType = this.mOpType): number {
    return carnivalWeek(opType).boxAct;
  }

  GetShopType(opType = this.mOpType): number {
    return carnivalWeek(opType).shopType;
  }

  IsActEnd(): boolean {
    return hasWeekEnded(this.mOpType);
  }

  /**
   * The lottery counts its stages from 1 and `mOpType` counts from 0, so week 2 needs stage 3. An
   * unknown lottery activity counts as no time left.
   */
  isShowGift(): boolean {
    return (lotteryTimeLeft() ?? 0) > 0 && lotteryState().stage === this.mOpType + 1;
  }

  /**
   * A second parameter of 122 gives 122 - 120 = 2, so the challenge appears in week 2 and in later
   * weeks, until its end time. An unknown activity hides it.
   */
  isChallenge(): boolean {
    const info = ActInfoMgr.Ins.QueryActInfo(Act.heroChallenge);
    return !!info && info.u32Param2 - FIRST_CHALLENGE_CYCLE <= this.mOpType && msUntil(info.endTime) > 0;
  }

  /** Asks for the activities and the shop of a week; -1 stands for the one shown. */
  QueryActInfo(opType = ANY): void {
    const week = opType === ANY ? this.mOpType : opType;
    // Activities that are not open are left out, and if none is open the shop is not asked for
    // either.
    const open = s_7day.Ins.QueryAllAct(week).filter((actId) => ActInfoMgr.Ins.IsOpen(actId));
    for (const actId of open) {
      // An activity already held is queried again to refresh it; one not held yet goes through the
      // content query.
      if (ActInfoMgr.Ins.QueryActInfo(actId)) MsgCard2.CreateActQuery(actId).send();
      else MsgCard2.CheckSendActContentQuery(actId);
    }
    const shopType = this.GetShopType(week);
    // A shop that is missing and one without goods both make the amount falsy, so either leads to
    // a request. A shop that already holds goods is not asked for again.
    if (open.length && !ZXShopMgr.Ins.GetShopByType(shopType)?.GetShopItemAmount()) MsgShop2.CreateShopReq(shopType).send();
  }

  /** Shows what a draw of the lottery has brought. */
  GetPlayAni(items: readonly ItemBase[]): void {
    // Without a skin there is no view to play the animation in, so the call does nothing.
    if (this.curSkin) this.ui.Comp_Open_Gift.PlayAni(items);
  }

  override OnCreateWindow(): void {
    const { ui } = this;
    this.tap(ui.btnChgL, () => this.showcase.OnBtnChg(-1));
    this.tap(ui.btnChgR, () => this.showcase.OnBtnChg(1));
    this.tap(ui.btnDay, (n) => this.OnBtnDay(n));
    this.tap(ui.btnTag, (n) => this.OnBtnTag(n));
    this.tap(ui.btn, (n) => this.OnBtnJump(n));
    this.tap(ui.btnBox, (n) => this.chests.tap(n));
    // The chest's button and its effect share one handler, so a tap on either counts for chest n.
    this.tap(ui.BoxEft, (n) => this.chests.tap(n));
  }

  /**
   * Sets what depends on the week alone: showcase, day labels, the last day's icon and the
   * description. What depends on day, tag or entry is left to OnUpdateUI.
   */
  override OnInit(): void {
    const { ui, mOpType } = this;
    this.AddObserver(Evt.newDay, this.CloseCurWnd);
    this.AddObserver(Evt.activityChanged, this.UpdateInfo);
    this.AddObserver(Evt.activityLineClaimed, this.onLineClaimed);
    this.AddObserver(Evt.userRecordArrived, this.OnRetUserDataInfo);
    for (const event of [Evt.shopGoodsChanged, Evt.shopListEnded, Evt.shopPurchaseDone, Evt.bagRecordChanged])
      this.AddObserver(event, this.UpdateShop);
    // Attribute changes and flag changes redraw the dots only; the lists have events of their own.
    for (const attribute of WATCHED_ATTRIBUTES) this.subscriptions.on(AttrObser, attribute, this.OnFlag);
    this.subscriptions.onFlag(ActInfoFlag.Ins, this.OnFlag);

    this.showcase.start(ZX_GLOBAL.GetActDayRoleGiftID(mOpType));
    // The label shows the day of the carnival, not the button number: with a start of 7, button 1
    // reads as day 8.
    for (const [n, button] of ui.btnDay.entries()) button.label = strFormat(DAY, this.GetRelDay(n));
    ui.btnDay[LAST_DAY_BUTTON].icon = ZX_GLOBAL.GetActDayBtnIcon(mOpType);
    ui.desc.text = ZX_GLOBAL.GetActDayDesc(mOpType);
  }

  override AskServer(): void {
    this.QueryActInfo();
  }

  /**
   * Redraws the window for the current entry. OnBtnJump also calls it, so everything here must
   * bear being run again while the window is open.
   */
  override OnUpdateUI(): void {
    if (!this.curSkin) return;
    const { ui, mCurEnt } = this;
    visible(ui.g_gift, mCurEnt === CarnivalEntry.tasks);
    if (mCurEnt === CarnivalEntry.tasks) {
      this.showcase.PartUI_Role();
      this.PartUI_Day();
      this.PartUI_Box();
      this.showChoice();
    } else fillList(ui.list, []);
    // Both views are switched on every redraw, so the one being left is cleared and the one being
    // entered is set up.
    switchEntry(ui.Comp_Open_Gift, mCurEnt === CarnivalEntry.lottery);
    switchEntry(ui.Comp_Hero_challenge, mCurEnt === CarnivalEntry.challenge);
    // The lottery closes the window when its time is over.
    if (!this.curSkin) return;
    this.showEntries();
    // Needed here as well as in showChoice, which the lottery and challenge entries never reach.
    this.OnFlag();
    this.countdown.start();
  }

  /**
   * Stops everything that runs on its own, then puts day, tag and entry back to their defaults.
   * The week is kept; Open sets it anew and ReloginClearData resets it.
   */
  override OnHideWindow(): void {
    this.countdown.stop();
    this.showcase.stop();
    this.chests.stop();
    fillList(this.ui.list, []);
    [this.mDay, this.mTag, this.mCurEnt] = [1, 1, CarnivalEntry.tasks];
    Observer.dispatchEvent(Evt.entrancesRebuild);
  }

  ReloginClearData(): void {
    this.mOpType = 0;
  }

  /**
   * Looked up on each use, so no old copy is kept. It is undefined while the activity is unknown:
   * PartUI_Box then draws nothing and timeLeft gives 0.
   */
  private get boxInfo(): ActInfo | undefined {
    return ActInfoMgr.Ins.QueryActInfo(this.GetActType());
  }

  /**
   * Counts to `endTime` while the week runs and to `endShowTime` once hasWeekEnded holds, so the
   * same label covers both phases. showPhase tests the same condition, which keeps caption and
   * time in step.
   */
  private timeLeft(): number {
    const { boxInfo } = this;
    return boxInfo ? msUntil(this.IsActEnd() ? boxInfo.endShowTime : boxInfo.endTime) : 0;
  }

  private showPhase(): void {
    this.ui.left_txt.text = strGet(this.IsActEnd() ? CLAIMS_END_IN : ENDS_IN);
  }

  /** Shows the buttons that lead to the parts of the carnival. Once the week is over, they are hidden. */
  private showEntries(): void {
    const { ui } = this;
    visible(ui.g_jump, this.mOpType >= GetTypeByDay(GetSrvOpenDay()));
    ui.btn[CarnivalEntry.tasks].label = strFormat(UNTIL_DAY, this.GetEndDay());
    selectOnly(ui.btn, this.mCurEnt);
    visible(ui.btng[CarnivalEntry.lottery], this.isShowGift());
    visible(ui.btng[CarnivalEntry.challenge], this.isChallenge());
  }

  /** Draws the chosen day and tag, and their list. */
  private showChoice(): void {
    this.SelDay();
    this.SelTag();
    this.PartUI_Tag();
    this.PartUI_List();
    // The tags' dots depend on the chosen day, so a change of day must redraw them too.
    this.OnFlag();
  }

  private SelDay(): void {
    // Reverses GetRelDay: with a start of 7, day 10 selects button 3.
    selectOnly(this.ui.btnDay, this.mDay - GetStartDay2(this.mOpType));
  }

  private SelTag(): void {
    selectOnly(this.ui.btnTag, this.mTag);
  }

  /**
   * Each slot shows just the first item of the day's gift. A day without one leaves its slot as it
   * is.
   */
  private PartUI_Day(): void {
    for (const [n, slot] of this.ui.dayItem.entries()) {
      const gift = s_gift.Ins.QueryFirstItem(ZX_GLOBAL.GetActDayItemGiftID(this.mOpType, this.GetRelDay(n)));
      if (gift) item.SetType(slot, gift.itemType, gift.itemNum);
    }
  }

  private PartUI_Tag(): void {
    // An empty name from the table keeps the label that the button already has.
    for (const [n, button] of this.ui.btnTag.entries()) button.label = ZX_GLOBAL.GetActDayTag(this.mOpType, this.mDay, n) || button.label;
  }

  private PartUI_List(): void {
    // Events call this during the lottery and the challenge too, when the list has to stay empty.
    if (this.mCurEnt !== CarnivalEntry.tasks) return;
    const { mDay, mTag, mOpType: opType } = this;
    const entries = mTag === SHOP_TAG ? goodsOf(mDay, opType) : tasksOf(mDay, mTag);
    const lines = entries.map((entry) => ({ opType, entry }));
    // Each row carries the week because the renderer needs it to judge whether the time is over.
    // The last argument names the choice, for example `1/10/2`; it stays the same when a claim
    // refreshes the list and differs after a change of day or tag.
    fillList(this.ui.list, lines, `${opType}/${mDay}/${mTag}`);
  }

  private PartUI_Box(): void {
    const { ui, boxInfo } = this;
    if (!boxInfo) return;
    // The fallback of 1 keeps the division for the markers below from having a zero divisor.
    const maximum = ActInfoMgr.Ins.QueryMaxPrg(boxInfo.ActID) || 1;
    ui.ProBar.maximum = maximum;
    // The bar stops at its maximum, while the number beside it shows the full progress: 120 of 100
    // fills the bar and reads 120.
    ui.ProBar.value = Math.min(boxInfo.curPrg, maximum);
    ui.bar_num.text = String(boxInfo.curPrg);
    for (const [n, marker] of ui.g_get.entries()) {
      const line = boxInfo.ArrActItem[n];
      visible(marker, !!line);
      // Puts the marker at the chest's share of the bar, rounded up: a goal of 30 out of 100 on a
      // bar 400 wide lands at 120. A marker without a line is hidden.
      if (line) marker.x = Math.ceil((ui.ProBar.width * line.maxPrg) / maximum);
    }
    this.chests.changed();
  }

  /**
   * Gives the chest row the state, goal and rewards of line n, or undefined when the activity has
   * fewer lines.
   */
  private chestAt(n: number): Chest | undefined {
    const line = linesOf(this.GetActType())[n];
    if (!line) return undefined;
    const { id, maxPrg, ArrItem, eGetType } = line.AItem;
    const state = stateOfLine(line);
    // A claimable line whose type is not byRequest is reported as still running, so the row does
    // not present it as ready to claim.
    const paysItself = state === LineState.claimable && eGetType !== GetType.byRequest;
    return { state: paysItself ? LineState.running : state, goal: maxPrg, rewards: ArrItem, claim: () => claimLine(id) };
  }

  private OnFlag(): void {
    const { ui, mOpType } = this;
    // Passing ANY as the tag asks about a whole day, and passing it twice asks about the whole
    // week, which gives the dot of the tasks button.
    const hasDot = (day: number, tag: number) => ActInfoFlag.Ins.Get7Day(day, tag, mOpType);
    for (const [n, dot] of ui.FlagDay.entries()) visible(dot, hasDot(this.GetRelDay(n), ANY));
    for (const [n, dot] of ui.FlagTag.entries()) visible(dot, hasDot(this.mDay, n));
    visible(ui.btnflag[CarnivalEntry.tasks], hasDot(ANY, ANY));
    visible(ui.btnflag[CarnivalEntry.lottery], GetFlagActOpenNewGift());
    visible(ui.btnflag[CarnivalEntry.challenge], false);
  }

  /** Shows a day that has begun. For tomorrow it opens the preview. */
  private OnBtnDay(n: number): void {
    const [day, today] = [this.GetRelDay(n), this.GetNowDay()];
    // Puts the highlight back on the day shown before anything is decided, so a refused tap leaves
    // no wrong button selected. An accepted one is highlighted by showChoice.
    this.SelDay();
    if (day === this.mDay || !today) return;
    // With today at 9, a tap on day 8 shows it, day 10 opens the preview and day 11 brings the
    // tip.
    if (this.CheckOpen(day)) {
      this.mDay = day;
      this.showChoice();
    } else if (day === today + 1) WndOpenServiceCarnivalPreview.Ins.Open(day, this.mOpType);
    else errorTip_strGet(DAY_NOT_BEGUN);
  }

  private OnBtnTag(tag: number): void {
    const isNew = tag !== this.mTag;
    this.mTag = tag;
    // Runs even for the tag already chosen, so that a second tap cannot deselect it. The dots need
    // no redraw, as they depend on the day and not on the tag.
    this.SelTag();
    if (isNew) this.PartUI_List();
  }

  private OnBtnJump(entry: CarnivalEntry): void {
    const isNew = entry !== this.mCurEnt;
    this.mCurEnt = entry;
    // The full redraw also selects the button, through showEntries. A repeated tap only has its
    // highlight restored.
    if (isNew) this.OnUpdateUI();
    else selectOnly(this.ui.btn, entry);
  }

  private UpdateInfo({ data: actId }: Heard<'activityChanged'>): void {
    if (!actId) return;
    // The chest activity of any week redraws the chest row, which reads its own week's data. Other
    // activities refresh the list and the dots; an empty id is ignored.
    if (CARNIVAL_WEEKS.some(({ boxAct }) => boxAct === actId)) this.PartUI_Box();
    else {
      this.PartUI_List();
      this.OnFlag();
    }
  }

  /**
   * A claim names a line, so it is turned into its activity and handled like a change of that
   * activity.
   */
  private onLineClaimed({ data: lineId }: Heard<'activityLineClaimed'>): void {
    this.UpdateInfo({ data: ActItemID2ActID(lineId) });
  }

  private UpdateShop(): void {
    // Shop events do not affect the task lists, so they are ignored unless goods are chosen.
    if (this.mTag !== SHOP_TAG) return;
    this.PartUI_List();
    this.OnFlag();
  }

  private OnRetUserDataInfo({ data: type }: Heard<'userRecordArrived'>): void {
    // The lottery's dot is worked out from this record, so its arrival can change the dot.
    if (type === UserRecord.newServerLottery) this.OnFlag();
  }

  /** On the day after the week, the player is told that it is over. */
  private CloseCurWnd(): void {
    // The last day still counts: with an end day of 14, a new day 14 changes nothing and day 15
    // brings the message.
    if (!this.curSkin || this.GetNowDay() <= this.GetEndDay()) return;
    const close = () => this.SimpleClose();
    // The window stays open behind the message and closes through the callback.
    tmpConfirmInfo.get().SetBtnNum(1).SetContent(strGet(WEEK_IS_OVER)).SetCbFunc(close).OpenWnd();
  }
}

/**
 * Shows a view and sets it up, or hides and clears it. OnClear is also called for views that were
 * not shown before. The challenge view is an optional part, so it may be undefined.
 */
function switchEntry(view: WndActivityOpenNewGift | WndActivity_Hero_challenge | undefined, isShown: boolean): void {
  visible(view, isShown);
  if (isShown) view?.UpdSkinName();
  else view?.OnClear();
}

registerWindow('WndOpenServiceCarnival', WndOpenServiceCarnival, parts);

/** The tickets of a week still lead here when the carnival is over; the player is told then. */
function openWeek(week: number): void {
  if (ActInfoMgr.Ins.IsOpen(carnivalWeek(week).openAct)) WndOpenServiceCarnival.Ins.Open(week);
  else errorTip_strGet(NOT_RUNNING);
}

// The tickets of all weeks lead to the first one's function, so this opens the week that runs.
registerEntrance(Func.carnival4200, { open: () => openWeek(CARNIVAL_WEEKS.findIndex(({ openAct }) => ActInfoMgr.Ins.IsOpen(openAct))) });
// Weeks count from 0, so these three open the second, third and fourth week directly.
registerEntrance(Func.carnival4000, { open: () => openWeek(1) });
registerEntrance(Func.carnival4100, { open: () => openWeek(2) });
registerEntrance(Func.carnival4300, { open: () => openWeek(3) });
