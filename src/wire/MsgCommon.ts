/** Heroes, collections, server-wide contests and most of the younger activities. */
import { i32, i64, list, text, times, u8, u16, u32, u64 } from './layout';
import { wickedValues } from './MsgRoleAttr';
import { loanCard } from './MsgVD';
import { messageType } from './message';
import { _MAX_NAMESIZE } from './sizes';

/**
 * Declares the wire layouts of message type 7021, which many unrelated features share. The two
 * functions taken from messageType tie a number to a field layout: client for requests, server for
 * what comes back. Each direction has its own numbering, so client 1 is the arena battle while
 * server 1 carries a gift choice, and a number may stand for one message only within its
 * direction. The order and width of the fields are the format itself, so moving or resizing one
 * shifts what follows. Where a feature reports single entries and whole lists, both messages use
 * one layout object.
 */
const { client, server } = messageType(7021);

// Cross-server arena

export const CreateCSBattle = client(1, { idTarget: u64 });
/**
 * Without a layout, the subtype number is the whole request. The result arrives as server message
 * 93; the numbers of a request and its result do not follow from each other, so each has to be
 * looked up.
 */
export const CreateCSPrivilege = client(74);
export const CreateCSRankGift = client(75, { rank: u8 });
export const CreateCSRefreshTarget = client(76);
export const parseSeasonInfo = server(91, { nSeason: u32, nBeginDay: u32, nEndDay: u32 });
/**
 * The three opponents are separate fields and not a times array, so code that wants to loop over
 * them must collect them first. All three are present in each message, because a layout has no
 * optional fields.
 */
export const parseUsreInfo = server(92, {
  nRank: u8,
  nScore: u32,
  idMatchUser1: i64,
  idMatchUser2: i64,
  idMatchUser3: i64,
  nRefreshTime: i64,
  nPrivilegeState: u8,
  nNormalGiftPhase: u8,
  nPrivilegeGiftPhase: u8,
  bDuringMatch: u8,
});

export const OnCSPrivilegeRet = server(93, { ok: u8 });
export const OnCSRankGiftRet = server(94, { ok: u8 });

// Expedition

export const CreateMSExpeditionBattle = client(2, { mapId: u32, rank: u32 });
/**
 * The fields come in the opposite order to CreateMSExpeditionBattle, and mapId is signed here but
 * unsigned there. Both differences belong to the format, so the two requests cannot share one
 * layout.
 */
export const CreateMSExpeditionBox = client(90, { rank: u32, mapId: i32 });
export const CreateMSExpeditionInfo = client(91, { rank: u32 });
/**
 * The first argument of list is the type of the count that precedes the entries. A u8 count allows
 * up to 255 ids, while the expedition record itself has 10 card places.
 */
export const CreateMSExpeditionSelCard = client(92, { idCards: list(u8, u64) });
export const CreateMSExpeditionSelSkill = client(93, { rank: u32, index: u8 });
/** The heroes on an expedition and their remaining life. */
const expeditionTeam = {
  idCard: times(10, i64),
  nCardHp: times(10, i64),
  nCardMaxHp: times(10, i64),
  idHireCard: i64,
  idHireUser: i64,
  nHireCardHp: i64,
  nHireCardMaxHp: i64,
};
/** The types and levels of these heroes. */
const expeditionHeroes = {
  u32CardType: times(10, u32),
  u16Lev: times(10, u16),
  u8Star: times(10, u8),
  i64Battlepower: times(10, i64),
};

/**
 * The two spreads insert their fields at this point, lives first, then types and levels, then the
 * locks. The 10-place arrays run in parallel: the hero with the id idCard[3] has the life
 * nCardHp[3], the level u16Lev[3] and the stars u8Star[3].
 */
export const parseUserExpeditionCard = server(100, {
  ...expeditionTeam,
  ...expeditionHeroes,
  bLockCard: u8,
  bLockEudemon: u8,
  hired: loanCard,
});

/**
 * The two hero parts stand apart here: the team follows maxMap, while types and levels come only
 * after the locks. Their positions are part of the format, so they must not be joined as in
 * parseUserExpeditionCard. The monster arrays run in parallel over 9 places, so idMonster[0] goes
 * with nMonsterHp[0] and nMonsterMaxHp[0].
 */
export const expedition = {
  rank: u32,
  curMap: u32,
  maxMap: u32,
  ...expeditionTeam,
  idMonserOwner: i64,
  idMonster: times(9, i64),
  nMonsterHp: times(9, i64),
  nMonsterMaxHp: times(9, i64),
  u32Skills: times(15, u32),
  nMatchedUser: times(15, i64),
  u32RecvPackageCount1: u32,
  u32RecvPackageCount2: u32,
  u32RecvPackageCount3: u32,
  u32RecvPackageCount4: u32,
  u32LastPackageCount: u32,
  u32SelectedSkillId: times(3, u32),
  u32LastMatchTime: u32,
  bLockCard: u8,
  bLockEudemon: u8,
  ...expeditionHeroes,
  u32MatchFormationID: times(15, u32),
  hired: loanCard,
};

export const parseUserMsExpeditionInfo = server(101, expedition);
/**
 * Each entry is a complete expedition record, after a count of one byte. A field added to
 * expedition therefore changes this message and 101 together, and here it is repeated for each
 * entry.
 */
export const parseUserMsExpeditionList = server(102, list(u8, expedition));
export const OnMSExpeditionSelCardRet = server(103, { ok: u8 });
export const OnMSExpeditionBoxRet = server(104, { ok: u8 });
export const OnMSExpeditionSelSkillRet = server(105, { ok: u8 });

// Roguelike

/** `idCard` is 0 if no card is chosen. */
export const CreateUserRoguelikeExploreGridReq = client(3, { nGrid: i32, idCard: u64 });
/**
 * The grid number is a signed i32, the same type as nGrid in the grid records and in the explore
 * request, so a number received from the server can be sent back unchanged.
 */
export const CreateUserRoguelikeLightGridReq = client(94, { grid: i32 });
export const CreateUserRoguelikeQueryGridListReq = client(95, { camp: u8 });
/** The first box has the index 0. */
export const CreateUserRoguelikeRecvCampGiftReq = client(96, { boxIndex: u8 });
export const CreateUserRoguelikeSelectCardReq = client(97, { idCards: list(u8, u64) });
export const CreateUserRoguelikeEndExplore = client(98);
export const CreateUserRoguelikeReviveReq = client(99);
export const OnUserRoguelikeSelectCardRet = server(106, { ok: u8 });
/**
 * Type and amount are i64 here, whereas the lottery results further down use u32 for both. A
 * handler for one kind of reward list therefore cannot read the other.
 */
export const runItem = { id: i64, itemType: i64, amount: i64 };
/** The bag of one roguelike run. */
export const parseTmpItemInfo = server(107, runItem);
/**
 * The count is a u32 here and not the u8 of many other lists. Its width is part of the format:
 * with a u8, the remaining three bytes of the count would be read as the start of the first item.
 */
export const parseTmpItemList = server(108, list(u32, runItem));
/**
 * Life comes as the single value nCardHpPer, with no maximum beside it. The expedition records
 * differ in this, as they send current and maximum life separately.
 */
export const runCard = { idCard: i64, nCardHpPer: i64, idCardType: u32, lev: u16, star: u8, battlePower: i64 };
export const parseUserRoguelikeCardInfo = server(109, runCard);
export const parseUserRoguelikeCardList = server(110, list(u32, runCard));
/**
 * A grid is sent with both extra values and all 9 places of mHpPer, whatever nEventType holds. The
 * layout has no variants, so the reader has to look at nEventType before it uses the extra values.
 */
export const grid = { nGrid: i32, u8State: u8, nEventType: u8, nExtData1: i64, nExtData2: i64, mHpPer: times(9, i32) };
export const parseUserRoguelikeGridInfo = server(111, grid);
export const parseUserRoguelikeGridList = server(112, list(u32, grid));
/**
 * Describes the run as a whole. Bag, cards and grids are not in it; they come in messages 107 to
 * 112, so a complete picture of a run needs several messages.
 */
export const parseUserRoguelikeInfo = server(113, {
  nFloor: u32,
  u8Camp: u8,
  u8Number: u8,
  nGroup: i32,
  nSN: i32,
  nLeftNum: u8,
  nReviveNum: u8,
  nCampMapFlag: u32,
  nCampGiftFlag: u32,
  bRepeatCamp: u8,
});

// Wicked equipment market

export const OpcodCsGoodsSaleQueryGoodsRecordReq = client(4);
/** The first position is 1. */
export const WickedAuctionGoodsInfoListReq = client(28, { camp: u8, quality: u8, first: u32, last: u32 });
/**
 * Takes no range, unlike WickedAuctionGoodsInfoListReq. The player's own auctions have their own
 * list message, 41, with the same layout as the general list.
 */
export const WickedAuctionUserGoodsInfoListReq = client(29);
export const OpcodCsGoodsSaleBuyReq = client(40, { idGoods: u64 });
/**
 * The page is asked for as a range of positions. In the answer, ParseMarketGoodsList, total is
 * separate from the count in front of the goods: with first 1 and last 20, total can be 300 while
 * the list holds 20 entries.
 */
export const OpcodCsGoodsSaleQueryGoodsListReq = client(41, {
  profession: u8,
  pos: u8,
  quality: u8,
  qualityFlag: u8,
  first: u32,
  last: u32,
});

/**
 * Offers one particular piece, named by its own id. WickedAuctionSellReq names only an itemType,
 * so the two ways of selling need different data from the caller.
 */
export const OpcodeCsGoodsSaleSellReq = client(42, { idEquip: u64, goodsType: u8, price: u32 });
export const WickedAuctionAddPriceReq = client(45, { id: u64, price: u32 });
export const WickedAuctionSellReq = client(46, { itemType: u32, price: u32 });
/**
 * SellPrice is unsigned but CurPrice is signed, so their ranges differ: a u32 reaches 4294967295,
 * an i32 ends at 2147483647. The record is used for single updates in 39 and within the pages of
 * 40 and 41.
 */
export const wickedAuction = { Id: u64, ItemType: u32, SellPrice: u32, CurPrice: i32, IdCurUser: u64, State: u8, StateTime: u64 };
export const ParseAuctionGoodUpd = server(39, wickedAuction);
/**
 * Messages 40 and 41 have the same content and differ only in their number, so the handler must
 * tell from the message which list it is filling. total comes first and is not the number of
 * entries that follow; list writes its own u32 count for that.
 */
const auctionPage = { total: i32, goods: list(u32, wickedAuction) };
export const ParseAuctionGoodsList = server(40, auctionPage);
/** The player's own auctions. */
export const ParseAuctionSellList = server(41, auctionPage);
/**
 * ItemType and itemType are two different fields, as names are case-sensitive. The second stands
 * directly before the fields of wickedValues, and dropping either would shift all that follows.
 * wickedValues comes from MsgRoleAttr, so a change there also changes messages 42, 43 and 44.
 */
export const marketGoods = {
  Id: u64,
  IdUser: u64,
  IdBuyUser: u64,
  Type: u8,
  ItemType: u32,
  Price: u32,
  State: u8,
  StateTime: u64,
  itemType: u32,
  ...wickedValues,
};

export const ParseGood = server(42, marketGoods);
/** The player's own goods. */
export const ParseGoodsList = server(43, list(u32, marketGoods));
export const ParseMarketGoodsList = server(44, { total: u32, goods: list(u32, marketGoods) });
export const OnCsGoodsSaleBuyRet = server(49, { ok: u8 });
export const OnCsGoodsSaleSellRet = server(50, { ok: u8 });
export const OnWickedAuctionAddPriceRet = server(53, { ok: u8 });

// Saints

export const saint = { nSkinType: i32, idWearCard: u64, nStar: u8 };
/** `idCard` 0 takes the saint off. */
export const UserSaintSkinSetReq = client(5, { nSkinType: i32, idCard: u64 });
export const UserSaintLightOpenReq = client(7);
export const UserSaintLightUpRankReq = client(8);
/** `mode` 0 pays with the activation items, 1 with their replacement. */
export const UserSaintSkinActiveReq = client(9, { mode: u8, nSkinType: i32 });
export const UserSaintSkinOpenReq = client(10);
export const UserSaintSkinUpStarReq = client(11, { nSkinType: i32 });
export const OnUserSaintSkinSetRet = server(8, { ok: u8 });
export const parseGodAreaInfo = server(9, saint);
export const parseGodAreaList = server(10, list(u8, saint));
export const OnUserSaintSkinActiveRet = server(11, { ok: u8 });
export const OnUserSaintSkinOpenRet = server(12, { ok: u8 });
export const OnUserSaintSkinUpStarRet = server(13, { ok: u8 });

// Hero handbook

export const CreateUserCardHandbookGiftReq = client(6, { handBookId: u32 });
/**
 * received and unlocked are two separate bytes, so an entry can be unlocked while its gift has not
 * been received yet. handBookId is what CreateUserCardHandbookGiftReq sends back to ask for the
 * gift.
 */
export const handbookEntry = { handBookId: u32, received: u8, unlocked: u8 };
export const ParseHandBookInfo = server(6, handbookEntry);
export const ParseHandBookList = server(7, list(u32, handbookEntry));

// Hero souls

export const CreateOpenSoulReq = client(12);
/**
 * Activation names the soul by its Type, the upgrade by its id, and the soul record carries both.
 * The caller must not mix them: the one is a u32, the other a u64.
 */
export const CreateUserSoulActiveReq = client(13, { Type: u32, idCards: list(u8, u64) });
export const CreateUserSoulUpstarReq = client(14, { id: u64, idCards: list(u8, u64) });
export const soul = { id: u64, idOwner: u64, Type: u32, star: u32 };
export const parseAddUserSoulInfo = server(14, soul);
/**
 * The count is a signed i32, as in parseRechargeLog and parseUserSuperFlopGroupList. It belongs to
 * the format just as the fields of the entries do.
 */
export const parseUserSoulInfoList = server(15, list(i32, soul));

// Eudemons

export const UserEudemonAwakeReq = client(15, { idEudemon: u64, nType: i32 });
/** `operation` 1 applies, 2 removes, 3 unlocks. */
export const UserEudemonEvolutionMagicReq = client(16, { idEudemon: u64, slot: u32, operation: u8 });
export const UserEudemonOneKeySwallowReq = client(17, { idEudemon: u64, idMaterials: list(u8, u64) });
export const UserEudemonHeartUpStarReq = client(18, { idEudemon: u64 });
export const OnUserEudemonAwakeRet = server(16, { ok: u8 });
export const OnUserEudemonEvolutionMagicRet = server(17, { ok: u8 });
export const OnUserEudemonOneKeySwallowRet = server(18, { ok: u8 });
export const OnUserEudemonHeartUpStarRet = server(19, { ok: u8 });

// God-king contract

export const GodKingContractOpenReq = client(19);
export const GodKingContractReceiveReq = client(20);
export const GodKingContractSelectReq = client(21, { cardType: u32 });
/**
 * One layout serves all tasks. If ids is empty, its count of 0 is still written, so the field is
 * never missing from the message.
 */
export const GodKingContractSubmitTaskReq = client(22, { taskId: u32, ids: list(u8, u64) });
export const OnGodKingContractOpenRet = server(20, { ok: u8 });
export const OnGodKingContractReceiveRet = server(21, { ok: u8 });
export const OnGodKingContractSelectRet = server(22, { ok: u8 });
export const OnGodKingContractSubmitTaskRet = server(23, { ok: u8 });

// Kata cards

export const CreateKataActivePos = client(23, { pkgType: u8, pos: u8 });
/**
 * Kata cards are addressed by place, the pair of pkgType and pos, and not by an id. After a move,
 * a pair that was remembered earlier no longer leads to the same card, so the slots have to be
 * brought up to date before the next request.
 */
export const CreateKataMove = client(24, { pkgType: u8, pos: u8, pkgTypeTo: u8, posTo: u8 });
export const CreateKataOpen = client(25);
/**
 * The first pair is the card to upgrade, and each entry of materials is again such a pair. To
 * upgrade the card at 1/4 with those at 1/5 and 1/6, the values are 1, 4, then the count 2, then
 * 1, 5, 1, 6.
 */
export const CreateKataStarUp = client(26, { pkgType: u8, pos: u8, materials: list(u8, { pkgType: u8, pos: u8 }) });
export const CreateKataSell = client(27, { pkgType: u8, pos: u8 });
export const OnKataActivePosRet = server(24, { ok: u8 });
export const OnKataMoveRet = server(25, { ok: u8 });
export const OnKataOpenRet = server(26, { ok: u8 });
export const OnKataSellRet = server(27, { ok: u8 });
export const OnKataStarUpRet = server(28, { ok: u8 });
export const kataSlot = { pkgType: u8, pos: u8, kataCard: u32 };
export const parseKataPkgInfo = server(29, kataSlot);
export const parseKataPkgInfoList = server(30, list(u8, kataSlot));

// God weapons

export const CreateUserGodUpStarReq = client(30, { godWeaponType: u32 });
export const CreateUserGodWeaponActiveReq = client(31, { useReplacement: u8, godWeaponType: u32 });
/** `gemItemType` 0 empties the slot. */
export const CreateUserGodWeaponGemSetReq = client(32, { godWeaponType: u32, position: u8, gemItemType: u32 });
/** With `godWeaponType` 0, the gem is in the bag. */
export const CreateUserGodWeaponGemUpStarReq = client(33, { gemItemType: u32, godWeaponType: u32, position: u8 });
export const CreateUserGodWeaponReq = client(34);
/** `idCard` 0 takes the god weapon off. */
export const CreateUserGodWeaponSetReq = client(35, { godWeaponType: u32, idCard: u64 });
export const UserGodWeaponHeartComposeReq = client(36, { idMainHeart: u64, idMaterialHeart: u64 });
/** `godWeaponType` 0 takes the heart out. */
export const UserGodWeaponHeartSetReq = client(37, { idHeart: u64, godWeaponType: u32 });
export const OnUserGodWeaponGemSetRet = server(31, { ok: u8 });
export const OnUserGodWeaponGemUpStarRet = server(32, { ok: u8 });
export const artifact = { nArtifactType: i32, nLev: i32, nRank: i32, nCurExp: u64 };
export const parseArtifactInfo = server(33, artifact);
export const parseArtifactList = server(34, list(u8, artifact));
/**
 * Weapon, wearer, gems and heart come in one record, and WearGemArr has 6 places in each entry
 * however many gems are set. This section has no message for a single weapon, so the list is where
 * a changed weapon shows up.
 */
export const parseUserGodWeaponList = server(
  35,
  list(u8, { nType: u32, nStar: u8, idWearCard: i64, WearGemArr: times(6, u32), idGodWeaponHeart: i64 }),
);

/**
 * Besides ok, this result carries the id of a heart. The request names two hearts, and the id
 * tells the caller which one to go on with.
 */
export const OnUserGodWeaponHeartComposeRet = server(36, { ok: u8, idHeart: i64 });
export const OnUserGodWeaponHeartSetRet = server(37, { ok: u8 });

// Reusable gifts

export const ReusItemOpenPackageReq = client(38, { itemType: u32, day: u8 });
export const reusableGift = { mItemType: u32, mCurValue: u32, mTotalValue: u32, mGotData: u32 };
export const ParseReuseInfo = server(3, reusableGift);
/**
 * The item type alone identifies the entry to remove. It is thus the key of a reusable gift, and a
 * store of these gifts can hold them by mItemType.
 */
export const ParseReuseInfoDel = server(4, { mItemType: u32 });
export const ParseReuseList = server(5, list(u8, reusableGift));

// Runes

export const CreateUserSetSoulReq = client(39, { load: u8, idSoul: u64, idRune: u64, slotIndex: u8 });
export const OnUserSetSoulRet = server(38, { ok: u8 });

// Inscriptions

export const InscriptionCompose = client(43, { recipeId: u32 });
export const InscriptionInlay = client(44, { inscriptionType: u32, idEquip: u64, slot: u8 });
export const OnInscriptionComposeRet = server(51, { ok: u8 });
export const OnInscriptionInlayRet = server(52, { ok: u8 });

// Wicked equipment

export const WickedEquipMakeGet = client(47, { pos: u8 });
export const WickedEquipMakeGetAll = client(48);
/** With `mode` 1 the player pays; 0 is the free choice. */
export const GetCanUnbindWickedEquipReq = client(49, { idEquip: u64, mode: u8 });
export const WickedEquipDecompose = client(50, { idEquips: list(u8, u64) });
export const WickedEquipMake = client(51, { pos: u8, idRecipe: u32, makeType: u32 });
export const WickedEquipRecipeGift = client(52, { giftId: u32 });
/**
 * Repeats the three fields of the request WickedEquipMake in the same order and adds endTime. pos
 * is the key: a single update in 45 replaces the slot with the same pos from the list in 46.
 */
export const makeSlot = { pos: u8, idRecipe: u32, makeType: u32, endTime: u32 };
export const parseMakeInfo = server(45, makeSlot);
export const parseMakeInfoList = server(46, list(u32, makeSlot));
export const recipe = { idRecipe: i32, getVal: i32, curVal: i32 };
export const parseRecipeInfo = server(47, recipe);
export const parseRecipeInfoList = server(48, list(u32, recipe));
export const OnWickedEquipMakeGetRet = server(54, { ok: u8 });
export const OnWickedEquipMakeRet = server(55, { ok: u8 });
export const OnWickedEquipRecipeGiftRet = server(56, { ok: u8 });
export const OnGetCanUnbindWickedEquipRet = server(57, { ok: u8 });
export const OnWickedEquipDecomposeRet = server(58, { ok: u8 });

// Lotteries

export const NewSvrLottery = client(53);
export const SelectMagicLotteryWishAwardReq = client(109, { wishId: u32 });
export const CreateUserCrazyLotteryReqReq = client(110, { drawType: u8, take: u8 });
/**
 * This result has no fields, unlike its neighbours with ok. Its arrival is all the handler gets,
 * and there is no value to test.
 */
export const OnSelectMagicLotteryWishAwardRet = server(118);

// Recharge rewards

export const CreateUserGodkingWishRecvAward = client(54, { stage: u8, day: u8 });
export const CreateDaysRechargeRecvAwardReq = client(55, { days: u8 });
/**
 * Each entry pairs a package with a number and has no time, so the log tells how much but not
 * when.
 */
export const parseRechargeLog = server(65, list(i32, { packageId: i32, num: u64 }));

// Gift offers

export const diyGift = { giftID: u32, diyItem0: u32, diyItem1: u32, group0: u32, group1: u32 };
export const CreateDiyGift = client(56, diyGift);
export const ActDIYGiftSelectReq = client(108, { actId: u32, idGift: u64, itemGroup: i32 });
export const actDiyGift = { ActType: u32, idGift: i64, ItemGroup: i32 };
export const parseActDIYGiftInfo = server(1, actDiyGift);
export const parseActDIYGiftInfoList = server(2, list(u32, actDiyGift));
export const ParseUserLimitgiftInfo = server(64, { kind: u32, id: u32, ReceiverGift: u8, EndTime: i64 });
export const parseDiyGiftInfo = server(66, diyGift);
export const parseDiyGiftInfoList = server(67, list(u32, diyGift));
export const OnActDIYGiftSelectRet = server(117, { ok: u8 });

// Guild battle

export const CreateQueryEvilDragonInfo = client(57);
/** How often the player has attacked the evil dragons, and how often he still can. */
export const parseDragonUserInfo = server(68, { dragonLeftAtkNum: i32, dragonLastTime: i32, dragonAtkedNum: i32, dragonInspireNum: i32 });
/**
 * The three fields about the killer are also sent for a dragon that nobody has killed, since
 * nothing in the layout is optional. The size of szKillName comes from ./sizes, so a change there
 * alters this message too.
 */
export const evilDragon = {
  nType: i32,
  nCurMap: i32,
  nMonsterId: i32,
  nCurHp: i64,
  nMaxHp: i64,
  nReviveTime: i64,
  idKillUser: i64,
  nKillUserVip: i32,
  szKillName: text(_MAX_NAMESIZE),
};

export const parseEvilDragonInfo = server(69, evilDragon);
export const parseEvilDragonInfoList = server(70, list(u8, evilDragon));

// Server PK

export const CreateQueryServerPkGuessNumInfo = client(58);
export const CreateQueryUserServerPKGuessLogReq = client(59);
export const CreateServerPkQueryMatchInfoReq = client(60);
export const CreateServerPkQueryQualificationInfoReq = client(61);
export const CreateUserServerPKGuessReq = client(62, { round: u8, idBetUser: u64, betsNum: u32 });
export const parsePKGuessInfo = server(71, {
  idUser: i64,
  u8Round: u8,
  u32BetsNum: u32,
  u32PossessNum: u32,
  u32GuessFlag: u32,
  idBetsUser: i64,
});

export const guessedPlayer = {
  idUser: i64,
  szName: text(_MAX_NAMESIZE),
  nLev: u32,
  nLookface: u32,
  nLookfaceFrame: u32,
  nNameFrame: u32,
  u32GsId: u32,
  growthVip: u32,
};

/**
 * Both players are included with name and looks, so an entry can be shown without a further query.
 * The outcome is found by comparing ids: with idBetUser 7 and idWinner 7, the guess named the
 * winner.
 */
export const guessLog = { nRound: u8, idBetUser: i64, nBetsNum: u32, idWinner: i64, players: times(2, guessedPlayer) };
export const parsePKGuessLogInfo = server(72, guessLog);
/**
 * The two numbers come without the ids of the players or the round, so the receiver must already
 * know from another message which match they belong to.
 */
export const parsePKGuessNumInfo = server(73, { nBetUserNum1: i32, nBetUserNum2: i32 });
export const parseServerPkGuessLogList = server(74, list(u8, guessLog));
/**
 * The players are nested between nOrder and nWinUser, so both are read completely before the
 * winner. Their fields are not those of guessedPlayer: order, names and content differ, and the
 * two layouts cannot replace each other.
 */
export const parseServerPkMatchInfoList = server(
  75,
  list(u8, {
    nRound: u8,
    nOrder: u8,
    players: times(2, {
      idUser: i64,
      szName: text(_MAX_NAMESIZE),
      nGrowthVip: u32,
      nBattlePower: i64,
      nSvrID: u32,
      nFacadeCard: u32,
      nFacadeCardStar: u8,
      nFacadeCardGodWeapon: u32,
      nFacadeCardGodWeaponStar: u8,
      nLev: u32,
      nSvip: u8,
      nLookFace: u32,
      nHeadFrame: u32,
      nNameFrame: u32,
    }),
    nWinUser: i64,
    idReport: i64,
    bGuessMatch: u8,
  }),
);

export const parseServerPkQueryQualificationInfoRet = server(76, {
  qualified: u8,
  players: list(u8, {
    idRole: i64,
    name: text(_MAX_NAMESIZE),
    lev: u32,
    lookface: u32,
    headFrame: u32,
    nNameFrame: u32,
    growthVip: u32,
    vipLev: u32,
    nToptenzPos: u8,
  }),
});

// Server battle

export const QueryAllUserInfo = client(63);
export const ServerBattlePosInfoList = client(64, { idGroup: i32 });
export const ServerBattlePosPKLog = client(65, { idGroup: i32, pos: u8 });
export const ServerBattleRegister = client(66);
export const ServerBattleQueryGuessInfoReq = client(67);
/**
 * Used in both directions: one guess goes out in request 68, and message 87 returns a list of
 * them. A change here affects both.
 */
export const serverBattleGuess = { idGroup: i32, idSvr: u32, num: u32 };
export const ServerBattleUserGuessReq = client(68, serverBattleGuess);
export const ServerBattleLeaderSelectSkill = client(69, { idSkill: u32 });
export const ServerBattleReliveCardReq = client(70, { idCard: u64 });
export const ServerBattleSelectCard = client(71, { idCards: list(u8, u64) });
export const ServerBattleSvrToptenz = client(72);
export const ServerBattleUserDetail = client(73, { idUser: u64 });
export const OnServerBattleRegisterRet = server(77, { ok: u8 });
export const OnServerBattleSelectCardRet = server(78, { ok: u8 });
/** The best server comes first. */
export const OnServerBattleSvrToptenzRet = server(79, list(u8, { idSvr: u32, nRank: u32, nPosNum: u32, nBattlePower: i64 }));
export const OnServerBattleUserGuessRet = server(80, { ok: u8 });
/**
 * Gives type, star and level of the cards but not their ids. Code that needs ids or life finds
 * them only for the player's own cards, in parseUserSelfInfo.
 */
export const ServerBattleCardBrief = server(81, { idUser: i64, cards: list(u8, { nCardType: u32, nCardStar: u8, nCardLev: u16 }) });
/**
 * Names no servers. idGroup is the link to parseGroupInfoList, which holds idSvr1 and idSvr2 of
 * the same group.
 */
export const ServerBattleGuessCount = server(82, list(u8, { idGroup: i32, nSvrUserNum1: u32, nSvrUserNum2: u32 }));
export const ServerBattleGuessItemNum = server(83, { mGuessItemNum: u32 });
/**
 * idGroup and pos repeat the values of the request ServerBattlePosPKLog and are sent once, ahead
 * of the fights. This lets the receiver match an answer to the position it asked about.
 */
export const ServerBattleLogRecord = server(84, {
  idGroup: i32,
  pos: u8,
  fights: list(u8, { nTime: u32, bWin: u8, nLeftHpPer: u16, idUserAtker: i64, idUserDefender: i64, idReport: i64 }),
});

export const ServerBattlePosRecord = server(85, list(u8, { idGroup: i32, nPos: u8, idTarget: i64 }));
export const ServerBattleSkillRecord = server(86, {
  nCollectSkillNum: times(6, u32),
  nRandomSkill: times(3, u32),
  nSkillSelected: u32,
  nSkillPoint: u32,
});

export const ServerBattleUserGuess = server(87, list(u8, serverBattleGuess));
/**
 * The count is a u16, so up to 65535 players fit, where a list with a u8 count ends at 255.
 */
export const ServerBattleUserRecord = server(
  88,
  list(u16, {
    idUser: i64,
    idSvr: u32,
    szName: text(_MAX_NAMESIZE),
    nLookface: u32,
    nLookfaceFrame: u32,
    nGrowthVip: u32,
    nBattlePower: i64,
    bLeader: u8,
    nCardNum: u8,
  }),
);

export const parseGroupInfoList = server(
  89,
  list(u32, { idGroup: i32, idSvr1: u32, idSvr2: u32, nRound: u8, idWinSvr: u32, idSkill: u32 }),
);

/**
 * In each card nMaxHp comes before nCurHp, while the expedition arrays have the current life
 * first. Both are i64, so exchanging them would raise no error and would only give wrong values.
 */
export const parseUserSelfInfo = server(90, {
  nSvrID: u32,
  bLeader: u8,
  nBattleTime: i64,
  nWinCount: u32,
  nRelivePoint: u32,
  cards: list(u32, { idCard: i64, idCardType: u32, lev: u16, star: u8, nMaxHp: i64, nCurHp: i64, battlePower: i64, nPos: u8 }),
});

// Task withdrawals

export const QQActRedpackQueryBalanceReq = client(77);
export const QQActRedpackRecvCouponsReq = client(78);
export const QQActRedpackRecvGiftReq = client(79);
export const QQTaskQueryGetRedPackNum = client(80);
export const UserQQTaskListReq = client(81);
export const UserQQTaskReceiveReq = client(82, { taskId: u32 });
export const UserQQTaskWithdrawalListReq = client(83);
/**
 * Carries no amount, so the caller cannot ask for a particular sum with it. Amounts appear
 * afterwards in the list of withdrawals, message 99.
 */
export const UserQQTaskWithdrawalReq = client(84);
/** The balance is in cents. */
export const parseQQActRedpackQueryBalanceRet = server(95, { balance: i32 });
export const qqTask = { nTaskId: u32, nStatus: u8, nTime: i64 };
export const parseQQTaskInfo = server(96, qqTask);
export const parseQQTaskList = server(97, list(u32, qqTask));
export const parseQQTaskQueryGetRedPackNum = server(98, { num: u32 });
export const parseQQTaskWithdrawalList = server(99, list(u32, { money: u32, time: i64 }));

// Sign-in

export const CreateSearchSign_RecvGiftReq = client(85);
export const CreateSearchSign_RecvPhaseAward = client(86, { signCount: u8 });
export const CreateSearchSign_SignBackReq = client(87);
export const CreateSearchSign_SignReq = client(88);

// Server tasks

export const CreateQueryUserRecvActiveTaskGiftReq = client(89, { taskType: u32 });
export const serverTask = { taskType: u32, value: u32 };
export const parseSvrActiveTaskInfo = server(60, serverTask);
export const parseSvrActiveTaskList = server(61, list(u32, serverTask));
/**
 * u8GrowthVip is one byte here, while the players of the server battle have a u32 for nGrowthVip.
 * The width has to be taken from each layout and not from a similar name.
 */
export const parseSvrActiveTaskLogList = server(
  62,
  list(u8, {
    u32TaskType: u32,
    idUser: i64,
    nBattlePower: i64,
    u32TimeStamp: u32,
    u32FacadeCard: u32,
    szName: text(_MAX_NAMESIZE),
    u8GrowthVip: u8,
  }),
);

/** `parity` alternates between 1 and 2 from week to week. */
export const parseWeekParity = server(140, { parity: u8 });
/**
 * Complements parseSvrActiveTaskList: that list gives the value of a task, this one whether the
 * gift was taken. The two are joined by taskType, not by position.
 */
export const parseUserSvrActiveTaskList = server(63, list(u32, { taskType: u32, hasGet: u8 }));

// Map modes

export const OpenMap = client(100, { mapType: i32 });
export const OnOpenMapRet = server(114, { ok: u8 });

// Orders and passes

export const GuildFightOrderGetAward = client(101, { taskId: u32 });
export const OpcodeNewSrvPresent_Lottery2_Req = client(102, { taskId: u32, orderType: i32 });
export const GuildFightOrderActive = client(103);
export const CombatFightOrderRecvAward_Req = client(104, { taskId: u32 });
export const OpcodeNewSrvPresent_Lottery_Req = client(105, { taskId: u32 });
export const ActiveOrderRecv = client(106, { taskId: u32 });
/** `append` is 1 for the paid row. */
export const GrowthTaskGiftRecvAwardReq = client(107, { day: u8, append: u8 });
/**
 * The number 128 is far from the 101 to 107 of its neighbours, because 108 to 127 are in use
 * elsewhere in this module. A new number has to be checked against the whole module, not just its
 * section.
 */
export const EudemonFightOrderGet = client(128, { taskId: u32 });
export const OnGuildFightOrderActiveRet = server(115, { ok: u8 });
export const OnActiveOrderRecvRet = server(116, { ok: u8 });

// Skin lottery

export const UserChoiceSkinLotteryAwardReq = client(111, { idAwards: list(u8, u32) });
export const UserRandomSkinAwardReq = client(112, { paid: u8 });
export const UserSkinLotteryReq = client(113, { num: u32 });
export const SkinLotteryResultList = server(119, list(u32, { itemType: u32, amount: u32 }));
/**
 * Both award arrays have 16 places and are sent in full, even if fewer awards are chosen. The
 * request UserChoiceSkinLotteryAwardReq has a u8 count and would allow more, so 16 is the limit of
 * what can be reported back.
 */
export const UserSkinLotteryInfo = server(120, {
  nAwardFlag: u32,
  nResetTime: u32,
  nRound: u32,
  idAwardsArr: times(16, u32),
  idChoiceAwards: times(16, u32),
});

// Wish lottery

export const CreateUserChoiceWishAwardReq = client(114, { idAward: u32 });
export const CreateUserWishLotteryReq = client(115, { ten: u8 });
export const ParseWishLotteryInfo = server(59, {
  mLotteryNum: u32,
  mLeftFreeLotteryNum: u32,
  mLeftFreeRandNum: u32,
  mIdWishAward: u32,
  mIdRandAward: times(6, u32),
});

/**
 * Similar to SkinLotteryResultList, but the count is a u8 instead of a u32 and the second field is
 * called itemNum instead of amount. A shared handler would have to map the one to the other.
 */
export const WishLotteryResultList = server(121, list(u8, { itemType: u32, itemNum: u32 }));

// Stone lottery

export const LotteryStoneLotteryReq = client(116, { free: u8 });
export const ActBuyStoneLotteryCost = client(118);
export const LotteryStoneRecvAwardReq = client(119, { star: u8, choice: u8 });
/**
 * Four single bytes in a row. If two of them changed places, the message would still decode and
 * only the values would be wrong, so the order needs care.
 */
export const parseStoneLotteryInfo = server(122, { u8StoneType: u8, u8Star: u8, u8LotteryStates: u8, u8ChangeStar: u8 });
export const OnActBuyStoneLotteryCostRet = server(125, { ok: u8 });
export const OnLotteryStoneRecvAwardRet = server(126, { ok: u8 });

// Fortune cat

export const FortuneCatPlayReq = client(117);
/** `percent` is from 115 to 200. */
export const OnFortuneCatPercent = server(123, { percent: u32 });
export const OnFortuneCatPlayRet = server(124, { ok: u8 });

// Dice game

export const DiceGamePrizePool = client(120);
export const DiceGameThrow = client(121, { num: u8 });
export const OnDiceGamePrizePoolRet = server(127, { poolNum: i64 });
export const OnDiceGameThrowRet = server(128, { p1: u8, p2: u8, event: u32 });

// Puzzle gift

export const CreatePuzzleGiftFinItem = client(122);
export const CreatePuzzleGiftRefresh = client(123);
export const CreatePuzzleGiftUnlock = client(124, { piece: u8 });
export const CreatePuzzlePieceItem = client(125);
export const OnPuzzleGiftRefreshRet = server(129, { ok: u8 });
export const OnPuzzleGiftUnlockRet = server(130, { ok: u8 });

// Super flop

export const CreateUserSelectSuperFlopGroupReq = client(126, { group: u32 });
export const CreateUserSuperFlopReq = client(127, { pos: u8 });
export const parseUserSuperFlopAwardInfo = server(131, {
  u32Stage: u32,
  u32Group: u32,
  u32Num: u32,
  round: u32,
  u32Awards: times(15, u32),
});

/**
 * Message 132 updates one group and 133 brings them all; group is the key that connects them, and
 * also what CreateUserSelectSuperFlopGroupReq sends.
 */
export const flopGroup = { group: u32, count: u32 };
export const parseUserSuperFlopGroupInfo = server(132, flopGroup);
export const parseUserSuperFlopGroupList = server(133, list(i32, flopGroup));
