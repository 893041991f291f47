import { Attr } from '#wire/Attr';
import type { ValueOf } from '#wire/layout';
import type * as wire from '#wire/MsgGuild';

/** The player's guild, with his own standing in it. `idGuild` is 0 while he has none. */
export type MyGuildInfo = ValueOf<typeof wire.parseMyGuildInfo.body>;
/** A guild as lists and searches show it. */
export type GuildListInfo = ValueOf<typeof wire.guild>;
/** `pvpPos` counts from 1, with 0 for somebody unranked. Login times are YYMMDDHHMM. */
export type GuildMemberInfo = ValueOf<typeof wire.parseMemberListInfo.body>[number];
/** An application that waits for approval. */
export type GuildJoinInfo = ValueOf<typeof wire.parseJoinListInfo.body>[number];
export type GuildLogInfo = ValueOf<typeof wire.parseLogListInfo.body>[number];

/**
 * The four guild skills in the order of their types, which begin with 1. The server sends a level as `attribute`, and the guild's record
 * keeps it in `field`.
 */
export const GUILD_SKILLS = [
  { attribute: Attr.guildSkill1, field: 'u16AdSkillLev' },
  { attribute: Attr.guildSkill2, field: 'u16ApSkillLev' },
  { attribute: Attr.guildSkill3, field: 'u16SupSkillLev' },
  { attribute: Attr.guildSkill4, field: 'u16TankSkillLev' },
] as const;
