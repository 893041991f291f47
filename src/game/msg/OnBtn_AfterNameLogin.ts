import { E_QufuEvt } from '#loader/login/E_QufuEvt';
import { WndLogin } from '#loader/login/WndLogin';

/** Called when the server has accepted a new role. The loading window need not wait for the connection any longer. */
export function OnBtn_AfterNameLogin(): boolean {
  WndLogin.Ins.OnEvt(E_QufuEvt.connect, true);
  return true;
}
