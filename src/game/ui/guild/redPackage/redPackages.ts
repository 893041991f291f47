import { s_config } from '#game/data/tables/s_config';
import { s_guild_redpackage, type s_guild_redpackage_item } from '#game/data/tables/s_guild_redpackage';
import { s_rmbpackage_lev, type s_rmbpackage_lev_item } from '#game/data/tables/s_rmbpackage_lev';
import { s_vip2 } from '#game/data/tables/s_vip2';
import { ZXComAttrMgr } from '#game/model/ZXComAttrMgr';
import { TimeSeviceGet } from '#game/net/TimeSeviceGet';
import { DAY_S } from '#platform/time/durations';
import { Attr } from '#wire/Attr';
import type { ValueOf } from '#wire/layout';
import type * as wire from '#wire/MsgT7VQ2';

/** `idGuild` is 0 until the owner has put the package into the guild. `luckNum` is the position of the lucky share, from 0. */
export type GuildRedPackageInfo = ValueOf<typeof wire.guildRedPackage> & {
  /** The time at which the package expires, in seconds, to be compared with `NowSec`. */
  expriedTime: number;
};

/** One member's share. */
export type GuildRedPackageLog = ValueOf<typeof wire.redPackageLog>;

export const RED_PACKAGE_LIFE_S = DAY_S;
export const FINISHED_A_PAGE = 10;
/** The VIP privilege that allows more shares a day. */
export const MORE_TAKES = 77;

export const rechargeOf = (info: GuildRedPackageInfo): s_rmbpackage_lev_item | undefined => s_rmbpackage_lev.Ins.Query(info.rmbLev);

/** The table's row that says how many shares a package has and what the lucky one brings. */
export function kindOf(info: GuildRedPackageInfo): s_guild_redpackage_item | undefined {
  const recharge = rechargeOf(info);
  return recharge && s_guild_redpackage.Ins.Query(info.lev, recharge.sk_guild_redpackage_type);
}

export const isEmptied = (info: GuildRedPackageInfo): boolean => info.receivedNum >= (kindOf(info)?.sk_num ?? 0);

export const hasExpired = (info: GuildRedPackageInfo): boolean => TimeSeviceGet.Ins.NowSec >= info.expriedTime;

export const takesToday = (): number => ZXComAttrMgr.Ins.Query(Attr.guildRedPackagesTaken, 0);

export const takesADay = (privilege = s_vip2.Ins.QueryVipNum(MORE_TAKES)): number =>
  privilege + s_config.Ins.QueryVal('GUILD_REDPACKAGE_RECV_MAX_NUM');

export const hasTakesLeft = (): boolean => takesToday() < takesADay();
