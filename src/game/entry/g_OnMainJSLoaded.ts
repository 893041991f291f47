import { gGameAdp } from '#core/host/ZXGameAdp';
import { ZxRussianGoodInfoMgr } from '#game/ui/shop/packs/ZxRussianGoodInfoMgr';
import { BattleMgr } from '../battle/flow/BattleMgr';
import { readPlatform } from '../net/gamePF';
import { DpEnd } from '../net/gDpEnd';
import { LifeAdpImpl } from './LifeAdpImpl';
import { LogicAdpImpl } from './LogicAdpImpl';
import { LoginAdpImpl } from './LoginAdpImpl';
import { OnEnteredGame } from './OnEnteredGame';
import { OnLoginEnd } from './OnLoginEnd';
import { SDKAdpImpl } from './SDKAdpImpl';
import { UIAdpImpl } from './UIAdpImpl';

/** The launcher calls this once the game's script is there: from now on it reaches the game wherever it reached nothing before. */
export function g_OnMainJSLoaded(): void {
  readPlatform();
  gGameAdp.SetLifeAdp(new LifeAdpImpl());
  gGameAdp.SetUIAdp(new UIAdpImpl());
  gGameAdp.SetLoginAdp(new LoginAdpImpl());
  gGameAdp.SetLogicAdp(new LogicAdpImpl());
  gGameAdp.SetSDKAdp(new SDKAdpImpl());
  DpEnd.Ins.OnLoginEnd = OnLoginEnd;
  BattleMgr.Ins.OnEnteredGame = OnEnteredGame;
  gGameAdp.GetLogicAdp().InitGame();
  ZxRussianGoodInfoMgr.Ins.ReqRussianGoodsInfo();
}
