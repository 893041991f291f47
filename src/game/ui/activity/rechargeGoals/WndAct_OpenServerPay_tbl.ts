import { strFormat, strGet } from '#core/base/strings';
import { errorTip_strGet } from '#core/base/tips';
import { BaseItemRenderer } from '#core/ui/BaseItemRenderer';
import { each } from '#core/ui/parts';
import { registerView } from '#core/ui/views';
import { visible } from '#core/ui/visible';
import { ActInfoMgr } from '#game/model/ActInfoMgr';
import { daysSinceStamp } from '#game/model/time';
import { OpenAddRmb } from '#game/ui/common/main/spending';
import { GetStrIDBySDK } from '#game/ui/common/money';
import { showRewards } from '#game/ui/common/showRewards';
import { Component } from '#platform/ui/Component';
import { Button } from '#platform/ui/controls/Button';
import { Label } from '#platform/ui/Label';
import { UIComponent } from '#platform/ui/UIComponent';
import { isTooLateFor } from '../frame/page/ending';
import { type ActLine, isClaimableLine, LineState, showClaimBtn, stateOfLine } from '../frame/page/lines';
import { claimLine } from '../frame/page/requests';

const RECHARGE_EACH_DAY = 320000302;
const DAY = 320000209;
const LOCKED = 320000303;
const DONE_FOR_TODAY = 320000304;
const FIRST_ROW_FIRST = 320000418;
const OVER = 30000073;
const GO = 10400005;

const parts = { title: Label, day: Label, lock: Label, prg: Label, flag: UIComponent, btnFunc: Button, item: each(Component, 0, 3) };

/** A reward for a number of days with a recharge of at least `u32Param2` each. Only the first row of the list can be worked on. */
export class WndAct_OpenServerPay_tbl extends BaseItemRenderer<typeof parts, ActLine> {
  override OnCreateTbl(): void {
    this.tap(this.ui.btnFunc, () => this.OnBtnFunc());
  }

  OnDataChg(): void {
    const { ui } = this;
    const { maxPrg: days, u32Param2: amount, ArrItem } = this.data.AItem;
    const state = stateOfLine(this.data);
    const { lock, paid } = state === LineState.running ? this.standing() : { lock: 0, paid: amount };
    ui.title.text = strFormat(RECHARGE_EACH_DAY, strFormat(GetStrIDBySDK(), amount));
    ui.day.text = strFormat(DAY, days);
    ui.lock.text = lock ? strGet(lock) : '';
    ui.prg.text = lock ? '' : `${Math.min(paid, amount)}/${amount}`;
    visible(ui.flag, state === LineState.claimable);
    showClaimBtn(ui.btnFunc, state, state === LineState.running ? strGet(GO) : undefined);
    showRewards(ui.item, ArrItem);
  }

  /** Today's recharge, or the text that says why it does not count for this row. */
  private standing(): { lock: number; paid: number } {
    const info = ActInfoMgr.Ins.QueryActInfo(this.data.ActID);
    const { i64FlagExtra1: lastCounted = 0, i64FlagExtra2: paid = 0 } = info ?? {};
    if (info && isTooLateFor(this.data.AItem.maxPrg, info)) return { lock: OVER, paid };
    if (this.itemIndex) return { lock: LOCKED, paid };
    return { lock: daysSinceStamp(lastCounted) === 0 ? DONE_FOR_TODAY : 0, paid };
  }

  private OnBtnFunc(): void {
    const { lock } = this.standing();
    if (lock === LOCKED) errorTip_strGet(FIRST_ROW_FIRST);
    else if (isClaimableLine(this.data)) claimLine(this.data.AItem.id);
    else if (lock) errorTip_strGet(lock);
    else OpenAddRmb();
  }
}

registerView('WndAct_OpenServerPay_tbl', WndAct_OpenServerPay_tbl, parts, 'OpenServicePay_tblSkin');
