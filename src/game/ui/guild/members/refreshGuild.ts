import { MsgGuild } from '#game/msg/MsgGuild';
import { ZXGuildMgr } from '../home/ZXGuildMgr';

/** Asks for the members and the guild record again. */
export function refreshGuild(): void {
  ZXGuildMgr.Ins.QueryMembers();
  MsgGuild.CreateMSGGUILD_GUILD_MYINFO_REQ().send();
}
