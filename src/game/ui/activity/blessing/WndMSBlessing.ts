/*
 * Shows the current round of the raffle, its prizes, joiners and recent winners, and lets the
 * player join with a ticket. The data lives in `ZXMSBlessMgr`; this window asks for it on a timer
 * and draws it when events tell of its arrival. A new round redraws the page and may fetch the
 * joiners, whose arrival in turn redraws the log. The log is drawn apart from `OnUpdateUI`.
 * Outside the raffle's hours the countdown's tick closes this window and those that belong to it.
 */
import { strFormat, strGet } from '#core/base/strings';
import { errorTip_strGet } from '#core/base/tips';
import { ZXTimer } from '#core/base/ZXTimer';
import { Observer } from '#core/host/Observer';
import { singleton } from '#core/host/singleton';
import { each, rows } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import { UIMgr } from '#core/window/UIMgr';
import { registerWindow } from '#core/window/WND_INFO';
import { IconInfoMgr } from '#game/data/IconInfoMgr';
import { s_config } from '#game/data/tables/s_config';
import { s_gift } from '#game/data/tables/s_gift';
import { NumValFormate } from '#game/data/text/numberTexts';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { FuncOpen } from '#game/flag/check';
import { ActInfoMgr } from '#game/model/ActInfoMgr';
import { getTimeServer_HHMM } from '#game/model/packedTimes';
import { getTimeLeft2Str } from '#game/model/timeTexts';
import { amountHeld, ZXComAttrMgr } from '#game/model/ZXComAttrMgr';
import type { Heard } from '#game/msg/EventData';
import { TimeSeviceGet } from '#game/net/TimeSeviceGet';
import { SetCommonTextColor, setComponentGray } from '#game/ui/common/main/colours';
import { showRewards } from '#game/ui/common/showRewards';
import { registerEntrance } from '#game/ui/entrances';
import { getWnd } from '#game/ui/getWnd';
import { WND } from '#game/ui/windows';
import { Events } from '#platform/events/GameEvent';
import { HOUR_S, SECOND_MS } from '#platform/time/durations';
import { Component } from '#platform/ui/Component';
import { Button } from '#platform/ui/controls/Button';
import { ProgressBar } from '#platform/ui/controls/ProgressBar';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { UIComponent } from '#platform/ui/UIComponent';
import { Attr } from '#wire/Attr';
import { Evt } from '#wire/Evt';
import { Func } from '#wire/Func';
import { Item } from '#wire/Item';
import { LogTicker } from '../draws/LogTicker';
import { askBefore } from '../draws/questions';
import { ActPage, type PageSpec } from '../frame/page/ActPage';
import { BLESSING, MS_BLESSING_ACT_LIST } from './blessing';
import { showJoiner, WndMSBlessing_tbl } from './rows';
import { WndMSBlessingHistory } from './WndMSBlessingHistory';
import { ZXMSBlessMgr } from './ZXMSBlessMgr';

const FROM_VIP = 20005103;
const JOINED = 410000318;
const PLACES_LEFT = 440000058;
const DRAW_IN = 440000059;
const RULES = 440000060;
const ROUND = 440000061;
const JOIN = 440000062;
const NEEDS_VIP = 440000067;
const ALREADY_JOINED = 440000068;
const NO_TICKET = 440000069;
const ROUND_FULL = 440000072;
const NO_HISTORY = 440000071;
const ROUND_WON = 440000080;
const USUAL_QUERY_MS = 30_000;
const SCROLL_STEP_MS = 500;

const parts = {
  round: Label,
  item: each(Component, 0, 4),
  cItem: Component,
  prg: ProgressBar,
  lbl_num: Label,
  gLog: UIComponent,
  DataList: rows(WndMSBlessing_tbl),
  winner: each(Label, 0, 4),
  head: each(Component, 0, 4),
  pName: each(Label, 0, 4),
  gNone: each(UIComponent, 0, 4),
  cost_icon: Image,
  cost: Label,
  btnJoin: Button,
  flagJoin: UIComponent,
  btnTask: UIComponent,
  flagAchi: UIComponent,
  btnLog: Button,
  btnHistory: UIComponent,
};

const raffle = () => ZXMSBlessMgr.Ins;
const hasVip = () => ZXComAttrMgr.Ins.Query(Attr.vipLevel, 0) >= ZX_GLOBAL.MS_BLESSING_SVIP;
/**
 * These are the same four conditions that `OnBtnJoin` checks one by one to say what is wrong. A
 * new condition belongs in both places.
 */
const canJoin = () => hasVip() && !raffle().GetJoinFlag() && !raffle().isFull && amountHeld(Item.blessingTicket) > 0;
/**
 * One activity in the list that is open and has something to collect is enough.
 */
const hasTaskReward = () => MS_BLESSING_ACT_LIST.some((actId) => ActInfoMgr.Ins.IsOpen(actId) && ActInfoMgr.Ins.QueryIsCanGet(actId));
/**
 * At 10:45:00 the hour is 2700 seconds old, which leaves 900 seconds or 900,000 ms. On the full
 * hour it gives a whole hour rather than 0, so the count starts over with the next round.
 */
const msToFullHour = () => SECOND_MS * (HOUR_S - (TimeSeviceGet.Ins.clock.secondOfDay % HOUR_S));

/** The blessing raffle: a round every hour, which is joined with a ticket. */
export class WndMSBlessing extends ActPage<typeof parts> {
  static get Ins(): WndMSBlessing {
    return singleton(this);
  }

  protected readonly spec: PageSpec = {
    window: WND.WndMSBlessing,
    act: BLESSING,
    countdown: {
      to: msToFullHour,
      form: (left) => strFormat(DRAW_IN, getTimeLeft2Str(left)),
      label: 'timer',
      // Within the hours the first part is true and nothing else happens; the first tick outside
      // them runs `TimeEnd`.
      onTick: () => this.CheckActTime() || this.TimeEnd(),
    },
    atEnd: 'stay',
    redraw: { acts: MS_BLESSING_ACT_LIST, events: [Evt.blessingRoundChanged], amounts: [Item.blessingTicket, Attr.vipLevel] },
    rule: RULES,
  };

  /**
   * The scroll step is taken off the configured wait: 3 seconds are handed over as 2500 ms.
   */
  private readonly ticker = new LogTicker(SECOND_MS * ZX_GLOBAL.MS_BLESSING_LOG_WAIT_TIME - SCROLL_STEP_MS);
  private queryTimer?: ZXTimer;

  Open(): void {
    this.OpenWnd();
  }

  /** Whether the clock is within the raffle's hours. */
  CheckActTime(): boolean {
    // Times are numbers like 2159 for 21:59. The start is included and the end is not: with 1000
    // and 2200, 21:59 is within and 22:00 is out. The start must be the smaller number, so hours
    // across midnight cannot be given this way. Absent values mean the whole day.
    const [from = 0, until = 2400] = ZX_GLOBAL.MS_BLESSING_TIME;
    const time = getTimeServer_HHMM();
    return time >= from && time < until;
  }

  GetFlag(): boolean {
    // A task reward alone is not enough: the VIP level and the hours must fit as well.
    return hasVip() && this.CheckActTime() && (canJoin() || hasTaskReward());
  }

  override OnCreateWindow(): void {
    const { ui } = this;
    this.tap(ui.btnJoin, () => this.OnBtnJoin());
    this.tap(ui.btnLog, () => UIMgr.Ins.OpenWindow(WND.WndMSBlessingLog));
    this.tap(ui.btnTask, () => UIMgr.Ins.OpenWindow(WND.WndMSBlessingTask));
    this.tap(ui.btnHistory, () => this.OnBtnHistory());
  }

  override OnInit(): void {
    // The same event also redraws the page through `spec`; this handler looks after the log and
    // the list of joiners.
    this.AddObserver(Evt.blessingRoundChanged, this.OnRoundArrived);
    this.AddObserver(Evt.blessingJoinersArrived, this.OnJoinersArrived);
    // An interval of 0 in the configuration falls back to 30 seconds. The timer is made anew on
    // each opening and dropped on hiding.
    this.queryTimer = new ZXTimer(s_config.Ins.QueryVal('ACT_MS_NATIONAL_TREASURE_TIME') || USUAL_QUERY_MS);
    this.subscriptions.on(this.queryTimer, Events.TIMER, this.AskServer);
    this.queryTimer.start();
    // Drawn here and when joiners arrive, not in `OnUpdateUI`, so a change in tickets or VIP level
    // does not start the ticker afresh.
    this.PartUI_Log();
  }

  override AskServer(): void {
    raffle().QueryNationalTreasureRoundReq();
  }

  override OnUpdateUI(): void {
    const { ui } = this;
    const { CurRound, JoinerNum, MaxPrg } = raffle();
    // Sorted as a copy, because `sort` works in place and would reorder the list that the raffle
    // manager handed out.
    const gifts = [...raffle().GetGiftList()].sort((a, b) => a.nNeedNum - b.nNeedNum);
    showRewards(
      ui.item,
      gifts.flatMap(({ idPackage }) => s_gift.Ins.QueryFirstItem(idPackage) ?? []),
    );
    showRewards([ui.cItem], this.info?.ArrActItem[0]?.ArrItem ?? []);
    // Shows the last three digits, without leading zeros: round 12345 reads 345, and round 12007
    // reads 7.
    ui.round.text = strFormat(ROUND, CurRound % 1000);
    // Before the first data arrives `MaxPrg` can be 0, and the bar then gets 0 instead of a
    // division by zero. Otherwise it is rounded down: 7 of 30 places give 23.
    ui.prg.value = MaxPrg && Math.floor((100 * JoinerNum) / MaxPrg);
    ui.lbl_num.text = strFormat(PLACES_LEFT, MaxPrg - JoinerNum);
    visible(ui.flagAchi, hasTaskReward());
    this.PartUI_Winer();
    this.PartUI_Btn();
  }

  override OnHideWindow(): void {
    this.ticker.stop();
    this.queryTimer?.reset();
    // Dropped so that the next `OnInit` builds its own timer.
    this.queryTimer = undefined;
    // The entrance depends on the hours too, so it is worked out again when this window goes, as
    // it does when they end.
    Observer.dispatchEvent(Evt.entrancesRebuild);
  }

  private PartUI_Log(): void {
    const joiners = raffle().GetJoinerObj(0);
    // Without joiners the whole log area is hidden, not left as an empty frame.
    visible(this.ui.gLog, joiners.length > 0);
    this.ticker.show(this.ui.DataList, joiners);
  }

  private PartUI_Winer(): void {
    const { ui } = this;
    const winners = raffle().GetAwardUser();
    for (const [n, round] of ui.winner.entries()) {
      // Slots past the last winner hide their three parts and show the sign for an empty place
      // instead.
      for (const part of [round, ui.head[n], ui.pName[n]]) visible(part, n < winners.length);
      visible(ui.gNone[n], n >= winners.length);
      if (n >= winners.length) continue;
      // Takes the winners as one per round, oldest first, ending with the round before the current
      // one. In round 12345 with three winners the slots are 12342 to 12344, shown as 2342 to
      // 2344.
      round.text = strFormat(ROUND_WON, (raffle().CurRound - winners.length + n) % 10_000);
      showJoiner(ui.head[n], ui.pName[n], winners[n]);
    }
  }

  private PartUI_Btn(): void {
    const { ui } = this;
    const tickets = amountHeld(Item.blessingTicket);
    // Below the needed VIP level the button names that level, even if the player has joined.
    ui.btnJoin.label = hasVip() ? strGet(raffle().GetJoinFlag() ? JOINED : JOIN) : strFormat(FROM_VIP, ZX_GLOBAL.MS_BLESSING_SVIP);
    setComponentGray(ui.btnJoin, !canJoin());
    visible(ui.flagJoin, canJoin());
    ui.cost_icon.source = IconInfoMgr.Ins.QueryItem(Item.blessingTicket);
    // The 1 is the price of joining, so 3 tickets read 3/1.
    ui.cost.text = `${NumValFormate(tickets)}/1`;
    SetCommonTextColor(ui.cost, tickets > 0);
  }

  private OnRoundArrived(): void {
    // Counted before the request, as the joiners of a new round are not known yet.
    const known = raffle().GetJoinerObj(0).length;
    // With no joiners known the log is redrawn at once, which hides the names of the round before.
    if (!known) this.PartUI_Log();
    // Asks just when the round has more joiners than are known here: with 4 known and 6 joined it
    // asks, with 6 known it does not. This spares a request on each timed query.
    if (known < raffle().JoinerNum) raffle().QueryNationalTreasureJoinerInfoReq(raffle().CurRound);
  }

  private OnJoinersArrived({ data: round }: Heard<'blessingJoinersArrived'>): void {
    // Joiners can arrive for another round than the current one; those leave the log as it is.
    if (round === raffle().CurRound) this.PartUI_Log();
  }

  private OnBtnJoin(): void {
    const vip = ZX_GLOBAL.MS_BLESSING_SVIP;
    // The order decides which message is seen: first the VIP level, then having joined, then the
    // ticket, then a full round. A player without a ticket is thus sent to the tasks even if the
    // round is full.
    if (!hasVip()) getWnd('WndTipVipup').OpenFor(strFormat(NEEDS_VIP, vip), vip);
    else if (raffle().GetJoinFlag()) errorTip_strGet(ALREADY_JOINED);
    else if (!amountHeld(Item.blessingTicket)) askBefore(strGet(NO_TICKET), () => UIMgr.Ins.OpenWindow(WND.WndMSBlessingTask));
    else if (raffle().isFull) errorTip_strGet(ROUND_FULL);
    else raffle().JoinNationalTreasureReq();
  }

  private OnBtnHistory(): void {
    // The history window is opened with the rounds known at this moment; with none, a message
    // takes its place.
    if (raffle().RoundList.length) WndMSBlessingHistory.Ins.Open(raffle().RoundList);
    else errorTip_strGet(NO_HISTORY);
  }

  private TimeEnd(): void {
    // The history, log and task windows are closed as well, since they would otherwise outlast the
    // raffle page they were opened from.
    for (const id of [WND.WndMSBlessingHistory, WND.WndMSBlessingLog, WND.WndMSBlessingTask, WND.WndMSBlessing]) UIMgr.Ins.CloseWindow(id);
  }
}

registerWindow('WndMSBlessing', WndMSBlessing, parts, { fullScr: { keepWnds: [] } });
registerEntrance(Func.blessingRaffle, {
  open: () => WndMSBlessing.Ins.Open(),
  // The entrance needs the function unlocked, the activity open and the clock within the hours.
  // The dot uses `GetFlag`, which checks the hours again by itself.
  shown: (func) => FuncOpen(func) && ActInfoMgr.Ins.IsOpen(BLESSING) && WndMSBlessing.Ins.CheckActTime(),
  dot: () => WndMSBlessing.Ins.GetFlag(),
});
