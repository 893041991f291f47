import { strFormat, strGet } from '#core/base/strings';
import { errorTip_str } from '#core/base/tips';
import { singleton } from '#core/host/singleton';
import { MoveListFocus } from '#core/ui/listFocus';
import { fillList } from '#core/ui/lists';
import { rows } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import { askThen } from '#core/window/askThen';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import { IconInfoMgr } from '#game/data/IconInfoMgr';
import { FuncOpen } from '#game/flag/check';
import type { ActInfo } from '#game/model/ActInfo';
import { timeOfYYMMDDHHMM } from '#game/model/packedTimes';
import { FrmTimeToStr } from '#game/model/timeTexts';
import { AttrObser } from '#game/msg/AttrObser';
import { TimeSeviceGet } from '#game/net/TimeSeviceGet';
import { CheckItemNum } from '#game/ui/common/main/spending';
import { Diamond } from '#game/ui/common/money';
import { registerEntrance } from '#game/ui/entrances';
import { getWnd } from '#game/ui/getWnd';
import { RechargeTab } from '#game/ui/shop/recharge/RechargePage';
import { WND } from '#game/ui/windows';
import { Button } from '#platform/ui/controls/Button';
import { Label } from '#platform/ui/Label';
import { UIComponent } from '#platform/ui/UIComponent';
import { Act } from '#wire/Act';
import { Evt } from '#wire/Evt';
import { Func } from '#wire/Func';
import { Item } from '#wire/Item';
import { ActPage, type PageSpec } from '../frame/page/ActPage';
import { sortedLines } from '../frame/page/lines';
import { operateAct } from '../frame/page/requests';
import { WndAct_Invest_tbl } from './WndAct_Invest_tbl';

const PROGRESS = 320000557;
const PAYS_FOR = 320000558;
const RECHARGE_WITHIN = 320000559;
const INVEST_WITHIN = 320000560;
const INVESTED = 320000566;
const INVEST_QUESTION = 320000567;
const INVEST = 320000569;
const RECHARGE_MORE = 320000573;

/** What a day adds to a packed time (YYMMDDHHMM). */
const NEXT_DAY = 10_000;
const DIAMONDS_A_UNIT = 10;
const ROW_HEIGHT = 132;

/** The diamonds that are still to be recharged. */
const stillToRecharge = ({ u32Param2: goal, i64FlagExtra2: recharged }: ActInfo) => goal - recharged;

const parts = {
  DataList: rows(WndAct_Invest_tbl),
  pay: Label,
  day: Label,
  gPrg: UIComponent,
  prg: Label,
  btnPay: Button,
  btnBuy: Button,
  flagBtn: UIComponent,
  timer: Label,
};

/** A player who recharges enough on the first day may invest diamonds, which are paid back day by day. */
export class WndAct_BestInvest extends ActPage<typeof parts> {
  static get Ins(): WndAct_BestInvest {
    return singleton(this);
  }

  protected readonly spec: PageSpec = {
    window: WND.WndAct_BestInvest,
    act: Act.investPlan,
    countdown: { to: (info) => info && this.LeftEnd, label: 'timer', form: (left) => strFormat(this.timeText, FrmTimeToStr(left)) },
    redraw: { events: [Evt.actOperationAnswered] },
  };

  Open(): void {
    this.OpenWnd();
  }

  /** Until he invests, the player has a day from the activity's start. After that, the plan ends with the activity. 0 without the activity. */
  get EndTime(): number {
    const { info } = this;
    return info ? timeOfYYMMDDHHMM(info.i64FlagExtra1 ? info.endTime : info.startTime + NEXT_DAY) : 0;
  }

  get LeftEnd(): number {
    return this.EndTime - TimeSeviceGet.Ins.now;
  }

  override OnCreateWindow(): void {
    this.tap(this.ui.btnBuy, () => this.OnBtnBuy());
    this.tap(this.ui.btnPay, () => this.OnBtnPay());
  }

  override OnInit(): void {
    this.subscriptions.on(AttrObser, Item.diamonds, this.PartUI_Offer);
  }

  override OnUpdateUI(): void {
    this.PartUI_Offer();
    fillList(this.ui.DataList, sortedLines(Act.investPlan));
    MoveListFocus(this.ui.DataList, 0, ROW_HEIGHT);
  }

  private PartUI_Offer(): void {
    const { ui, info } = this;
    if (!info) return;
    const { u32Param2: goal, u32Param3: cost, i64FlagExtra1: invested, i64FlagExtra2: recharged } = info;
    const isGoalMet = stillToRecharge(info) <= 0;
    ui.pay.text = Diamond(goal);
    ui.day.text = String(info.ArrActItem.length);
    visible(ui.gPrg, !isGoalMet);
    ui.prg.text = strFormat(PROGRESS, Diamond(recharged, false), Diamond(goal, false));
    visible(ui.flagBtn, isGoalMet && !invested && CheckItemNum(Item.diamonds, cost));
    ui.btnBuy.enabled = !invested;
    ui.btnBuy.icon = invested ? '' : IconInfoMgr.Ins.QueryItem(Item.diamonds);
    ui.btnBuy.label = invested ? strGet(INVESTED) : strFormat(INVEST, cost);
  }

  override OnHideWindow(): void {
    fillList(this.ui.DataList, []);
  }

  private get timeText(): number {
    const { info } = this;
    if (!info || info.i64FlagExtra1) return PAYS_FOR;
    return stillToRecharge(info) > 0 ? RECHARGE_WITHIN : INVEST_WITHIN;
  }

  private OnBtnBuy(): void {
    const { info } = this;
    if (!info) return;
    const [missing, cost] = [stillToRecharge(info), info.u32Param3];
    const invest = () => operateAct(Act.investPlan, [0, 0]);
    if (missing > 0) errorTip_str(strFormat(RECHARGE_MORE, Math.floor(missing / DIAMONDS_A_UNIT)));
    else if (CheckItemNum(Item.diamonds, cost, true)) askThen(strFormat(INVEST_QUESTION, cost), invest);
  }

  private OnBtnPay(): void {
    getWnd('WndRmbMain').Open(RechargeTab.diamonds);
    this.CloseWnd();
  }
}

registerWindow('WndAct_BestInvest', WndAct_BestInvest, parts, DIALOG);
registerEntrance(Func.investPlan, {
  open: () => WndAct_BestInvest.Ins.Open(),
  shown: (func) => FuncOpen(func) && WndAct_BestInvest.Ins.LeftEnd > 0,
  end: () => WndAct_BestInvest.Ins.EndTime,
});
