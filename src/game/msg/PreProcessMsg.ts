import { log } from '#core/host/log';
import { readAsNews } from '#core/ui/listFocus';
import { readHeader } from '#wire/frame';
import type { InBuffer } from '#wire/InBuffer';
import type { Message } from './Message';
import { MsgAchieve2 } from './MsgAchieve2';
import { MsgCard2 } from './MsgCard2';
import { MsgCommon } from './MsgCommon';
import { Msgdbthread } from './Msgdbthread';
import { MsgFriend } from './MsgFriend';
import { MsgGuild } from './MsgGuild';
import { Msgh5new } from './Msgh5new';
import { MsgKVRE } from './MsgKVRE';
import { MsgLottery } from './MsgLottery';
import { MsgPackage } from './MsgPackage';
import { MsgPWAE } from './MsgPWAE';
import { MsgReconnect } from './MsgReconnect';
import { MsgRMBThread } from './MsgRMBThread';
import { MsgRoleAttr } from './MsgRoleAttr';
import { MsgShop2 } from './MsgShop2';
import { MsgT7VQ2 } from './MsgT7VQ2';
import { MsgTalk } from './MsgTalk';
import { MsgTimeSyn } from './MsgTimeSyn';
import { MsgUserInfo } from './MsgUserInfo';
import { MsgVD } from './MsgVD';
import { RequestGuard } from './RequestGuard';

/** The reader of each message type. Readers store nothing between messages, so one of each is enough. */
const makeReaders = (): { readonly [type: number]: Message | undefined } => ({
  1002: new MsgUserInfo(),
  1004: new MsgTalk(),
  4016: new Msgdbthread(),
  6000: new MsgCard2(),
  6005: new MsgRoleAttr(),
  6009: new MsgPackage(),
  6012: new MsgAchieve2(),
  6014: new MsgFriend(),
  6015: new MsgShop2(),
  6017: new MsgTimeSyn(),
  6020: new MsgRMBThread(),
  6024: new MsgReconnect(),
  7019: new MsgPWAE(),
  7020: new MsgLottery(),
  7021: new MsgCommon(),
  7022: new Msgh5new(),
  7023: new MsgVD(),
  7024: new MsgGuild(),
  7025: new MsgKVRE(),
  7026: new MsgT7VQ2(),
});

/** Created for the first frame, because these classes import features that may import this module. */
let readers: ReturnType<typeof makeReaders> | undefined;

/**
 * Passes a received frame to the class of its message type. Unknown types are ignored. If a frame cannot be handled, the next ones are not
 * affected.
 */
export function PreProcessMsg(buf: InBuffer, _length = buf.size): void {
  const { type, count } = readHeader(buf);
  if (count) MsgReconnect.lastReceived = count;
  const read = () => {
    try {
      readers ??= makeReaders();
      readers[type]?.process(buf);
    } catch (error) {
      log.PrintError(`message ${type}-${buf.getAction()}:`, error);
    }
  };
  // An answer may lead on, to the next row that can be claimed.
  RequestGuard.whileReading(type, buf.getAction(), RequestGuard.isAnyWaiting ? read : () => readAsNews(read));
}
