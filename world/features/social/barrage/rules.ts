import { E_CHAT_TYPE } from '#game/ui/social/chat/E_CHAT_TYPE';
import { Attr } from '#wire/Attr';
import { Item } from '#wire/Item';
import type { RecordOf } from '#wire/layout';
import { CreateQueryGlobalLog, GlobalLogBegin, GlobalLogEnd, parseGlobalLogList } from '#wire/MsgKVRE';
import * as wire from '#wire/MsgTalk';
import { CreateChatMsg } from '#wire/MsgVD';
import { logOf } from '#world/features/activity/frame/server';
import { answer, answerCase, type Feature, type RequestOf, refuseUnless } from '#world/game/Feature';
import { attributeOf, take } from '#world/game/goods';
import { runCommand } from '#world/game/operator';
import type { Session } from '#world/game/Session';
import { speak } from '../chat/lines';
import { cheerAtCup, cupEvening, tellLatestCheers } from './cupCheers';

/** The text attribute of lines for the log. Such a line can be an operator's command. */
const LOG_LINE = 2007;
const BARRAGES = [2008, 2009, 2010, 2012];

/** Lines that fly across the screens of all players, and the lists of who has got which items. */
export const rules = (): Feature => ({
  schedule: cupEvening,
  afterLogin: tellLatestCheers,
  answers: [
    answer(wire.createBarrage, say),
    answerCase(CreateChatMsg, 'channel', [E_CHAT_TYPE.eCT_CHAMPION, E_CHAT_TYPE.eCT_PEERSVR_PUSH], cheer),
    answer(CreateQueryGlobalLog, sendGlobalLog),
  ],
});

/** Shows a line to the spectators of a tournament. It costs gold. */
function cheer(session: Session, { channel, text }: RequestOf<typeof CreateChatMsg>): void {
  refuseUnless(text.trim(), 'an empty line');
  take(session, [{ itemType: Item.gold, amount: session.server.tables.setting('SERVER_PK_BARRAGE_COST_MONEY') }]);
  if (channel === E_CHAT_TYPE.eCT_CHAMPION) speak(session, channel, text);
  else cheerAtCup(session, text);
}

/** Sends the public log of this type. */
function sendGlobalLog(session: Session, { logType }: { logType: number }): void {
  const records = logOf(session.server, logType).map(({ name, qua, param1, param2 }) => ({
    sName: name,
    qua,
    i64ItemType: param1,
    i32Num: param2,
  }));
  session.send(GlobalLogBegin, { logType });
  session.send(parseGlobalLogList, records);
  session.send(GlobalLogEnd);
}

function say(session: Session, line: RecordOf<typeof wire.line>): void {
  if (line.unTxtAttribute === LOG_LINE && line.szTalk.startsWith('/')) runCommand(session, line.szTalk.slice(1));
  else tellAll(session, line);
}

function tellAll({ server, player, now }: Session, line: RecordOf<typeof wire.line>): void {
  refuseUnless(line.unTxtAttribute === LOG_LINE || BARRAGES.includes(line.unTxtAttribute), 'a line that only the server may say');
  // The sender's details come from the server, not from the client.
  const told = {
    ...line,
    idSendUser: player.id,
    szSender: player.name,
    u32SenderLookface: player.lookFace,
    u8SenderVipLev: attributeOf(player, Attr.vipLevel),
    u8SenderLev: attributeOf(player, Attr.teamLevel),
    u32Timestamp: now,
  };
  server.tellAll(wire.OnTalk, told);
}
