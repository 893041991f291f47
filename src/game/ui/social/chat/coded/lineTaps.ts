/** What happens if the player taps a coded line. Values that could not be read are 0; such lines do nothing. */

import { strGet } from '#core/base/strings';
import { errorTip_strGet, successTip_strFormat, successTip_strGet } from '#core/base/tips';
import { askThen } from '#core/window/askThen';
import { UIMgr } from '#core/window/UIMgr';
import { ReportMgr } from '#game/battle/ReportMgr';
import { s_config } from '#game/data/tables/s_config';
import { ZXGoFuncMgr } from '#game/flag/ZXGoFuncMgr';
import { ZxEudemonMgr } from '#game/ui/eudemon/store/ZxEudemonMgr';
import { getWnd } from '#game/ui/getWnd';
import { ZXGuildHelp } from '#game/ui/guild/help/ZXGuildHelp';
import { isLeaveCooledDown } from '#game/ui/guild/home/membership';
import { ZXGuildMgr } from '#game/ui/guild/home/ZXGuildMgr';
import { APPLIED, askToJoin } from '#game/ui/guild/joining/askToJoin';
import { WND } from '#game/ui/windows';
import { Func } from '#wire/Func';
import { MapType } from '#wire/MapType';
import { Ranking } from '#wire/Ranking';
import { ZXSeekHelpMgr } from '../../seekHelp/ZXSeekHelpMgr';
import type { RecvChatMsg } from '../RecvChatMsg';
import { EudemonLookup } from './EudemonLookup';

const HELP_IS_FULL = 320000268;
const HELP_IS_GONE = 320000269;
const IN_A_GUILD = 320000390;
const LEFT_TOO_RECENTLY = 600000030;
const HAS_JOINED = 20004010;
const REALLY_HELP = 22000330;

/**
 * `param` stays 0 for targets that need no further value, such as the guild boss or a plain jump.
 */
const leaveChatFor = (func: number, param = 0) => ZXGoFuncMgr.Ins.OnGoFunc(func, [WND.WndBarrageTalk2], param);
/**
 * Reports of `contest3v3` have their own query, and the chat window is closed for them. All others
 * go through `QueryReport`, and the window stays open.
 */
export function playReport({ pReportID, pTopType }: RecvChatMsg): void {
  if (!pReportID) return;
  const reports = ReportMgr.Ins;
  if (pTopType === Ranking.contest3v3) {
    reports.QueryWarInfo(pReportID, pTopType);
    UIMgr.Ins.CloseWindow(WND.WndBarrageTalk2);
    return;
  }
  // The share list is requested only if this report has no share info yet. The report itself is
  // queried right afterwards, without waiting for that list.
  if (!reports.GetBtlShareInfo(pReportID)) reports.QueryBattleShareList(MapType.contest);
  reports.QueryReport(pReportID, pTopType, Func.chat);
  getWnd('WndTalkButton').OpenWindow();
}

/**
 * The owner is looked up by the eudemon's id and not taken from the line. Decoding the line stores
 * this pair with `SetEudemonIDToOwner`, so a line has to be decoded before it is tapped. Without
 * an owner nothing opens.
 */
export function showEudemonOf({ pEudemonID, name, growthVip }: RecvChatMsg): void {
  if (!pEudemonID) return;
  // A line without a sender's name must not replace the user name that was stored when the line
  // was decoded.
  if (name) ZxEudemonMgr.Ins.SetUserName(pEudemonID, { uName: name, growthVip });
  const idOwner = ZxEudemonMgr.Ins.GetOwnerId(pEudemonID);
  if (idOwner) EudemonLookup.Ins.Show(idOwner, pEudemonID);
}

export function helpGuildMate({ pGuildHelpID }: RecvChatMsg): void {
  if (!pGuildHelpID) return;
  // The state is read at the time of the tap, because the line may be old: the help may be gone by
  // now, or its progress may have reached the maximum, which already counts as full.
  const help = ZXGuildHelp.Ins.GetGHInfo(pGuildHelpID);
  if (!help) errorTip_strGet(HELP_IS_GONE);
  else if (help.nCurProgress >= s_config.Ins.QueryVal('GUILD_HELP_MAX_PROGRESS')) errorTip_strGet(HELP_IS_FULL);
  else leaveChatFor(Func.guildHelpRequest, pGuildHelpID);
}

/**
 * The id or the name alone is enough to go on. Only a line that has neither is ignored.
 */
export function joinGuild({ pGuildID, pGuildName, pGuildNeedPower }: RecvChatMsg): void {
  if (!pGuildID && !pGuildName) return;
  const guild = { idGuild: pGuildID, guildName: pGuildName || '', joinNeedPower: pGuildNeedPower };
  // Membership is checked again when this runs, not when the line is tapped. If the player is in a
  // guild by then, he is told that he has joined, otherwise that he has applied.
  const tellSuccess = () => {
    if (ZXGuildMgr.Ins.GetMyGuildInfo()) successTip_strFormat(HAS_JOINED, guild.guildName);
    else successTip_strGet(APPLIED);
  };
  if (ZXGuildMgr.Ins.GetMyGuildInfo()) errorTip_strGet(IN_A_GUILD);
  else if (isLeaveCooledDown(LEFT_TOO_RECENTLY)) askToJoin(guild, tellSuccess);
}

/**
 * `jumpText` reads this number from the words after the marker. Parsing stops at the closing
 * bracket, so "12】" gives 12.
 */
export function jump({ transGetway }: RecvChatMsg): void {
  if (transGetway) leaveChatFor(transGetway);
}

/**
 * Only the name decides whether the line can be followed. Index 0 is accepted as a position.
 */
export function visitMine({ pMineName, pMineIndex }: RecvChatMsg): void {
  if (!pMineName) return;
  getWnd('WndMineMain').SetOpFocus(pMineIndex);
  leaveChatFor(Func.mine, pMineIndex);
}

export function answerCall({ idSender, pMapType, pMapID, pEventID }: RecvChatMsg): void {
  // Lines without a sender do nothing. One value other than 0 is enough, so 3, 0, 0 is still
  // passed on.
  if (!idSender || !(pMapType || pMapID || pEventID)) return;
  const help = () => ZXSeekHelpMgr.Ins.CheckHelpOtherReq(pMapType, pMapID, pEventID);
  if (ZXSeekHelpMgr.Ins.CheckHelpOther(pMapType, pMapID, pEventID)) askThen(strGet(REALLY_HELP), help);
  else help();
}

/**
 * At 0 per cent there is no boss left to visit, so the tap does nothing.
 */
export function visitGuildBoss({ pGuildBossHP }: RecvChatMsg): void {
  if (pGuildBossHP) leaveChatFor(Func.guildBoss);
}
