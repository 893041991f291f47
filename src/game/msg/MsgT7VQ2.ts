/*
 * Connects many game features to the server through one message class: static builders make the
 * outgoing requests, and a routing table deals with what comes back. Most builders are made by
 * request from a wire layout and its field names, while two are written by hand because they treat
 * their arguments specially. Incoming data goes from process into the answers table, where an
 * entry lets a manager read it, raises an event, or does both. The data itself lives in the
 * managers behind their shared Ins objects, and the rest of the game hears of changes through
 * Observer. The table is built once, when the module loads.
 */
import { Observer } from '#core/host/Observer';
import { ReportMgr } from '#game/battle/ReportMgr';
import { E_QUERY_INFO_TYPE } from '#game/model/E_QUERY_INFO_TYPE';
import { RewardOrderMgr } from '#game/model/RewardOrderMgr';
import { ZXComAttrMgr } from '#game/model/ZXComAttrMgr';
import { ZXPlayerMgr } from '#game/model/ZXPlayerMgr';
import { ZxCardMgr } from '#game/model/ZxCardMgr';
import { MainCommon } from '#game/ui/common/MainCommon';
import { ZxEudemonMgr } from '#game/ui/eudemon/store/ZxEudemonMgr';
import { ZXLeagueMgr } from '#game/ui/family/league/ZXLeagueMgr';
import { FamilyOfferRewardMgr } from '#game/ui/family/offerReward/FamilyOfferRewardMgr';
import { ZXGuildBattleMgr } from '#game/ui/guild/battle/ZXGuildBattleMgr';
import { ZXGuildMgr } from '#game/ui/guild/home/ZXGuildMgr';
import { ZxCrystalSlotMgr } from '#game/ui/hero/crystal/ZxCrystalSlotMgr';
import { ZxTalentMgr } from '#game/ui/hero/talents/ZxTalentMgr';
import { ZxTotemMgr } from '#game/ui/hero/totems/ZxTotemMgr';
import { ZXDestinyTowerUserMgr } from '#game/ui/pve/destiny/ZXDestinyTowerUserMgr';
import { ZXTowerRankMgr } from '#game/ui/pve/destiny/ZXTowerRankMgr';
import { KuangBattleMgr } from '#game/ui/pve/mine/KuangBattleMgr';
import { ZXVoidVoyageMgr } from '#game/ui/pve/voidVoyage/ZXVoidVoyageMgr';
import { ZXPKMasterMgr } from '#game/ui/pvp/tournament/ZXPKMasterMgr';
import { SurprisedGiftMgr } from '#game/ui/shop/packs/SurprisedGiftMgr';
import { ZXLevPackageMgr } from '#game/ui/shop/packs/ZXLevPackageMgr';
import { HBdropMgr } from '#game/ui/social/envelopes/HBdropMgr';
import { WxSubMgr } from '#game/ui/social/hosts/WxSubMgr';
import { Attr } from '#wire/Attr';
import { Evt } from '#wire/Evt';
import type { InBuffer } from '#wire/InBuffer';
import type { ValueOf } from '#wire/layout';
import * as wire from '#wire/MsgT7VQ2';
import { compose, Message } from './Message';
import { request } from './request';
import { eachItem, ok, on, pass, passEach, routes, tell } from './routes';

/** Other players, eudemons, the void, mines, red packages and fight orders: message type 7026. */
export class MsgT7VQ2 extends Message {
  // Players

  /** Requests the details of a player, or of the guards of a map. The answer is stored under the formation kind. */
  static CreateUserDetailInfoReq(id: number, formType: number, queryType: E_QUERY_INFO_TYPE, selector = 0, param = 0, param2 = 0): Message {
    // The manager is told when the message is built, not when it is sent. Build this message only
    // to send it, or the manager has noted a question that the server never got.
    ZXPlayerMgr.Ins.Asked(id, formType);
    // Callers may pass eQIT_USER for any opponent, because an id that IsUserID rejects is asked
    // for as a robot instead. Other query types skip the id check and go out as they are, so a
    // guard query is never turned into a robot query.
    const robot = queryType === E_QUERY_INFO_TYPE.eQIT_USER && !MainCommon.IsUserID(id);
    // Only queryType may differ from what the caller gave. The last three fields are 0 unless the
    // caller sets them.
    return compose(wire.CreateUserDetailInfoReq, {
      id,
      formType,
      queryType: robot ? E_QUERY_INFO_TYPE.eQIT_ROBOT : queryType,
      selector,
      param,
      param2,
    });
  }

  static readonly CreateForbitPlayer = request(wire.CreateForbitPlayer, 'idUser', 'add');
  /**
   * The route for OnUserTipOffRet only raises playerReportAnswered. Data for ZXPlayerMgr comes in
   * through the separate SetUserTipOff route.
   */
  static readonly CreateUserTipOff = request(wire.CreateUserTipOff, 'idUser', 'reason');

  // Mines

  static readonly CreateUserMineOp = request(wire.CreateUserMineOp, 'idOreVein', 'opType');
  /**
   * An outgoing request like its neighbours, in spite of the On in its name. Elsewhere in this
   * class's wire names, On mostly marks answers, which belong in the table below.
   */
  static readonly OnInitQueryMy = request(wire.OnInitQueryMy);
  static readonly CreateMineClearCD = request(wire.CreateMineClearCD);
  static readonly QueryInfo = request(wire.QueryInfo, 'group');
  static readonly CreateQueryUserOreCapInfo = request(wire.CreateQueryUserOreCapInfo, 'idUser');
  static readonly CreateUserRecvOreveinStoneReq = request(wire.CreateUserRecvOreveinStoneReq);
  /**
   * The captures come back as GuildOreVeinCaptureInfo. KuangBattleMgr reads them, and
   * guildMinePositionsArrived is the event to wait for before using them.
   */
  static readonly QueryGuildOreVeinCaptureList = request(wire.QueryGuildOreVeinCaptureList, 'group');

  // Battle reports

  static readonly QueryMapRecored = request(wire.QueryMapRecored, 'firstMap', 'lastMap');

  // Items

  static readonly ItemSellReq = request(wire.ItemSellReq, 'items');

  // Eudemons

  static readonly CreateQueryEudemonsInfo = request(wire.CreateQueryEudemonsInfo, 'idUser', 'idEudemon', 'flag?');
  static readonly CreateTransferActiveSkillReq = request(wire.CreateTransferActiveSkillReq, 'idEudemon', 'idSource');
  /**
   * The route for OnEudemonSellRet raises an event and leaves the stored eudemons alone. Removal
   * reaches ZxEudemonMgr through parseDelEudemon, so a listener to the sale's answer should not
   * take it as proof that the list has already shrunk.
   */
  static readonly CreateEudemonSell = request(wire.CreateEudemonSell, 'idEudemons');
  static readonly CreateEudemonMergeReq = request(wire.CreateEudemonMergeReq, 'idEudemon', 'idMaterial');
  /**
   * Two routes matter here: OnEudemonHatchRet only reports the result, while parseEudemonHatch
   * brings the data and raises hatchSlotsChanged. A view that shows the slots needs the second
   * one.
   */
  static readonly CreateEudemonHatchReq = request(wire.CreateEudemonHatchReq, 'eggItemType', 'u8Idx');
  static readonly CreateEudemonGetHatchReq = request(wire.CreateEudemonGetHatchReq, 'u8Idx');
  /**
   * Unlike the other eudemon requests, its answer is not reduced by ok: the route for
   * OnEudemonUpSkillRet hands the decoded answer itself to the listeners of eudemonAttrChanged.
   */
  static readonly CreateEudemonUpSkillReq = request(wire.CreateEudemonUpSkillReq, 'idEudemon', 'skillKind', 'protect', 'idMaterials');
  static readonly CreateSetEudemonReq = request(wire.CreateSetEudemonReq, 'idEudemon', 'name');
  static readonly CreateEudemonExchangeRefresh = request(wire.CreateEudemonExchangeRefresh);
  static readonly CreateEudemonExchangeReq = request(wire.CreateEudemonExchangeReq, 'idEudemons');
  static readonly CreateActEudemonArenaSet = request(wire.CreateActEudemonArenaSet, 'idEudemon');

  // Equipment

  static readonly SetWickedEquip = request(wire.SetWickedEquip, 'idCard', 'putOn', 'idEquips');
  static readonly CreateUserRandEquipCampReq = request(wire.CreateUserRandEquipCampReq, 'idEquip');

  // Hero skins

  static readonly CreateCardSkinActiveReq = request(wire.CreateCardSkinActiveReq, 'skinId', 'replace');
  static readonly CreateCardSkinSetReq = request(wire.CreateCardSkinSetReq, 'idCard', 'skinId');

  // Totems

  static readonly CreateTotemUpLevReq = request(wire.CreateTotemUpLevReq, 'camp', 'levels');
  /**
   * Both totem answers go to ZxTotemMgr as a buffer, and their routes name no event. Whoever needs
   * to react to them has to look in that manager for the signal.
   */
  static readonly CreateTotemUpRankReq = request(wire.CreateTotemUpRankReq, 'camp', 'idCards');

  // Crystal slots

  static readonly CreateActivateCrystalReq = request(wire.CreateActivateCrystalReq, 'activate', 'idCards');

  // Talents

  static readonly CreateUserOperateVowReq = request(wire.CreateUserOperateVowReq, 'talentType', 'operation', 'index');
  static readonly CreateCardSuitStatisInfo = request(wire.CreateCardSuitStatisInfo, 'cardType');

  // Hero cards

  static readonly CreateCardAutoUpStar = request(wire.CreateCardAutoUpStar);
  static readonly UserConversionTempleReq = request(wire.UserConversionTempleReq, 'idCard');

  // Destiny tower

  static readonly CreateDestinyTowerSignin = request(wire.CreateDestinyTowerSignin);
  static readonly CreateQueryMsDesitnyTowerToptenz = request(wire.CreateQueryMsDesitnyTowerToptenz);

  // Fight orders

  static readonly CreateQueryFightOrderTaskListReq = request(wire.CreateQueryFightOrderTaskListReq, 'nOrderType');
  static readonly CreateUserRecvGiftReq = request(wire.CreateUserRecvGiftReq, 'orderType', 'taskId');

  // Void voyages

  static readonly CreateUserVoidCompleteEventReq = request(wire.CreateUserVoidCompleteEventReq, 'id', 'speed?', 'all?');
  static readonly CreateUserVoidDispatchCardReq = request(wire.CreateUserVoidDispatchCardReq, 'pos', 'eventID', 'idCard');
  static readonly CreateVoidVoyageRefreshReq = request(wire.CreateVoidVoyageRefreshReq);

  // Gift offers

  static readonly CreateGetUserLevPackage = request(wire.CreateGetUserLevPackage, 'lev');
  static readonly CreateUserRecvSurprisedGiftReq = request(wire.CreateUserRecvSurprisedGiftReq, 'idGift');

  // Guild red packages

  static readonly CreateGuildRedPackageGet = request(wire.CreateGuildRedPackageGet, 'idRedPackage', 'type');
  /**
   * The answers to taking and putting a package only raise events. The package data travels
   * separately, through the parseRedPackageInfo and log routes into ZXGuildMgr.
   */
  static readonly CreateGuildRedPackagePut = request(wire.CreateGuildRedPackagePut, 'idRedPackage');
  static readonly CreateGuildRedPackageQueryLog = request(wire.CreateGuildRedPackageQueryLog, 'idRedPackage');
  /**
   * Asks for one page at a time. OnFinishedRedPackages reads the answer, which also carries the
   * total, so the number of finished packages is known from any page.
   */
  static readonly CreateGuildRedPackageQueryOver = request(wire.CreateGuildRedPackageQueryOver, 'page');

  // Guild battle

  static readonly CreateQueryGuildBattleGroupLog = request(wire.CreateQueryGuildBattleGroupLog);

  // Master tournament

  static readonly CreatePKMasterQueryGuessLog = request(wire.CreatePKMasterQueryGuessLog, 'topType');
  static readonly CreatePKMasterQueryPos = request(wire.CreatePKMasterQueryPos, 'topType');

  // Subscriptions

  static CreateWxSubscribeReq(_count: number, types: readonly number[]): Message {
    // The count has no influence on the message. With a count of 2 and three types, the record
    // still holds all three types.
    return compose(wire.CreateWxSubscribeReq, { types });
  }

  static readonly CreateWxLiveReq = request(wire.CreateWxLiveReq, 'isLive');

  // Red envelopes

  static readonly CreateRedPackageGetReq = request(wire.CreateRedPackageGetReq, 'idRedPackage');
  /**
   * These envelopes are kept by HBdropMgr and have nothing to do with the guild's red packages
   * above, which ZXGuildMgr keeps. The similar field name idRedPackage must not lead to mixing the
   * ids of the two.
   */
  static readonly CreateRedPackageReq = request(wire.CreateRedPackageReq, 'idRedPackage');

  // League

  static readonly QueryLeagueActPoint = request(wire.QueryLeagueActPoint);

  // League activities

  static readonly CreateGetLeagueActGiftReq = request(wire.CreateGetLeagueActGiftReq, 'actId');
  static readonly CreateQueryLeagueActGetedLog = request(wire.CreateQueryLeagueActGetedLog, 'actId');
  static readonly CreateGetLeagueBoxReq = request(wire.CreateGetLeagueBoxReq, 'leagueLev');

  /**
   * The buffer has a read position that moves with every pop, so it must reach the table
   * untouched. Reading anything from it here would shift all that the handlers read after it.
   */
  override process(buf: InBuffer): void {
    answers(buf);
  }
}

/**
 * The helpers differ in what a handler gets. With pass it is the buffer itself, so the manager
 * must read the fields in wire order; with on it is the decoded body. An event named after a pass
 * handler is raised for that message in addition. With tell there is no handler, only an event,
 * and the optional function makes its data from the answer: usually ok, but a constant true for
 * OnQueryEudemonsInfoRet. The managers are reached through Ins inside the arrow functions, so
 * building the table does not touch them yet.
 */
const answers = routes(
  // Players
  pass(wire.SetUserTipOff, (buf) => ZXPlayerMgr.Ins.SetUserTipOff(buf)),
  pass(wire.parseForbitList, (buf) => ZXPlayerMgr.Ins.parseForbitList(buf)),
  pass(wire.parseForbitRet, (buf) => ZXPlayerMgr.Ins.parseForbitRet(buf)),
  pass(wire.parseMultiPlayerAdd, (buf) => ZXPlayerMgr.Ins.parseMultiPlayerAdd(buf)),
  pass(wire.parsePlayerInfoAdd, (buf) => ZXPlayerMgr.Ins.parsePlayerInfoAdd(buf)),
  pass(wire.parsePlayerInfoRet, (buf) => ZXPlayerMgr.Ins.parsePlayerInfoRet(buf)),
  tell(wire.OnUserTipOffRet, Evt.playerReportAnswered, ok),
  // Mines
  pass(wire.GuildOreVeinCaptureInfo, (buf) => KuangBattleMgr.Ins.parseGuildCaptures(buf), Evt.guildMinePositionsArrived),
  tell(wire.OnMineClearCDRet, Evt.mineCooldownCleared),
  tell(wire.OnUserRecvOreveinStoneRet, Evt.mineStoneCollected),
  pass(wire.OreVeinRandAddInfo, (buf) => KuangBattleMgr.Ins.parseRandAdds(buf), Evt.mineDataChanged),
  pass(wire.PersonalOreVeinInfo, (buf) => KuangBattleMgr.Ins.parsePersonalOreVein(buf), Evt.myMineChanged),
  on(wire.ReachStone, OnReachStone),
  passEach(wire.OreVeinBattleInfo, (buf) => KuangBattleMgr.Ins.SetOneBattleInfo(buf, ownId()), Evt.mineOccupantFiled),
  pass(wire.UserOreVeinInfo, (buf) => KuangBattleMgr.Ins.parseUserOreVein(buf), Evt.myMineChanged),
  // Battle reports
  pass(wire.parseMapRecordInfo, (buf) => ReportMgr.Ins.parseMapRecordInfo(buf)),
  // Items
  tell(wire.OnItemSellRet, Evt.itemSaleAnswered, ok),
  // Eudemons
  tell(wire.OnQueryEudemonsInfoRet, Evt.queriedEudemonGone, () => true),
  tell(wire.OnTransferActiveSkillRet, Evt.eudemonSkillTransferAnswered, ok),
  pass(wire.parseDelEudemon, (buf) => ZxEudemonMgr.Ins.parseDelEudemon(buf)),
  pass(wire.parseDelEudemonHatch, (buf) => ZxEudemonMgr.Ins.parseDelEudemonHatch(buf)),
  pass(wire.parseEudemonBroad, (buf) => ZxEudemonMgr.Ins.parseEudemonBroad(buf)),
  pass(wire.parseEudemonHatch, (buf) => ZxEudemonMgr.Ins.parseEudemonHatch(buf), Evt.hatchSlotsChanged),
  pass(wire.parseEudemonHatchList, (buf) => ZxEudemonMgr.Ins.parseEudemonHatchList(buf)),
  pass(wire.parseEudemonInfo, (buf) => ZxEudemonMgr.Ins.parseEudemonInfo(buf, true), Evt.eudemonUpdated),
  pass(wire.parseOtherEudemonInfo, OnOtherEudemon),
  pass(wire.parseEudemonList, (buf) => ZxEudemonMgr.Ins.parseEudemonList(buf)),
  tell(wire.OnEudemonSellRet, Evt.eudemonSaleAnswered, ok),
  tell(wire.OnEudemonMergeRet, Evt.eudemonFuseAnswered, ok),
  tell(wire.OnEudemonHatchRet, Evt.eudemonHatchAnswered, ok),
  tell(wire.OnEudemonGetHatchRet, Evt.eudemonCollectAnswered, ok),
  tell(wire.OnEudemonUpSkillRet, Evt.eudemonAttrChanged, (answer) => answer),
  tell(wire.OnSetEudemonRet, Evt.eudemonRenameAnswered, ok),
  tell(wire.OnActEudemonArenaSetRet, Evt.eudemonArenaAnswered, ok),
  // Equipment
  tell(wire.OnUserRandEquipCampRet, Evt.equipCampAnswered, ok),
  tell(wire.OnSetWickedEquipRet, Evt.wickedEquipWornAnswered, ok),
  // Hero skins
  tell(wire.OnCardSkinActiveRet, Evt.skinActivationAnswered, ok),
  tell(wire.OnCardSkinSetRet, Evt.skinWornAnswered, ok),
  // Totems
  pass(wire.parseTotemUpLevRet, (buf) => ZxTotemMgr.Ins.parseTotemUpLevRet(buf)),
  pass(wire.parseTotemUpRankRet, (buf) => ZxTotemMgr.Ins.parseTotemUpRankRet(buf)),
  pass(wire.parseUserTotemList, (buf) => ZxTotemMgr.Ins.parseUserTotemList(buf)),
  // Crystal slots
  pass(wire.parseActivateCrystalRet, (buf) => ZxCrystalSlotMgr.Ins.parseActivateCrystalRet(buf)),
  pass(wire.parseCrystalInfo, (buf) => ZxCrystalSlotMgr.Ins.parseCrystalInfo(buf)),
  // Talents
  pass(wire.parseCardSuitStatisList, (buf) => ZxTalentMgr.Ins.parseCardSuitStatisList(buf)),
  pass(wire.parseUserOperateVowRet, (buf) => ZxTalentMgr.Ins.parseUserOperateVowRet(buf)),
  pass(wire.parseUserTalentVowInfo, (buf) => ZxTalentMgr.Ins.parseUserTalentVowInfo(buf)),
  // Hero cards
  pass(wire.parseUserCardSkinInfo, (buf) => ZxCardMgr.Ins.parseUserCardSkinInfo(buf)),
  pass(wire.parseUserCardSkinList, (buf) => ZxCardMgr.Ins.parseUserCardSkinList(buf)),
  tell(wire.OnCardAutoUpStarRet, Evt.autoStarUpAnswered),
  tell(wire.OnUserConversionTempleRet, Evt.conversionAnswered, ok),
  // Destiny tower
  pass(wire.parseDestinyTowerFirstUserInfoAdd, (buf) => ZXDestinyTowerUserMgr.Ins.parseDestinyTowerFirstUserInfoAdd(buf)),
  pass(wire.parseDestinyTowerUserInfoAdd, (buf) => ZXDestinyTowerUserMgr.Ins.parseDestinyTowerUserInfoAdd(buf)),
  pass(wire.parseSignin, (buf) => ZXTowerRankMgr.Ins.parseSignin(buf)),
  pass(wire.parseStartTime, (buf) => ZXTowerRankMgr.Ins.parseStartTime(buf)),
  // Fight orders
  pass(wire.parseUserFightOrderInfo, (buf) => RewardOrderMgr.Ins.parseUserFightOrderInfo(buf)),
  pass(wire.parseUserFightOrderList, (buf) => RewardOrderMgr.Ins.parseUserFightOrderList(buf)),
  pass(wire.parseUserFightOrderTaskInfo, (buf) => RewardOrderMgr.Ins.parseUserFightOrderTaskInfo(buf)),
  pass(wire.parseUserFightOrderTaskList, (buf) => RewardOrderMgr.Ins.parseUserFightOrderTaskList(buf)),
  tell(wire.OnUserRecvGiftRet, Evt.fightOrderRewardAnswered, ok),
  // Void voyages
  pass(wire.parseVoidDispatch, (buf) => ZXVoidVoyageMgr.Ins.parseDispatch(buf)),
  pass(wire.parseVoidEventList, (buf) => ZXVoidVoyageMgr.Ins.parseEventList(buf)),
  pass(wire.parseVoidComplete, (buf) => ZXVoidVoyageMgr.Ins.parseVInfoComplete(buf)),
  pass(wire.parseVoidCompleteRet, (buf) => ZXVoidVoyageMgr.Ins.parseVInfoCompleteRet(buf)),
  pass(wire.parseVoidList, (buf) => ZXVoidVoyageMgr.Ins.parseVInfoList(buf)),
  tell(wire.OnVoidVoyageRefreshRet, Evt.voidVoyageRefreshAnswered, ok),
  // Gift offers
  pass(wire.SurprisedGiftInfo, (buf) => SurprisedGiftMgr.Ins.SetInfo(buf)),
  pass(wire.SurprisedGiftList, (buf) => SurprisedGiftMgr.Ins.SetInfoList(buf)),
  pass(wire.parseUserLevPackageInfo, (buf) => ZXLevPackageMgr.Ins.parseUserLevPackageInfo(buf)),
  // Guild red packages
  tell(wire.OnGuildRedPackageGetRet, Evt.guildRedPackageTakeAnswered, ok),
  tell(wire.OnGuildRedPackagePutRet, Evt.guildRedPackagePutAnswered, ok),
  pass(wire.OnGuildRedPackageQueryOverRet, OnFinishedRedPackages),
  pass(wire.parseRedPackageInfo, (buf) => ZXGuildMgr.Ins.parseRedPackageInfo(buf)),
  pass(wire.parseRedPackageLog, (buf) => ZXGuildMgr.Ins.parseRedPackageLog(buf)),
  pass(wire.parseRedPackageLogList, (buf) => ZXGuildMgr.Ins.parseRedPackageLogList(buf)),
  // Guild battle
  pass(wire.parseGuildBattleGroupLogList, (buf) => ZXGuildBattleMgr.Ins.parseGuildBattleGroupLogList(buf)),
  // Master tournament
  pass(wire.parsePosInfoList, (buf) => ZXPKMasterMgr.Ins.parsePosInfoList(buf)),
  pass(wire.parseUSER_GUESS_LOG_LIST, (buf) => ZXPKMasterMgr.Ins.parseUSER_GUESS_LOG_LIST(buf)),
  // Subscriptions
  pass(wire.ParseSubInfo, (buf) => WxSubMgr.Ins.ParseSubInfo(buf)),
  pass(wire.UpdSubscribe, (buf) => WxSubMgr.Ins.UpdSubscribe(buf)),
  // Red envelopes
  pass(wire.parseDeleteRedPackageData, (buf) => HBdropMgr.Ins.parseDeleteRedPackageData(buf)),
  pass(wire.parseRedPackageGetListData, (buf) => HBdropMgr.Ins.parseRedPackageGetListData(buf)),
  pass(wire.parseRedPackageHistoryData, (buf) => HBdropMgr.Ins.parseRedPackageHistoryData(buf)),
  pass(wire.parseRedPackageInfoData, (buf) => HBdropMgr.Ins.parseRedPackageInfoData(buf)),
  pass(wire.parseRedPackageListData, (buf) => HBdropMgr.Ins.parseRedPackageListData(buf)),
  pass(wire.parseUpdateRedPackageData, (buf) => HBdropMgr.Ins.parseUpdateRedPackageData(buf)),
  tell(wire.OnRedPackageRet, Evt.redEnvelopeOpened, ok),
  // League
  pass(wire.LeagueActPoint, (buf) => ZXLeagueMgr.Ins.parseActPoint(buf), Evt.leagueActPointsChanged),
  pass(wire.LeagueUserActPoint, (buf) => ZXLeagueMgr.Ins.parseUserActPoint(buf), Evt.leagueBoxPointsChanged),
  // League activities
  pass(wire.ParseLeagueActGetedLogList, (buf) => FamilyOfferRewardMgr.Ins.ParseLeagueActGetedLogList(buf)),
  pass(wire.ParseLeagueActInfoList, (buf) => FamilyOfferRewardMgr.Ins.ParseLeagueActInfoList(buf)),
  pass(wire.ParseUserLeagueActList, (buf) => FamilyOfferRewardMgr.Ins.ParseUserLeagueActList(buf)),
);

/**
 * This constant gets its value after the table above is built, so the table may use it only inside
 * an arrow function that runs later. Naming it directly as an argument of routes would throw while
 * the module loads. Asking anew each time also keeps the id right after a login with another role.
 */
const ownId = (): number => ZXComAttrMgr.Ins.Query(Attr.roleId, 0);

/**
 * A function declaration, as are the two handlers below, because the table above refers to them by
 * name before this point is reached. Turned into constants, they would not be initialised in time.
 */
function OnReachStone({ idUser, stone }: ValueOf<typeof wire.ReachStone.body>): void {
  KuangBattleMgr.Ins.mStoneMap.set(idUser, stone);
  // The event carries only the player's id, so a listener has to look up the amount in mStoneMap.
  // That is why the map is filled first.
  Observer.dispatchEvent(Evt.mineStoneKnown, idUser);
}

/**
 * The counterpart of the parseEudemonInfo route, which passes true and raises eudemonUpdated. Here
 * the flag is false, and the eudemon that was read travels in the event itself, so listeners take
 * it from there instead of looking it up among the player's own.
 */
function OnOtherEudemon(buf: InBuffer): void {
  Observer.dispatchEvent(Evt.otherEudemonArrived, ZxEudemonMgr.Ins.parseEudemonInfo(buf, false));
}

/** Reads a page of the guild's finished red packages, and their number. */
function OnFinishedRedPackages(buf: InBuffer): void {
  const guild = ZXGuildMgr.Ins;
  // The wire order is fixed: four bytes for the total, one byte for the number of packages on this
  // page, then the packages. With 230 finished packages and a page of 10, mRPOverNum becomes 230
  // and ten records are read. The total is replaced by each answer, not added to.
  guild.mRPOverNum = buf.popInt32();
  const changed: number[] = [];
  // The count is popped before the first package is read, since arguments are evaluated before the
  // call. Each parse moves the buffer on by one package, so none may be skipped, even if its id is
  // not wanted. One byte limits a page to 255 packages.
  eachItem(buf.popUint8(), buf, () => changed.push(guild.parseRedPackageInfo(buf, false).idRedPackage));
  // Sent once for the whole page, with all its ids, after the total and the packages are in place.
  // An empty page still sends it, with an empty list, so that listeners can pick up a new total.
  Observer.dispatchEvent(Evt.guildRedPackagesChanged, changed);
}
