/*
 * Shows one of two turntables at a time and runs its draws, refreshes, prize lights and winners'
 * log. A draw or refresh button only sends a request; the answer goes to LuckyRouletteMgr, which
 * keeps the ring and calls back into the window, and the parts are then filled from slotsOfRing
 * and refreshOf. LuckTurnType decides what is on the screen, while drawnType ties an answer to the
 * turntable it was asked for. A draw blocks further draws, refreshes and tab changes until its
 * lights have landed. Both timers start with OnInit and are reset in OnHideWindow.
 */
import { strFormat, strGet } from '#core/base/strings';
import { errorTip_strGet } from '#core/base/tips';
import { ZXTimer } from '#core/base/ZXTimer';
import { Observer } from '#core/host/Observer';
import { singleton } from '#core/host/singleton';
import { each, rows } from '#core/ui/parts';
import { selectOnly } from '#core/ui/selectOnly';
import { visible } from '#core/ui/visible';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { registerWindow } from '#core/window/WND_INFO';
import { IconInfoMgr } from '#game/data/IconInfoMgr';
import { ItemBase } from '#game/data/ItemBase';
import { s_config } from '#game/data/tables/s_config';
import { s_gift } from '#game/data/tables/s_gift';
import { s_turntable_cost } from '#game/data/tables/s_turntable_cost';
import { s_turntable_point } from '#game/data/tables/s_turntable_point';
import { canDrawMany, LuckyRouletteFlag } from '#game/flag/activity/LuckyRouletteFlag';
import { FuncOpen } from '#game/flag/check';
import { getTimeLeft2Str } from '#game/model/timeTexts';
import { amountHeld } from '#game/model/ZXComAttrMgr';
import { ZXEMoneyBox } from '#game/model/ZXEMoneyBox';
import { releaseSpendingTips } from '#game/msg/heldTips';
import { MsgVD } from '#game/msg/MsgVD';
import { ClaimGuard, RequestGuard } from '#game/msg/RequestGuard';
import { showImage } from '#game/ui/common/fill';
import { item } from '#game/ui/common/item';
import { setComponentGray } from '#game/ui/common/main/colours';
import { openRules } from '#game/ui/common/openTips';
import { playOnce } from '#game/ui/common/playOnce';
import { registerEntrance } from '#game/ui/entrances';
import { Subscriptions } from '#game/ui/hub/Subscriptions';
import { WND } from '#game/ui/windows';
import { Events } from '#platform/events/GameEvent';
import { Component } from '#platform/ui/Component';
import { Button } from '#platform/ui/controls/Button';
import { CheckBox } from '#platform/ui/controls/CheckBox';
import { ToggleButton } from '#platform/ui/controls/ToggleButton';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { TweenGroup } from '#platform/ui/TweenGroup';
import { UIComponent } from '#platform/ui/UIComponent';
import { Evt } from '#wire/Evt';
import { Func } from '#wire/Func';
import { Item } from '#wire/Item';
import * as wire from '#wire/MsgVD';
import { showHeld } from '../draws/holdings';
import { LogTicker } from '../draws/LogTicker';
import { PrizeFlights } from '../draws/PrizeFlights';
import { newestFirst } from '../draws/publicLog';
import { checkDiamonds } from '../draws/questions';
import { showPrizes } from '../draws/showPrizes';
import { showGiftSlot } from '../frame/page/giftSlot';
import { LuckyRouletteMgr } from './LuckyRouletteMgr';
import { refreshOf, slotsOfRing } from './ring';
import { WndTurnCardTbl } from './rows';
import { GetShowSpeGiftIndex, TURNTABLE_TYPE, TURNTABLES } from './turntables';
import { WndLuckyRouletteGift } from './WndLuckyRouletteGift';
import { WndLuckyRouletteLog } from './WndLuckyRouletteLog';
import { WndLuckyRouletteRate } from './WndLuckyRouletteRate';

const PROGRESS = 10000081;
const TOO_FEW_TOKENS = 22000302;
const DRAW_TIMES = 22000303;
const CLAIM = 30000276;
const STILL_TURNING = 310000422;
const FREE_REFRESH = 320000026;
const CLAIMABLE_COLOUR = 0x4dff1d;
const PLAIN_COLOUR = 0xffffff;
const COUNTDOWN_MS = 500;
/**
 * With eight lights, one round of the ring takes 8 * 750 ms, which is 6 seconds.
 */
const CHASE_STEP_MS = 750;
/** The numbers of the parts that show the two costs. */
const [SINGLE, MULTI] = [0, 1];

/**
 * The numbers of the repeated parts carry meaning: btnLuck is numbered by turntable type from 1,
 * item and eff by the place on the ring from 0, and flag_luckTurn by flag bit from 0.
 */
const parts = {
  bg: Image,
  qua_eff: each(Image, 0, 3),
  btnLuck: each(ToggleButton, 1, 2),
  flag_luckTurn: each(UIComponent, 0, 1),
  item: each(Component, 0, 7),
  eff: each(UIComponent, 0, 7),
  aniG: UIComponent,
  ani: TweenGroup,
  btnOne: Button,
  btnAuto: Button,
  flag_canRotate: UIComponent,
  animFlag: CheckBox,
  txt_get_1: Label,
  txt_get_10: Label,
  costIcon_1: Image,
  costIcon_10: Image,
  itemIcon: Image,
  itemNum: Label,
  btnRefresh: Button,
  g_leftTime: UIComponent,
  leftTime: Label,
  giftItem: Component,
  txt_prg: Label,
  eftCanget: UIComponent,
  flag_canGet: UIComponent,
  ListLog: rows(WndTurnCardTbl),
  btnMoreLog: Button,
  btnMore: Button,
  btnRule: Button,
};

/** The lucky roulette: two turntables, each with a ring of prizes that can be refreshed, and a ladder of point rewards. */
export class WndLuckyRoulette extends UIBase<typeof parts> {
  static get Ins(): WndLuckyRoulette {
    return singleton(this);
  }

  /**
   * These strings name fields of this class, so renaming one of the fields means changing its
   * string here too.
   */
  static readonly keptAtRelogin = ['isPlayAnim', 'mCanRotateFlag'];

  /**
   * The turntable on the screen. OnInit sets it back to the first one.
   */
  private LuckTurnType = TURNTABLE_TYPE.TT_TYPE_LUCK;
  /**
   * The check box shows the opposite: ticked means that the lights are skipped.
   */
  private isPlayAnim = true;
  /**
   * True until Open first gets past the check of the function; from then on bits 2 and 3 no longer
   * count in OnCanGetFlag.
   */
  private mCanRotateFlag = true;
  /**
   * True from the arrival of a refreshed ring until its animation ends or the window is hidden.
   * Meanwhile the chasing light rests and another refresh is ignored.
   */
  private IsFreshAni = false;
  /** The turntable of the last draw. It is not the one on the screen if the window was opened again before the answer came. */
  private drawnType = TURNTABLE_TYPE.TT_TYPE_LUCK;
  /**
   * A rune that IsOneRune took over during a draw. OnRetGetOne shows it in place of the prize on
   * the ring. It must not outlive its draw, so a new draw, a result and hiding the window each
   * clear it.
   */
  private mRuneItem?: ItemBase;
  private readonly drawing = new RequestGuard(wire.parseTurntableRet);
  private readonly refreshing = new RequestGuard(wire.parseUserTurntableInfo);
  private readonly asking = new ClaimGuard(wire.parseUserTurntableRecList);
  private readonly flights = new PrizeFlights();
  private readonly ticker = new LogTicker();
  private readonly timer = new ZXTimer(COUNTDOWN_MS);
  private readonly chaseTimer = new ZXTimer(CHASE_STEP_MS);
  private readonly subscriptions = new Subscriptions(this);

  /** Whether a draw is under way, from its request until its last light has landed. */
  private get isPlaying(): boolean {
    // Both halves are needed: the guard covers the wait for the answer, the flights cover the
    // lights that follow it.
    return this.drawing.busy || this.flights.busy;
  }

  private get turntable() {
    return TURNTABLES[this.LuckTurnType];
  }

  Open(): void {
    if (!FuncOpen(Func.luckyRoulette, true)) return;
    if (this.curSkin) this.OnUpdateUI();
    else UIMgr.Ins.OpenWindow(WND.WndLuckyRoulette);
    // Cleared only after the function was found open, so a refused attempt keeps the red dot for
    // multi draws.
    this.mCanRotateFlag = false;
  }

  GetCanRotateFlag(): boolean {
    return this.mCanRotateFlag;
  }

  /** The red dot of the roulette. Being able to pay for a multi draw counts only until the window has been opened once. */
  OnCanGetFlag(): boolean {
    return (this.mCanRotateFlag ? [0, 1, 2, 3] : [0, 1]).some((bit) => LuckyRouletteFlag.Ins.GetFlag(bit));
  }

  /**
   * The rune is read here, as an argument, before showResult clears the field.
   */
  OnRetGetOne(slotNumbers: readonly number[]): void {
    this.showResult(slotNumbers, this.ui.btnOne, this.mRuneItem);
  }

  /**
   * LuckyRouletteMgr also calls this with an empty list when a draw was refused. Then showResult
   * only drops the held rune and shows nothing.
   */
  OnRetGetAll(slotNumbers: readonly number[]): void {
    this.showResult(slotNumbers, this.ui.btnAuto);
  }

  OnNotifyTurnTableRec(isFull: boolean): void {
    // An update of a single slot does not redraw the ring at once. After a draw the ring is
    // redrawn when the lights have landed, so a prize does not turn grey ahead of its light.
    if (!isFull || !this.curSkin) return;
    // While a refresh is unanswered, a full list is taken as the new ring and goes through the
    // animation, whose end redraws the window. Any other full list is drawn directly.
    if (this.refreshing.busy) this.OnReFreshRet();
    else this.PartUI_LuckyTurnInfo();
  }

  OnReFreshRet(): void {
    const { ui } = this;
    // The prizes and glows stay hidden under the animation. OnFreshAniEnd brings them back through
    // OnUpdateUI.
    for (const part of [...ui.item, ...ui.qua_eff]) visible(part, false);
    visible(ui.aniG, true);
    ui.ani.play(0);
    this.IsFreshAni = true;
    releaseSpendingTips();
  }

  /** Lets a light go round the ring. It rests during draws and refreshes. */
  OnEffRun(): void {
    this.subscriptions.on(this.chaseTimer, Events.TIMER, this.OnChaseStep);
    this.chaseTimer.start();
  }

  /** Shows the reward of a rung. */
  AddGift(items: readonly ItemBase[]): void {
    showPrizes(items);
    if (this.curSkin) this.OnUpdateUI();
  }

  /** Whether a new rune is the prize of a draw, which this window shows itself. */
  IsOneRune(itemType: number, amount: number): boolean {
    // Counts only between the request and its answer, so the rune has to be reported before the
    // draw's result. False means that the window has not taken the rune over.
    if (!this.curSkin || !this.drawing.busy) return false;
    this.mRuneItem = new ItemBase(itemType, amount);
    return true;
  }

  override OnCreateWindow(): void {
    const { ui } = this;
    this.tap(ui.btnLuck, (type) => this.OnBtnTurntable(type));
    this.tap(ui.btnOne, () => this.OnBtnDraw(SINGLE));
    this.tap(ui.btnAuto, () => this.OnBtnDraw(MULTI));
    this.tap(ui.btnRefresh, () => this.OnBtnRefresh());
    this.tap(ui.btnRule, () => openRules(this.turntable.rule));
    this.tap(ui.btnMore, () => WndLuckyRouletteRate.Ins.Open(this.LuckTurnType));
    this.tap(ui.btnMoreLog, () => WndLuckyRouletteLog.Ins.Open(this.LuckTurnType));
    this.tap(ui.giftItem, () => WndLuckyRouletteGift.Ins.Open(this.LuckTurnType));
    this.tap(ui.animFlag, () => {
      this.isPlayAnim = !this.isPlayAnim;
    });
  }

  override OnInit(): void {
    // drawnType is left alone here, so a late answer to a draw from before the window was closed
    // is still matched with its own ring.
    this.LuckTurnType = TURNTABLE_TYPE.TT_TYPE_LUCK;
    this.AddObserver(Evt.recordLogChanged, this.PartUI_Log);
    this.subscriptions.onFlag(LuckyRouletteFlag.Ins, this.Onflag);
    this.subscriptions.on(this.timer, Events.TIMER, this.OnTimer);
    this.subscriptions.on(this.ui.ani, Events.COMPLETE, this.OnFreshAniEnd);
    this.timer.start();
    this.OnEffRun();
    this.PartUI_Log();
  }

  override AskServer(): void {
    // Covers the logs of both turntables, not just the one shown, since changing the tab only
    // displays a log and does not ask for it.
    for (const { log } of Object.values(TURNTABLES)) ZXEMoneyBox.Ins.UpdateLog(log);
  }

  override OnUpdateUI(): void {
    const { ui, LuckTurnType: type } = this;
    this.PartUI_Tabs();
    ui.bg.source = `ywbg318_${type}_png`;
    for (const glow of ui.qua_eff) {
      glow.source = `ywwd171_${type}_png`;
      visible(glow, true);
    }
    ui.animFlag.selected = !this.isPlayAnim;
    // Asks when the ring is missing and also when it is empty. OnTimer asks only for a missing
    // one, so an empty ring does not cause a request at every tick.
    if (!LuckyRouletteMgr.Ins.GetLuckTurnRec(type)?.num) this.askForRing();
    this.PartUI_LuckyTurnInfo();
    this.Onflag();
  }

  override OnHideWindow(): void {
    this.timer.reset();
    this.chaseTimer.reset();
    this.ticker.stop();
    // Without this, lights cut off by closing could leave isPlaying true and block the next draw.
    this.flights.cancel();
    this.endFreshAni();
    this.mRuneItem = undefined;
    Observer.dispatchEvent(Evt.entrancesRebuild);
  }

  private PartUI_Tabs(): void {
    selectOnly(this.ui.btnLuck, this.LuckTurnType);
  }

  private PartUI_LuckyTurnInfo(): void {
    const { ui } = this;
    // The result leaves out slots without a record or row, so an index in it need not be the
    // place. If place 2 is left out, index 2 holds place 3, hence the search by place.
    const slots = slotsOfRing(this.LuckTurnType);
    for (const [place, control] of ui.item.entries()) {
      const slot = slots.find((one) => one.place === place);
      visible(control, !!slot);
      if (slot) item.SetBase(control, slot.prize);
      setComponentGray(control, !!slot?.isGone);
    }
    this.PartUI_Costs();
    this.PartUI_Refresh();
    this.PartUI_Points();
  }

  private PartUI_Costs(): void {
    const { ui } = this;
    // The first row is the single draw and the second the multi draw, the same order that SINGLE
    // and MULTI index in OnBtnDraw.
    const [single, multi] = s_turntable_cost.Ins.Query(this.LuckTurnType);
    showHeld(ui.itemIcon, ui.itemNum, this.turntable.token);
    // Has to follow showHeld, because both buttons copy the icon of the token from the part filled
    // there.
    ui.costIcon_1.source = ui.costIcon_10.source = ui.itemIcon.source;
    // With fewer than two rows the labels and costs keep what they showed before.
    if (!multi) return;
    ui.btnOne.label = strFormat(DRAW_TIMES, single.sk_num);
    ui.btnAuto.label = strFormat(DRAW_TIMES, multi.sk_num);
    ui.txt_get_1.text = String(single.sk_cost_num);
    ui.txt_get_10.text = String(multi.sk_cost_num);
  }

  private PartUI_Refresh(): void {
    const { ui } = this;
    // A free refresh still cooling down has a price. With free ones left and 30 seconds to wait,
    // the countdown shows 30 seconds and the button the price in diamonds; at 0 the price becomes
    // 0 and the button shows the free text.
    const { hasFreeOnes, waitMs, price } = refreshOf(this.LuckTurnType);
    visible(ui.g_leftTime, hasFreeOnes);
    ui.leftTime.text = getTimeLeft2Str(waitMs);
    ui.btnRefresh.label = price ? String(price) : strGet(FREE_REFRESH);
    showImage(ui.btnRefresh, 'iconDisplay', price ? IconInfoMgr.Ins.QueryItem(Item.diamonds) : undefined);
  }

  private PartUI_Points(): void {
    const { ui, LuckTurnType: type } = this;
    const { Ins: roulette } = LuckyRouletteMgr;
    const ladder = s_turntable_point.Ins.Query(type);
    const claimed = roulette.claimedRungs(type);
    // Rungs count from 1 and the array from 0, so the number of claimed rungs is the index of the
    // next one. After rung 2, ladder[2] is the third rung.
    visible(ui.flag_canGet, roulette.canClaim(type, ladder[claimed]));
    // The special rung's number also counts from 1, so 5 picks ladder[4]. Without one, 0 - 1 gives
    // index -1, which finds nothing, and the gift slot stays as it was.
    const special = ladder[(GetShowSpeGiftIndex(s_config.Ins.QueryComment(this.turntable.specials).map(Number), claimed) ?? 0) - 1];
    if (!special) return;
    const canClaim = roulette.canClaim(type, special);
    ui.txt_prg.text = canClaim ? strGet(CLAIM) : strFormat(PROGRESS, amountHeld(this.turntable.points), special.sk_point);
    ui.txt_prg.textColor = canClaim ? CLAIMABLE_COLOUR : PLAIN_COLOUR;
    showGiftSlot(ui.giftItem, s_gift.Ins.QueryFirstItem(special.sk_gift), { shines: canClaim, hasTip: false, holder: ui.eftCanget });
  }

  private PartUI_Log(): void {
    this.ticker.show(this.ui.ListLog, newestFirst(this.turntable.log));
  }

  private Onflag(): void {
    const { Ins: flag } = LuckyRouletteFlag;
    visible(this.ui.flag_canRotate, canDrawMany(this.LuckTurnType));
    // Each tab's dot joins two bits: bits 0 and 2 for the first turntable, 1 and 3 for the second.
    for (const [bit, dot] of this.ui.flag_luckTurn.entries()) visible(dot, flag.GetFlag(bit) || flag.GetFlag(bit + 2));
  }

  private OnTimer(): void {
    // Repeats the question at each tick until a full list has been stored, which covers a first
    // request that brought no ring.
    if (!LuckyRouletteMgr.Ins.GetLuckTurnRec(this.LuckTurnType)) this.askForRing();
    this.PartUI_Refresh();
  }

  private OnChaseStep(): void {
    const slots = [...this.ui.eff];
    // The remainder wraps the count round the ring: with eight lights, a count of 9 plays the
    // light at place 1.
    if (!this.isPlaying && !this.IsFreshAni) playOnce(slots[this.chaseTimer.currentCount % slots.length], 'ui_xyzp01');
  }

  private askForRing(): void {
    this.asking.send(MsgVD.CreateQueryTurntableRec(this.LuckTurnType));
  }

  /** Changes the turntable, but not during a draw: a result does not say which turntable it belongs to. */
  private OnBtnTurntable(type: TURNTABLE_TYPE): void {
    if (this.isPlaying) errorTip_strGet(STILL_TURNING);
    else if (type !== this.LuckTurnType) {
      // Must change first, since both the log and the update below read it.
      this.LuckTurnType = type;
      this.PartUI_Log();
      this.OnUpdateUI();
    }
    // Runs even when the turntable stays the same, so that a refused tap leaves the tab of the
    // shown turntable marked.
    this.PartUI_Tabs();
  }

  private OnBtnDraw(row: number): void {
    // A cost row that is missing is refused with the same tip as too few tokens.
    const cost = s_turntable_cost.Ins.Query(this.LuckTurnType)[row];
    if (this.isPlaying) errorTip_strGet(STILL_TURNING);
    else if (!cost || amountHeld(this.turntable.token) < cost.sk_cost_num) errorTip_strGet(TOO_FEW_TOKENS);
    else {
      // A draw that was never answered may have left its rune here.
      this.mRuneItem = undefined;
      // Kept separately because the answer carries only slot numbers, and the window may show the
      // other turntable by then.
      this.drawnType = this.LuckTurnType;
      this.drawing.send(MsgVD.CreateTurntableReq(this.LuckTurnType, cost.sk_num));
    }
  }

  private OnBtnRefresh(): void {
    if (this.isPlaying || this.IsFreshAni) return;
    const { price } = refreshOf(this.LuckTurnType);
    // The last argument is 1 for a free refresh and 0 for a paid one.
    if (checkDiamonds(price)) this.refreshing.send(MsgVD.CreateRefreshTurntableReq(this.LuckTurnType, price ? 0 : 1));
  }

  private OnFreshAniEnd(): void {
    this.endFreshAni();
    this.OnUpdateUI();
  }

  /**
   * Shared by the natural end and by hiding the window, so a refresh cut short does not leave the
   * flag set and the refresh button dead.
   */
  private endFreshAni(): void {
    this.ui.ani.stop();
    visible(this.ui.aniG, false);
    this.IsFreshAni = false;
  }

  private showResult(slotNumbers: readonly number[], from: Button, rune?: ItemBase): void {
    // Cleared before the check for an open window, so an answer that comes after closing also
    // drops the rune.
    this.mRuneItem = undefined;
    if (!this.curSkin) return;
    const slots = slotsOfRing(this.drawnType).map(({ place, prize }) => ({ place, prize, control: this.ui.eff[place] }));
    // Results count from 1 and places from 0, so result 1 is the prize at place 0. A slot drawn
    // twice gives its prize twice, and a number without a slot gives none.
    const prizes = slotNumbers.flatMap((number) => slots.find(({ place }) => place === number - 1)?.prize ?? []);
    const results = rune ? [rune] : prizes;
    if (!results.length) return;
    // The lights are also skipped when the other turntable is on the screen, as they would run
    // round the wrong ring. The prizes are shown either way.
    this.flights.play({ results, slots, from, skip: !this.isPlayAnim || this.drawnType !== this.LuckTurnType }, () => {
      showPrizes(results);
      this.PartUI_LuckyTurnInfo();
    });
  }
}

registerWindow('WndLuckyRoulette', WndLuckyRoulette, parts, { fullScr: { keepWnds: [] } });
registerEntrance(Func.luckyRoulette, {
  open: () => WndLuckyRoulette.Ins.Open(),
  dot: (func) => FuncOpen(func) && LuckyRouletteFlag.Ins.GetFlagAll(),
});
