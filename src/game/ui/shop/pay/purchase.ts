/** Checks before a purchase: the player's account, and the operator's switches. */

import { strGet } from '#core/base/strings';
import { errorTip_strGet } from '#core/base/tips';
import { gGameCfg } from '#core/host/GameCfg';
import { page } from '#core/host/page';
import { gRemoteGameCfg } from '#core/host/RemoteGameCfg';
import { tmpConfirmInfo } from '#core/window/ConfirmInfo2';
import { s_en_rmb } from '#game/data/tables/s_en_rmb';
import { ZXAccMgr } from '#loader/account/ZXAccMgr';

const GUESTS_CANNOT_PAY = 35000000010;
const PAYING_SWITCHED_OFF = 560015559;
const CHANNEL_WITH_GUESTS = 9502;

/** The amount in the player's currency. If the login names none or yuan, it is returned unchanged. */
export function inCurrency(packageId: number, amount: number): number {
  const currency = ZXAccMgr.Ins.GetLoginParam('currency');
  return currency && currency !== 'CNY' ? s_en_rmb.Ins.QueryRmbByCurrency(packageId, String(currency)) : amount;
}

/** Whether the player may pay. If not, he is told why. `IsPayClosed` is not checked here, because it only hides controls. */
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
