import { s_config } from '#game/data/tables/s_config';
import { s_sacrifice_price } from '#game/data/tables/s_sacrifice_price';
import { ZXComAttrMgr } from '#game/model/ZXComAttrMgr';
import { Attr } from '#wire/Attr';
import { BuyType } from '#wire/BuyType';
import type { ValueOf } from '#wire/layout';
import type * as wire from '#wire/MsgGuild';

/** A request for an item. Only an own one has `nGetProgress`, the part of its progress that has been claimed. */
export type GuildHelpInfo = ValueOf<typeof wire.helpRequest> & ValueOf<typeof wire.ownHelpRequest>;
export type GuildHelpLog = ValueOf<typeof wire.helpLog>;

export const helpsGiven = (): number => ZXComAttrMgr.Ins.Query(Attr.guildHelpsGiven, 0);
export const freeHelps = (): number => s_sacrifice_price.Ins.QueryFreeCount(BuyType.guildHelp);
export const mostHelps = (): number => s_config.Ins.QueryVal('GUILD_HELP_MAX_HELP_NUM');
export const nextHelpPrice = (): number => s_sacrifice_price.Ins.QueryPrice(BuyType.guildHelp, helpsGiven());
export const fullProgress = (): number => s_config.Ins.QueryVal('GUILD_HELP_MAX_PROGRESS');
export const mostRequests = (): number => s_config.Ins.QueryVal('GUILD_HELP_SEEK_HELP_NUM');

export const needsHelp = (request: GuildHelpInfo): boolean => request.nCurProgress < fullProgress();
export const hasUnclaimed = (request: GuildHelpInfo): boolean => request.nGetProgress < request.nCurProgress;

/** The first box stands at a third of the bar, the second at its end. */
const FIRST_BOX_PERCENT = 33;

export function boxPercent(done: number, firstGoal: number, lastGoal: number): number {
  if (done <= firstGoal) return Math.floor((FIRST_BOX_PERCENT * done) / firstGoal);
  if (done > lastGoal) return 100;
  return Math.floor(FIRST_BOX_PERCENT + ((done - firstGoal) / (lastGoal - firstGoal)) * (100 - FIRST_BOX_PERCENT));
}
