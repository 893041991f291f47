/*
 * Draws what a growth fund pays at one team level and lets the player claim it. The line's own
 * state decides the marks and whether the button is there at all, while the purchase and the team
 * level decide whether the button can be tapped and whether it is gray. Both are read anew from
 * the managers at each use, so a row keeps no copy that could grow old.
 */
import { strFormat, strGet } from '#core/base/strings';
import { errorTip_str } from '#core/base/tips';
import { BaseItemRenderer } from '#core/ui/BaseItemRenderer';
import { registerView } from '#core/ui/views';
import { visible } from '#core/ui/visible';
import { ActInfoMgr } from '#game/model/ActInfoMgr';
import { ZXComAttrMgr } from '#game/model/ZXComAttrMgr';
import { setComponentGray } from '#game/ui/common/main/colours';
import { showRewards } from '#game/ui/common/showRewards';
import { Component } from '#platform/ui/Component';
import { Button } from '#platform/ui/controls/Button';
import { Label } from '#platform/ui/Label';
import { UIComponent } from '#platform/ui/UIComponent';
import { Attr } from '#wire/Attr';
import { type ActLine, isClaimableLine, LineState, stateOfLine } from '../frame/page/lines';
import { claimLine } from '../frame/page/requests';

const BUY_FIRST = 500000411;
const REACH_LEVEL = 500000412;

const parts = { p0: Component, title: Label, hasGet: UIComponent, flagGet: UIComponent, btn_do: Button };

/** What a growth fund pays at one team level. */
export class WndAct_GrowthFund_tbl extends BaseItemRenderer<typeof parts, ActLine> {
  override OnCreateTbl(): void {
    this.tap(this.ui.btn_do, () => this.OnBtnDo());
  }

  OnDataChg(): void {
    const { ui, isBought, hasLevel } = this;
    const { maxPrg, ArrItem } = this.data.AItem;
    const state = stateOfLine(this.data);
    showRewards([ui.p0], ArrItem);
    ui.title.text = strFormat(REACH_LEVEL, maxPrg);
    visible(ui.hasGet, state === LineState.claimed);
    visible(ui.flagGet, state === LineState.claimable);
    visible(ui.btn_do, state !== LineState.claimed);
    // The button is off only while the fund is not bought and the level is too low as well.
    ui.btn_do.enabled = isBought || hasLevel;
    // Gray does not mean disabled. Before the purchase, a reached level keeps the button in
    // colour, and a tap then tells the player to buy first. After the purchase, it has colour only
    // when the line can be claimed.
    setComponentGray(ui.btn_do, isBought ? state !== LineState.claimable : !hasLevel);
  }

  private get isBought(): boolean {
    // Missing activity info counts as not bought, just like a `curPrg` of 0.
    return !!ActInfoMgr.Ins.QueryActInfo(this.data.ActID)?.curPrg;
  }

  private get hasLevel(): boolean {
    // The exact level is enough: level 30 meets a `maxPrg` of 30.
    return ZXComAttrMgr.Ins.Query(Attr.teamLevel, 0) >= this.data.AItem.maxPrg;
  }

  private OnBtnDo(): void {
    const { id, maxPrg } = this.data.AItem;
    if (isClaimableLine(this.data)) claimLine(id);
    else if (this.hasLevel) errorTip_str(this.isBought ? strFormat(REACH_LEVEL, maxPrg) : strGet(BUY_FIRST));
  }
}

registerView('WndAct_GrowthFund_tbl', WndAct_GrowthFund_tbl, parts, 'Activity_GrowthFund_tblSkin');
