import { log } from '#core/host/log';
import { page } from '#core/host/page';
import { gGameAdp } from '#core/host/ZXGameAdp';
import { GetCardTypeFirstTimeFlag } from '#game/flag/hero/GetCardTypeFirstTimeFlag';
import { BattleMgr } from '../battle/flow/BattleMgr';
import { ZXFlagMgr } from '../flag/ZXFlagMgr';
import { DoUpdateSrvOpenDay } from '../model/time';
import { ReconnetMgr } from '../net/ReconnetMgr';

/** Enters the game, once a login: what the server has told and the tables are both there. */
export function OnLoginEnd(): void {
  ReconnetMgr.Ins.OnLoginSuc();
  BattleMgr.Ins.EnterGame();
  ZXFlagMgr.Ins.Init();
  DoUpdateSrvOpenDay();
  gGameAdp.GetSDKAdp().CheckGetShareGift();
  GetCardTypeFirstTimeFlag.Ins.SetLoginEnd(true);
  log.Print('enter game successed!!!');
  page.zx_allsdk?.ExtendAPI('EnReport', { type: 'g_loading_3' });
}
