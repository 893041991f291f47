/** Logs the account in; the first message on a new link. */
import { countedText, fixed, i16, i32, unused } from './layout';
import { messageType, NO_ACTION } from './message';

const { client } = messageType(6027);

export const create = client(NO_ACTION, {
  codeVer: i32,
  resVer: i32,
  sdkType: i32,
  uid: i32,
  nothing: unused(i32),
  token: countedText(i16),
  // Before each of the two ids stands its size in bytes.
  serverIdSize: fixed(i16, 4),
  serverId: i32,
  subChannelIdSize: fixed(i16, 4),
  subChannelId: i32,
});
