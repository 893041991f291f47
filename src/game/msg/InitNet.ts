import { Observer } from '#core/host/Observer';
import { BattleResMgr } from '#game/battle/flow/BattleResMgr';
import { Evt } from '#wire/Evt';
import { ReconnetMgr } from '../net/ReconnetMgr';
import { MsgCountSend } from './MsgCountSend';
import { MsgMgr } from './MsgMgr';
import { PreProcessMsg } from './PreProcessMsg';

/** Initialises the network, once per run. From now on, received messages are read and requests are followed by pings. */
export function InitNet(): void {
  ReconnetMgr.Ins.Init();
  MsgMgr.PreProcessMsg = PreProcessMsg;
  MsgCountSend.Reset();
  // From the first request on, a server may refuse one.
  Observer.addEventListener(Evt.serverError, (event) => BattleResMgr.Ins.ShowModuleError(event));
}
