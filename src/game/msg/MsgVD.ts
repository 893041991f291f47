import { Observer } from '#core/host/Observer';
import { BtlTypeResMgr } from '#game/battle/flow/BtlTypeResMgr';
import { RunMapDataMgr } from '#game/map/run/RunMapDataMgr';
import { StartBattleNotify } from '#game/map/run/StartBattleNotify';
import { ZXEMoneyBox } from '#game/model/ZXEMoneyBox';
import { MonthCardMgr } from '#game/ui/activity/monthCard/MonthCardMgr';
import { MonthSignInMgr } from '#game/ui/activity/monthSignIn/MonthSignInMgr';
import { LuckyRouletteMgr } from '#game/ui/activity/roulette/LuckyRouletteMgr';
import { ZXLeagueMgr } from '#game/ui/family/league/ZXLeagueMgr';
import { getWnd } from '#game/ui/getWnd';
import { ZxCrystalSlotMgr } from '#game/ui/hero/crystal/ZxCrystalSlotMgr';
import { showNameRefusal } from '#game/ui/hub/playerCard/showNameRefusal';
import { ZXMSExpeditionMgr } from '#game/ui/pve/expedition/ZXMSExpeditionMgr';
import { ZXActivityMapMgr } from '#game/ui/pve/progress/ZXActivityMapMgr';
import { ZXLikedMgr } from '#game/ui/pvp/rankings/ZXLikedMgr';
import { ZXPKMasterMgr } from '#game/ui/pvp/tournament/ZXPKMasterMgr';
import { ZXRuneMgr } from '#game/ui/rune/runes/ZXRuneMgr';
import { ZxGrowthVipGitfMgr } from '#game/ui/shop/growthVip/ZxGrowthVipGitfMgr';
import { ZXPrivilegeMgr } from '#game/ui/shop/vip/ZXPrivilegeMgr';
import { ZXChatMgr } from '#game/ui/social/chat/ZXChatMgr';
import { ZXSeekHelpMgr } from '#game/ui/social/seekHelp/ZXSeekHelpMgr';
import { Evt } from '#wire/Evt';
import type { InBuffer } from '#wire/InBuffer';
import type { ValueOf } from '#wire/layout';
import * as wire from '#wire/MsgVD';
import { NameAnswer } from '#wire/NameAnswer';
import { readBattleReportEnd, readBattleReportUnit } from './battleReport';
import { compose, Message } from './Message';
import { request } from './request';
import { ok, on, pass, passEach, routes, tell } from './routes';

/** Battles, runes, the league, rankings, the master tournament and chat: message type 7023. */
export class MsgVD extends Message {
  // Battles

  static readonly Create_BattleReq = request(wire.Create_BattleReq, 'mapId', 'param', 'idEvent', 'field');
  static readonly CreateBattleAwardReq = request(wire.CreateBattleAwardReq, 'idAward', 'endType');
  static readonly CreateAutoBattle = request(wire.CreateAutoBattle);

  // Record logs

  static readonly CreateEMoneyBoxLog = request(wire.CreateEMoneyBoxLog, 'logType');

  // Online gift

  static readonly CreateOnlineTimeUpdateReq = request(wire.CreateOnlineTimeUpdateReq);

  // League

  static readonly CreateLeagueChangeNameReq = request(wire.CreateLeagueChangeNameReq, 'name');
  static readonly CreateQueryLeagueInfo = request(wire.CreateQueryLeagueInfo);
  static readonly CreateQueryLeagueMember = request(wire.CreateQueryLeagueMember, 'first', 'last');
  static readonly CreateLeagueChangeAnnounceReq = request(wire.CreateLeagueChangeAnnounceReq, 'announce');
  static readonly CreateLeaguePrayReceiveReq = request(wire.CreateLeaguePrayReceiveReq, 'box');
  static readonly CreateLeaguePrayReq = request(wire.CreateLeaguePrayReq, 'prayType');
  static readonly CreateLeagueGloryUpgradeReq = request(wire.CreateLeagueGloryUpgradeReq);
  static readonly CreateLeagueJoinReq = request(wire.CreateLeagueJoinReq);
  static readonly CreateQueryLeagueMap = request(wire.CreateQueryLeagueMap);
  static readonly CreateQueryLeagueMapPass = request(wire.CreateQueryLeagueMapPass, 'firstMap', 'lastMap');
  static readonly CreateLeagueBossReq = request(wire.CreateLeagueBossReq);
  static readonly CreateLeagueSkillReset = request(wire.CreateLeagueSkillReset, 'line');
  static readonly CreateLeagueSkillUp = request(wire.CreateLeagueSkillUp, 'line');
  static readonly CreateQueryLeagueDepotReceive = request(wire.CreateQueryLeagueDepotReceive, 'itemType', 'num');

  // Names and heads

  static readonly CreateModifyLookface = request(wire.CreateModifyLookface, 'lookFace', 'avatarUrl');

  // Crystal slots

  static readonly CreateUpLevCrystalReq = request(wire.CreateUpLevCrystalReq);
  static readonly Create_SPEEDUP_CRYSTAL_SLOT_TIME_REQ = request(wire.Create_SPEEDUP_CRYSTAL_SLOT_TIME_REQ, 'nSlotPos');
  static readonly Create_SetCrystalSlotReq = request(wire.Create_SetCrystalSlotReq, 'idCard', 'nSlotPos', 'putIn');

  // Luck boxes

  static readonly CreateLuckBoxReq = request(wire.CreateLuckBoxReq, 'kind', 'pos');

  // Formations

  static readonly CreateCancelMultiFieldMapReq = request(wire.CreateCancelMultiFieldMapReq, 'mapType');

  // Kata cards

  static readonly CreateKataLotteryLotteryBox = request(wire.CreateKataLotteryLotteryBox, 'group');

  // Map modes

  static CreateSweepMap(mapId: number, count = 1): Message {
    return compose(wire.CreateSweepMap, { mapId, count });
  }

  // Runes

  static readonly CreateMergeRuneReq = request(wire.CreateMergeRuneReq, 'idRunes');
  static readonly CreateRuneAutoMerge = request(wire.CreateRuneAutoMerge);
  static readonly CreateRedRuneMergeReq = request(wire.CreateRedRuneMergeReq, 'idRunes');
  static readonly CreateRuneInheritReq = request(wire.CreateRuneInheritReq, 'idTarget', 'idMaterial');
  static readonly CreateRuneWashReq = request(wire.CreateRuneWashReq, 'idTarget', 'targetIdx', 'idMaterial', 'materialIdx');
  static readonly CreateSwallowRuneReq = request(wire.CreateSwallowRuneReq, 'idRune', 'idMaterials');
  static readonly CreateEquipRuneReq = request(wire.CreateEquipRuneReq, 'idRune', 'idCard', 'pos');
  static readonly CreateRuneAwakeReq = request(wire.CreateRuneAwakeReq, 'flag', 'idRune');
  static readonly CreateRuneUpQuality = request(wire.CreateRuneUpQuality, 'idRune', 'idMaterials');
  static readonly CreateRuneChangeCampReq = request(wire.CreateRuneChangeCampReq, 'idRune');
  static readonly CreateRuneRefreshCampAttrReq = request(wire.CreateRuneRefreshCampAttrReq, 'idRune', 'costItemType');
  static readonly CreateRuneSaveCampAttrReq = request(wire.CreateRuneSaveCampAttrReq, 'idRune');
  static readonly CreateResetRuneReq = request(wire.CreateResetRuneReq, 'idRune');
  static readonly CreateSellRuneReq = request(wire.CreateSellRuneReq, 'idRunes');

  // Month cards

  static readonly CreateUserMonthCardSignReq = request(wire.CreateUserMonthCardSignReq, 'cardId', 'withPackage');

  // Sign-in

  static readonly CreateMonthSignGiftReceiveReq = request(wire.CreateMonthSignGiftReceiveReq, 'signCount');
  static readonly CreateMonthSignGiftReq = request(wire.CreateMonthSignGiftReq, 'resign?');

  // Growth VIP

  static readonly CreateGrowthVipGiftReceiveReq = request(wire.CreateGrowthVipGiftReceiveReq, 'level');
  static readonly CreateGrowthVipLevUpReq = request(wire.CreateGrowthVipLevUpReq);

  // Rankings

  static readonly CreateToptenzLikedList = request(wire.CreateToptenzLikedList, 'topType');
  static readonly CreateUserToptenzLikeReq = request(wire.CreateUserToptenzLikeReq, 'idUser', 'topType');

  // Master tournament

  static readonly CreatePKMasterQueryBattleList = request(wire.CreatePKMasterQueryBattleList, 'topType');
  static readonly CreatePKMasterQueryChampionList = request(wire.CreatePKMasterQueryChampionList, 'topType');
  static readonly CreatePKMasterGuess = request(wire.CreatePKMasterGuess, 'idGuess', 'topType', 'side', 'stake');

  // Chat

  static readonly CreateChatMsg = request(wire.CreateChatMsg, 'channel', 'text', 'idTarget?', 'flag?');

  // Seek help

  static readonly CreateQueryHelpList = request(wire.CreateQueryHelpList, 'own');
  static readonly CreateSeekHelpReq = request(wire.CreateSeekHelpReq, 'mapId');

  // Invites

  static readonly CreateReceiveTaskAwardReq = request(wire.CreateReceiveTaskAwardReq, 'taskType', 'pos');
  static readonly CreateSetInviterInfoReq = request(wire.CreateSetInviterInfoReq);
  static readonly CreateBindInviteeInfo = request(wire.CreateBindInviteeInfo, 'inviteCode');

  // Expedition

  static readonly CreateQueryLoanCard = request(wire.CreateQueryLoanCard);
  static readonly CreateHireCard = request(wire.CreateHireCard, 'idUser', 'idCard');
  static readonly CreateLoanCard = request(wire.CreateLoanCard, 'idCard');

  // Lucky roulette

  static readonly CreateQueryTurntableRec = request(wire.CreateQueryTurntableRec, 'type');
  static readonly CreateRefreshTurntableReq = request(wire.CreateRefreshTurntableReq, 'type', 'free');
  static readonly CreateTurntablePointGiftReq = request(wire.CreateTurntablePointGiftReq, 'type');
  static readonly CreateTurntableReq = request(wire.CreateTurntableReq, 'type', 'num');

  override process(buf: InBuffer): void {
    answers(buf);
  }
}

const answers = routes(
  // Battles
  pass(wire.BattleReportUnit, readBattleReportUnit),
  pass(wire.BattleReportEnd, readBattleReportEnd),
  pass(wire.OnAwardRetEnd, (buf) => BtlTypeResMgr.Ins.OnAwardRetEnd(buf)),
  on(wire.StartBattleNotify, (start) => RunMapDataMgr.Ins.SetData(StartBattleNotify.From(start))),
  // Record logs
  pass(wire.parseEMoneyBoxLogList, (buf) => ZXEMoneyBox.Ins.parseLogList(buf)),
  pass(wire.parseEMoneyBoxLogListEnd, (buf) => ZXEMoneyBox.Ins.parseLogListEnd(buf)),
  pass(wire.parseEMoneyBoxLogOne, (buf) => ZXEMoneyBox.Ins.parseLogOne(buf)),
  // League
  on(wire.OnLeagueChangeNameRet, OnLeagueRenamed),
  pass(wire.LeagueInfo, (buf) => ZXLeagueMgr.Ins.parseLeagueInfo(buf), Evt.leagueChanged),
  passEach(wire.parseLeagueMemberInfo, (buf) => ZXLeagueMgr.Ins.parseLeagueMemberInfo(buf), Evt.leagueMembersChanged),
  pass(wire.parseLeagueUserInfo, (buf) => ZXLeagueMgr.Ins.parseLeagueUserInfo(buf), Evt.leagueOwnRecordChanged),
  pass(wire.LeagueLeaderNotify, (buf) => ZXLeagueMgr.Ins.parseLeaderNotify(buf)),
  tell(wire.OnLeagueChangeAnnounceRet, Evt.leagueAnnouncementChanged, ok),
  tell(wire.OnLeaguePrayReceiveRet, Evt.leaguePrayBoxClaimed, ok),
  tell(wire.OnLeagueGloryUpgradeRet, Evt.leagueGloryAnswered, ok),
  pass(wire.LeagueMapInfo, (buf) => ZXLeagueMgr.Ins.parseMapInfo(buf), Evt.leagueBattleArrived),
  pass(wire.LeagueMapPassInfo, (buf) => ZXLeagueMgr.Ins.parseMapPassInfo(buf), Evt.leagueMapPassesChanged),
  pass(wire.LeagueBossInfo, (buf) => ZXLeagueMgr.Ins.parseBossInfo(buf), Evt.leagueBossChanged),
  tell(wire.OnLeagueSkillResetRet, Evt.leagueSkillResetAnswered, ok),
  tell(wire.OnLeagueSkillUpRet, Evt.leagueSkillUpAnswered, ok),
  pass(wire.LeagueDepotList, (buf) => ZXLeagueMgr.Ins.parseDepotList(buf), Evt.leagueDepotChanged),
  pass(wire.LeagueDepotRechange, (buf) => ZXLeagueMgr.Ins.parseDepotRechange(buf), Evt.leagueDepotTakenChanged),
  // Names and heads
  tell(wire.OnModifyLookfaceRet, Evt.lookFaceAnswered, ok),
  // Crystal slots
  tell(wire.OnUpLevCrystalRet, Evt.crystalLevelUpAnswered, ok),
  pass(wire.parseCrystalSlotInfo, (buf) => ZxCrystalSlotMgr.Ins.parseCrystalSlotInfo(buf)),
  pass(wire.parseCrystalSlotInfoList, (buf) => ZxCrystalSlotMgr.Ins.parseCrystalSlotInfoList(buf)),
  pass(wire.parseCrystalSlotRet, (buf) => ZxCrystalSlotMgr.Ins.parseCrystalSlotRet(buf)),
  pass(wire.parseSpeedupCrystalSlotRet, (buf) => ZxCrystalSlotMgr.Ins.parseSpeedupCrystalSlotRet(buf)),
  // Luck boxes
  tell(wire.OnLuckBoxRet, Evt.luckBoxAnswered, ok),
  // Kata cards
  tell(wire.OnKataLotteryLotteryBoxRet, Evt.kataBoxAnswered, ok),
  // Map modes
  pass(wire.parseActivityMapBoss, (buf) => ZXActivityMapMgr.Ins.parseActivityMapBoss(buf)),
  pass(wire.parseActivityMapInfo, (buf) => ZXActivityMapMgr.Ins.parseActivityMapInfo(buf)),
  pass(wire.parseHolyLandMapInfo, (buf) => ZXActivityMapMgr.Ins.parseHolyLandMapInfo(buf)),
  pass(wire.parseHolyLandMapInfoList, (buf) => ZXActivityMapMgr.Ins.parseHolyLandMapInfoList(buf)),
  tell(wire.OnSweepMapRet, Evt.sweepAnswered, ({ mapId, suc }) => ({ id: mapId, u8suc: suc })),
  tell(wire.OnSweepAward, Evt.sweepAwardArrived, (items) => items),
  // Runes
  tell(wire.OnMergeRuneRet, Evt.runeMergeAnswered, ({ bRet, bMergeSuc }) => ({ bRet: bRet !== 0, bMergeSuc: bMergeSuc !== 0 })),
  tell(wire.OnRuneAutoMergeRet, Evt.runeAutoMergeAnswered, ok),
  tell(wire.OnRedRuneMergeRet, Evt.redRuneMergeAnswered, ok),
  tell(wire.OnEquipRuneRet, Evt.runeWornAnswered, ok),
  tell(wire.OnRuneSaveCampAttrRet, Evt.runeRecastSaved),
  tell(wire.OnSwallowRuneRet, Evt.runeStarUpAnswered, ok),
  pass(wire.RuneInheritRet, (buf) => ZXRuneMgr.Ins.RuneInheritRet(buf)),
  pass(wire.RuneSellRet, (buf) => ZXRuneMgr.Ins.RuneSellRet(buf)),
  on(wire.RuneWashRet, ({ ok }) => ZXRuneMgr.Ins.RuneWashRet(ok !== 0)),
  pass(wire.SetRecastRune, (buf) => ZXRuneMgr.Ins.SetRecastRune(buf)),
  pass(wire.parseUserRuneDel, (buf) => ZXRuneMgr.Ins.parseUserRuneDel(buf)),
  pass(wire.parseUserRuneList, (buf) => ZXRuneMgr.Ins.parseUserRuneList(buf)),
  pass(wire.parseUserRuneNew, (buf) => ZXRuneMgr.Ins.parseUserRuneNew(buf)),
  pass(wire.parseUserRuneUpdate, (buf) => ZXRuneMgr.Ins.parseUserRuneUpdate(buf)),
  tell(wire.OnRuneAwakeRet, Evt.runeAwakeningAnswered, ({ suc }) => suc !== 0),
  tell(wire.OnRuneUpQualityRet, Evt.runeQualityUpAnswered, ok),
  tell(wire.OnRuneChangeCampRet, Evt.runeCampAnswered, ok),
  tell(wire.OnResetRuneRet, Evt.runeResetAnswered, ok),
  // Month cards
  pass(wire.MonthCardInfo, (buf) => MonthCardMgr.Ins.parseMonthCardInfo(buf), Evt.monthCardsChanged),
  // Sign-in
  pass(wire.parseSignInfo, OnSignInfo),
  // Growth VIP
  pass(wire.GrowthVipGiftInfo, (buf) => ZxGrowthVipGitfMgr.Ins.parseGiftInfo(buf), Evt.growthVipGiftChanged),
  pass(wire.parsePrivilegeList, (buf) => ZXPrivilegeMgr.Ins.parsePrivilegeList(buf), Evt.privilegeCardsRedraw),
  tell(wire.OnGrowthVipLevUpRet, Evt.growthVipLevelUpAnswered, ok),
  // Rankings
  pass(wire.parseToptenzLikedAdd, (buf) => ZXLikedMgr.Ins.parseToptenzLikedAdd(buf)),
  pass(wire.parseToptenzLikedList, (buf) => ZXLikedMgr.Ins.parseToptenzLikedList(buf)),
  pass(wire.parseToptenzLikedUpdata, (buf) => ZXLikedMgr.Ins.parseToptenzLikedUpdata(buf)),
  pass(wire.parseUserLikeAdd, (buf) => ZXLikedMgr.Ins.parseUserLikeAdd(buf)),
  pass(wire.parseUserLikeList, (buf) => ZXLikedMgr.Ins.parseUserLikeList(buf)),
  // Master tournament
  pass(wire.parseCHAMPION_BATTLE_LIST, (buf) => ZXPKMasterMgr.Ins.parseCHAMPION_BATTLE_LIST(buf)),
  pass(wire.parseCHAMPION_LIST, (buf) => ZXPKMasterMgr.Ins.parseCHAMPION_LIST(buf)),
  pass(wire.parseGUESS_INFO, (buf) => ZXPKMasterMgr.Ins.parseGUESS_INFO(buf)),
  pass(wire.parseGUESS_LIST, (buf) => ZXPKMasterMgr.Ins.parseGUESS_LIST(buf)),
  pass(wire.parseSYS_CHAMPION_INFO, (buf) => ZXPKMasterMgr.Ins.parseSYS_CHAMPION_INFO(buf)),
  pass(wire.parseUSER_GUESS_INFO, (buf) => ZXPKMasterMgr.Ins.parseUSER_GUESS_INFO(buf)),
  pass(wire.parseUSER_GUESS_LOG_INFO, (buf) => ZXPKMasterMgr.Ins.parseUSER_GUESS_LOG_INFO(buf)),
  pass(wire.parseUSER_GUESS_RET, (buf) => ZXPKMasterMgr.Ins.parseUSER_GUESS_RET(buf)),
  // Chat
  on(wire.parseFortuneCatInfoMsg, (spin) => ZXChatMgr.Ins.parseFortuneCatInfoMsg(spin)),
  pass(wire.parseRecvChatMsg, (buf) => ZXChatMgr.Ins.parseRecvChatMsg(buf)),
  pass(wire.parseServerPKPushInfo, (buf) => ZXChatMgr.Ins.parseServerPKPushInfo(buf)),
  pass(wire.parseServerPKPushInfoList, (buf) => ZXChatMgr.Ins.parseServerPKPushInfoList(buf)),
  // Seek help
  tell(wire.OnSeekHelpRet, Evt.seekHelpAnswered, ok),
  pass(wire.parseHelpInfo, (buf) => ZXSeekHelpMgr.Ins.parseHelpInfo(buf), Evt.helpRequestsChanged),
  pass(wire.parseHelpList, (buf) => ZXSeekHelpMgr.Ins.parseHelpList(buf), Evt.ownHelpRequestsChanged),
  pass(wire.parseUserHelpInfo, (buf) => ZXSeekHelpMgr.Ins.parseUserHelpInfo(buf), Evt.helpCountersChanged),
  // Invites
  tell(wire.OnSetInviterInfoRet, Evt.inviterAnswered),
  tell(wire.OnBindInviteeInfoRet, Evt.inviteeStateChanged),
  // Expedition
  pass(wire.parseLoanCardList, (buf) => ZXMSExpeditionMgr.Ins.parseLoanCardList(buf)),
  pass(wire.parseUserMSLoanCardInfo, (buf) => ZXMSExpeditionMgr.Ins.parseUserMSLoanCardInfo(buf)),
  tell(wire.OnLoanCardRet, Evt.expeditionLendingAnswered, ok),
  // Lucky roulette
  pass(wire.parseTurntableRet, (buf) => LuckyRouletteMgr.Ins.parseTurntableRet(buf)),
  pass(wire.parseUserTurntableInfo, (buf) => LuckyRouletteMgr.Ins.parseUserTurntableInfo(buf)),
  pass(wire.parseUserTurntableRecList, (buf) => LuckyRouletteMgr.Ins.parseUserTurntableRecList(buf)),
);

/** The answer names no reason. Whatever else could stop a new name, the client has checked before. */
function OnLeagueRenamed(answer: ValueOf<typeof wire.OnLeagueChangeNameRet.body>): void {
  Observer.dispatchEvent(Evt.leagueRenameAnswered, ok(answer));
  if (!ok(answer)) showNameRefusal(NameAnswer.taken);
}

function OnSignInfo(buf: InBuffer): void {
  MonthSignInMgr.Ins.parseSignInfo(buf);
  getWnd('WndAct_MonthSignIn').Notify();
  getWnd('WndAct_WXSearch').Notify();
}
