/*
 * Shows a pass whose steps are reached with points, each with a free and a paid gift, and lets the
 * player claim gifts or buy the paid track. The page turns the tasks into steps that know their
 * neighbours, and each row asks the singleton page for the state of its two gifts. Nothing is
 * stored here: points and taken gifts are read from `activePass()` when needed, and a new record
 * or the answer to a claim redraws the page.
 */
import { strFormat } from '#core/base/strings';
import { singleton } from '#core/host/singleton';
import { MoveListFocus } from '#core/ui/listFocus';
import { fillList } from '#core/ui/lists';
import { rows } from '#core/ui/parts';
import { registerView } from '#core/ui/views';
import { visible } from '#core/ui/visible';
import { registerWindow } from '#core/window/WND_INFO';
import type { s_active_order_task_item } from '#game/data/tables/s_active_order_task';
import { msUntil } from '#game/model/packedTimes';
import type { OrderState } from '#game/model/RewardOrderMgr';
import { MsgCommon } from '#game/msg/MsgCommon';
import { ClaimGuard } from '#game/msg/RequestGuard';
import { setComponentGray } from '#game/ui/common/main/colours';
import { WND } from '#game/ui/windows';
import { Button } from '#platform/ui/controls/Button';
import { Label } from '#platform/ui/Label';
import { UIComponent } from '#platform/ui/UIComponent';
import { Evt } from '#wire/Evt';
import { Func } from '#wire/Func';
import { UserRecord } from '#wire/UserRecord';
import { ActPage, type PageSpec } from '../frame/page/ActPage';
import { leaveFor } from '../frame/page/requests';
import { registerActs } from '../frame/registry';
import { type Rail, railOf } from '../ladder/rail';
import { inTurn, isDue, stateOfStep } from '../ladder/steps';
import { type GiftSide, TwoTrackTbl } from '../ladder/TwoTrackTbl';
import { type LadderSlots, letteredParts, letteredSlots } from '../ladder/tracks';
import { WndRewardOrderBuy } from '../orders/WndRewardOrderBuy';
import { ACTIVE_PASS, activePass, activePassTasks } from './activePass';

const POINTS = 320000471;
const RULES = 320000696;
const ROW_HEIGHT = 132;

/**
 * Made once for the module, so all rows share it. It is tied to the same event that redraws the
 * page.
 */
const claiming = new ClaimGuard(Evt.activePassAnswered);

/**
 * `last` is the step before this one, not the final one. It is missing on the first row, as `next`
 * is on the final row.
 */
interface Step {
  readonly last?: s_active_order_task_item;
  readonly task: s_active_order_task_item;
  readonly next?: s_active_order_task_item;
}

export class WndAct_ActiveOrder_tbl extends TwoTrackTbl<typeof letteredParts, Step> {
  protected get sides(): [GiftSide, GiftSide] {
    const { last, task } = this.data;
    const page = WndAct_ActiveOrder.Ins;
    // Each track is compared with its own previous step, so the free and the paid gifts advance
    // independently. On the first row there is no previous state, and `inTurn` gets undefined.
    const stateOn = (isFree: boolean) => inTurn(page.GetState(task.sk_task_val, isFree), last && page.GetState(last.sk_task_val, isFree));
    return [
      { gift: task.sk_free_gift, isOpen: true, state: stateOn(true) },
      { gift: task.sk_pay_gift, isOpen: activePass().isBought, state: stateOn(false) },
    ];
  }

  protected get slots(): LadderSlots {
    return letteredSlots(this.ui);
  }

  protected get rail(): Rail {
    const { last, task, next } = this.data;
    // The row's part of the rail runs from the previous goal to its own: with goals of 20 and 40,
    // the second row passes 20 and 40, while the first has no `lastGoal`.
    return railOf(activePass().points, { lastGoal: last?.sk_task_val, goal: task.sk_task_val, isLast: !next });
  }

  protected go(): void {
    leaveFor(Func.dailyTasks);
  }

  protected claim(): void {
    // The request names the step only, not the free or the paid track.
    claiming.send(MsgCommon.ActiveOrderRecv(this.data.task.sk_id));
  }

  /**
   * Goes through the page, so that the row and the page's own button open the same window.
   */
  protected buy(): void {
    WndAct_ActiveOrder.Ins.OnBtnAdvance();
  }
}

const parts = { list: rows(WndAct_ActiveOrder_tbl), btnAdvance: Button, img: UIComponent, active_num: Label, time: Label, btnRule: Button };

/** The pass that grows with the points of the daily tasks. */
export class WndAct_ActiveOrder extends ActPage<typeof parts> {
  static get Ins(): WndAct_ActiveOrder {
    return singleton(this);
  }

  protected readonly spec: PageSpec = {
    window: WND.WndAct_ActiveOrder,
    act: ACTIVE_PASS,
    countdown: { to: 'end', label: 'time' },
    redraw: { records: [UserRecord.activePass], events: [Evt.activePassAnswered] },
    rule: RULES,
  };

  /**
   * Judges points and taken gifts only. Whether the paid track has been bought is not part of the
   * state, so callers must pass that on as `isOpen`.
   */
  GetState(goal: number, isFree: boolean): OrderState {
    const { points, freeTaken, paidTaken } = activePass();
    return stateOfStep(points, isFree ? freeTaken : paidTaken, goal);
  }

  GetFlag(): boolean {
    const { info } = this;
    // Once the activity has no info or its end has come, the flag stays off, even if gifts are
    // still waiting.
    if (!info || msUntil(info.endTime) <= 0) return false;
    // The free track is open to everyone, the paid one only after the purchase. Unlike the rows,
    // this looks at each step without `inTurn`, since a single due gift is enough for the flag.
    const waits = (goal: number, isFree: boolean) => isDue({ isOpen: isFree || activePass().isBought, state: this.GetState(goal, isFree) });
    return activePassTasks().some(({ sk_task_val }) => waits(sk_task_val, true) || waits(sk_task_val, false));
  }

  OnBtnAdvance(): void {
    WndRewardOrderBuy.Ins.OpenActiveOrder();
  }

  override OnCreateWindow(): void {
    this.tap(this.ui.btnAdvance, () => this.OnBtnAdvance());
  }

  override OnInit(): void {
    MoveListFocus(this.ui.list, 0, ROW_HEIGHT);
  }

  override OnUpdateUI(): void {
    const { ui } = this;
    const { points, isBought } = activePass();
    // Reading outside the array gives undefined, which marks both ends. Of three tasks, the second
    // gets the first as `last` and the third as `next`.
    const steps = activePassTasks().map((task, i, all): Step => ({ last: all[i - 1], task, next: all[i + 1] }));
    fillList(ui.list, steps);
    visible(ui.btnAdvance, !isBought);
    setComponentGray(ui.img, !isBought);
    ui.active_num.text = strFormat(POINTS, points);
  }

  /**
   * Drops the rows while the page is hidden; OnUpdateUI builds the steps afresh.
   */
  override OnHideWindow(): void {
    fillList(this.ui.list, []);
  }
}

registerView('WndAct_ActiveOrder_tbl', WndAct_ActiveOrder_tbl, letteredParts, 'Activity_advance_tblSkin');
registerWindow('WndAct_ActiveOrder', WndAct_ActiveOrder, parts);
// The page is looked up inside the callback, so registering the activity does not need it yet.
registerActs(ACTIVE_PASS, { page: 'WndAct_ActiveOrder', onlyDot: () => WndAct_ActiveOrder.Ins.GetFlag() });
