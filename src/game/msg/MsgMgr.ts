import { onReset } from '#platform/reset';
import type { FrameHandler } from '../net/WsCallback';

const ignore: FrameHandler = () => {};

/** Where received frames go. The game puts its dispatcher here when the network starts; a link keeps the one it began with. */
export class MsgMgr {
  static PreProcessMsg: FrameHandler = ignore;
}

onReset(() => {
  MsgMgr.PreProcessMsg = ignore;
});
