import { gGameCfg } from '#core/host/GameCfg';
import { ZXAccMgr } from '#loader/account/ZXAccMgr';
import { SDKProxy } from '#loader/sdk/SDKProxy';
import * as wire from '#wire/MsgLogin';
import { compose, Message } from './Message';

/** The login on a new link: message type 6027. */
export class MsgLogin extends Message {
  static create(uid: number, token: string): Message {
    const { codeVer, resVer, sdkType } = gGameCfg;
    const serverId = ZXAccMgr.Ins.SELSVRID;
    const subChannelId = SDKProxy.Ins.QuerySubChannelID();
    return compose(wire.create, { codeVer, resVer, sdkType, uid, token, serverId, subChannelId });
  }
}
