/** All messages of the protocol, for code that must understand every message. */

import * as MsgAchieve2 from './MsgAchieve2';
import * as MsgActivity2 from './MsgActivity2';
import * as MsgCard2 from './MsgCard2';
import * as MsgCommon from './MsgCommon';
import * as Msgdbthread from './Msgdbthread';
import * as MsgFriend from './MsgFriend';
import * as MsgGuild from './MsgGuild';
import * as Msgh5new from './Msgh5new';
import * as MsgKVRE from './MsgKVRE';
import * as MsgLogin from './MsgLogin';
import * as MsgLottery from './MsgLottery';
import * as MsgMap from './MsgMap';
import * as MsgNewbie from './MsgNewbie';
import * as MsgPackage from './MsgPackage';
import * as MsgPWAE from './MsgPWAE';
import * as MsgReconnect from './MsgReconnect';
import * as MsgRMBThread from './MsgRMBThread';
import * as MsgRoleAttr from './MsgRoleAttr';
import * as MsgShop2 from './MsgShop2';
import * as MsgT7VQ2 from './MsgT7VQ2';
import * as MsgTalk from './MsgTalk';
import * as MsgTimeSyn from './MsgTimeSyn';
import * as MsgUserInfo from './MsgUserInfo';
import * as MsgVD from './MsgVD';
import { MessageLayout, type Side } from './message';

const messageTypes = {
  MsgAchieve2,
  MsgActivity2,
  MsgCard2,
  MsgCommon,
  MsgFriend,
  MsgGuild,
  MsgKVRE,
  MsgLogin,
  MsgLottery,
  MsgMap,
  MsgNewbie,
  MsgPWAE,
  MsgPackage,
  MsgRMBThread,
  MsgReconnect,
  MsgRoleAttr,
  MsgShop2,
  MsgT7VQ2,
  MsgTalk,
  MsgTimeSyn,
  MsgUserInfo,
  MsgVD,
  Msgdbthread,
  Msgh5new,
};

export interface NamedMessage {
  /** The file and the name: "MsgCard2.parseCardInfoAdd". */
  readonly name: string;
  readonly layout: MessageLayout;
}

export const allMessages: readonly NamedMessage[] = Object.entries(messageTypes).flatMap(([type, file]) =>
  Object.entries(file).flatMap(([name, layout]) => (layout instanceof MessageLayout ? [{ name: `${type}.${name}`, layout }] : [])),
);

const keyOf = (side: Side, type: number, action?: number) => `${side} ${type} ${action}`;
const byNumber = new Map<string, NamedMessage>();
for (const message of allMessages) {
  const key = keyOf(message.layout.side, message.layout.type, message.layout.action);
  if (!byNumber.has(key)) byNumber.set(key, message);
}

/** Finds a message by its numbers. `action` is the byte after the header, which is ignored for types without actions. */
export function findMessage(side: Side, type: number, action: number): NamedMessage | undefined {
  return byNumber.get(keyOf(side, type, action)) ?? byNumber.get(keyOf(side, type));
}
