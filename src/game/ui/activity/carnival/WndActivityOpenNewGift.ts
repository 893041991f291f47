/*
 * Runs a lottery board of up to ten prizes. A tap on btnaward sends the draw and notes which
 * prizes were already won; PlayAni receives the result and moves a highlight over the remaining
 * ones; finishRun then redraws the board and shows the gain. In between, redraws caused by events
 * are held back. UpdSkinName and OnClear bound the time in which the board listens to events and
 * counts down.
 */
import { strFormat, strGet } from '#core/base/strings';
import { errorTip_strGet } from '#core/base/tips';
import { Observer } from '#core/host/Observer';
import { ComponentEx } from '#core/ui/ComponentEx';
import { each } from '#core/ui/parts';
import { registerView } from '#core/ui/views';
import { visible } from '#core/ui/visible';
import { IconInfoMgr } from '#game/data/IconInfoMgr';
import type { ItemBase } from '#game/data/ItemBase';
import { s_item_type } from '#game/data/tables/s_item_type';
import { s_newsvr_present } from '#game/data/tables/s_newsvr_present';
import { BitTest } from '#game/model/bits';
import { amountHeld } from '#game/model/ZXComAttrMgr';
import { MsgCommon } from '#game/msg/MsgCommon';
import { RequestGuard } from '#game/msg/RequestGuard';
import { item } from '#game/ui/common/item';
import { setComponentGray } from '#game/ui/common/main/colours';
import { CheckItemNum } from '#game/ui/common/main/spending';
import { openRules, openWaysTo } from '#game/ui/common/openTips';
import { getWnd } from '#game/ui/getWnd';
import { WND } from '#game/ui/windows';
import { clearTimeOut, setTimeOut } from '#platform/time/Ticker';
import { Component } from '#platform/ui/Component';
import { Button } from '#platform/ui/controls/Button';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { UIComponent } from '#platform/ui/UIComponent';
import { Evt } from '#wire/Evt';
import { UserRecord } from '#wire/UserRecord';
import { ActWndCloseMgr } from '../frame/page/ActWndCloseMgr';
import { Countdown } from '../frame/page/Countdown';
import { hasDrawsLeft, lotteryState, lotteryTimeLeft, nextDraw, stepsOfRun } from './actOpenNewGift';

const RULES = 440000645;
const COST = 440000646;
const NO_DRAWS_LEFT = 440000647;
const FREE = 440000648;

const SLOTS = 10;
/**
 * Slots count from 1, so 0 matches no frame and clears the highlight.
 */
const NO_SLOT = 0;
const STEP_MS = 100;
/**
 * Added to STEP_MS on the last slot, which therefore stays lit for 600 ms.
 */
const PAUSE_MS = 500;

const parts = {
  item: each(Component, 1, SLOTS),
  /** The mark of a prize that has been won. */
  g_inForm: each(UIComponent, 1, SLOTS),
  img_sel: each(UIComponent, 1, SLOTS),
  my_item_icon: Image,
  my_item_num: Label,
  icon: Image,
  lnum: Label,
  left_time: Label,
  btnRule: Button,
  btnAdd: Button,
  btnaward: Button,
};

/** The lottery inside the carnival. The server draws; a highlight runs over the prizes that are left and stops on the one drawn. */
export class WndActivityOpenNewGift extends ComponentEx<typeof parts> {
  private isStarted = false;
  private mShowList: ItemBase[] = [];
  /** The prizes that were won when the last draw was sent, as bits. */
  private lastflag = 0;
  /** Whether the highlight is running. */
  private bPlay = false;
  /** What the last draw has brought, until it is shown. */
  private won: readonly ItemBase[] = [];
  private stepTimer = 0;

  private readonly drawGuard = new RequestGuard([Evt.userRecordArrived, UserRecord.newServerLottery]);
  private readonly countdown = new Countdown(this, {
    to: lotteryTimeLeft,
    // When the time is up, the whole carnival window is closed, not just this board.
    onEnd: () => ActWndCloseMgr.Ins.DoClose(WND.WndOpenServiceCarnival),
  });

  /** Called when the carnival shows it. */
  UpdSkinName(): void {
    this.isStarted = true;
    Observer.addEventListenerGroup([Evt.newDay, Evt.bagRecordChanged], this.redrawAtRest, this);
    Observer.addEventListener(Evt.relogin, this.forgetWon, this);
    this.redrawAtRest();
    this.countdown.start();
  }

  /** If the player leaves while the highlight runs, he sees at once what he has won. */
  OnClear(): void {
    this.countdown.stop();
    clearTimeOut(this.stepTimer);
    Observer.removeEventListenerGroup([Evt.newDay, Evt.bagRecordChanged], this.redrawAtRest, this);
    Observer.removeEventListener(Evt.relogin, this.forgetWon, this);
    this.showWon();
    // With the list empty, a result that arrives after closing finds no open slot and is shown
    // without a run.
    this.mShowList = [];
    this.isStarted = this.bPlay = false;
    this.lastflag = 0;
  }

  override OnCreate(): void {
    this.tap(this.ui.btnRule, () => openRules(RULES));
    this.tap(this.ui.btnAdd, () => this.OnBtnAdd());
    this.tap(this.ui.btnaward, () => this.OnBtnAward());
    // A start before the skin existed drew nothing, because OnUpdateUI returns without curSkin; it
    // is repeated now that there is a ui to draw.
    if (this.isStarted) this.UpdSkinName();
  }

  OnUpdateUI(): void {
    if (!this.curSkin) return;
    this.ShowMainGift();
    this.ShowMainCost();
    this.highlight(NO_SLOT);
  }

  /** Lets the highlight run to the prize. If it cannot run, the result is shown at once. */
  PlayAni(items: readonly ItemBase[]): void {
    // A slot is its bit number plus 1. With four prizes and a lastflag of binary 101, slots 2 and
    // 4 are open. The bits date from before the draw, so the prize just drawn is still among the
    // open ones.
    const open = this.mShowList.flatMap((_, i) => (BitTest(this.lastflag, i) ? [] : i + 1));
    // Entries with a negative amount are not considered as the prize, but they stay in won.
    const gained = items.filter(({ itemNum }) => itemNum >= 0);
    this.won = items;
    if (!this.curSkin || !open.length || !gained.length) {
      this.finishRun();
      return;
    }
    // The prize is found by type and total amount, as the items carry no slot. From 5 and 5 of
    // type 1100 and 1 of type 1200, the lowest type gives 1100 with an amount of 10.
    const type = Math.min(...gained.map(({ itemType }) => itemType));
    const amount = gained.reduce((sum, { itemType, itemNum }) => (itemType === type ? sum + itemNum : sum), 0);
    // The index counts within open, not within all slots. No match gives -1, which is raised to 0
    // below, so the run is aimed at the first open slot.
    const wonIndex = open.map((slot) => this.mShowList[slot - 1]).findIndex((prize) => prize.itemType === type && prize.itemNum === amount);
    this.bPlay = true;
    this.run([open[0], ...stepsOfRun(open, Math.max(0, wonIndex))]);
  }

  protected override removedFromStage(): void {
    super.removedFromStage();
    this.OnClear();
  }

  private run([slot, ...next]: readonly number[]): void {
    this.highlight(slot);
    clearTimeOut(this.stepTimer);
    // For slots 2, 4 and 7 the highlight moves on after 100 ms each time, and finishRun follows
    // 600 ms after 7 was lit.
    this.stepTimer = next.length ? setTimeOut(() => this.run(next), this, STEP_MS) : setTimeOut(this.finishRun, this, STEP_MS + PAUSE_MS);
  }

  private finishRun(): void {
    this.bPlay = false;
    if (this.isStarted) this.OnUpdateUI();
    this.showWon();
  }

  private showWon(): void {
    const { won } = this;
    // Cleared before the items are handed over, so that a later call does not show the same result
    // again.
    this.forgetWon();
    if (won.length) getWnd('WndFlyGetItem2').AddItem(won);
  }

  private forgetWon(): void {
    this.won = [];
  }

  /** Redraws the board, but not while the highlight runs: that would give the prize away. */
  private redrawAtRest(): void {
    // The guard covers the time between sending the draw and its reply, when bPlay is not yet set.
    if (!this.bPlay && !this.drawGuard.busy) this.OnUpdateUI();
  }

  private highlight(slot: number): void {
    for (const [n, frame] of this.ui.img_sel.entries()) visible(frame, n === slot);
  }

  private ShowMainGift(): void {
    const { stage, wonBits } = lotteryState();
    this.mShowList = s_newsvr_present.Ins.QueryItemArr(stage).slice(0, SLOTS);
    // Bit n - 1 belongs to slot n: a wonBits of binary 100 marks slot 3.
    for (const [n, mark] of this.ui.g_inForm.entries()) visible(mark, BitTest(wonBits, n - 1));
    for (const [i, prize] of this.mShowList.entries()) item.SetBase(this.ui.item[i + 1], prize);
  }

  /** Shows the cost of the next draw; when none is left, that of the last one. */
  private ShowMainCost(): void {
    const { ui } = this;
    const { stage, draws } = lotteryState();
    const draw = nextDraw() ?? s_newsvr_present.Ins.QueryItem(stage, draws);
    const itemType = draw?.sk_cost_item_type ?? 0;
    ui.my_item_icon.source = ui.icon.source = IconInfoMgr.Ins.QueryItem(itemType);
    ui.my_item_num.text = String(amountHeld(itemType));
    setComponentGray(ui.btnaward, !hasDrawsLeft());
    if (draw) ui.lnum.text = draw.sk_cost_item_num > 0 ? strFormat(COST, draw.sk_cost_item_num) : strGet(FREE);
  }

  private OnBtnAward(): void {
    if (this.bPlay) return;
    const draw = nextDraw();
    // The checks run in order: draws left, enough of the cost item, then a send that the guard may
    // refuse. lastflag changes only if the draw went out.
    if (!hasDrawsLeft()) errorTip_strGet(NO_DRAWS_LEFT);
    else if (draw && CheckItemNum(draw.sk_cost_item_type, draw.sk_cost_item_num, true) && this.drawGuard.send(MsgCommon.NewSvrLottery()))
      this.lastflag = lotteryState().wonBits;
  }

  private OnBtnAdd(): void {
    // The ticket is taken from the stage's first draw, so it is found even when no draw is left.
    const first = s_newsvr_present.Ins.QueryItem(lotteryState().stage, 1);
    const ticket = first && s_item_type.Ins.Query(first.sk_cost_item_type);
    if (ticket) openWaysTo(ticket.sk_id);
  }
}

registerView('WndActivityOpenNewGift', WndActivityOpenNewGift, parts, 'Activity_new_giftSkin');
