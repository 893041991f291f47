import { strFormat, strGet } from '#core/base/strings';
import { errorTip_strGet } from '#core/base/tips';
import { BaseItemRenderer } from '#core/ui/BaseItemRenderer';
import { each } from '#core/ui/parts';
import { registerView } from '#core/ui/views';
import { visible } from '#core/ui/visible';
import { ActInfoMgr } from '#game/model/ActInfoMgr';
import { showRewards } from '#game/ui/common/showRewards';
import { Component } from '#platform/ui/Component';
import { Button } from '#platform/ui/controls/Button';
import { Label } from '#platform/ui/Label';
import { UIComponent } from '#platform/ui/UIComponent';
import { type ActLine, isClaimableLine, LineState, stateOfLine } from '../frame/page/lines';
import { claimLine } from '../frame/page/requests';
import { dayOfLine } from '../funds/fundDays';

const DAY = 320000561;
const INVEST_FIRST = 320000563;
const CLAIM = 320000564;
const CLAIMED = 320000565;
const NOT_YET = 320000568;

const parts = { desc: Label, item: each(Component, 0, 3), btnGet: Button, flagGet: UIComponent };

/** What the investment pays on one day. */
export class WndAct_Invest_tbl extends BaseItemRenderer<typeof parts, ActLine> {
  override OnCreateTbl(): void {
    this.tap(this.ui.btnGet, () => this.OnBtnGet());
  }

  OnDataChg(): void {
    const { ui, isInvested } = this;
    const { AItem: line } = this.data;
    const state = isInvested ? stateOfLine(this.data) : LineState.running;
    ui.desc.text = strFormat(DAY, dayOfLine(line));
    showRewards(ui.item, line.ArrItem);
    visible(ui.flagGet, state === LineState.claimable);
    ui.btnGet.label = strGet(state === LineState.claimed ? CLAIMED : CLAIM);
    ui.btnGet.enabled = isInvested ? state === LineState.claimable : line.maxPrg === 1;
  }

  private get isInvested(): boolean {
    return !!ActInfoMgr.Ins.QueryActInfo(this.data.ActID)?.i64FlagExtra1;
  }

  private OnBtnGet(): void {
    if (!this.isInvested) errorTip_strGet(INVEST_FIRST);
    else if (isClaimableLine(this.data)) claimLine(this.data.AItem.id);
    else errorTip_strGet(NOT_YET);
  }
}

registerView('WndAct_Invest_tbl', WndAct_Invest_tbl, parts, 'Activity_invest_tblSkin');
