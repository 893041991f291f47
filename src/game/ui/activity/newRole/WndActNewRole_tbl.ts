import { strFormat, strGet } from '#core/base/strings';
import { BaseItemRenderer } from '#core/ui/BaseItemRenderer';
import { each } from '#core/ui/parts';
import { registerView } from '#core/ui/views';
import { visible } from '#core/ui/visible';
import type { ItemBase } from '#game/data/ItemBase';
import { s_createrole_pay } from '#game/data/tables/s_createrole_pay';
import { s_gift } from '#game/data/tables/s_gift';
import { ZXGoFuncMgr } from '#game/flag/ZXGoFuncMgr';
import { getTimeLeft2Str } from '#game/model/timeTexts';
import { setComponentGray } from '#game/ui/common/main/colours';
import { showRewards } from '#game/ui/common/showRewards';
import { DAY_MS } from '#platform/time/durations';
import { Component } from '#platform/ui/Component';
import { Button } from '#platform/ui/controls/Button';
import { Label } from '#platform/ui/Label';
import { UIComponent } from '#platform/ui/UIComponent';
import { Func } from '#wire/Func';
import { LineState, showClaimBtn } from '../frame/page/lines';
import { claimLine } from '../frame/page/requests';
import { currentDay, type DataTbl, dayNumberOf, goalOfDay, msLeftOfEvent, storedProgress } from './roleDays';

const DAY = 35000000014;
const GOAL = 35000000015;
const PROGRESS = 35000000016;
const MISSED = 35000000017;
const NOT_YET = 35000000018;
const CLAIM = 35000000019;
const RECHARGE = 35000000020;
const CLAIMED = 35000000021;
const OVER = 30000073;
const STILL_TO_COME = 35000000022;

interface Look {
  readonly goal: number;
  readonly progress: number;
  readonly items: readonly ItemBase[];
  readonly label: number;
  readonly isEnabled: boolean;
}

function lookOfClosedDay(actId: number): Look | undefined {
  const row = s_createrole_pay.Ins.Query(actId);
  if (!row) return undefined;
  const label = actId > currentDay() ? NOT_YET : MISSED;
  return { goal: row.sk_param_1, progress: storedProgress(actId), items: s_gift.Ins.Query(row.sk_package), label, isEnabled: false };
}

function lookOfOpenDay(actId: number): Look | undefined {
  const day = goalOfDay(actId);
  if (!day) return undefined;
  const { line, progress, isClaimed, isClaimable } = day;
  const label = isClaimed ? CLAIMED : isClaimable ? CLAIM : RECHARGE;
  return { goal: line.maxPrg, progress, items: line.ArrItem, label, isEnabled: isClaimable || (!isClaimed && actId >= currentDay()) };
}

/** The time that is left of a day, worked out from the end of the event: each day ends a whole number of days before that. */
function timeOfDay(actId: number): string {
  const [today, left] = [currentDay(), msLeftOfEvent()];
  if (actId !== today) return strGet(actId < today ? OVER : STILL_TO_COME);
  if (left === undefined) return '';
  return left % DAY_MS ? getTimeLeft2Str(left % DAY_MS, true, true) : strGet(OVER);
}

const parts = { day: Label, title: Label, prg: Label, lock: Label, item: each(Component, 0, 3), flag: UIComponent, btnFunc: Button };

/** One day of a new role's recharge event. */
export class WndActNewRole_tbl extends BaseItemRenderer<typeof parts, DataTbl> {
  override OnCreateTbl(): void {
    this.tap(this.ui.btnFunc, () => this.OnBtnFunc());
  }

  OnDataChg(): void {
    const { ui } = this;
    const { ActID, isOpen } = this.data;
    const look = isOpen ? lookOfOpenDay(ActID) : lookOfClosedDay(ActID);
    const isClaimable = look?.label === CLAIM;
    ui.day.text = strFormat(DAY, dayNumberOf(ActID));
    ui.title.text = look ? strFormat(GOAL, look.goal) : '';
    ui.prg.text = look ? strFormat(PROGRESS, look.progress, look.goal) : '';
    showRewards(ui.item, look?.items ?? []);
    visible(ui.flag, isClaimable);
    visible(ui.btnFunc, !!look);
    this.showTime();
    if (!look) return;
    showClaimBtn(ui.btnFunc, isClaimable ? LineState.claimable : LineState.running, strGet(look.label));
    ui.btnFunc.enabled = look.isEnabled;
    setComponentGray(ui.btnFunc, !look.isEnabled);
  }

  showTime(): void {
    this.ui.lock.text = timeOfDay(this.data.ActID);
  }

  private OnBtnFunc(): void {
    const day = this.data.isOpen ? goalOfDay(this.data.ActID) : undefined;
    if (day?.isClaimable) claimLine(day.line.id);
    else if (day && !day.isClaimed) ZXGoFuncMgr.Ins.OnGoFunc(Func.rechargeCentre);
  }
}

registerView('WndActNewRole_tbl', WndActNewRole_tbl, parts, 'CreateRolePay_tblSkin');
