import { Observer } from '#core/host/Observer';
import { ReportMgr } from '#game/battle/ReportMgr';
import { ZXMapMonsterMgr } from '#game/map/run/ZXMapMonsterMgr';
import { UserDataMgr } from '#game/model/UserDataMgr';
import { ZXComAttrMgr } from '#game/model/ZXComAttrMgr';
import { ZXLotteryMgr } from '#game/model/ZXLotteryMgr';
import { ZxEquipMgr } from '#game/model/ZxEquipMgr';
import { ZxFormMgr } from '#game/model/ZxFormMgr';
import { ZxActNpcGiftMgr } from '#game/ui/activity/npcGifts/ZxActNpcGiftMgr';
import { ZxHeroNpcMgr } from '#game/ui/activity/npcGifts/ZxHeroNpcMgr';
import { TreasureMgr } from '#game/ui/activity/treasureRaffle/TreasureMgr';
import { WeekCardMgr } from '#game/ui/activity/weekCard/WeekCardMgr';
import { AuctionMgr } from '#game/ui/family/auction/AuctionMgr';
import { getWnd } from '#game/ui/getWnd';
import { ZxTalentMgr } from '#game/ui/hero/talents/ZxTalentMgr';
import { ZXActivityMapMgr } from '#game/ui/pve/progress/ZXActivityMapMgr';
import { ZxVoyageMgr } from '#game/ui/pve/voyage/ZxVoyageMgr';
import { ContestMgr } from '#game/ui/pvp/contest/ContestMgr';
import { TalentRobMgr } from '#game/ui/rune/plunder/TalentRobMgr';
import { UrlHeadMgr } from '#game/ui/social/chat/UrlHeadMgr';
import { ZXInviteMgr } from '#game/ui/social/invite/ZXInviteMgr';
import { ZXSeekHelpMgr } from '#game/ui/social/seekHelp/ZXSeekHelpMgr';
import { Evt } from '#wire/Evt';
import type { InBuffer } from '#wire/InBuffer';
import type { RecordOf } from '#wire/layout';
import * as wire from '#wire/Msgh5new';
import { UserData } from '#wire/UserData';
import { compose, Message } from './Message';
import { request } from './request';
import { ok, on, pass, routes, tell } from './routes';

/** Formations, user data, equipment, talents, voyages and more: message type 7022. */
export class Msgh5new extends Message {
  // Invites

  static readonly CreateQueryShareSuc = request(wire.CreateQueryShareSuc, 'kind');
  static readonly CreateUserRecvInviteTaskGift = request(wire.CreateUserRecvInviteTaskGift, 'sk_id');

  // Formations

  static CreateFormSet(form: RecordOf<typeof wire.formation>): Message {
    return compose(wire.CreateFormSet, form);
  }

  static readonly CreateContest3v3FormSet = request(wire.CreateContest3v3FormSet, 'forms');

  // User data

  static readonly CreateSetDIYDataReq = request(wire.CreateSetDIYDataReq, 'key', 'value');

  // Activities

  static readonly CreateActivityReceiveGift = request(wire.CreateActivityReceiveGift, 'lineId');

  // Battles

  static readonly CreatePKReq = request(wire.CreatePKReq, 'idTarget', 'pos', 'type', 'extData');
  static readonly CreateRobReventReq = request(wire.CreateRobReventReq, 'idEvent');

  // Battle reports

  static readonly CreateQueryBattleReportShareReq = request(wire.CreateQueryBattleReportShareReq, 'mapType');
  static readonly CreateBattleReportLikeReq = request(wire.CreateBattleReportLikeReq, 'idReport');
  static readonly CreateContestShareReportReq = request(wire.CreateContestShareReportReq, 'mapType', 'idUser', 'share');

  // Running map

  static readonly QueryMonsterReq = request(wire.QueryMonsterReq, 'firstMap', 'lastMap');

  // The link

  static readonly CreateClientActHeartBeatReq = request(wire.CreateClientActHeartBeatReq);

  // Sky drops and the gift NPC

  static readonly ActNpcClickReq = request(wire.ActNpcClickReq);
  static readonly SkyDropRedPackageReq = request(wire.SkyDropRedPackageReq, 'index');

  // Items

  static readonly CreateItemComposeReq = request(wire.CreateItemComposeReq, 'idCompose', 'count');
  static readonly CreateSellEquipReq = request(wire.CreateSellEquipReq, 'IDs');

  // Hero cards

  static readonly CreateCardUpLev = request(wire.CreateCardUpLev, 'idCard', 'levels');
  static readonly CreateCardClergyUpLevReq = request(wire.CreateCardClergyUpLevReq, 'idCard', 'idMaterials');
  static readonly CreateRecCard = request(wire.CreateRecCard, 'idCards', 'reset');
  static readonly CreateUserRollBackCardReq = request(wire.CreateUserRollBackCardReq, 'idCard');
  static readonly CreateUPSTARReq = request(wire.CreateUPSTARReq, 'idCard', 'idMaterials');
  static readonly CreateItemSwap = request(wire.CreateItemSwap, 'kind', 'id', 'targetType', 'idCosts?', 'idCosts2?');
  static readonly CreateUserComposeGodKingReq = request(wire.CreateUserComposeGodKingReq, 'targetType', 'idCard');

  // Equipment

  static readonly CreateEquipSet = request(wire.CreateEquipSet, 'idCard', 'IDs');
  static readonly CreateGodEquipUpstarReq = request(wire.CreateGodEquipUpstarReq, 'idEquip', 'idMaterials');
  static readonly CreateEquipAutoCompound = request(wire.CreateEquipAutoCompound, 'pos');
  static readonly CreateEquipCompound = request(wire.CreateEquipCompound, 'idEquips');
  static CreateEquipSuccinctReq(_count: number, idEquips: readonly number[]): Message {
    return compose(wire.CreateEquipSuccinctReq, { idEquips });
  }

  // Talents

  static readonly CreateMSGT7VQ_CARD_TALENT_UPLEV_REQ = request(
    wire.CreateMSGT7VQ_CARD_TALENT_UPLEV_REQ,
    'idCard',
    'idTalent',
    'nEquipPos',
    'putOn',
  );
  static readonly CreateTalentLevUpReq = request(wire.CreateTalentLevUpReq, 'idTalent', 'mode', 'items');
  static readonly CreateTalentSell = request(wire.CreateTalentSell, 'idTalents');
  static readonly CreateTalentStarUpReq = request(wire.CreateTalentStarUpReq, 'idTalent', 'idMaterials');
  static readonly CreateTalentUpReq = request(wire.CreateTalentUpReq, 'idTalent', 'idMaterials');
  static readonly CreateUserTalentResetReq = request(wire.CreateUserTalentResetReq, 'idTalent');
  static CreateTalentPrayReq(_count: number, idTalents: readonly number[]): Message {
    return compose(wire.CreateTalentPrayReq, { idTalents });
  }

  // Hero draws

  static readonly CreateLotteryWishSet = request(wire.CreateLotteryWishSet, 'camp', 'cardType');

  // Offline income

  static readonly CreateGetOfflinePrize = request(wire.CreateGetOfflinePrize, 'shared');

  // Voyages

  static readonly CreateVoyageComplete = request(wire.CreateVoyageComplete, 'id', 'speed', 'all');
  static readonly CreateVoyageDispatch = request(wire.CreateVoyageDispatch, 'pos', 'eventID', 'idCard');
  static readonly CreateVoyageRefresh = request(wire.CreateVoyageRefresh, 'kind');

  // Map modes

  static readonly CreateMSGT7VQ_BUYTowerTokenReq = request(wire.CreateMSGT7VQ_BUYTowerTokenReq, 'count', 'mapType', 'mapId');
  static readonly CreateMSGT7VQ_QUERY_ELITE_MAP_REQ = request(wire.CreateMSGT7VQ_QUERY_ELITE_MAP_REQ);

  // Runes

  static readonly CreateRuneSmeltGift = request(wire.CreateRuneSmeltGift, 'giftId');

  // Talent plunder

  static readonly CreateMSGT7VQ_ROB_TARGET_REQ = request(wire.CreateMSGT7VQ_ROB_TARGET_REQ);
  static readonly CreateSetTalentInfotRes = request(wire.CreateSetTalentInfotRes, 'chipItemType');

  // Week cards

  static readonly CreateGetDailyWeekCardAwardReq = request(wire.CreateGetDailyWeekCardAwardReq, 'cardType');

  // Names and heads

  static readonly CreateQueryHeadUrl = request(wire.CreateQueryHeadUrl, 'idUser', 'key');

  // Auctions

  static readonly CreateQueryAuctionLogReq = request(wire.CreateQueryAuctionLogReq, 'auctionType', 'srcType');

  // National treasure

  static readonly CreateJoinTreasureReq = request(wire.CreateJoinTreasureReq);
  static readonly CreateUserRecvJoinAwardReq = request(wire.CreateUserRecvJoinAwardReq, 'lineId');

  override process(buf: InBuffer): void {
    answers(buf);
  }
}

const HELP_NOTICES = 50;
const isHelpNotice = (key: number) => key >= UserData.helpNoticeFirst && key < UserData.helpNoticeFirst + HELP_NOTICES;

const answers = routes(
  // Invites
  pass(wire.SetInviteTaskInfo, (buf) => ZXInviteMgr.Ins.SetInviteTaskInfo(buf)),
  pass(wire.SetInviteTaskList, (buf) => ZXInviteMgr.Ins.SetInviteTaskList(buf)),
  pass(wire.SetInviteUserInfo, (buf) => ZXInviteMgr.Ins.SetInviteUserInfo(buf)),
  pass(wire.SetInviteUserList, (buf) => ZXInviteMgr.Ins.SetInviteUserList(buf)),
  // Formations
  tell(wire.OnContest3v3FormSetRet, Evt.multiFormationAnswered, ok),
  pass(wire.parseFormInfo, (buf) => ZxFormMgr.Ins.parseFormInfo(buf)),
  // User data
  pass(wire.parseDiyData, (buf) => UserDataMgr.Ins.parseDiyData(buf)),
  pass(wire.parseUserDataInfoList, (buf) => UserDataMgr.Ins.parseUserDataInfoList(buf)),
  pass(wire.parseUserDataInfo, (buf) => UserDataMgr.Ins.parseUserDataInfo(buf)),
  on(wire.SetAttrPlain, ({ attributeId, value }) => ZXComAttrMgr.Ins.QueryDataSet(1).set(attributeId, value)),
  // Activities
  on(wire.OnActivityReceiveGiftRet, (answer) => ok(answer) && Observer.dispatchEvent(Evt.activityLineClaimed, answer.lineId)),
  tell(wire.OnTreasureRunnerMove, Evt.treasureRunnerMoved, ({ actId }) => actId),
  // Battles
  tell(
    wire.ShowModuleError,
    Evt.serverError,
    ({ code }) => code,
    () => true,
  ),
  // Battle reports
  pass(wire.parseBattleReportShareInfo, (buf) => ReportMgr.Ins.parseBattleReportShareInfo(buf)),
  pass(wire.parseBattleReportShareList, (buf) => ReportMgr.Ins.parseBattleReportShareList(buf)),
  pass(wire.parseUserBattleReportLikeList, (buf) => ReportMgr.Ins.parseUserBattleReportLikeList(buf)),
  pass(wire.parseContestShareRet, (buf) => ContestMgr.Ins.parseContestShareRet(buf)),
  // Running map
  pass(wire.parseSGMapMonsterInfo, (buf) => ZXMapMonsterMgr.Ins.parseSGMapMonsterInfo(buf)),
  // The link
  tell(wire.OnSvrClose, Evt.serverClosedSession),
  // Sky drops and the gift NPC
  tell(wire.OnSkyDropRedPackageRet, Evt.skyDropAnswered, ok),
  pass(wire.parseSkyDropInfo, (buf) => ZxActNpcGiftMgr.Ins.parseRedPackageInfo(buf)),
  pass(wire.parseNpcGiftInfo, (buf) => ZxActNpcGiftMgr.Ins.parseNpcGiftInfo(buf)),
  pass(wire.parseHeroNpcInfo, (buf) => ZxHeroNpcMgr.Ins.parseNpcInfo(buf)),
  pass(wire.parseSkyDropUserInfo, (buf) => ZxActNpcGiftMgr.Ins.parseRedPackageUserInfo(buf)),
  // Items
  tell(wire.OnItemComposeRet, Evt.itemComposeAnswered, ok),
  tell(wire.OnItemSwapRet, Evt.itemSwapAnswered, ({ targetType }) => targetType),
  // Hero cards
  tell(wire.OnCardUpLevRet, Evt.cardLevelUpAnswered, ok),
  tell(wire.OnCardClergyUpLevRet, Evt.clergyLevelUpAnswered, ok),
  tell(wire.OnRecCardRet, Evt.cardResetAnswered, ok),
  tell(wire.OnUserRollBackCardRet, Evt.cardRollBackAnswered, ok),
  tell(wire.OnUPSTARRet, Evt.cardStarUpAnswered, ok),
  tell(wire.OnUserComposeGodKingRet, Evt.godKingComposeAnswered, ok),
  // Equipment
  pass(wire.parseAutoCompList, (buf) => ZxEquipMgr.Ins.parseAutoCompList(buf)),
  tell(wire.OnEquipSetRet, Evt.equipAnswered, ok),
  tell(wire.OnGodEquipUpstarRet, Evt.godEquipStarUpAnswered, ok),
  tell(wire.OnEquipAutoCompoundRet, Evt.autoCompoundAnswered, ok),
  tell(wire.OnEquipCompoundRet, Evt.equipCompoundAnswered, ok),
  tell(wire.OnEquipSuccinctRet, Evt.equipRefiningAnswered, ok),
  // Talents
  pass(wire.parseTalentSel, (buf) => ZxTalentMgr.Ins.parseTalentSel(buf)),
  pass(wire.parseTalentSetRet, (buf) => ZxTalentMgr.Ins.parseTalentSetRet(buf)),
  pass(wire.parseTalentStarUp, (buf) => ZxTalentMgr.Ins.parseTalentStarUp(buf)),
  pass(wire.parseTalentUp, (buf) => ZxTalentMgr.Ins.parseTalentUp(buf)),
  pass(wire.parseUserTalentInfo, (buf) => ZxTalentMgr.Ins.parseUserTalentInfo(buf)),
  pass(wire.parseUserTalentInfoDel, (buf) => ZxTalentMgr.Ins.parseUserTalentInfoDel(buf)),
  pass(wire.parseUserTalentInfoList, (buf) => ZxTalentMgr.Ins.parseUserTalentInfoList(buf)),
  on(wire.OnRctUpdate, (answer) => getWnd('WndTalentUpLev').OnRctUpdate(ok(answer))),
  tell(wire.OnUserTalentResetRet, Evt.talentResetAnswered, ok),
  tell(wire.OnTalentPrayRet, Evt.guildTalentMeltAnswered, ok),
  // Hero draws
  pass(wire.parseWishInfo, (buf) => ZXLotteryMgr.Ins.parseWishInfo(buf)),
  pass(wire.parseWishList, (buf) => ZXLotteryMgr.Ins.parseWishList(buf)),
  tell(wire.OnLotteryWishSetRet, Evt.wishListAnswered, ok),
  // Voyages
  pass(wire.parseVoyageDispatch, (buf) => ZxVoyageMgr.Ins.parseDispatch(buf)),
  pass(wire.parseVoyageEventList, (buf) => ZxVoyageMgr.Ins.parseEventList(buf)),
  pass(wire.parseVoyageComplete, (buf) => ZxVoyageMgr.Ins.parseVInfoComplete(buf)),
  pass(wire.parseVoyageCompleteRet, (buf) => ZxVoyageMgr.Ins.parseVInfoCompleteRet(buf)),
  pass(wire.parseVoyageList, (buf) => ZxVoyageMgr.Ins.parseVInfoList(buf)),
  tell(wire.OnVoyageRefreshRet, Evt.voyageRefreshAnswered, ok),
  // Map modes
  pass(wire.parseActivityMapDetail, (buf) => ZXActivityMapMgr.Ins.parseActivityMapDetail(buf)),
  tell(wire.OnBUYTowerTokenRet, Evt.eliteTriesAnswered, ok),
  // Runes
  tell(wire.OnRuneSmeltGiftRet, Evt.runeSmeltGiftAnswered, ok),
  // Talent plunder
  pass(wire.ParseTalentChipInfo, (buf) => TalentRobMgr.Ins.ParseTalentChipInfo(buf)),
  pass(wire.ParseTalentRobTargetInfo, (buf) => TalentRobMgr.Ins.ParseTalentRobTargetInfo(buf)),
  // Week cards
  pass(wire.WeekCardInfo, (buf) => WeekCardMgr.Ins.parseWeekCardInfo(buf), Evt.weekCardsChanged),
  // Names and heads
  pass(wire.OnHeadUrlRet, (buf) => UrlHeadMgr.Ins.OnHeadUrlRet(buf)),
  // Auctions
  pass(wire.parseAuctionGoodsLogList, (buf) => AuctionMgr.Ins.parseAuctionGoodsLogList(buf)),
  pass(wire.parseAuctionGoodsLogListEnd, (buf) => AuctionMgr.Ins.parseAuctionGoodsLogListEnd(buf)),
  // National treasure
  pass(wire.parseNationalTreasure, (buf) => TreasureMgr.Ins.parseNationalTreasure(buf)),
  pass(wire.parseUserTreasureInfo, (buf) => TreasureMgr.Ins.parseUserTreasureInfo(buf)),
  // Bag
  on(wire.parseEquipDel, (gone) =>
    ZXComAttrMgr.Ins.parseEquipDel(
      gone.map((e) => e.ID),
      gone.map((e) => e.TypeID),
    ),
  ),
  // Seek help
  // The notices are written one after another, while other data may be written as well.
  on(wire.DiyRet, ({ key }) => isHelpNotice(key) && ZXSeekHelpMgr.Ins.DiyRet()),
);
