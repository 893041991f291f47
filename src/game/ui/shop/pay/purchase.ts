import { strGet } from '#core/base/strings';
import { errorTip_strGet } from '#core/base/tips';
import { gGameCfg } from '#core/host/GameCfg';
import { page } from '#core/host/page';
import { gRemoteGameCfg } from '#core/host/RemoteGameCfg';
import { tmpConfirmInfo } from '#core/window/ConfirmInfo2';
import { s_en_rmb } from '#game/data/tables/s_en_rmb';
import { ZXAccMgr } from '#loader/account/ZXAccMgr';

/** What the steps of a purchase ask of the account and of the operator's switches. */

const GUESTS_CANNOT_PAY = 35000000010;
const PAYING_SWITCHED_OFF = 560015559;
const CHANNEL_WITH_GUESTS = 9502;

/** The amount in the player's currency, where the login names one other than yuan. */
export function inCurrency(packageId: number, amount: number): number {
  const currency = ZXAccMgr.Ins.GetLoginParam('currency');
  return currency && currency !== 'CNY' ? s_en_rmb.Ins.QueryRmbByCurrency(packageId, String(currency)) : amount;
}

/** Tells the player why he may not pay. Does not ask `IsPayClosed`, which only hides things. */
export function mayPay(): boolean {
  if (gGameCfg.sdkType === CHANNEL_WITH_GUESTS && Object(ZXAccMgr.Ins.GetOrgData()).isGuest) {
    errorTip_strGet(GUESTS_CANNOT_PAY);
    return false;
  }
  if (gRemoteGameCfg.endClosePay || Object.hasOwn(page.$_GET, 'endClosePay') || gGameCfg.alertClosePay) {
    tmpConfirmInfo.get().SetBtnNum(1).SetContent(strGet(PAYING_SWITCHED_OFF)).OpenWnd();
    return false;
  }
  return true;
}
