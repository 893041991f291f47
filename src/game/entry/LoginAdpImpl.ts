import { LoginAdp } from '#core/host/adapters';
import { log } from '#core/host/log';
import { page } from '#core/host/page';
import { CfgJsonResMgr } from '../data/reader/CfgJsonResMgr';
import { ConnectSvrMgr } from '../net/ConnectSvrMgr';
import { EntryStep, gDpEnd } from '../net/gDpEnd';

const TABLES = 'cfgjson';

/** What the loading window wants of the game: a connection, and the game itself once everything is there. */
export class LoginAdpImpl extends LoginAdp {
  override ConnectServer(): boolean {
    page.zx_allsdk?.ExtendAPI('EnReport', { type: 'connectSocket' });
    return ConnectSvrMgr.Ins.ConnectSvr();
  }

  override OnConnectServerTimeout(): void {
    ConnectSvrMgr.Ins.Disconnect();
  }

  override OnLoadingEnd(): void {
    log.Print('OnLoadingEnd');
    CfgJsonResMgr.Ins.InitAllCfg(TABLES);
    gDpEnd.OnUpd(EntryStep.tables);
  }
}
