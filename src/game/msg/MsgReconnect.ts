import { strFormat, strGet } from '#core/base/strings';
import { log } from '#core/host/log';
import { gGameAdp } from '#core/host/ZXGameAdp';
import { SDK_ACTION } from '#game/net/SDK_ACTION';
import { getWnd } from '#game/ui/getWnd';
import { E_QufuEvt } from '#loader/login/E_QufuEvt';
import { tellPlayer } from '#loader/login/tellPlayer';
import { WndLogin } from '#loader/login/WndLogin';
import { SDK_DATA, SDKDataReporter } from '#loader/sdk/SDKDataReporter';
import { SDKProxy } from '#loader/sdk/SDKProxy';
import { onReset } from '#platform/reset';
import type { InBuffer } from '#wire/InBuffer';
import * as wire from '#wire/MsgReconnect';
import { NetMgr } from '../net/NetMgr';
import { ReconnetMgr } from '../net/ReconnetMgr';
import { compose, Message } from './Message';
import { MsgCountSend } from './MsgCountSend';
import { OnBtn_AfterNameLogin } from './OnBtn_AfterNameLogin';
import { on, routes } from './routes';

const GAME_UPDATED = 15;
const LOGIN_REFUSED = 21;
const NOT_ENTERED = 10300014;

/** The answers to a login, and the session that resumes a lost link: message type 6024. */
export class MsgReconnect extends Message {
  /** The account's id on the game server; 0 before the first answer. */
  static idAccount = 0;
  /** Empty before the first login. Each login replaces it. */
  static strSession = '';
  /** The running number of the session's last message that has arrived; 0 for a server that does not number them. */
  static lastReceived = 0;
  static readonly _VERSION = 106;

  static CreateReconnectReq(): Message {
    const { idAccount, strSession: session, _VERSION: version } = MsgReconnect;
    // The number in the header of this request tells the server which messages it has to send again.
    return compose(wire.CreateReconnectReq, { idAccount, version, session }).whenSent(() => {
      MsgCountSend.count = MsgReconnect.lastReceived;
    });
  }

  override process(buf: InBuffer): void {
    answers(buf);
  }
}

onReset(() => {
  MsgReconnect.idAccount = 0;
  MsgReconnect.strSession = '';
  MsgReconnect.lastReceived = 0;
});

const answers = routes(
  on(wire.OnSession, ({ session }) => {
    MsgReconnect.strSession = session;
  }),
  on(wire.OnReconnectRet, OnReconnectRet),
  on(wire.OnLoginRet, OnLoginRet),
  on(wire.OnNoRole, OnNoRole),
  on(wire.OnBtn_AfterNameLogin, OnBtn_AfterNameLogin),
);

function OnReconnectRet({ outcome }: { outcome: number }): void {
  if (outcome === 0) {
    NetMgr.SetEncrypt(MsgReconnect.idAccount);
    ReconnetMgr.Ins.OnReconnectSuc();
  } else {
    log.Print(`reconnectErr ${outcome}`);
    ReconnetMgr.Ins.OnReconnectErr();
  }
}

function OnLoginRet({ idAccount, outcome }: { idAccount: number; outcome: number }): void {
  MsgReconnect.idAccount = idAccount;
  if (outcome === wire.LoginOutcome.accepted) {
    // The loading window still waits: for the login record, or for the answer that the account has no role.
    NetMgr.SetEncrypt(idAccount);
    ReconnetMgr.Ins.OnLoginSuc();
    return;
  }
  if (outcome === wire.LoginOutcome.outdated) tellPlayer(strGet(GAME_UPDATED), () => SDKProxy.Ins.TakeAction(SDK_ACTION.REFRESH));
  // Loading again would only send the same token.
  else if (outcome === wire.LoginOutcome.refused) tellPlayer(strGet(LOGIN_REFUSED), () => gGameAdp.GetLogicAdp().ReOpenLoginWnd());
  else tellPlayer(strFormat(NOT_ENTERED, outcome));
  connected(false);
}

/**
 * Called when the account has no role on this server yet. The player may need some time to find a name, and from here on pings detect a
 * lost link.
 */
function OnNoRole(): void {
  connected(true);
  SDKDataReporter.Ins.setData(SDK_DATA.roleToCreate, 1);
  SDKDataReporter.Ins.setData(SDK_DATA.newRole, 1);
  getWnd('WndName').CheckOpen();
}

function connected(ok: boolean): void {
  WndLogin.Ins.OnEvt(E_QufuEvt.connect, ok);
}
