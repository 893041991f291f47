import { onReset } from '#platform/reset';
import type { FrameHandler } from '../net/WsCallback';

const ignore: FrameHandler = () => {};

/** The handler of received frames. The game sets it when the network starts. A link keeps the handler with which it was opened. */
export class MsgMgr {
  static PreProcessMsg: FrameHandler = ignore;
}

onReset(() => {
  MsgMgr.PreProcessMsg = ignore;
});
