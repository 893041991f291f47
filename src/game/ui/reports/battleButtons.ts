/** The buttons that all windows with a battle's result have in common. */

import { errorTip_strGet } from '#core/base/tips';
import type { BtlTypeBase } from '#game/battle/flow/BtlTypeBase';
import { Slot } from '#game/battle/flow/BtlTypeData';
import { ReportMgr } from '#game/battle/ReportMgr';
import { ReportType } from '#game/battle/report/ReportType';
import { ZXLeagueMgr } from '#game/ui/family/league/ZXLeagueMgr';
import { getWnd } from '#game/ui/getWnd';
import { ZXGuildMgr } from '#game/ui/guild/home/ZXGuildMgr';
import { ContestMgr } from '#game/ui/pvp/contest/ContestMgr';
import { E_CHAT_TYPE } from '#game/ui/social/chat/E_CHAT_TYPE';
import { Func } from '#wire/Func';

const NO_GUILD = 310403010;
const NO_LEAGUE = 310403009;

/** Opens the totals of the battle. Returns whether the window that has called must close for it. */
export function openDetails(battle: BtlTypeBase | undefined): boolean {
  const isContest = battle?.Data.GetData(Slot.type) === ReportType.contest3v3;
  if (isContest) getWnd('WndContest3v3Report').Open(battle, battle.Data.GetData(Slot.report) ?? 0, 0);
  else getWnd('WndWarReportInfo').Open(battle);
  return isContest;
}

/**
 * A battle without a report id was fought just now. The server replays it as the player's last battle of that type. `getway` is the
 * function to which the player returns after the replay of any other battle.
 */
export function playAgain(battle: BtlTypeBase | undefined, getway: number = Func.sharedReports): void {
  if (battle?.Data.GetData(Slot.report)) ReportMgr.Ins.PlayAgain(battle, getway);
  else ContestMgr.Ins.ReqReplay(battle?.Data.GetData(Slot.type) ?? 0, Func.contestReplayReturn);
}

export const shareBattle = ({ Data }: BtlTypeBase, channel: E_CHAT_TYPE): boolean => shareContest(Data.GetData(Slot.type) ?? 0, channel);

/** Shares the player's last contest of a type with a chat channel. Tells him, and returns false, if he does not belong to it. */
export function shareContest(topType: number, channel: E_CHAT_TYPE): boolean {
  const [isMember, refusal] =
    channel === E_CHAT_TYPE.eCT_GUILD ? [!!ZXGuildMgr.Ins.GetMyGuildInfo(), NO_GUILD] : [!!ZXLeagueMgr.Ins.JoinLeague, NO_LEAGUE];
  if (isMember) ContestMgr.Ins.ReqShare(topType, channel);
  else errorTip_strGet(refusal);
  return isMember;
}
