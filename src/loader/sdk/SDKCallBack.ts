import { type AccountReply, ZXAccMgr } from '../account/ZXAccMgr';

/** The functions that all kinds of logins call with their results. */
export const SDKCallBack = {
  /** Called with an account name and its token, which the account service must still check. */
  OnLoginCB(success: boolean, userName: string, token: string): void {
    if (success) ZXAccMgr.Ins.SendAccoutPhp(userName, token);
  },

  /** Called when the channel adapter has asked the account service itself. */
  OnNoSendLoginPhpLoginCB(success: boolean, reply: AccountReply): void {
    if (success) ZXAccMgr.Ins.ParseAccoutInfo(reply);
  },
};
