import { Attr } from '#wire/Attr';
import type { RecordOf } from '#wire/layout';
import * as wire from '#wire/MsgTalk';
import { answer, type Feature, refuseUnless } from '#world/game/Feature';
import { attributeOf } from '#world/game/goods';
import { runCommand } from '#world/game/operator';
import type { Session } from '#world/game/Session';

/** Lines for the log; those of operators may be commands. */
const LOG_LINE = 2007;
const BARRAGES = [2008, 2009, 2010, 2012];

/** Lines that fly across everybody's screen. */
export const rules = (): Feature => ({ answers: [answer(wire.createBarrage, say)] });

function say(session: Session, line: RecordOf<typeof wire.line>): void {
  if (line.unTxtAttribute === LOG_LINE && line.szTalk.startsWith('/')) runCommand(session, line.szTalk.slice(1));
  else tellAll(session, line);
}

function tellAll({ server, player, now }: Session, line: RecordOf<typeof wire.line>): void {
  refuseUnless(line.unTxtAttribute === LOG_LINE || BARRAGES.includes(line.unTxtAttribute), 'a line that only the server may say');
  // Whom it comes from is not for the client to say.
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
