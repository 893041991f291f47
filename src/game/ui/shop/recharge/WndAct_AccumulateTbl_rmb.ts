import { strFormat, strGet } from '#core/base/strings';
import { BaseItemRenderer } from '#core/ui/BaseItemRenderer';
import { each } from '#core/ui/parts';
import { registerView } from '#core/ui/views';
import { visible } from '#core/ui/visible';
import type { s_days_recharge_item } from '#game/data/tables/s_days_recharge';
import { item } from '#game/ui/common/item';
import { getWnd } from '#game/ui/getWnd';
import { Component } from '#platform/ui/Component';
import { Button } from '#platform/ui/controls/Button';
import { Label } from '#platform/ui/Label';
import { UIComponent } from '#platform/ui/UIComponent';
import { RechargeTab } from './RechargePage';
import { type DayState, rechargeDays, stateOfDay } from './rechargeDays';

const DAY = 22000193;
const RECHARGE_ON_DAYS = 20004053;
const LABELS: Readonly<Record<DayState, number>> = { later: 30000000414, due: 10000159, claimable: 22000181, claimed: 22000187 };

const SLOTS = 4;

const parts = { day: Label, title: Label, prg: Label, item: each(Component, 0, SLOTS - 1), btn_do: Button, flag: UIComponent };

/** The reward for recharging on a certain number of days. */
export class WndAct_AccumulateTbl_rmb extends BaseItemRenderer<typeof parts, s_days_recharge_item> {
  override OnCreateTbl(): void {
    this.tap(this.ui.btn_do, () => {
      if (this.dayState === 'claimable') getWnd('WndAct_Accumulate').Claim(this.data.sk_days);
      else if (this.dayState === 'due') getWnd('WndRmbMain').OnBtnSwich(RechargeTab.diamonds);
    });
  }

  OnDataChg(): void {
    const { ui, dayState: state } = this;
    const { sk_days, sk_gift } = this.data;
    ui.day.text = strFormat(DAY, sk_days);
    ui.title.text = strFormat(RECHARGE_ON_DAYS, sk_days);
    ui.prg.text = `${Math.min(rechargeDays().days, sk_days)}/${sk_days}`;
    item.SetGifts(sk_gift, 'item', SLOTS, this);
    ui.btn_do.skinName = state === 'claimable' ? 'Button_uf_redwSkin' : 'Button_uf_redw_blueSkin';
    ui.btn_do.label = strGet(LABELS[state]);
    ui.btn_do.enabled = state === 'claimable' || state === 'due';
    visible(ui.flag, state === 'claimable');
  }

  private get dayState(): DayState {
    return stateOfDay(this.data.sk_days, rechargeDays());
  }
}

registerView('WndAct_AccumulateTbl_rmb', WndAct_AccumulateTbl_rmb, parts, 'Money_accumulate_tblSkin');
