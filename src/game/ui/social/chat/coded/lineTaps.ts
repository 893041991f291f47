/** What happens if the player taps a coded line. Values that could not be read are 0; such lines do nothing. */

import { strGet, strHtmlFormat } from '#core/base/strings';
import { errorTip_strFormat, errorTip_strGet } from '#core/base/tips';
import { askThen } from '#core/window/askThen';
import { UIMgr } from '#core/window/UIMgr';
import { ReportMgr } from '#game/battle/ReportMgr';
import { s_config } from '#game/data/tables/s_config';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { ZXGoFuncMgr } from '#game/flag/ZXGoFuncMgr';
import { ZXComAttrMgr } from '#game/model/ZXComAttrMgr';
import { MsgGuild } from '#game/msg/MsgGuild';
import { TimeSeviceGet } from '#game/net/TimeSeviceGet';
import { ZxEudemonMgr } from '#game/ui/eudemon/store/ZxEudemonMgr';
import { getWnd } from '#game/ui/getWnd';
import { ZXGuildHelp } from '#game/ui/guild/help/ZXGuildHelp';
import { ZXGuildMgr } from '#game/ui/guild/home/ZXGuildMgr';
import { WND } from '#game/ui/windows';
import { HOUR_S } from '#platform/time/durations';
import { Attr } from '#wire/Attr';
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
const TOO_WEAK = 510000370;
const REALLY_JOIN = 20004022;
const REALLY_HELP = 22000330;

const leaveChatFor = (func: number, param = 0) => ZXGoFuncMgr.Ins.OnGoFunc(func, [WND.WndBarrageTalk2], param);
export function playReport({ pReportID, pTopType }: RecvChatMsg): void {
  if (!pReportID) return;
  const reports = ReportMgr.Ins;
  if (pTopType === Ranking.contest3v3) {
    reports.QueryWarInfo(pReportID, pTopType);
    UIMgr.Ins.CloseWindow(WND.WndBarrageTalk2);
    return;
  }
  if (!reports.GetBtlShareInfo(pReportID)) reports.QueryBattleShareList(MapType.contest);
  reports.QueryReport(pReportID, pTopType, Func.chat);
  getWnd('WndTalkButton').OpenWindow();
}

export function showEudemonOf({ pEudemonID, name, growthVip }: RecvChatMsg): void {
  if (!pEudemonID) return;
  if (name) ZxEudemonMgr.Ins.SetUserName(pEudemonID, { uName: name, growthVip });
  const idOwner = ZxEudemonMgr.Ins.GetOwnerId(pEudemonID);
  if (idOwner) EudemonLookup.Ins.Show(idOwner, pEudemonID);
}

export function helpGuildMate({ pGuildHelpID }: RecvChatMsg): void {
  if (!pGuildHelpID) return;
  const help = ZXGuildHelp.Ins.GetGHInfo(pGuildHelpID);
  if (!help) errorTip_strGet(HELP_IS_GONE);
  else if (help.nCurProgress >= s_config.Ins.QueryVal('GUILD_HELP_MAX_PROGRESS')) errorTip_strGet(HELP_IS_FULL);
  else leaveChatFor(Func.guildHelpRequest, pGuildHelpID);
}

export function joinGuild({ pGuildID, pGuildName, pGuildNeedPower }: RecvChatMsg): void {
  if (!pGuildID && !pGuildName) return;
  const attr = ZXComAttrMgr.Ins;
  const hours = ZX_GLOBAL.GetGuildLeaveCDHours(attr.Query(Attr.guildLeaves, 0));
  if (ZXGuildMgr.Ins.GetMyGuildInfo()) errorTip_strGet(IN_A_GUILD);
  else if (TimeSeviceGet.Ins.NowSec < attr.Query(Attr.lastGuildLeave, 0) + hours * HOUR_S) errorTip_strFormat(LEFT_TOO_RECENTLY, hours);
  else if (attr.Query(Attr.battlePower, 0) < pGuildNeedPower) errorTip_strGet(TOO_WEAK);
  else askThen(strHtmlFormat(REALLY_JOIN, pGuildName || ''), () => MsgGuild.CreateMSGGUILD_JOINGUILD_REQ(pGuildID).send());
}

export function jump({ transGetway }: RecvChatMsg): void {
  if (transGetway) leaveChatFor(transGetway);
}

export function visitMine({ pMineName, pMineIndex }: RecvChatMsg): void {
  if (!pMineName) return;
  getWnd('WndMineMain').SetOpFocus(pMineIndex);
  leaveChatFor(Func.mine, pMineIndex);
}

export function answerCall({ idSender, pMapType, pMapID, pEventID }: RecvChatMsg): void {
  if (!idSender || !(pMapType || pMapID || pEventID)) return;
  const help = () => ZXSeekHelpMgr.Ins.CheckHelpOtherReq(pMapType, pMapID, pEventID);
  if (ZXSeekHelpMgr.Ins.CheckHelpOther(pMapType, pMapID, pEventID)) askThen(strGet(REALLY_HELP), help);
  else help();
}

export function visitGuildBoss({ pGuildBossHP }: RecvChatMsg): void {
  if (pGuildBossHP) leaveChatFor(Func.guildBoss);
}
