/** The player's daily shares. */
import { gGameCfg } from '#core/host/GameCfg';
import { s_config } from '#game/data/tables/s_config';
import { ActInfoMgr } from '#game/model/ActInfoMgr';
import { TimeSeviceGet } from '#game/net/TimeSeviceGet';
import { type ActLine, isClaimedLine, linesOf } from '#game/ui/activity/frame/page/lines';
import { getWnd } from '#game/ui/getWnd';
import { DAILY_SHARES } from './shareRules';

const RULES_BY_SHARE = 20010012;
const RULES_BY_CODE = 560015677;

export const inviteRules = (): number => (gGameCfg.noShareInvite ? RULES_BY_CODE : RULES_BY_SHARE);

/** The lines of an activity in their usual order, but claimed ones come last. */
export const claimedLast = (actId: number): ActLine[] => linesOf(actId).sort((a, b) => Number(isClaimedLine(a)) - Number(isClaimedLine(b)));

export const nextDailyLine = (): ActLine | undefined => linesOf(DAILY_SHARES).find((line) => !isClaimedLine(line));

/** Whether a share can count: some channels can only pass on a code, and sharing opens with a map of the main line. */
export const canShare = (): boolean => !gGameCfg.noShareInvite && getWnd('WndAct_InviteFriend_Share').CheckOpen(false);

/** Whether the player has shared often enough today. False if there is no such activity. */
export function hasSharedEnough(): boolean {
  const info = ActInfoMgr.Ins.QueryActInfo(DAILY_SHARES);
  return !!info && info.curPrg >= info.u32Param2;
}

/** `lastShare`: when the player has last shared, in seconds; 0 for never. */
export const cooldownLeftSec = (lastShare: number): number =>
  lastShare && Math.max(0, lastShare + s_config.Ins.QueryVal('WX_SHARE_CD') - TimeSeviceGet.Ins.NowSec);
