import { AnimationFactory } from '#core/anim/AnimationFactory';
import { BonesFactory } from '#core/anim/BonesFactory';
import { LoginAdp } from '#core/host/adapters';
import { log } from '#core/host/log';
import { page } from '#core/host/page';
import { CfgJsonResMgr } from '../data/reader/CfgJsonResMgr';
import { s_ani_key } from '../data/tables/s_ani_key';
import { s_effect_mode } from '../data/tables/s_effect_mode';
import { ConnectSvrMgr } from '../net/ConnectSvrMgr';
import { EntryStep, gDpEnd } from '../net/gDpEnd';
import { loadFirstScreen } from './firstScreen';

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

  override ReadTables(): void {
    CfgJsonResMgr.Ins.InitAllCfg(TABLES);
  }

  override LoadFirstScreen(done: () => void): void {
    this.ReadTables();
    loadFirstScreen(done);
  }

  override OnLoadingEnd(): void {
    log.Print('OnLoadingEnd');
    this.ReadTables();
    for (const animations of [AnimationFactory.Ins, BonesFactory.Ins]) animations.InitCfg(s_ani_key.Ins.files, s_effect_mode.Ins.modes);
    gDpEnd.OnUpd(EntryStep.tables);
  }
}
