import { Observer } from '#core/host/Observer';
import { ZXActDIYGiftMgr } from '#game/model/ZXActDIYGiftMgr';
import { ZxUserReuseMgr } from '#game/model/ZxUserReuseMgr';
import { ZXSvrActiveTaskMgr } from '#game/ui/activity/serverTasks/ZXSvrActiveTaskMgr';
import { ZxSkinLotteryMgr } from '#game/ui/activity/skinLottery/ZxSkinLotteryMgr';
import { NewLotteryMgr } from '#game/ui/activity/stoneLottery/NewLotteryMgr';
import { ZxUserSuperFlopMgr } from '#game/ui/activity/superFlop/ZxUserSuperFlopMgr';
import { ZXWishLotteryMgr } from '#game/ui/activity/wishLottery/ZXWishLotteryMgr';
import { ZXArtifactMgr } from '#game/ui/forge/godWeapon/ZXArtifactMgr';
import { ZXGodWeaponMgr } from '#game/ui/forge/godWeapon/ZXGodWeaponMgr';
import { getWnd } from '#game/ui/getWnd';
import { ZXGuildBattleMgr } from '#game/ui/guild/battle/ZXGuildBattleMgr';
import { ZXUserCardHandBookMgr } from '#game/ui/hero/handbook/ZXUserCardHandBookMgr';
import { ZxGodAreaMgr } from '#game/ui/hero/saints/ZxGodAreaMgr';
import { ZXUserHeroSoulMgr } from '#game/ui/hero/souls/ZXUserHeroSoulMgr';
import { ZXKataMgr } from '#game/ui/kata/cards/ZXKataMgr';
import { ZXMSExpeditionMgr } from '#game/ui/pve/expedition/ZXMSExpeditionMgr';
import { RoguelikeMgr } from '#game/ui/pve/roguelike/RoguelikeMgr';
import { ZXPKCSMgr } from '#game/ui/pvp/crossArena/ZXPKCSMgr';
import { ServerBattleMgr } from '#game/ui/pvp/serverBattle/ServerBattleMgr';
import { ZXServerPKMgr } from '#game/ui/pvp/serverPK/ZXServerPKMgr';
import { WICKED_GOODS_LIST_TYPE } from '#game/ui/rune/market/marketTypes';
import { ZxWickedEquipGoodsMgr } from '#game/ui/rune/market/ZxWickedEquipGoodsMgr';
import { WickedEquipMgr } from '#game/ui/rune/wicked/WickedEquipMgr';
import { ZxLimitgiftMgr } from '#game/ui/shop/limitedGifts/ZxLimitgiftMgr';
import { ZXDiyGiftMgr } from '#game/ui/shop/packs/ZXDiyGiftMgr';
import { RechargeMgr } from '#game/ui/shop/recharge/RechargeMgr';
import { QQWithdrawalMgr } from '#game/ui/social/withdrawal/QQWithdrawalMgr';
import { Evt } from '#wire/Evt';
import type { InBuffer } from '#wire/InBuffer';
import type { RecordOf, ValueOf } from '#wire/layout';
import * as wire from '#wire/MsgCommon';
import { compose, Message } from './Message';
import { request } from './request';
import { ok, on, pass, routes, tell } from './routes';

/** The place of a kata card. */
interface KataPlace {
  pkgType: number;
  pos: number;
}

/** Heroes, collections, server-wide contests and most of the newer activities: message type 7021. */
export class MsgCommon extends Message {
  // Cross-server arena

  /** Remembers the player's tier, so that the result can show whether it has risen. */
  static CreateCSBattle(idTarget: number): Message {
    ZXPKCSMgr.Ins.SetPreRank();
    return compose(wire.CreateCSBattle, { idTarget });
  }

  static readonly CreateCSPrivilege = request(wire.CreateCSPrivilege);
  static readonly CreateCSRankGift = request(wire.CreateCSRankGift, 'rank');
  static readonly CreateCSRefreshTarget = request(wire.CreateCSRefreshTarget);

  // Expedition

  static readonly CreateMSExpeditionBattle = request(wire.CreateMSExpeditionBattle, 'mapId', 'rank');
  static readonly CreateMSExpeditionBox = request(wire.CreateMSExpeditionBox, 'rank', 'mapId');
  static readonly CreateMSExpeditionInfo = request(wire.CreateMSExpeditionInfo, 'rank');
  static readonly CreateMSExpeditionSelCard = request(wire.CreateMSExpeditionSelCard, 'idCards');
  static readonly CreateMSExpeditionSelSkill = request(wire.CreateMSExpeditionSelSkill, 'rank', 'index');

  // Roguelike

  static readonly CreateUserRoguelikeExploreGridReq = request(wire.CreateUserRoguelikeExploreGridReq, 'nGrid', 'idCard?');
  static readonly CreateUserRoguelikeLightGridReq = request(wire.CreateUserRoguelikeLightGridReq, 'grid');
  static readonly CreateUserRoguelikeQueryGridListReq = request(wire.CreateUserRoguelikeQueryGridListReq, 'camp');
  static readonly CreateUserRoguelikeRecvCampGiftReq = request(wire.CreateUserRoguelikeRecvCampGiftReq, 'boxIndex');
  static readonly CreateUserRoguelikeSelectCardReq = request(wire.CreateUserRoguelikeSelectCardReq, 'idCards');
  static readonly CreateUserRoguelikeEndExplore = request(wire.CreateUserRoguelikeEndExplore);
  static readonly CreateUserRoguelikeReviveReq = request(wire.CreateUserRoguelikeReviveReq);

  // Wicked equipment market

  static readonly OpcodCsGoodsSaleQueryGoodsRecordReq = request(wire.OpcodCsGoodsSaleQueryGoodsRecordReq);
  static readonly WickedAuctionGoodsInfoListReq = request(wire.WickedAuctionGoodsInfoListReq, 'camp', 'quality', 'first', 'last');
  static readonly WickedAuctionUserGoodsInfoListReq = request(wire.WickedAuctionUserGoodsInfoListReq);
  static readonly OpcodCsGoodsSaleBuyReq = request(wire.OpcodCsGoodsSaleBuyReq, 'idGoods');
  static readonly OpcodCsGoodsSaleQueryGoodsListReq = request(
    wire.OpcodCsGoodsSaleQueryGoodsListReq,
    'profession',
    'pos',
    'quality',
    'qualityFlag',
    'first',
    'last',
  );
  static readonly OpcodeCsGoodsSaleSellReq = request(wire.OpcodeCsGoodsSaleSellReq, 'idEquip', 'goodsType', 'price');
  static readonly WickedAuctionAddPriceReq = request(wire.WickedAuctionAddPriceReq, 'id', 'price');
  static readonly WickedAuctionSellReq = request(wire.WickedAuctionSellReq, 'itemType', 'price');

  // Saints

  static readonly UserSaintSkinSetReq = request(wire.UserSaintSkinSetReq, 'nSkinType', 'idCard');
  static readonly UserSaintLightOpenReq = request(wire.UserSaintLightOpenReq);
  static readonly UserSaintLightUpRankReq = request(wire.UserSaintLightUpRankReq);
  static readonly UserSaintSkinActiveReq = request(wire.UserSaintSkinActiveReq, 'mode', 'nSkinType');
  static readonly UserSaintSkinOpenReq = request(wire.UserSaintSkinOpenReq);
  static readonly UserSaintSkinUpStarReq = request(wire.UserSaintSkinUpStarReq, 'nSkinType');

  // Hero handbook

  static readonly CreateUserCardHandbookGiftReq = request(wire.CreateUserCardHandbookGiftReq, 'handBookId');

  // Hero souls

  static readonly CreateOpenSoulReq = request(wire.CreateOpenSoulReq);
  static CreateUserSoulActiveReq(Type: number, _count: number, idCards: readonly number[]): Message {
    return compose(wire.CreateUserSoulActiveReq, { Type, idCards });
  }

  static CreateUserSoulUpstarReq(id: number, _count: number, idCards: readonly number[]): Message {
    return compose(wire.CreateUserSoulUpstarReq, { id, idCards });
  }

  // Eudemons

  static readonly UserEudemonAwakeReq = request(wire.UserEudemonAwakeReq, 'idEudemon', 'nType');
  static readonly UserEudemonEvolutionMagicReq = request(wire.UserEudemonEvolutionMagicReq, 'idEudemon', 'slot', 'operation');
  static readonly UserEudemonOneKeySwallowReq = request(wire.UserEudemonOneKeySwallowReq, 'idEudemon', 'idMaterials');
  static readonly UserEudemonHeartUpStarReq = request(wire.UserEudemonHeartUpStarReq, 'idEudemon');

  // God-king contract

  static readonly GodKingContractOpenReq = request(wire.GodKingContractOpenReq);
  static readonly GodKingContractReceiveReq = request(wire.GodKingContractReceiveReq);
  static readonly GodKingContractSelectReq = request(wire.GodKingContractSelectReq, 'cardType');
  static readonly GodKingContractSubmitTaskReq = request(wire.GodKingContractSubmitTaskReq, 'taskId', 'ids');

  // Kata cards

  static readonly CreateKataActivePos = request(wire.CreateKataActivePos, 'pkgType', 'pos');
  static CreateKataMove(from: KataPlace, to: KataPlace): Message {
    return compose(wire.CreateKataMove, { pkgType: from.pkgType, pos: from.pos, pkgTypeTo: to.pkgType, posTo: to.pos });
  }

  static readonly CreateKataOpen = request(wire.CreateKataOpen);
  static CreateKataStarUp({ pkgType, pos }: KataPlace, materials: readonly KataPlace[]): Message {
    return compose(wire.CreateKataStarUp, { pkgType, pos, materials });
  }

  static CreateKataSell({ pkgType, pos }: KataPlace): Message {
    return compose(wire.CreateKataSell, { pkgType, pos });
  }

  // God weapons

  static readonly CreateUserGodUpStarReq = request(wire.CreateUserGodUpStarReq, 'godWeaponType');
  static readonly CreateUserGodWeaponActiveReq = request(wire.CreateUserGodWeaponActiveReq, 'useReplacement', 'godWeaponType');
  static readonly CreateUserGodWeaponGemSetReq = request(wire.CreateUserGodWeaponGemSetReq, 'godWeaponType', 'position', 'gemItemType');
  static readonly CreateUserGodWeaponGemUpStarReq = request(
    wire.CreateUserGodWeaponGemUpStarReq,
    'gemItemType',
    'godWeaponType',
    'position',
  );
  static readonly CreateUserGodWeaponReq = request(wire.CreateUserGodWeaponReq);
  static readonly CreateUserGodWeaponSetReq = request(wire.CreateUserGodWeaponSetReq, 'godWeaponType', 'idCard');
  static readonly UserGodWeaponHeartComposeReq = request(wire.UserGodWeaponHeartComposeReq, 'idMainHeart', 'idMaterialHeart');
  static readonly UserGodWeaponHeartSetReq = request(wire.UserGodWeaponHeartSetReq, 'idHeart', 'godWeaponType');

  // Reusable gifts

  static readonly ReusItemOpenPackageReq = request(wire.ReusItemOpenPackageReq, 'itemType', 'day');

  // Runes

  static readonly CreateUserSetSoulReq = request(wire.CreateUserSetSoulReq, 'load', 'idSoul', 'idRune', 'slotIndex');

  // Inscriptions

  static readonly InscriptionCompose = request(wire.InscriptionCompose, 'recipeId');
  static readonly InscriptionInlay = request(wire.InscriptionInlay, 'inscriptionType', 'idEquip', 'slot');

  // Wicked equipment

  static readonly WickedEquipMakeGet = request(wire.WickedEquipMakeGet, 'pos');
  static readonly WickedEquipMakeGetAll = request(wire.WickedEquipMakeGetAll);
  static readonly GetCanUnbindWickedEquipReq = request(wire.GetCanUnbindWickedEquipReq, 'idEquip', 'mode');
  static readonly WickedEquipDecompose = request(wire.WickedEquipDecompose, 'idEquips');
  static readonly WickedEquipMake = request(wire.WickedEquipMake, 'pos', 'idRecipe', 'makeType');
  static readonly WickedEquipRecipeGift = request(wire.WickedEquipRecipeGift, 'giftId');

  // Lotteries

  static readonly NewSvrLottery = request(wire.NewSvrLottery);
  static readonly SelectMagicLotteryWishAwardReq = request(wire.SelectMagicLotteryWishAwardReq, 'wishId');
  static readonly CreateUserCrazyLotteryReqReq = request(wire.CreateUserCrazyLotteryReqReq, 'drawType', 'take');

  // Recharge rewards

  static readonly CreateUserGodkingWishRecvAward = request(wire.CreateUserGodkingWishRecvAward, 'stage', 'day');
  static readonly CreateDaysRechargeRecvAwardReq = request(wire.CreateDaysRechargeRecvAwardReq, 'days');

  // Gift offers

  static CreateDiyGift(choice: RecordOf<typeof wire.diyGift>): Message {
    return compose(wire.CreateDiyGift, choice);
  }

  static readonly ActDIYGiftSelectReq = request(wire.ActDIYGiftSelectReq, 'actId', 'idGift', 'itemGroup');

  // Guild battle

  static readonly CreateQueryEvilDragonInfo = request(wire.CreateQueryEvilDragonInfo);

  // Server PK

  static readonly CreateQueryServerPkGuessNumInfo = request(wire.CreateQueryServerPkGuessNumInfo);
  static readonly CreateQueryUserServerPKGuessLogReq = request(wire.CreateQueryUserServerPKGuessLogReq);
  static readonly CreateServerPkQueryMatchInfoReq = request(wire.CreateServerPkQueryMatchInfoReq);
  static readonly CreateServerPkQueryQualificationInfoReq = request(wire.CreateServerPkQueryQualificationInfoReq);
  static readonly CreateUserServerPKGuessReq = request(wire.CreateUserServerPKGuessReq, 'round', 'idBetUser', 'betsNum');

  // Server battle

  static readonly QueryAllUserInfo = request(wire.QueryAllUserInfo);
  static readonly ServerBattlePosInfoList = request(wire.ServerBattlePosInfoList, 'idGroup');
  static readonly ServerBattlePosPKLog = request(wire.ServerBattlePosPKLog, 'idGroup', 'pos');
  static readonly ServerBattleRegister = request(wire.ServerBattleRegister);
  static readonly ServerBattleQueryGuessInfoReq = request(wire.ServerBattleQueryGuessInfoReq);
  static readonly ServerBattleUserGuessReq = request(wire.ServerBattleUserGuessReq, 'idGroup', 'idSvr', 'num');
  static readonly ServerBattleLeaderSelectSkill = request(wire.ServerBattleLeaderSelectSkill, 'idSkill');
  static readonly ServerBattleReliveCardReq = request(wire.ServerBattleReliveCardReq, 'idCard');
  static readonly ServerBattleSelectCard = request(wire.ServerBattleSelectCard, 'idCards');
  static readonly ServerBattleSvrToptenz = request(wire.ServerBattleSvrToptenz);
  static readonly ServerBattleUserDetail = request(wire.ServerBattleUserDetail, 'idUser');

  // Task withdrawals

  static readonly QQActRedpackQueryBalanceReq = request(wire.QQActRedpackQueryBalanceReq);
  static readonly QQActRedpackRecvCouponsReq = request(wire.QQActRedpackRecvCouponsReq);
  static readonly QQActRedpackRecvGiftReq = request(wire.QQActRedpackRecvGiftReq);
  static readonly QQTaskQueryGetRedPackNum = request(wire.QQTaskQueryGetRedPackNum);
  static readonly UserQQTaskListReq = request(wire.UserQQTaskListReq);
  static readonly UserQQTaskReceiveReq = request(wire.UserQQTaskReceiveReq, 'taskId');
  static readonly UserQQTaskWithdrawalListReq = request(wire.UserQQTaskWithdrawalListReq);
  static readonly UserQQTaskWithdrawalReq = request(wire.UserQQTaskWithdrawalReq);

  // Sign-in

  static readonly CreateSearchSign_RecvGiftReq = request(wire.CreateSearchSign_RecvGiftReq);
  static readonly CreateSearchSign_RecvPhaseAward = request(wire.CreateSearchSign_RecvPhaseAward, 'signCount');
  static readonly CreateSearchSign_SignBackReq = request(wire.CreateSearchSign_SignBackReq);
  static readonly CreateSearchSign_SignReq = request(wire.CreateSearchSign_SignReq);

  // Server tasks

  static readonly CreateQueryUserRecvActiveTaskGiftReq = request(wire.CreateQueryUserRecvActiveTaskGiftReq, 'taskType');

  // Map modes

  static readonly OpenMap = request(wire.OpenMap, 'mapType');

  // Orders and passes

  static readonly GuildFightOrderGetAward = request(wire.GuildFightOrderGetAward, 'taskId');
  static readonly OpcodeNewSrvPresent_Lottery2_Req = request(wire.OpcodeNewSrvPresent_Lottery2_Req, 'taskId', 'orderType');
  static readonly GuildFightOrderActive = request(wire.GuildFightOrderActive);
  static readonly CombatFightOrderRecvAward_Req = request(wire.CombatFightOrderRecvAward_Req, 'taskId');
  static readonly OpcodeNewSrvPresent_Lottery_Req = request(wire.OpcodeNewSrvPresent_Lottery_Req, 'taskId');
  static readonly ActiveOrderRecv = request(wire.ActiveOrderRecv, 'taskId');
  static readonly GrowthTaskGiftRecvAwardReq = request(wire.GrowthTaskGiftRecvAwardReq, 'day', 'append?');
  static readonly EudemonFightOrderGet = request(wire.EudemonFightOrderGet, 'taskId');

  // Skin lottery

  static UserChoiceSkinLotteryAwardReq(_count: number, idAwards: readonly number[]): Message {
    return compose(wire.UserChoiceSkinLotteryAwardReq, { idAwards });
  }

  static readonly UserRandomSkinAwardReq = request(wire.UserRandomSkinAwardReq, 'paid?');
  static readonly UserSkinLotteryReq = request(wire.UserSkinLotteryReq, 'num');

  // Wish lottery

  static readonly CreateUserChoiceWishAwardReq = request(wire.CreateUserChoiceWishAwardReq, 'idAward');
  static readonly CreateUserWishLotteryReq = request(wire.CreateUserWishLotteryReq, 'ten');

  // Stone lottery

  static readonly LotteryStoneLotteryReq = request(wire.LotteryStoneLotteryReq, 'free');
  static readonly ActBuyStoneLotteryCost = request(wire.ActBuyStoneLotteryCost);
  static readonly LotteryStoneRecvAwardReq = request(wire.LotteryStoneRecvAwardReq, 'star', 'choice');

  // Fortune cat

  static readonly FortuneCatPlayReq = request(wire.FortuneCatPlayReq);

  // Dice game

  static readonly DiceGamePrizePool = request(wire.DiceGamePrizePool);
  static DiceGameThrow(num = 1): Message {
    return compose(wire.DiceGameThrow, { num });
  }

  // Puzzle gift

  static readonly CreatePuzzleGiftFinItem = request(wire.CreatePuzzleGiftFinItem);
  static readonly CreatePuzzleGiftRefresh = request(wire.CreatePuzzleGiftRefresh);
  static readonly CreatePuzzleGiftUnlock = request(wire.CreatePuzzleGiftUnlock, 'piece');
  static readonly CreatePuzzlePieceItem = request(wire.CreatePuzzlePieceItem);

  // Super flop

  static readonly CreateUserSelectSuperFlopGroupReq = request(wire.CreateUserSelectSuperFlopGroupReq, 'group');
  static readonly CreateUserSuperFlopReq = request(wire.CreateUserSuperFlopReq, 'pos');

  override process(buf: InBuffer): void {
    answers(buf);
  }
}

const answers = routes(
  // Cross-server arena
  pass(wire.parseSeasonInfo, (buf) => ZXPKCSMgr.Ins.parseSeasonInfo(buf)),
  pass(wire.parseUsreInfo, (buf) => ZXPKCSMgr.Ins.parseUsreInfo(buf)),
  tell(wire.OnCSPrivilegeRet, Evt.csArenaPrivilegeChanged),
  tell(wire.OnCSRankGiftRet, Evt.csArenaGiftChanged),
  // Expedition
  pass(wire.parseUserExpeditionCard, (buf) => ZXMSExpeditionMgr.Ins.parseUserExpeditionCard(buf)),
  pass(wire.parseUserMsExpeditionInfo, (buf) => ZXMSExpeditionMgr.Ins.parseUserMsExpeditionInfo(buf)),
  pass(wire.parseUserMsExpeditionList, (buf) => ZXMSExpeditionMgr.Ins.parseUserMsExpeditionList(buf)),
  tell(wire.OnMSExpeditionSelCardRet, Evt.expeditionCardsAnswered, ok),
  tell(wire.OnMSExpeditionBoxRet, Evt.expeditionBoxAnswered, ok),
  tell(wire.OnMSExpeditionSelSkillRet, Evt.expeditionSkillAnswered, ok),
  // Roguelike
  tell(wire.OnUserRoguelikeSelectCardRet, Evt.roguelikeCardsAnswered, ok),
  pass(wire.parseTmpItemInfo, (buf) => RoguelikeMgr.Ins.parseTmpItemInfo(buf), Evt.roguelikeBagArrived),
  pass(wire.parseTmpItemList, (buf) => RoguelikeMgr.Ins.parseTmpItemList(buf)),
  pass(wire.parseUserRoguelikeCardInfo, (buf) => RoguelikeMgr.Ins.parseUserRoguelikeCardInfo(buf)),
  pass(wire.parseUserRoguelikeCardList, (buf) => RoguelikeMgr.Ins.parseUserRoguelikeCardList(buf)),
  pass(wire.parseUserRoguelikeGridInfo, OnRoguelikeGrid),
  pass(wire.parseUserRoguelikeGridList, (buf) => RoguelikeMgr.Ins.parseUserRoguelikeGridList(buf)),
  pass(wire.parseUserRoguelikeInfo, (buf) => RoguelikeMgr.Ins.parseUserRoguelikeInfo(buf)),
  // Wicked equipment market
  pass(wire.ParseAuctionGoodUpd, (buf) => ZxWickedEquipGoodsMgr.Ins.ParseAuctionGoodUpd(buf)),
  pass(
    wire.ParseAuctionGoodsList,
    (buf) => ZxWickedEquipGoodsMgr.Ins.ParseAuctionGoodsList(buf, WICKED_GOODS_LIST_TYPE.auction),
    Evt.marketRedraw3,
  ),
  pass(
    wire.ParseAuctionSellList,
    (buf) => ZxWickedEquipGoodsMgr.Ins.ParseAuctionGoodsList(buf, WICKED_GOODS_LIST_TYPE.auction_sell),
    Evt.marketAndWarehouseRedraw,
  ),
  pass(wire.ParseGood, (buf) => ZxWickedEquipGoodsMgr.Ins.ParseGood(buf), Evt.marketRedraw1),
  pass(wire.ParseGoodsList, (buf) => ZxWickedEquipGoodsMgr.Ins.ParseGoodsList(buf), Evt.marketRedraw1),
  pass(wire.ParseMarketGoodsList, (buf) => ZxWickedEquipGoodsMgr.Ins.ParseGoodsList(buf, true), Evt.marketRedraw2),
  tell(wire.OnCsGoodsSaleBuyRet, Evt.marketPurchaseAnswered, ok),
  tell(wire.OnCsGoodsSaleSellRet, Evt.marketOperationAnswered, ok),
  // After a refusal the market looks for what others have done meanwhile.
  on(wire.OnWickedAuctionAddPriceRet, (answer) => Observer.dispatchEvent(ok(answer) ? Evt.wickedBidAccepted : Evt.marketQueryAgain)),
  // Saints
  tell(wire.OnUserSaintSkinSetRet, Evt.saintWornAnswered, ok),
  pass(wire.parseGodAreaInfo, (buf) => ZxGodAreaMgr.Ins.parseGodAreaInfo(buf)),
  pass(wire.parseGodAreaList, (buf) => ZxGodAreaMgr.Ins.parseGodAreaList(buf)),
  tell(wire.OnUserSaintSkinActiveRet, Evt.saintActivationAnswered, ok),
  tell(wire.OnUserSaintSkinOpenRet, Evt.saintsOpened),
  tell(wire.OnUserSaintSkinUpStarRet, Evt.saintStarUpAnswered, ok),
  // Hero handbook
  pass(wire.ParseHandBookInfo, (buf) => ZXUserCardHandBookMgr.Ins.ParseInfo(buf)),
  pass(wire.ParseHandBookList, (buf) => ZXUserCardHandBookMgr.Ins.ParseList(buf)),
  // Hero souls
  pass(wire.parseAddUserSoulInfo, (buf) => ZXUserHeroSoulMgr.Ins.parseAddUserSoulInfo(buf), Evt.soulsChanged),
  pass(wire.parseUserSoulInfoList, (buf) => ZXUserHeroSoulMgr.Ins.parseUserSoulInfoList(buf), Evt.soulsChanged),
  // Eudemons
  tell(wire.OnUserEudemonAwakeRet, Evt.eudemonAwakeningAnswered, ok),
  tell(wire.OnUserEudemonEvolutionMagicRet, Evt.eudemonEvolutionAnswered, ok),
  tell(wire.OnUserEudemonOneKeySwallowRet, Evt.eudemonSwallowAnswered, ok),
  tell(wire.OnUserEudemonHeartUpStarRet, Evt.eudemonHeartAnswered, ok),
  // God-king contract
  tell(wire.OnGodKingContractOpenRet, Evt.godKingOpenAnswered, ok),
  tell(wire.OnGodKingContractReceiveRet, Evt.godKingReceiveAnswered, ok),
  tell(wire.OnGodKingContractSelectRet, Evt.godKingChoiceAnswered, ok),
  tell(wire.OnGodKingContractSubmitTaskRet, Evt.godKingTaskAnswered, ok),
  // Kata cards
  tell(wire.OnKataActivePosRet, Evt.kataPositionAnswered, ok),
  tell(wire.OnKataMoveRet, Evt.kataMoveAnswered, ok),
  tell(wire.OnKataOpenRet, Evt.kataOpenAnswered, ok),
  tell(wire.OnKataSellRet, Evt.kataSaleAnswered, ok),
  tell(wire.OnKataStarUpRet, Evt.kataStarUpAnswered, ok),
  pass(wire.parseKataPkgInfo, (buf) => ZXKataMgr.Ins.parsePkgInfo(buf)),
  pass(wire.parseKataPkgInfoList, (buf) => ZXKataMgr.Ins.parsePkgInfoList(buf)),
  // God weapons
  tell(wire.OnUserGodWeaponGemSetRet, Evt.gemSetAnswered, ok),
  tell(wire.OnUserGodWeaponGemUpStarRet, Evt.gemStarUpAnswered, ok),
  pass(wire.parseArtifactInfo, (buf) => ZXArtifactMgr.Ins.parseArtifactInfo(buf)),
  pass(wire.parseArtifactList, (buf) => ZXArtifactMgr.Ins.parseArtifactList(buf)),
  pass(wire.parseUserGodWeaponList, (buf) => ZXGodWeaponMgr.Ins.parseUserGodWeaponList(buf)),
  on(wire.OnUserGodWeaponHeartComposeRet, OnHeartComposeRet),
  tell(wire.OnUserGodWeaponHeartSetRet, Evt.weaponHeartSetAnswered, ok),
  // Reusable gifts
  pass(wire.ParseReuseInfo, (buf) => ZxUserReuseMgr.Ins.ParseInfo(buf)),
  pass(wire.ParseReuseInfoDel, (buf) => ZxUserReuseMgr.Ins.ParseInfoDel(buf)),
  pass(wire.ParseReuseList, (buf) => ZxUserReuseMgr.Ins.ParseList(buf)),
  // Runes
  tell(wire.OnUserSetSoulRet, Evt.runeSoulAnswered, ok),
  // Inscriptions
  tell(wire.OnInscriptionComposeRet, Evt.inscriptionComposeAnswered, ok),
  tell(wire.OnInscriptionInlayRet, Evt.inscriptionSetAnswered, ok),
  // Wicked equipment
  pass(wire.parseMakeInfo, (buf) => WickedEquipMgr.Ins.parseMakeInfo(buf)),
  pass(wire.parseMakeInfoList, (buf) => WickedEquipMgr.Ins.parseMakeInfoList(buf)),
  pass(wire.parseRecipeInfo, (buf) => WickedEquipMgr.Ins.parseRecipeInfo(buf)),
  pass(wire.parseRecipeInfoList, (buf) => WickedEquipMgr.Ins.parseRecipeInfoList(buf)),
  tell(wire.OnWickedEquipMakeGetRet, Evt.madePiecesAnswered, ok),
  tell(wire.OnWickedEquipMakeRet, Evt.makeStartAnswered, ok),
  tell(wire.OnWickedEquipRecipeGiftRet, Evt.recipeGiftAnswered, ok),
  tell(wire.OnGetCanUnbindWickedEquipRet, Evt.timeLimitedPieceAnswered, ok),
  tell(wire.OnWickedEquipDecomposeRet, Evt.wickedEquipDecomposed, ok),
  // Lotteries
  tell(wire.OnSelectMagicLotteryWishAwardRet, Evt.magicCallWishChanged),
  // Recharge rewards
  pass(wire.parseRechargeLog, (buf) => RechargeMgr.Ins.parseRechargeLog(buf)),
  // Gift offers
  pass(wire.parseActDIYGiftInfo, (buf) => ZXActDIYGiftMgr.Ins.parseActDIYGiftInfo(buf)),
  pass(wire.parseActDIYGiftInfoList, (buf) => ZXActDIYGiftMgr.Ins.parseActDIYGiftInfoList(buf)),
  pass(wire.ParseUserLimitgiftInfo, (buf) => ZxLimitgiftMgr.Ins.ParseUserLimitgiftInfo(buf)),
  pass(wire.parseDiyGiftInfo, (buf) => ZXDiyGiftMgr.Ins.parseDiyGiftInfo(buf)),
  pass(wire.parseDiyGiftInfoList, (buf) => ZXDiyGiftMgr.Ins.parseDiyGiftInfoList(buf)),
  tell(wire.OnActDIYGiftSelectRet, Evt.actDiyGiftAnswered, ok),
  // Guild battle
  pass(wire.parseDragonUserInfo, (buf) => ZXGuildBattleMgr.Ins.parseUserInfo(buf)),
  pass(wire.parseEvilDragonInfo, (buf) => ZXGuildBattleMgr.Ins.parseEvilDragonInfo(buf)),
  pass(wire.parseEvilDragonInfoList, (buf) => ZXGuildBattleMgr.Ins.parseEvilDragonInfoList(buf)),
  // Server PK
  pass(wire.parsePKGuessInfo, (buf) => ZXServerPKMgr.Ins.parsePKGuessInfo(buf)),
  pass(wire.parsePKGuessLogInfo, (buf) => ZXServerPKMgr.Ins.parsePKGuessLogInfo(buf)),
  pass(wire.parsePKGuessNumInfo, (buf) => ZXServerPKMgr.Ins.parsePKGuessNumInfo(buf)),
  pass(wire.parseServerPkGuessLogList, (buf) => ZXServerPKMgr.Ins.parseServerPkGuessLogList(buf)),
  pass(wire.parseServerPkMatchInfoList, (buf) => ZXServerPKMgr.Ins.parseServerPkMatchInfoList(buf)),
  pass(wire.parseServerPkQueryQualificationInfoRet, (buf) => ZXServerPKMgr.Ins.parseServerPkQueryQualificationInfoRet(buf)),
  // Server battle
  tell(wire.OnServerBattleRegisterRet, Evt.serverBattleRegistered, ok),
  tell(wire.OnServerBattleSelectCardRet, Evt.serverBattleCardsAnswered, ok),
  pass(wire.OnServerBattleSvrToptenzRet, (buf) => ServerBattleMgr.Ins.parseSvrToptenz(buf), Evt.serverBattleRankingArrived),
  tell(wire.OnServerBattleUserGuessRet, Evt.serverBattleBetAnswered, ok),
  pass(wire.ServerBattleCardBrief, (buf) => ServerBattleMgr.Ins.parseCardBrief(buf), Evt.serverBattlePlayerCardsArrived),
  pass(wire.ServerBattleGuessCount, (buf) => ServerBattleMgr.Ins.parseGuessCount(buf)),
  pass(wire.ServerBattleGuessItemNum, (buf) => ServerBattleMgr.Ins.parseGuessItemNum(buf), Evt.serverBattleGuessItemsChanged),
  pass(wire.ServerBattleLogRecord, (buf) => ServerBattleMgr.Ins.parsePosLog(buf), Evt.serverBattleFightsArrived),
  pass(wire.ServerBattlePosRecord, (buf) => ServerBattleMgr.Ins.parsePosInfo(buf), Evt.serverBattlePositionsArrived),
  pass(wire.ServerBattleSkillRecord, (buf) => ServerBattleMgr.Ins.parseSkillInfo(buf), Evt.serverBattleSkillsChanged),
  pass(wire.ServerBattleUserGuess, (buf) => ServerBattleMgr.Ins.parseUserGuess(buf), Evt.serverBattleGuessesChanged),
  pass(wire.ServerBattleUserRecord, (buf) => ServerBattleMgr.Ins.parseUserInfo(buf)),
  pass(wire.parseGroupInfoList, (buf) => ServerBattleMgr.Ins.parseGroupInfoList(buf)),
  pass(wire.parseUserSelfInfo, (buf) => ServerBattleMgr.Ins.parseUserSelfInfo(buf)),
  // Task withdrawals
  pass(wire.parseQQActRedpackQueryBalanceRet, (buf) => QQWithdrawalMgr.Ins.parseQQActRedpackQueryBalanceRet(buf)),
  pass(wire.parseQQTaskInfo, (buf) => QQWithdrawalMgr.Ins.parseQQTaskInfo(buf)),
  pass(wire.parseQQTaskList, (buf) => QQWithdrawalMgr.Ins.parseQQTaskList(buf)),
  pass(wire.parseQQTaskQueryGetRedPackNum, (buf) => QQWithdrawalMgr.Ins.parseQQTaskQueryGetRedPackNum(buf)),
  pass(wire.parseQQTaskWithdrawalList, (buf) => QQWithdrawalMgr.Ins.parseQQTaskWithdrawalList(buf)),
  // Server tasks
  on(wire.parseWeekParity, ({ parity }) => ZXSvrActiveTaskMgr.Ins.SetWeekParity(parity)),
  pass(wire.parseSvrActiveTaskInfo, (buf) => ZXSvrActiveTaskMgr.Ins.parseSvrActiveTaskInfo(buf)),
  pass(wire.parseSvrActiveTaskList, (buf) => ZXSvrActiveTaskMgr.Ins.parseSvrActiveTaskList(buf)),
  pass(wire.parseSvrActiveTaskLogList, (buf) => ZXSvrActiveTaskMgr.Ins.parseSvrActiveTaskLogList(buf)),
  pass(wire.parseUserSvrActiveTaskList, (buf) => ZXSvrActiveTaskMgr.Ins.parseUserSvrActiveTaskList(buf)),
  // Map modes
  tell(wire.OnOpenMapRet, Evt.mapModeOpenAnswered, ok),
  // Orders and passes
  tell(wire.OnGuildFightOrderActiveRet, Evt.guildOrderAnswered, ok),
  tell(wire.OnActiveOrderRecvRet, Evt.activePassAnswered, ok),
  // Skin lottery
  pass(wire.SkinLotteryResultList, (buf) => ZxSkinLotteryMgr.Ins.SkinLotteryResultList(buf)),
  pass(wire.UserSkinLotteryInfo, (buf) => ZxSkinLotteryMgr.Ins.UserSkinLotteryInfo(buf)),
  // Wish lottery
  pass(wire.ParseWishLotteryInfo, (buf) => ZXWishLotteryMgr.Ins.ParseUserInfo(buf)),
  tell(wire.WishLotteryResultList, Evt.wishLotteryResultsArrived, (items) => items),
  // Stone lottery
  pass(wire.parseStoneLotteryInfo, (buf) => NewLotteryMgr.Ins.parsePkgInfo(buf)),
  tell(wire.OnActBuyStoneLotteryCostRet, Evt.stoneBundleAnswered),
  tell(wire.OnLotteryStoneRecvAwardRet, Evt.stoneRewardAnswered),
  // Fortune cat
  tell(wire.OnFortuneCatPercent, Evt.fortuneCatMultiplierArrived, ({ percent }) => percent),
  tell(wire.OnFortuneCatPlayRet, Evt.fortuneCatSpinAnswered, ok),
  // Dice game
  tell(wire.OnDiceGamePrizePoolRet, Evt.dicePoolArrived, ({ poolNum }) => poolNum),
  tell(wire.OnDiceGameThrowRet, Evt.diceThrown, (thrown) => thrown),
  // Puzzle gift
  tell(wire.OnPuzzleGiftRefreshRet, Evt.puzzleRewardAnswered, ok),
  tell(wire.OnPuzzleGiftUnlockRet, Evt.puzzlePieceAnswered, ok),
  // Super flop
  pass(wire.parseUserSuperFlopAwardInfo, (buf) => ZxUserSuperFlopMgr.Ins.parseUserSuperFlopAwardInfo(buf)),
  pass(wire.parseUserSuperFlopGroupInfo, (buf) => ZxUserSuperFlopMgr.Ins.parseUserSuperFlopGroupInfo(buf)),
  pass(wire.parseUserSuperFlopGroupList, (buf) => ZxUserSuperFlopMgr.Ins.parseUserSuperFlopGroupList(buf)),
);

function OnHeartComposeRet(answer: ValueOf<typeof wire.OnUserGodWeaponHeartComposeRet.body>): void {
  getWnd('WndGodWeaponHeartComposeMain').SetSucId(answer.idHeart);
  Observer.dispatchEvent(Evt.weaponHeartComposeAnswered, ok(answer));
}

function OnRoguelikeGrid(buf: InBuffer): void {
  Observer.dispatchEvent(Evt.roguelikeGridChanged, RoguelikeMgr.Ins.parseUserRoguelikeGridInfo(buf));
}
