import type { DataOf as DataOfBus, EventData } from '#core/host/Observer';
import type { BattleResInfo } from '#game/battle/flow/BattleResMgr';
import type { BtlTypeBase } from '#game/battle/flow/BtlTypeBase';
import type { ItemBase } from '#game/data/ItemBase';
import type { s_rmbpackage_lev_item } from '#game/data/tables/s_rmbpackage_lev';
import type { SGMapMonsterInfo } from '#game/map/run/ZXMapMonsterMgr';
import type { CardInfo } from '#game/model/CardInfo';
import type { UserServerPkGuessLogInfo } from '#game/ui/pvp/serverPK/records';
import type { WickedAuctionGoods } from '#game/ui/rune/market/marketEntries';
import type { ShareUserInfo } from '#game/ui/social/invite/service/ShareUserInfo';
import type { Evt } from '#wire/Evt';
import type { RecordOf } from '#wire/layout';
import type { guild } from '#wire/MsgGuild';
import type { OnEudemonUpSkillRet } from '#wire/MsgT7VQ2';

declare module '#core/host/Observer' {
  /** Answers carry whether the request was successful, some as a number that is 0 for a refusal. The others say what their number means. */
  interface EventData {
    [Evt.rechargeOrderCreated]: s_rmbpackage_lev_item;
    [Evt.nineStarCardParsed]: number; // card id
    [Evt.sevenStarCardParsed]: number; // card id
    [Evt.firstRechargePaid]: s_rmbpackage_lev_item | undefined; // none for a package that the client does not know
    [Evt.inviterFound]: ShareUserInfo;
    [Evt.battleAwardHandled]: BtlTypeBase | undefined; // none if the battle has left the queue
    [Evt.battleShowCleanedUp]: BtlTypeBase | undefined;
    [Evt.battleResultComing]: BtlTypeBase;
    [Evt.battleEndedWithoutResult]: BtlTypeBase;
    [Evt.fightPhaseChanged]: BtlTypeBase;
    [Evt.battleShowStarts]: BtlTypeBase | undefined;
    [Evt.battleResultClosed]: BattleResInfo | null; // what the window has shown
    [Evt.mineStoneKnown]: number; // player id
    [Evt.soulTypeAdded]: number; // soul type
    [Evt.pkRecordsArrived]: number | undefined; // the kind of the records, or none if the server has sent no list
    [Evt.serverError]: number; // error code
    [Evt.pkResultArrived]: number; // error code, 0 = success
    [Evt.csArenaOpponentStored]: number; // opponent id
    [Evt.shopPurchaseDone]: number; // shop type
    [Evt.shopRefreshAnswered]: number; // result byte, not the shop type
    [Evt.shopGoodsEnded]: number; // shop type
    [Evt.rankingArrived]: number; // top type
    [Evt.roleAttrChanged]: number | undefined; // the attribute, or none after a batch
    [Evt.cardAttrChanged]: { idCard: number; attrType: number; newValue: number; oldValue: number };
    [Evt.bagRecordChanged]: number; // item type
    [Evt.equipmentChanged]: number | undefined; // item type, or none if equipment was removed
    [Evt.diamondBuyAnswered]: { eType: number; bSuc: boolean; rate: number };
    [Evt.talentResetAnswered]: boolean;
    [Evt.mapProgressChanged]: readonly number[] | undefined; // map types, or none for all
    [Evt.globalLogChanged]: number; // log type
    [Evt.actOperationAnswered]: boolean;
    [Evt.achievementsChanged]: readonly number[]; // achievement types
    [Evt.achievementClaimed]: number; // achievement id
    [Evt.mailListChanged]: number | undefined; // mail id, or none for the whole list
    [Evt.campBondBuyAnswered]: number; // a byte that nobody reads
    [Evt.gainsOfGroup94]: readonly ItemBase[];
    [Evt.renameAnswered]: number; // result code, 0 = success
    [Evt.onlineSignAnswered]: { id: number; suc: number };
    [Evt.guildCreationAnswered]: number; // result code, 0 = success
    [Evt.guildDismissalAnswered]: number; // result code, 0 = success
    [Evt.guildSearchAnswered]: { guildInfo?: RecordOf<typeof guild> };
    [Evt.guildBuildAnswered]: number; // result code, 0 = success
    [Evt.guildJobAnswered]: number; // result code, 0 = success
    [Evt.guildRemovalAnswered]: number; // result code, 0 = success
    [Evt.guildAnnouncementAnswered]: number; // result code, 0 = success
    [Evt.guildRenameAnswered]: number; // result code, 0 = success
    [Evt.guildSkillUpAnswered]: boolean;
    [Evt.guildSkillResetAnswered]: boolean;
    [Evt.guildMapGiftArrived]: number; // map id
    [Evt.guildBossGiftAnswered]: number;
    [Evt.actLotteryDrawn]: { pos: number; type: number };
    [Evt.actLotteryAllDrawn]: { flag: number; poses: readonly number[] };
    [Evt.activityChanged]: number | undefined; // activity id, or none if the list of open ones has changed
    [Evt.activityLineClaimed]: number; // reward line id
    [Evt.teamLevelChanged]: { pre: number; cur: number };
    [Evt.treasureRunnerMoved]: number; // activity id
    [Evt.sweepAwardArrived]: readonly { itemType: number; itemNum: number }[];
    [Evt.eliteTriesAnswered]: boolean;
    [Evt.itemUsed]: number; // item type
    [Evt.itemSwapAnswered]: number; // talent type or hero type, 0 or none without success
    [Evt.saleAnswered]: boolean;
    [Evt.runningGroundShown]: boolean; // whether it is shown
    [Evt.mainQuestUpdated]: number; // task type
    [Evt.fundRecordArrived]: number; // fund type
    [Evt.talkLinesArrived]: number; // 1: barrage, 20: a pushed cross-server line, 100: a cross-server list
    [Evt.activityLineParsed]: number; // activity id
    [Evt.eudemonPositionsChanged]: boolean;
    [Evt.sweepAnswered]: { id: number; u8suc: number };
    [Evt.playerDetailsArrived]: number; // player id or map id
    [Evt.muteListChanged]: number | undefined; // player id, or none for the whole list
    [Evt.destinyTowerRecordArrived]: number; // record id
    [Evt.prayerDrawn]: { bSuc: number; ItemArr: readonly ItemBase[] };
    [Evt.redEnvelopeOpened]: boolean; // true when opened
    [Evt.redEnvelopeTaken]: number; // envelope id
    [Evt.auctionBidAnswered]: boolean;
    [Evt.auctionChanged]: number; // idAuction
    [Evt.auctionExtended]: number; // idAuction
    [Evt.auctionDeleted]: number; // idAuction
    [Evt.mapClearRecordArrived]: number; // map id
    [Evt.replaySkipped]: BtlTypeBase;
    [Evt.replayEnded]: BtlTypeBase;
    [Evt.sharedReportChanged]: number; // report id
    [Evt.friendOperationDone]: { operate: number; idUser: number; name: string };
    [Evt.friendGiftsChanged]: number; // u32 count
    [Evt.onlineStateChanged]: { idUser: number; bOnline: boolean };
    [Evt.runeChanged]: number; // rune id
    [Evt.runeWornAnswered]: boolean;
    [Evt.runeMergeAnswered]: { bRet: boolean; bMergeSuc: boolean };
    [Evt.runeSaleAnswered]: number;
    [Evt.runeCountChanged]: number; // the difference, negative for deletions
    [Evt.runeResetAnswered]: boolean;
    [Evt.runeStarUpAnswered]: boolean;
    [Evt.runeSmeltGiftAnswered]: boolean;
    [Evt.runeCampAnswered]: boolean;
    [Evt.runeQualityUpAnswered]: boolean;
    [Evt.redRuneMergeAnswered]: boolean;
    [Evt.runeAutoMergeAnswered]: boolean;
    [Evt.serverPkLatestGuess]: UserServerPkGuessLogInfo | undefined;
    [Evt.runeAwakeningAnswered]: boolean;
    [Evt.runeSoulAnswered]: boolean;
    [Evt.saintItemChosen]: number; // mOpenSaintItemId
    [Evt.itemComposeAnswered]: boolean;
    [Evt.lookFaceAnswered]: boolean;
    [Evt.cardComposeAnswered]: boolean;
    [Evt.cardStarUpAnswered]: boolean;
    [Evt.cardLevelUpAnswered]: boolean;
    [Evt.cardRankUpAnswered]: number;
    [Evt.formationRead]: number; // formation type
    [Evt.multiFormationAnswered]: boolean;
    [Evt.mainMapChanged]: number; // previous value
    [Evt.voyageRefreshAnswered]: boolean;
    [Evt.voidVoyageRefreshAnswered]: boolean;
    [Evt.voyageDispatchAnswered]: number;
    [Evt.voidVoyageDispatchAnswered]: number;
    [Evt.voyageCollectAnswered]: number;
    [Evt.voidVoyageCompletionAnswered]: number;
    [Evt.voidVoyageMissionRemoved]: number; // mission id
    [Evt.equipAnswered]: boolean;
    [Evt.equipCompoundAnswered]: boolean;
    [Evt.autoCompoundAnswered]: boolean;
    [Evt.equipRefiningAnswered]: boolean;
    [Evt.equipCampAnswered]: boolean;
    [Evt.godEquipStarUpAnswered]: boolean;
    [Evt.likeCountChanged]: { eType: number; userID?: number };
    [Evt.ownLikesChanged]: { eType: number };
    [Evt.drawResultArrived]: number; // lottery type, or 0 if it is not to be shown
    [Evt.drawCountsChanged]: number; // lottery type
    [Evt.wishListAnswered]: boolean;
    [Evt.luckBoxAnswered]: boolean;
    [Evt.cardResetAnswered]: boolean;
    [Evt.cardRollBackAnswered]: boolean;
    [Evt.godKingComposeAnswered]: boolean;
    [Evt.rechargeProgressRedraw]: boolean; // set when to redraw
    [Evt.clergyLevelUpAnswered]: boolean;
    [Evt.crystalSlotChanged]: number; // slot position
    [Evt.crystalSlotSpedUp]: number; // slot position
    [Evt.crystalLevelUpAnswered]: boolean;
    [Evt.talentPutOnAnswered]: number;
    [Evt.talentTakenOffAnswered]: number;
    [Evt.talentRaiseAnswered]: number;
    [Evt.cardTalentsChanged]: number; // card id
    [Evt.talentSaleAnswered]: number;
    [Evt.talentLeftCard]: number; // id of the card it left
    [Evt.expeditionSkillAnswered]: boolean;
    [Evt.expeditionCardsAnswered]: boolean;
    [Evt.expeditionBoxAnswered]: boolean;
    [Evt.expeditionLendingAnswered]: boolean;
    [Evt.skinActivationAnswered]: boolean;
    [Evt.skinWornAnswered]: boolean;
    [Evt.serverGoodsChanged]: number; // goods id
    [Evt.leaguePrayBoxClaimed]: boolean;
    [Evt.leagueRenameAnswered]: boolean;
    [Evt.leagueAnnouncementChanged]: boolean; // true closes an open editor
    [Evt.leagueGloryAnswered]: boolean;
    [Evt.leagueSkillUpAnswered]: boolean;
    [Evt.leagueSkillResetAnswered]: boolean;
    [Evt.seekHelpAnswered]: boolean;
    [Evt.growthVipLevelUpAnswered]: boolean;
    [Evt.chatLineStored]: number; // chat channel
    [Evt.heldAchievementTips]: readonly number[]; // achievement types, can be empty
    [Evt.towerMonstersArrived]: readonly SGMapMonsterInfo[];
    [Evt.mapMonstersArrived]: number; // map type
    [Evt.masterBetAnswered]: number;
    [Evt.talentVowAnswered]: readonly [operation: number, result: number];
    [Evt.destinyTowerSignUpAnswered]: number;
    [Evt.guildTalentMeltAnswered]: boolean;
    [Evt.guildRedPackagePutAnswered]: boolean;
    [Evt.guildRedPackageTakeAnswered]: boolean;
    [Evt.guildRedPackagesChanged]: readonly number[]; // package ids
    [Evt.guildRedPackageLogsChanged]: readonly number[]; // package ids
    [Evt.guildBattleJoinAnswered]: boolean;
    [Evt.evilDragonsChanged]: number | undefined; // dragon type, or none for the list
    [Evt.guildHelpSeekAnswered]: boolean;
    [Evt.guildHelpAnswered]: boolean;
    [Evt.guildHelpClaimAnswered]: boolean;
    [Evt.guildJoinAnswered]: number; // result code, 0 = success
    [Evt.guildJobsAnswered]: boolean;
    [Evt.guildOrderAnswered]: boolean;
    [Evt.fightOrderChanged]: readonly number[]; // order types
    [Evt.fightOrderRewardAnswered]: boolean;
    [Evt.activePassAnswered]: boolean;
    [Evt.eudemonRemoved]: number; // eudemon id
    [Evt.hatchSlotEmptied]: number; // slot index
    [Evt.eudemonHatchAnswered]: boolean;
    [Evt.eudemonCollectAnswered]: boolean;
    [Evt.eudemonFuseAnswered]: boolean;
    [Evt.eudemonAttrChanged]: RecordOf<typeof OnEudemonUpSkillRet.body>;
    [Evt.eudemonSaleAnswered]: boolean;
    [Evt.otherEudemonArrived]: number; // eudemon id
    [Evt.queriedEudemonGone]: true;
    [Evt.eudemonRenameAnswered]: boolean;
    [Evt.eudemonSkillTransferAnswered]: boolean;
    [Evt.playerReportAnswered]: boolean;
    [Evt.otherCardArrived]: CardInfo;
    [Evt.totemLevelUpAnswered]: number;
    [Evt.totemRankUpAnswered]: number;
    [Evt.serverTasksChanged]: readonly number[] | undefined; // task types, or none for all
    [Evt.blessingJoinersArrived]: number; // round number
    [Evt.saintActivationAnswered]: boolean;
    [Evt.saintStarUpAnswered]: boolean;
    [Evt.saintWornAnswered]: boolean;
    [Evt.godWeaponsRead]: readonly number[]; // god weapon types
    [Evt.gemStarUpAnswered]: boolean; // true when the gem rose
    [Evt.gemSetAnswered]: boolean;
    [Evt.userRecordArrived]: number; // record type
    [Evt.puzzleRewardAnswered]: boolean;
    [Evt.puzzlePieceAnswered]: boolean;
    [Evt.kataPositionAnswered]: boolean;
    [Evt.kataStarUpAnswered]: boolean;
    [Evt.kataSaleAnswered]: boolean;
    [Evt.kataMoveAnswered]: boolean;
    [Evt.kataOpenAnswered]: boolean;
    [Evt.kataBoxAnswered]: boolean;
    [Evt.itemPurchaseAnswered]: boolean; // true when bought
    [Evt.itemSaleAnswered]: boolean;
    [Evt.equipmentSaleAnswered]: boolean;
    [Evt.mapModeOpenAnswered]: boolean;
    [Evt.eudemonArenaAnswered]: boolean;
    [Evt.diceThrown]: { p1: number; p2: number; event: number };
    [Evt.dicePoolArrived]: number; // pool value
    [Evt.fortuneCatSpinAnswered]: boolean; // true when accepted
    [Evt.fortuneCatMultiplierArrived]: number; // percent, 115 to 200
    [Evt.fortuneCatItemsArrived]: readonly ItemBase[];
    [Evt.conversionAnswered]: boolean;
    [Evt.eudemonAwakeningAnswered]: boolean;
    [Evt.eudemonHeartAnswered]: boolean;
    [Evt.eudemonSwallowAnswered]: boolean;
    [Evt.eudemonEvolutionAnswered]: boolean;
    [Evt.weaponHeartSetAnswered]: boolean;
    [Evt.weaponHeartComposeAnswered]: boolean;
    [Evt.superFlopFlipped]: { pos: number; group: number };
    [Evt.serverBattleRegistered]: boolean; // true = registered
    [Evt.serverBattleCardsAnswered]: boolean; // true = accepted
    [Evt.serverBattleGuessCountsArrived]: readonly number[]; // group ids
    [Evt.serverBattleBetAnswered]: boolean; // true = accepted
    [Evt.specialPriceAnswered]: boolean;
    [Evt.actDiyGiftAnswered]: boolean; // false on failure
    [Evt.skyDropAnswered]: boolean;
    [Evt.wishLotteryResultsArrived]: readonly { itemType: number; itemNum: number }[];
    [Evt.limitedGiftChanged]: number | undefined; // offer kind, or none if an offer has expired
    [Evt.limitedGiftNewOffer]: number; // offer kind
    [Evt.makeStartAnswered]: boolean;
    [Evt.madePiecesAnswered]: boolean;
    [Evt.recipeGiftAnswered]: boolean;
    [Evt.wickedEquipWornAnswered]: boolean;
    [Evt.wickedEquipDecomposed]: boolean;
    [Evt.timeLimitedPieceAnswered]: boolean;
    [Evt.marketOperationAnswered]: boolean;
    [Evt.marketPurchaseAnswered]: boolean;
    [Evt.wickedAuctionChanged]: WickedAuctionGoods;
    [Evt.roguelikeGridChanged]: number; // grid id
    [Evt.roguelikeCardsAnswered]: boolean;
    [Evt.inscriptionComposeAnswered]: boolean;
    [Evt.inscriptionSetAnswered]: boolean;
    [Evt.godKingOpenAnswered]: boolean;
    [Evt.godKingChoiceAnswered]: boolean;
    [Evt.godKingTaskAnswered]: boolean;
    [Evt.godKingReceiveAnswered]: boolean;
    [Evt.reuseGiftArrived]: number; // item type
    [Evt.reuseGiftRemoved]: number; // item type
  }
}

type DataOfAll = { [Id in Evt]: DataOfBus<EventData, Id> };

/** What an event carries. */
export type DataOf<Id extends Evt> = DataOfAll[Id];

/** The events that can be raised without data. */
export type PlainEvent = { [Id in Evt]: undefined extends DataOf<Id> ? Id : never }[Evt];

/** The events that only say whether a request was successful. */
export type ResultEvent = { [Id in Evt]: DataOf<Id> extends boolean ? Id : never }[Evt];

/** An event as its listeners get it: `OnMailChanged({ data: idMail }: Heard<'mailListChanged'>)`. */
export interface Heard<Name extends keyof typeof Evt> {
  readonly data: DataOf<(typeof Evt)[Name]>;
}
