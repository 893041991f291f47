/*
 * Sells funds that pay by the day, pays out their days and lets the player make up missed ones for
 * an item. `saleOf` is the base for most decisions: it reads the purchase from `i64FlagExtra2` and
 * gives a time left only for a fund that is not bought. From it follow the buy button, whether a
 * fund is open, its tab and the entrance at the end. Pictures, texts and the grouping by function
 * come from `fundVariants`. A tap on a day goes to the window's single instance to buy, or through
 * `operateAct` to claim.
 */
import { strFormat, strGet } from '#core/base/strings';
import { singleton } from '#core/host/singleton';
import { fillList } from '#core/ui/lists';
import { rows } from '#core/ui/parts';
import { registerView } from '#core/ui/views';
import { askThen } from '#core/window/askThen';
import { registerWindow } from '#core/window/WND_INFO';
import { s_item_type } from '#game/data/tables/s_item_type';
import { FuncOpen } from '#game/flag/check';
import type { ActInfo } from '#game/model/ActInfo';
import { ActInfoMgr } from '#game/model/ActInfoMgr';
import { msUntil } from '#game/model/packedTimes';
import { TimeSeviceGet } from '#game/net/TimeSeviceGet';
import { CheckItemNum } from '#game/ui/common/main/spending';
import { registerEntrance } from '#game/ui/entrances';
import { getWnd } from '#game/ui/getWnd';
import { WND } from '#game/ui/windows';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { Func } from '#wire/Func';
import type { PageSpec } from '../frame/page/ActPage';
import { type ActLine, linesOf } from '../frame/page/lines';
import { buyInAct } from '../frame/page/offers';
import { operateAct } from '../frame/page/requests';
import { registerActs } from '../frame/registry';
import { DayFundPage, dayFundParts, type FundSale } from './DayFundPage';
import { FundDayTbl } from './FundDayTbl';
import { dayOfLine, endOfSale, needsMakeUp, stateOfFundDay } from './fundDays';
import { FUND_VARIANTS, fundsOfGetway, variantOf } from './fundVariants';

const DAY = 310000001;
const BOUGHT = 10400009;
const BUY_QUESTION = 320000582;
const MAKE_UP_QUESTION = 320000583;

/** The operations of a day fund. */
const [CLAIM, MAKE_UP] = [1, 2];

export class WndAct_Monthfund_tbl extends FundDayTbl {
  protected readonly dayText = DAY;
  protected readonly reachedEffect = 'ui_wpk';

  override OnDataChg(): void {
    super.OnDataChg();
    // The base draws everything but the card's background, which depends on the fund's variant.
    this.ui.imgTbl.source = variantOf(this.data.ActID).img_tbl;
  }

  protected onTap(info: ActInfo): void {
    const { ActID, AItem: line } = this.data;
    const state = stateOfFundDay(info, line);
    // The purchase is tested first, so before it a tap on any day, even a missed one, leads to the
    // question whether to buy.
    if (!info.i64FlagExtra2) WndAct_Monthfund.Ins.OnBtnBuy();
    else if (state === 'missed') offerMakeUp(this.data);
    else if (state === 'reached') operateAct(ActID, [needsMakeUp(info, dayOfLine(line)) ? MAKE_UP : CLAIM, line.id]);
    else this.showRewardTip();
  }
}

function offerMakeUp({ ActID, AItem: { id, u32Param2: itemType, u32Param3: amount } }: ActLine): void {
  // The item count is checked only when the player agrees, so what counts is the amount owned at
  // that moment. If the check fails, nothing is sent.
  const makeUp = () => CheckItemNum(itemType, amount, true) && operateAct(ActID, [MAKE_UP, id]);
  askThen(strFormat(MAKE_UP_QUESTION, amount, s_item_type.Ins.QueryName(itemType)), makeUp);
}

const parts = { ...dayFundParts, DataList: rows(WndAct_Monthfund_tbl), imgBg: Image, imgList: Image, imgTime: Image, getTimeDesc: Label };

/** Funds that pay for each day on which the player is there. A missed day can be made up. */
export class WndAct_Monthfund extends DayFundPage<typeof parts> {
  static get Ins(): WndAct_Monthfund {
    return singleton(this);
  }

  protected readonly boughtText = BOUGHT;
  /**
   * `countdownOfFund` runs while the fields are being set, so it may build callbacks but must not
   * read `ui` or `info` itself.
   */
  protected readonly spec: PageSpec = {
    window: WND.WndAct_Monthfund,
    countdown: this.countdownOfFund(),
    // A function, because the rule text differs between the variants that share this page.
    rule: (actId) => variantOf(actId).strID_rule,
  };

  GetAllFlag(func: number): boolean {
    return fundsOfGetway(func).some((actId) => this.GetFlag(actId));
  }

  /** The first fund of a function that can still be bought, and for how many milliseconds. */
  GetBuyLefTime(func: number): { readonly actID: number; readonly leftTime: number } {
    for (const actID of fundsOfGetway(func)) {
      const info = ActInfoMgr.Ins.QueryActInfo(actID);
      // Missing info and a bought fund both become 0 here. A sale that is over gives a negative
      // number, so the test below passes over all three.
      const leftTime = (info && this.saleOf(info).msLeftToBuy) ?? 0;
      if (leftTime > 0) return { actID, leftTime };
    }
    return { actID: 0, leftTime: 0 };
  }

  /** A fund is open until its sale ends. For a player who has bought it, it is open until its own end. */
  CheckIsOpen(actId: number): boolean {
    const info = ActInfoMgr.Ins.QueryActInfo(actId);
    // The fund's end counts only when `msLeftToBuy` is undefined, that is, after the purchase.
    // This needs `??`: with `||`, a sale that ends at this very moment would give 0 and fall
    // through to the fund's end, leaving an unbought fund open.
    return !!info && (this.saleOf(info).msLeftToBuy ?? msUntil(info.endTime)) > 0;
  }

  GetOpenActID(func: number): number {
    return fundsOfGetway(func).find((actId) => this.CheckIsOpen(actId)) ?? 0;
  }

  OnBtnBuy(): void {
    const { info } = this;
    // Does nothing once the fund is bought, so the buy button and the day cards can both call it
    // without a test of their own.
    if (info && !info.i64FlagExtra2) askThen(strGet(BUY_QUESTION), () => buyInAct(info.ActID, info.u32Param5));
  }

  override OnUpdateUI(): void {
    const { ui } = this;
    const variant = variantOf(this.mActID);
    ui.imgBg.source = variant.img_bg;
    ui.imgDesc.source = variant.img_desc;
    ui.imgList.source = variant.img_list;
    ui.imgTime.source = variant.img_time;
    ui.descBtn.text = strGet(variant.strID_tip);
    ui.getTimeDesc.strokeColor = ui.getTime.strokeColor = variant.strokeColor_time;
    fillList(ui.DataList, linesOf(this.mActID));
    this.showSale();
  }

  protected saleOf(info: ActInfo): FundSale {
    const isBought = !!info.i64FlagExtra2;
    // Undefined hides the sale time on the page. Zero or less makes `showSaleTime` close the
    // window at its next tick, so a bought fund must not report a number here.
    return { packageId: info.u32Param5, isBought, msLeftToBuy: isBought ? undefined : endOfSale(info) - TimeSeviceGet.Ins.now };
  }
}

registerView('WndAct_Monthfund_tbl', WndAct_Monthfund_tbl, {}, 'Activity_Monthfund_tblSkin');
registerWindow('WndAct_Monthfund', WndAct_Monthfund, parts);

registerActs(
  FUND_VARIANTS.flatMap(({ acts }) => acts),
  {
    page: 'WndAct_Monthfund',
    hasTab: (actId) => WndAct_Monthfund.Ins.CheckIsOpen(actId),
    onlyDot: (actId) => WndAct_Monthfund.Ins.GetFlag(actId),
  },
);

// The city has a button of its own while a fund is on sale. After that, this entrance serves players who still have days to claim.
registerEntrance(Func.monthFund, {
  open: () => getWnd('WndActMain').OpenForAct(WndAct_Monthfund.Ins.GetOpenActID(Func.monthFund)),
  // When no fund can be bought any more, an open one can only be a bought one that has not ended.
  // The second and third tests together thus leave the entrance to its owners.
  shown: (func) => FuncOpen(func) && !WndAct_Monthfund.Ins.GetBuyLefTime(func).actID && !!WndAct_Monthfund.Ins.GetOpenActID(func),
  dot: (func) => WndAct_Monthfund.Ins.GetAllFlag(func),
});
