import { strFormat, strGet } from '#core/base/strings';
import { each } from '#core/ui/parts';
import { registerView } from '#core/ui/views';
import { visible } from '#core/ui/visible';
import { showRewards } from '#game/ui/common/showRewards';
import { wearSkin } from '#game/ui/common/wearSkin';
import { Component } from '#platform/ui/Component';
import { Button } from '#platform/ui/controls/Button';
import { Label } from '#platform/ui/Label';
import { UIComponent } from '#platform/ui/UIComponent';
import { ActLineTbl } from '../frame/page/ActLineTbl';
import { ButtonSkin } from '../frame/page/ButtonSkin';
import { LineState } from '../frame/page/lines';

const PROGRESS = 22000301;
const CLAIM = 22000186;
const GO = 10400005;

const parts = { txt_pro: Label, p: each(Component, 0, 3), btn_do: Button, hasGet: UIComponent };

/** A goal of the day. A stamp takes the place of its button when it is claimed. */
export class WndAct_DailyCumulativePay_tbl extends ActLineTbl<typeof parts> {
  override OnDataChg(): void {
    super.OnDataChg();
    const { maxPrg, ArrItem } = this.data.AItem;
    this.ui.txt_pro.text = strFormat(PROGRESS, Math.max(0, this.progress), maxPrg);
    showRewards(this.ui.p, ArrItem);
    visible(this.ui.hasGet, this.state === LineState.claimed);
  }

  protected override get button(): Button {
    return this.ui.btn_do;
  }

  protected override showButton(button: Button): void {
    const isClaimable = this.state === LineState.claimable;
    visible(button, this.state !== LineState.claimed);
    button.label = strGet(isClaimable ? CLAIM : GO);
    wearSkin(button, isClaimable ? ButtonSkin.main : ButtonSkin.other, () => {});
  }
}

registerView('WndAct_DailyCumulativePay_tbl', WndAct_DailyCumulativePay_tbl, parts, 'Activity_DailyCumulativePay_tblSkin');
