/*
 * Runs funds whose days are claimed with `claimLine`, like ordinary activity lines. `saleOf`
 * translates the activity's fields for the inherited page, which makes the buy button, the sale
 * time and the dot from them. The cards are drawn by `FundDayTbl`, and a tap claims, shows the
 * reward or asks whether to buy, in that order. The purchase itself goes through `OnBtnBuy` of the
 * window's single instance.
 */
import { strGet } from '#core/base/strings';
import { singleton } from '#core/host/singleton';
import { fillList } from '#core/ui/lists';
import { rows } from '#core/ui/parts';
import { registerView } from '#core/ui/views';
import { askThen } from '#core/window/askThen';
import { registerWindow } from '#core/window/WND_INFO';
import type { ActInfo } from '#game/model/ActInfo';
import { msUntil } from '#game/model/packedTimes';
import { WND } from '#game/ui/windows';
import type { PageSpec } from '../frame/page/ActPage';
import { isClaimableLine, linesOf } from '../frame/page/lines';
import { buyInAct } from '../frame/page/offers';
import { claimLine } from '../frame/page/requests';
import { registerActs } from '../frame/registry';
import { DayFundPage, dayFundParts, type FundSale } from './DayFundPage';
import { FundDayTbl } from './FundDayTbl';

const RULES = 30000000105;
const BOUGHT = 30000000106;
const DAY = 30000000107;
const BUY_QUESTION = 30000000111;

/**
 * The keys are also the list of activities registered for this page at the end, so a new id here
 * gets both its headline and the page.
 */
const HEADLINES: Readonly<Record<number, string | undefined>> = { 2731: 'fundNew01_2_png', 2732: 'fundNew01_1_png' };

export class WndActivity_fundNew_tbl extends FundDayTbl {
  protected readonly dayText = DAY;
  protected readonly reachedEffect = 'ui_wpk10';

  protected onTap(): void {
    const { id, ArrItem } = this.data.AItem;
    // The window class is declared further down. The arrow function puts off its use until the
    // player agrees, when the class exists.
    const buy = () => WndActivity_fundNew.Ins.OnBtnBuy();
    if (isClaimableLine(this.data)) claimLine(id);
    else if (ArrItem.length) this.showRewardTip();
    else askThen(strGet(BUY_QUESTION), buy);
  }
}

const parts = { ...dayFundParts, DataList: rows(WndActivity_fundNew_tbl) };

/** A fund whose days are claimed like the lines of any activity. It is sold until its end. */
export class WndActivity_fundNew extends DayFundPage<typeof parts> {
  static get Ins(): WndActivity_fundNew {
    return singleton(this);
  }

  protected readonly boughtText = BOUGHT;
  /**
   * The rule is a single id, as all funds of this page share one text.
   */
  protected readonly spec: PageSpec = { window: WND.WndActivity_fundNew, countdown: this.countdownOfFund(), rule: RULES };

  get ActID(): number {
    return this.mActID;
  }

  OnBtnBuy(): void {
    const { info } = this;
    // Guards against a second purchase, since both the button and the question on a card lead
    // here.
    if (info && !info.i64FlagExtra1) buyInAct(info.ActID, info.u32Param2);
  }

  override OnUpdateUI(): void {
    this.ui.imgDesc.source = HEADLINES[this.ActID] ?? '';
    fillList(this.ui.DataList, linesOf(this.ActID));
    this.showSale();
  }

  /**
   * The base page calls this for the button, for the dot and at each tick of the countdown, so it
   * should do no more than read.
   */
  protected saleOf({ u32Param2, i64FlagExtra1, i64FlagExtra2, endTime }: ActInfo): FundSale {
    return { packageId: u32Param2, isBought: !!i64FlagExtra1, msLeftToBuy: i64FlagExtra2 ? undefined : msUntil(endTime) };
  }
}

registerView('WndActivity_fundNew_tbl', WndActivity_fundNew_tbl, {}, 'Activity_fundNew_tblSkin');
registerWindow('WndActivity_fundNew', WndActivity_fundNew, parts);
// Object keys are strings, so they are turned back into the numbers 2731 and 2732.
registerActs(Object.keys(HEADLINES).map(Number), {
  page: 'WndActivity_fundNew',
  onlyDot: (actId) => WndActivity_fundNew.Ins.GetFlag(actId),
});
