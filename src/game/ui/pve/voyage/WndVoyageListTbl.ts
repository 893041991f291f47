/*
 * Draws one row of the voyage board, which is either an event on offer or a mission, and handles
 * its buttons. The row's `id` decides between the two: 0 means an offer with a cost, any other
 * value a mission with a countdown. `OnDataChg` fills the fixed parts and ends with
 * `OnUpdateTime`, which can also be called alone to refresh the clock, the buttons and the price.
 * Time left and price are computed at each read, so no copy of them can become stale. Both button
 * handlers pass the real action as a callback, because a question may come first.
 */
import { strFormat, strGet } from '#core/base/strings';
import { BaseItemRenderer } from '#core/ui/BaseItemRenderer';
import { each } from '#core/ui/parts';
import { registerView } from '#core/ui/views';
import { tmpConfirmInfo } from '#core/window/ConfirmInfo2';
import { s_config } from '#game/data/tables/s_config';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { ActData_Loop } from '#game/model/ActData_Loop';
import { ActInfoMgr } from '#game/model/ActInfoMgr';
import { msUntil } from '#game/model/packedTimes';
import { countdownText } from '#game/model/timeTexts';
import { TimeSeviceGet } from '#game/net/TimeSeviceGet';
import { MainCommon } from '#game/ui/common/MainCommon';
import { getWnd } from '#game/ui/getWnd';
import { HOUR_MS } from '#platform/time/durations';
import { Component } from '#platform/ui/Component';
import { Button } from '#platform/ui/controls/Button';
import { ProgressBar } from '#platform/ui/controls/ProgressBar';
import { Group } from '#platform/ui/Group';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { ConfirmKey } from '#wire/ConfirmKey';
import { Item } from '#wire/Item';
import { showFirstGift } from '../parts/showFirstGift';
import { checkOffer } from './closeWithOffer';
import { showQualityStars } from './qualities';
import { showPriced, speedUpCost, VOYAGE_POINTS_ACT, type VoyageRow } from './voyageRules';
import { ZxVoyageMgr } from './ZxVoyageMgr';

/**
 * Ids of texts. Those that take a value go through `strFormat`, the others through `strGet`.
 */
const WITH_POINTS = 320000419;
const FINISH_FOR_FREE = 22000375;
const FINISH_FOR = 320000029;
const FINISHED = 320000030;
const POINTS_END_SOON = 22000168;
const ASK_DIAMONDS = 320000014;
const ASK_ITEM = 320000015;

const parts = {
  qua_bg: Image,
  qua_desc: Label,
  star: each(Image, 0, 2),
  voyage_name: Label,
  item: Component,
  g_cost: Group,
  cost_point: Label,
  g_time: Group,
  time_desc: Label,
  time_bar: ProgressBar,
  btnDispatch: Button,
  btnSpeed: Button,
  btnComplete: Button,
};

/** An event on offer, or a mission. */
export class WndVoyageListTbl extends BaseItemRenderer<typeof parts, VoyageRow> {
  override OnCreateTbl(): void {
    this.tap(this.ui.btnDispatch, () => this.OnBtnDispatch());
    for (const button of [this.ui.btnSpeed, this.ui.btnComplete]) this.tap(button, () => this.OnBtnSpeed());
  }

  OnDataChg(): void {
    const { ui } = this;
    const { SNEED: event, id } = this.data;
    const look = ZX_GLOBAL.VoyageShowData[event.sk_quality];
    // Without an entry for the quality nothing below runs, so the parts stay as they were.
    if (!look) return;
    ui.qua_bg.source = `ywbg198_${look.qua}_png`;
    ui.qua_desc.text = look.desc;
    // The star picture is numbered one lower than the background: `qua` 3 gives `ywbg198_3_png`
    // and `ywtybg001_2_png`.
    showQualityStars([...ui.star], look.star, `ywtybg001_${look.qua - 1}_png`);
    const points = ActInfoMgr.Ins.IsOpen(VOYAGE_POINTS_ACT) && look.point > 0 ? strFormat(WITH_POINTS, look.point) : '';
    ui.voyage_name.text = event.sk_name + points;
    ui.qua_desc.strokeColor = ui.voyage_name.strokeColor = look.strokecolor2;
    ui.cost_point.text = String(event.sk_info_value);
    showFirstGift(ui.item, event.sk_package_id);
    ui.btnDispatch.visible = ui.g_cost.visible = !id;
    ui.g_time.visible = ui.btnSpeed.visible = ui.btnComplete.visible = !!id;
    // This has to come last. The line above shows both mission buttons, and `OnUpdateTime` then
    // leaves only the one that fits the time.
    this.OnUpdateTime();
  }

  /** Updates the countdown, and returns whether the mission has ended. */
  OnUpdateTime(): boolean {
    const { ui, secondsToGo, cost } = this;
    if (!this.data.id) return false;
    ui.btnSpeed.visible = secondsToGo > 0;
    ui.btnComplete.visible = !secondsToGo;
    ui.time_desc.text = secondsToGo ? countdownText(secondsToGo) : strGet(FINISHED);
    // The bar shows the share of time that is left: 150 of 600 seconds give 25. A finished mission
    // gets 100, not 0.
    ui.time_bar.value = secondsToGo ? (100 * secondsToGo) / this.data.SNEED.sk_run_time : 100;
    if (cost <= 0) showPriced(ui.btnSpeed, strGet(FINISH_FOR_FREE));
    else if (hasSpeedUp()) showPriced(ui.btnSpeed, strFormat(FINISH_FOR, 1), Item.bottledWind);
    else showPriced(ui.btnSpeed, strFormat(FINISH_FOR, cost), Item.diamonds);
    return !secondsToGo;
  }

  /**
   * Stops at 0 after the end, so callers can use 0 as the sign that the mission has ended.
   */
  private get secondsToGo(): number {
    return Math.max(0, this.data.endTime - TimeSeviceGet.Ins.NowSec);
  }

  /**
   * Falls with each minute that passes: 150 seconds count as 3 minutes, 120 as 2. At 0 seconds the
   * price is 0.
   */
  private get cost(): number {
    return speedUpCost(this.secondsToGo, s_config.Ins.QueryVal('SPEED_COMPLETE_TASK_NUM'), ActData_Loop.GetVoyageCostRate().completeRate);
  }

  private OnBtnDispatch(): void {
    // Slot and event are copied out of the row here, so `open` still means this offer if the row
    // gets other data in the meantime.
    const { pos, SNEED: event } = this.data;
    const { sk_voyage_eventid: eventID } = event;
    // New events may come while the player is asked.
    const open = () => checkOffer(ZxVoyageMgr.Ins.stateOf(pos, eventID)) && getWnd('WndVoyageDetail').Open(pos, eventID);
    const activity = ActInfoMgr.Ins.QueryActInfo(VOYAGE_POINTS_ACT);
    // Without activity data this is falsy, and the window opens with no question.
    const endsSoon = activity && msUntil(activity.endTime) <= HOUR_MS;
    if (endsSoon) question(strGet(POINTS_END_SOON), open).OpenWnd();
    else open();
  }

  private OnBtnSpeed(): void {
    const { secondsToGo, cost } = this;
    const { id, endTime } = this.data;
    // The mission may end while the player is asked. Then it must not cost anything.
    const finish = () => getWnd('WndVoyageList').Complete(id, endTime > TimeSeviceGet.Ins.NowSec);
    // While time is left, the item goes before diamonds. A finished mission has 0 seconds and
    // costs 0, so it reaches `finish` without a question. If the diamonds do not suffice, nothing
    // is asked and nothing is completed.
    if (secondsToGo && hasSpeedUp()) question(strGet(ASK_ITEM), finish).SetCostWarn(true).SetCheckType(ConfirmKey.voyageSpeedUp).OpenWnd();
    else if (cost <= 0) finish();
    else if (MainCommon.CheckItemNum(Item.diamonds, cost, true))
      question(strFormat(ASK_DIAMONDS, cost), finish).SetCostWarn(true).SetCheckType(ConfirmKey.voyageForDiamonds).OpenWnd();
  }
}

const hasSpeedUp = () => MainCommon.CheckItemNum(Item.bottledWind, 1);
/**
 * Returns the question unopened, so that callers can add a cost warning and a check type before
 * `OpenWnd`.
 */
const question = (text: string, onYes: () => void) => tmpConfirmInfo.get().SetBtnNum(2).SetContent(text).SetCbFunc(onYes);

registerView('WndVoyageListTbl', WndVoyageListTbl, parts, 'VoyageList_tblSkin');
