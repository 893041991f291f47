import { type AccountReply, ZXAccMgr } from '../account/ZXAccMgr';

/** Where the ways to log in hand over their result. */
export const SDKCallBack = {
  /** A name and its token, still to be checked by the account service. */
  OnLoginCB(success: boolean, userName: string, token: string): void {
    if (success) ZXAccMgr.Ins.SendAccoutPhp(userName, token);
  },

  /** Called when the channel adapter has asked the account service itself. */
  OnNoSendLoginPhpLoginCB(success: boolean, reply: AccountReply): void {
    if (success) ZXAccMgr.Ins.ParseAccoutInfo(reply);
  },
};
