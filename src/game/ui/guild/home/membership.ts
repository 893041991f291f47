/** What a player may do in his guild, or without one. */

import { errorTip_strFormat } from '#core/base/tips';
import { s_guild_job, type s_guild_job_item } from '#game/data/tables/s_guild_job';
import { s_guild_up } from '#game/data/tables/s_guild_up';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { ZXComAttrMgr } from '#game/model/ZXComAttrMgr';
import { TimeSeviceGet } from '#game/net/TimeSeviceGet';
import { HOUR_S } from '#platform/time/durations';
import { Attr } from '#wire/Attr';
import type { MyGuildInfo } from './guildRecords';
import { ZXGuildMgr } from './ZXGuildMgr';

/** A column of `s_guild_job` that grants something. */
export type GuildRight = Exclude<keyof s_guild_job_item, 'sk_name' | 'sk_salary_add'>;

/** Whether a job has a right; by default the player's own. Somebody without a guild has none. */
export const hasRight = (right: GuildRight, job = ZXGuildMgr.Ins.GetMyJob()): boolean => !!s_guild_job.Ins.Query(job)?.[right];

export const isFull = ({ lev, memberNum }: { lev: number; memberNum: number }): boolean => memberNum >= s_guild_up.Ins.GetMaxMember(lev);

export const isStrongEnoughFor = ({ joinNeedPower }: { joinNeedPower: number }): boolean =>
  ZXComAttrMgr.Ins.Query(Attr.battlePower, 0) >= joinNeedPower;

/** "12/20" */
export const memberCount = ({ lev, memberNum }: MyGuildInfo): string => `${memberNum}/${s_guild_up.Ins.GetMaxMember(lev)}`;

/** Whether applications wait. They count only while the guild asks for approval. */
export const hasApplicants = (): boolean => !!ZXGuildMgr.Ins.GetMyGuildInfo()?.leaderAllow && ZXGuildMgr.Ins.GetJoinList().length > 0;

/** For how many hours a player may join no guild after he has left one. `more` adds further times of leaving. */
export const leaveHours = (more = 0): number => ZX_GLOBAL.GetGuildLeaveCDHours(ZXComAttrMgr.Ins.Query(Attr.guildLeaves, 0) + more);

/** Whether the player may join a guild again after he has left one. If not, `tip` tells him how many hours he has to wait. */
export function isLeaveCooledDown(tip?: number): boolean {
  const hours = leaveHours();
  const isOver = TimeSeviceGet.Ins.NowSec - ZXComAttrMgr.Ins.Query(Attr.lastGuildLeave, 0) >= hours * HOUR_S;
  if (!isOver && tip) errorTip_strFormat(tip, hours);
  return isOver;
}
