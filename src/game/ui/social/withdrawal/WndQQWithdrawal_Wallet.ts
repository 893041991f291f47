/*
 * Lists the withdrawal tiers beside the player's balance, and turns a tap on the withdraw button
 * into a request or a notice that says why there is none. Drawing and tapping both call wallet()
 * anew, so the window keeps no amounts or level of its own that could go stale.
 */
import { strFormat, strGet } from '#core/base/strings';
import { singleton } from '#core/host/singleton';
import { each } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import { s_withdrawal_limit } from '#game/data/tables/s_withdrawal_limit';
import { AttrObser } from '#game/msg/AttrObser';
import { UIFlyWndMgr2 } from '#game/ui/common/notices/UIFlyWndMgr2';
import { Subscriptions } from '#game/ui/hub/Subscriptions';
import { WND } from '#game/ui/windows';
import { Button } from '#platform/ui/controls/Button';
import { Label } from '#platform/ui/Label';
import { UIComponent } from '#platform/ui/UIComponent';
import { Attr } from '#wire/Attr';
import { Evt } from '#wire/Evt';
import { inUnits } from './QQTaskInfo';
import { DetailTab, QQWithdrawalMgr } from './QQWithdrawalMgr';
import { WndQQWithdrawal_Detail } from './WndQQWithdrawal_Detail';
import { wallet } from './wallet';

const TIER_AMOUNT = 420000501;
const TIER_LEVEL = 420000587;
const BALANCE = 420000590;
const NO_BALANCE = 420000591;
const NO_TIER_LEFT = 420000592;
const NEXT_TIER_AT = 420000593;

const parts = {
  money: each(Label, 0, 7),
  lev: each(Label, 0, 7),
  sel: each(UIComponent, 0, 7),
  balance: Label,
  btnDetail: Button,
  btnGet: Button,
};

/** Shows how much money the player has, and how much he can withdraw from which level on. */
export class WndQQWithdrawal_Wallet extends UIBase<typeof parts> {
  static get Ins(): WndQQWithdrawal_Wallet {
    return singleton(this);
  }

  private readonly subscriptions = new Subscriptions(this);

  Open(): void {
    UIMgr.Ins.OpenWindow(WND.WndQQWithdrawal_Wallet);
  }

  /** Withdraws the money. This also works while the window is closed. */
  OnBtnGet(): void {
    // The request carries the sum withdrawn so far, not the sum wanted now. With a limit of 500
    // cents and 500 withdrawn, hasRoom is false, so the notice names the next tier's level, if
    // there is one.
    const { balance, withdrawn, hasRoom, nextTier } = wallet();
    if (!balance) UIFlyWndMgr2.Ins.openQQWithdrawal(strGet(NO_BALANCE));
    else if (hasRoom) QQWithdrawalMgr.Ins.OnWithdrawalReq(withdrawn);
    else UIFlyWndMgr2.Ins.openQQWithdrawal(nextTier ? strFormat(NEXT_TIER_AT, nextTier.sk_lev) : strGet(NO_TIER_LEFT));
  }

  override OnCreateWindow(): void {
    this.tap(this.ui.btnGet, () => this.OnBtnGet());
    this.tap(this.ui.btnDetail, () => WndQQWithdrawal_Detail.Ins.Open(DetailTab.tasks));
  }

  override OnInit(): void {
    // wallet() joins the user record with the team's level, so a change in either one calls for a
    // redraw.
    this.AddObserver(Evt.userRecordArrived, this.OnUpdateUI);
    this.subscriptions.on(AttrObser, Attr.teamLevel, this.OnUpdateUI);
  }

  override OnUpdateUI(): void {
    const { ui } = this;
    const { level, balance } = wallet();
    // Rows count from 0 and tiers from 1: row 0 shows tier 1. A row without a tier is emptied.
    for (const [n, money] of ui.money.entries()) {
      const tier = s_withdrawal_limit.Ins.Query(n + 1);
      money.text = tier ? strFormat(TIER_AMOUNT, inUnits(tier.sk_rmb)) : '';
      ui.lev[n].text = tier ? strFormat(TIER_LEVEL, tier.sk_lev) : '';
      // Marks each tier reached, not just the highest: at level 20, tiers for 10 and 20 are
      // marked, one for 30 is not.
      visible(ui.sel[n], !!tier && level >= tier.sk_lev);
    }
    ui.balance.text = strFormat(BALANCE, inUnits(balance));
  }
}

registerWindow('WndQQWithdrawal_Wallet', WndQQWithdrawal_Wallet, parts, DIALOG);
