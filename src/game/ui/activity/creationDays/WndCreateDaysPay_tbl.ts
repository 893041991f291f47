import { strFormat, strGet } from '#core/base/strings';
import { errorTip_str, errorTip_strGet } from '#core/base/tips';
import { BaseItemRenderer } from '#core/ui/BaseItemRenderer';
import { each } from '#core/ui/parts';
import { registerView } from '#core/ui/views';
import { visible } from '#core/ui/visible';
import { s_gift } from '#game/data/tables/s_gift';
import type { s_godking_wish_task_item } from '#game/data/tables/s_godking_wish_task';
import { ZXGoFuncMgr } from '#game/flag/ZXGoFuncMgr';
import { MsgCommon } from '#game/msg/MsgCommon';
import { ClaimGuard } from '#game/msg/RequestGuard';
import { Diamond, GetRmb } from '#game/ui/common/money';
import { showRewards } from '#game/ui/common/showRewards';
import { WND } from '#game/ui/windows';
import { Component } from '#platform/ui/Component';
import { Button } from '#platform/ui/controls/Button';
import { Label } from '#platform/ui/Label';
import { UIComponent } from '#platform/ui/UIComponent';
import { Evt } from '#wire/Evt';
import { Func } from '#wire/Func';
import { UserRecord } from '#wire/UserRecord';
import { LineState, showClaimBtn } from '../frame/page/lines';
import { DayChain } from './DayChain';

const DAY = 440000179;
const RECHARGE = 440000180;
const CLAIM_DAY_FIRST = 440000181;
const DAY_NOT_BEGUN = 550010699;
const PROGRESS = 21001530;
const GO = 10400005;
const CLAIM = 22000181;
const CLAIMED = 320000572;
const LABELS = { [LineState.running]: GO, [LineState.claimable]: CLAIM, [LineState.claimed]: CLAIMED };

const claiming = new ClaimGuard([Evt.userRecordArrived, UserRecord.creationDayRecharge]);

const parts = { day: Label, title: Label, prg: Label, lock: UIComponent, item: each(Component, 0, 3), btnFunc: Button, flag: UIComponent };

/** One day of the chain of recharges. Days are claimed in their order. */
export class WndCreateDaysPay_tbl extends BaseItemRenderer<typeof parts, s_godking_wish_task_item> {
  override OnCreateTbl(): void {
    this.tap(this.ui.btnFunc, () => this.OnBtnFunc());
  }

  OnDataChg(): void {
    const { ui } = this;
    const { sk_days: day, sk_emoney, sk_gift } = this.data;
    const chain = new DayChain();
    const unclaimed = chain.isClaimable(day) ? LineState.claimable : LineState.running;
    const state = chain.isClaimed(day) ? LineState.claimed : unclaimed;
    ui.day.text = strFormat(DAY, day);
    ui.title.text = strFormat(RECHARGE, Diamond(sk_emoney));
    ui.prg.text = strFormat(PROGRESS, GetRmb(chain.recharged, false), Diamond(sk_emoney, false));
    visible(ui.prg, day === chain.today && state === LineState.running);
    visible(ui.lock, day > chain.today);
    showRewards(ui.item, s_gift.Ins.Query(sk_gift));
    showClaimBtn(ui.btnFunc, state, strGet(LABELS[state]));
    visible(ui.flag, this.GetFlag());
  }

  /** Only the earliest unclaimed day has a dot. */
  GetFlag(): boolean {
    const chain = new DayChain();
    return this.data.sk_days === chain.firstUnclaimed && chain.isClaimable(this.data.sk_days);
  }

  private OnBtnFunc(): void {
    const { sk_stage, sk_days: day } = this.data;
    const chain = new DayChain();
    if (day <= chain.today && chain.firstUnclaimed < day) errorTip_str(strFormat(CLAIM_DAY_FIRST, chain.firstUnclaimed));
    else if (chain.isClaimable(day)) claiming.send(MsgCommon.CreateUserGodkingWishRecvAward(sk_stage, day));
    // A recharge would count for no day before midnight.
    else if (day > chain.today && chain.isTodayDone) errorTip_strGet(DAY_NOT_BEGUN);
    else if (!chain.isClaimed(day)) ZXGoFuncMgr.Ins.OnGoFunc(Func.recharge, [WND.WndCreateDaysPay]);
  }
}

registerView('WndCreateDaysPay_tbl', WndCreateDaysPay_tbl, parts, 'CreateDaysPay_tblSkin');
