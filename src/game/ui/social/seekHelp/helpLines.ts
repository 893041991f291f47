/** Lines in the guild chat about requests for help, and about players who have helped. */

import { ZXGuildMgr } from '#game/ui/guild/home/ZXGuildMgr';
import { codedText } from '../chat/coded/codedLines';
import { E_CHAT_TYPE } from '../chat/E_CHAT_TYPE';
import { RecvChatMsg } from '../chat/RecvChatMsg';
import { ZXChatMgr } from '../chat/ZXChatMgr';
import type { HelpInfo } from './HelpInfo';

export function parseSeekHelpMsg(help: HelpInfo, idGuild: number): void {
  const { szName, u16Lev, u8Vip, nLookface, growth, nHeadFrame } = help.userBaseInfo;
  const line = RecvChatMsg.of({
    type: E_CHAT_TYPE.eCT_GUILD,
    idSender: help.nUserId,
    idReceiver: idGuild,
    name: szName,
    lev: u16Lev,
    vip: u8Vip,
    lookface: nLookface,
    growthVip: growth,
    headFrame: nHeadFrame,
    nTime: help.u32CreateTime,
    msg: codedText('seekHelp', help.u32MapType, help.u32MapId, help.nEventId),
  });
  ZXChatMgr.Ins.Receive(line, true);
}

/**
 * Older lines about the request are removed. It is then added again, followed by the line that tells who has helped. Returns false if
 * nobody has helped yet, or if the player has no guild.
 */
export function parseRecvHelpMsg(help: HelpInfo): boolean {
  const { userBaseInfo: seeker, helperBaseInfo: rescuer } = help;
  if (!help.nEventId || !rescuer.szName) return false;
  const line = RecvChatMsg.of({
    type: E_CHAT_TYPE.eCT_GUILD,
    growthVip: seeker.growth,
    nTime: help.u32CompleteTime,
    msg: codedText('helpGiven', help.u32MapType, help.u32MapId, help.nEventId, rescuer.szName, seeker.szName, rescuer.growth),
  });
  ZXChatMgr.Ins.ClearRepeatOld(line);
  const guild = ZXGuildMgr.Ins.GetMyGuildInfo();
  if (!guild) return false;
  parseSeekHelpMsg(help, guild.idGuild);
  ZXChatMgr.Ins.Receive(line, true);
  return true;
}
