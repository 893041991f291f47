import { ReconnetMgr } from '../net/ReconnetMgr';
import { MsgCountSend } from './MsgCountSend';
import { MsgMgr } from './MsgMgr';
import { PreProcessMsg } from './PreProcessMsg';

/** Initialises the network, once per run. From now on, received messages are read and requests are followed by pings. */
export function InitNet(): void {
  ReconnetMgr.Ins.Init();
  MsgMgr.PreProcessMsg = PreProcessMsg;
  MsgCountSend.Reset();
}
