/** A guild can be bound to a group chat of the WeChat host. */

import { page } from '#core/host/page';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { ZXComAttrMgr } from '#game/model/ZXComAttrMgr';
import { gamePF } from '#game/net/gamePF';
import { Attr } from '#wire/Attr';
import type { MyGuildInfo } from './guildRecords';
import { hasRight } from './membership';

const WECHAT = 1;
const CANNOT_JOIN_HERE = 560015569;
const CANNOT_BIND_HERE = 560015568;
const NOT_YOURS_TO_BIND = 560015560;
const GUILD_TOO_LOW = 560015563;
const TOO_FEW_MEMBERS = 560015564;
const VIP_TOO_LOW = 560015565;

export const hasGroupChats = (): boolean => gamePF === WECHAT;

/** Joining and binding both need the channel's adapter, which lays the host's own button over the dialog. */
export const IsSupportJoinGroup = (): boolean => !!page.zx_allsdk;
export const IsSupportBindGroup = IsSupportJoinGroup;

/** The tip (a text id with its value) that says why the player can neither join the guild's group nor bind one. Undefined if he can. */
export function groupObstacle(guild: MyGuildInfo): readonly [text: number, value?: number] | undefined {
  const { WXQ_NEED_GUILD_LEV, WXQ_NEED_MEMNUM, WXQ_NEED_VIPLEV } = ZX_GLOBAL;
  if (guild.bindedWx) return IsSupportJoinGroup() ? undefined : [CANNOT_JOIN_HERE];
  if (!hasRight('sk_sk_bind_wxq')) return [NOT_YOURS_TO_BIND];
  if (guild.lev < WXQ_NEED_GUILD_LEV) return [GUILD_TOO_LOW, WXQ_NEED_GUILD_LEV];
  if (guild.memberNum < WXQ_NEED_MEMNUM) return [TOO_FEW_MEMBERS, WXQ_NEED_MEMNUM];
  if (ZXComAttrMgr.Ins.Query(Attr.vipLevel, 0) < WXQ_NEED_VIPLEV) return [VIP_TOO_LOW, WXQ_NEED_VIPLEV];
  return IsSupportBindGroup() ? undefined : [CANNOT_BIND_HERE];
}
