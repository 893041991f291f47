import { gGameCfg } from '#core/host/GameCfg';
import { Observer } from '#core/host/Observer';
import { LauncherLogicAdp } from '#loader/start/LauncherLogicAdp';
import { Evt } from '#wire/Evt';
import { ZXComStr } from '../data/text/ZXComStr';
import { SVR_DATA } from '../model/time';
import { MsgCountSend } from '../msg/MsgCountSend';
import { NetMgr } from '../net/NetMgr';
import { ReconnetMgr } from '../net/ReconnetMgr';
import { InitGame } from './InitGame';

/** A channel whose logout keeps the server panel in view and opens the channel's login again. */
const ACCOUNT_STAYS = 66005;

/** The way back to the login, with a game behind it. */
export class LogicAdpImpl extends LauncherLogicAdp {
  override OnReloginClearData(): void {
    super.OnReloginClearData();
    ReconnetMgr.Ins.ClearCache();
    // What the server still sends belongs to the role that has left.
    NetMgr.Disconnect(true);
    MsgCountSend.Reset();
    SVR_DATA.OPEN_DAY = 0;
    Observer.dispatchEvent(Evt.relogin);
  }

  override strGet(id: number): string {
    return ZXComStr.Ins.Get(id);
  }

  override strFormat(id: number, ...values: unknown[]): string {
    return ZXComStr.Ins.Format(id, ...values);
  }

  override OnLogout_AccRelOut(): boolean {
    return gGameCfg.sdkType === ACCOUNT_STAYS;
  }

  override InitGame(): void {
    InitGame();
  }
}
