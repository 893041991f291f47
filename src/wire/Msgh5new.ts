/** Formations, user data, equipment, talents, voyages, and requests of many other features. */
import { countedText, i32, i64, list, text, times, u8, u16, u32, u64, unused } from './layout';
import { messageType } from './message';
import { _MAX_NAMESIZE, MAX_LOOKFACE_URL_LEN } from './sizes';

/**
 * Declares the layouts of message type 7022, a collection of requests, answers and pushed data for
 * many features. An answer rarely has the number of its request: a hero's level-up leaves as
 * client 14 and returns as server 11, so pairs must be found by their meaning. Where a record
 * exists both alone and in a list, the two messages share one object, and the list message adds a
 * count in front. Most answers hold a bare result without an id, so a caller has to remember what
 * he asked for.
 */
const { client, server } = messageType(7022);

// Invites

export const CreateQueryShareSuc = client(1, { kind: u8 });
export const CreateUserRecvInviteTaskGift = client(48, { sk_id: i32 });
/**
 * Serves the single update (55) and the list (56); `sk_id` is also the value that
 * `CreateUserRecvInviteTaskGift` sends back to claim a gift.
 */
export const inviteTask = { sk_id: i32, reachNum: i32 };
export const SetInviteTaskInfo = server(55, inviteTask);
export const SetInviteTaskList = server(56, list(u8, inviteTask));
export const invitee = { idInvitee: i64, vip: u8, lev: i32, mapId: i32, headFrame: i32 };
export const SetInviteUserInfo = server(57, invitee);
export const SetInviteUserList = server(58, list(i32, invitee));

// Formations

export const formation = { eForm: u8, style: u8, posObj: times(9, u64), posEudemon: times(5, u64), nGodEquipType: i32 };
/**
 * Replaces a formation as a whole: nine positions, five eudemon slots and the equipment type are
 * sent even if one of them has changed. The widths add up to 118 bytes.
 */
export const CreateFormSet = client(2, formation);
/**
 * Its entries lack the `nGodEquipType` of `formation`, so that object cannot be reused here; four
 * more bytes in an entry would shift the next one. All forms of the contest travel in one request.
 */
export const CreateContest3v3FormSet = client(25, {
  forms: list(u8, { eForm: u8, style: u8, posObj: times(9, u64), posEudemon: times(5, u64) }),
});

export const OnContest3v3FormSetRet = server(25, { ok: u8 });
/**
 * `nBattlePower` stands between `style` and `posObj`. Building this from a spread `formation`
 * would put it at one end and misread the positions.
 */
export const parseFormInfo = server(128, {
  eForm: u8,
  style: u8,
  nBattlePower: i64,
  posObj: times(9, u64),
  posEudemon: times(5, u64),
  nGodEquipType: i32,
});

// User data

export const userValue = { key: u16, value: u32 };
/**
 * Stores one pair. The answer `DiyRet` repeats the key but not the value, so the sender has to
 * keep the value until it arrives.
 */
export const CreateSetDIYDataReq = client(3, userValue);
/** The value under this key was stored. */
export const DiyRet = server(54, { key: u16 });
export const parseDiyData = server(129, list(u16, userValue));
/**
 * The seven numbers are sent for each `nType`, whether or not a type needs them all. They are
 * signed 64-bit values, so a record takes 57 bytes.
 */
export const userRecord = { nType: u8, arrData: times(7, i64) };
export const parseUserDataInfoList = server(130, list(u8, userRecord));
export const parseUserDataInfo = server(131, userRecord);
/** Sends an attribute that is neither in the login record nor in `RoleAttrMap`. It comes before the login record. */
export const SetAttrPlain = server(142, { attributeId: u32, value: i64 });

// Activities

export const CreateActivityReceiveGift = client(4, { lineId: u32 });
/**
 * Repeats `lineId`, so several claims can be open at once and each answer still finds its own.
 */
export const OnActivityReceiveGiftRet = server(46, { lineId: u32, ok: u8 });
export const OnTreasureRunnerMove = server(61, { actId: u32 });

// Battles

/** `type` 1000003 with target 0 takes an empty fort without a fight. */
export const CreatePKReq = client(5, { idTarget: u64, pos: i32, type: i32, extData: i32 });
export const CreateRobReventReq = client(6, { idEvent: u64 });
/** The last request was refused. The player sees the code in a tip; 0 for no special reason. */
export const ShowModuleError = server(5, { code: i32 });

// Battle reports

export const CreateQueryBattleReportShareReq = client(7, { mapType: i32 });
export const CreateBattleReportLikeReq = client(8, { idReport: u64 });
export const CreateContestShareReportReq = client(46, { mapType: i32, idUser: u64, share: u8 });
/**
 * A summary for the list of shared reports, without the events of the fight. The `atk_` and `def_`
 * halves have the same eleven fields in the same order, so a change to one half belongs in the
 * other as well.
 */
export const sharedReport = {
  idReport: i64,
  likeNum: i32,
  time: i32,
  mapType: i32,
  winCount: i32,
  atk_szName: text(_MAX_NAMESIZE),
  atk_lev: u16,
  atk_svip: u8,
  atk_power: u64,
  atk_pkAddPoint: i32,
  atk_pkPos: i32,
  atk_growth: u8,
  atk_lookFace: i32,
  atk_headFrame: i32,
  atk_nNameFrame: i32,
  atk_avatarUrl: text(MAX_LOOKFACE_URL_LEN),
  def_szName: text(_MAX_NAMESIZE),
  def_lev: u16,
  def_svip: u8,
  def_power: u64,
  def_pkAddPoint: i32,
  def_pkPos: i32,
  def_growth: u8,
  def_lookFace: i32,
  def_headFrame: i32,
  def_nNameFrame: i32,
  def_avatarUrl: text(MAX_LOOKFACE_URL_LEN),
};

export const parseBattleReportShareInfo = server(6, sharedReport);
export const parseBattleReportShareList = server(7, list(i32, sharedReport));
export const parseUserBattleReportLikeList = server(8, { idReports: list(u8, i64) });
/**
 * `share` is the flag that `CreateContestShareReportReq` sent, so this one answer covers both of
 * its settings and `suc` must be read together with it.
 */
export const parseContestShareRet = server(52, { suc: u8, share: u8, idReport: i64 });

// Running map

export const QueryMonsterReq = client(9, { firstMap: u32, lastMap: u32 });
/**
 * The four arrays run in parallel: index 2 in each of them describes the same monster. Even levels
 * and stars are i64, so one map takes 8 + 4 × 40 = 168 bytes, and a query over 100 maps returns
 * about 17 KB.
 */
export const parseSGMapMonsterInfo = server(
  9,
  list(i32, {
    mapId: i64,
    arrMonsterType: times(5, i64),
    arrMonsterLev: times(5, i64),
    arrMonsterPower: times(5, i64),
    arrMonsterStar: times(5, i64),
  }),
);

// The link

export const CreateClientActHeartBeatReq = client(10);
export const OnSvrClose = server(143);

// Sky drops and the gift NPC

export const ActNpcClickReq = client(11);
export const SkyDropRedPackageReq = client(44, { index: u8 });
export const OnSkyDropRedPackageRet = server(47, { ok: u8 });
export const parseSkyDropInfo = server(48, { idRedPackage: u32, nEndTimeStamep: i64, nRound: u32, nType: u32 });
export const parseNpcGiftInfo = server(49, { u32RecvNum: u32, nLastGenerateTime: i64, u32NpcType: u32, u32NpcId: u32, u32Round: u32 });
export const parseHeroNpcInfo = server(64, { u32NpcId: u32, u32IsKill: u32, mapId: u32 });
/**
 * `itemArr` and `itemNumArr` belong together by index. Both always have five places, so the number
 * of items has to be judged from their contents.
 */
export const parseSkyDropUserInfo = server(50, {
  nRound: u32,
  nDailyRecvNum: u32,
  nRecvNum: u32,
  itemArr: times(5, u32),
  itemNumArr: times(5, u32),
});

// Items

export const CreateItemComposeReq = client(12, { idCompose: u32, count: u32 });
export const CreateSellEquipReq = client(13, { IDs: list(u8, u64) });
export const OnItemComposeRet = server(10, { ok: u8 });
/** `targetType` 0 means that the swap was refused. */
export const OnItemSwapRet = server(24, { targetType: u32 });

// Hero cards

export const CreateCardUpLev = client(14, { idCard: u64, levels: u16 });
export const CreateCardClergyUpLevReq = client(16, { idCard: u64, idMaterials: list(u8, u64) });
/**
 * `reset` comes after the list and applies to all the heroes in it; heroes that need different
 * settings have to go in separate requests.
 */
export const CreateRecCard = client(17, { idCards: list(u8, u64), reset: u8 });
export const CreateUserRollBackCardReq = client(18, { idCard: u64 });
export const CreateUPSTARReq = client(26, { idCard: u64, idMaterials: list(u8, u64) });
/**
 * The two cost lists follow each other, each with its own count. An empty first list still sends
 * its count byte 0, without which the second list would be taken for the first.
 */
export const CreateItemSwap = client(27, { kind: u8, id: u64, targetType: u32, idCosts: list(u8, u64), idCosts2: list(u8, u64) });
/**
 * Both fields are fixed pairs without a count, so exactly two targets and two heroes go into one
 * request.
 */
export const CreateUserComposeGodKingReq = client(28, { targetType: times(2, u32), idCard: times(2, u64) });
export const OnCardUpLevRet = server(11, { ok: u8 });
export const OnCardClergyUpLevRet = server(12, { ok: u8 });
export const OnRecCardRet = server(13, { ok: u8 });
export const OnUserRollBackCardRet = server(14, { ok: u8 });
export const OnUPSTARRet = server(26, { ok: u8 });
export const OnUserComposeGodKingRet = server(27, { ok: u8 });

// Equipment

/** If a piece is sent with the hero who already wears it, it is taken off. */
export const CreateEquipSet = client(15, { idCard: u64, IDs: list(u8, u64) });
export const CreateGodEquipUpstarReq = client(35, { idEquip: u64, idMaterials: list(u8, u64) });
export const CreateEquipAutoCompound = client(36, { pos: u8 });
export const CreateEquipCompound = client(37, { idEquips: list(u8, u64) });
export const CreateEquipSuccinctReq = client(38, { idEquips: list(u8, u64) });
/**
 * Each line pairs a star level with a number three times, for cost, award and crit. The numbers
 * are i32 between u8 stars, so the order of the six fields matters.
 */
export const parseAutoCompList = server(
  2,
  list(i32, { u8CostStar: u8, nCostNum: i32, u8AwardStar: u8, nAwardNum: i32, u8CritStar: u8, nCritNum: i32 }),
);

export const OnEquipSetRet = server(36, { ok: u8 });
export const OnGodEquipUpstarRet = server(37, { ok: u8 });
export const OnEquipAutoCompoundRet = server(38, { ok: u8 });
export const OnEquipCompoundRet = server(39, { ok: u8 });
export const OnEquipSuccinctRet = server(40, { ok: u8 });

// Talents

export const CreateMSGT7VQ_CARD_TALENT_UPLEV_REQ = client(19, { idCard: u64, idTalent: u64, nEquipPos: u8, putOn: u8 });
/**
 * Pays with item types and amounts, while the star and quality requests below list the ids of
 * single talents. `mode` is sent along with the items, even if the list is empty.
 */
export const CreateTalentLevUpReq = client(20, { idTalent: u64, mode: u8, items: list(u8, { itemType: u32, itemNum: u32 }) });
export const CreateTalentSell = client(21, { idTalents: list(u8, u64) });
export const CreateTalentStarUpReq = client(22, { idTalent: u64, idMaterials: list(u8, u64) });
export const CreateTalentUpReq = client(23, { idTalent: u64, idMaterials: list(u8, u64) });
export const CreateUserTalentResetReq = client(42, { idTalent: u64 });
export const CreateTalentPrayReq = client(43, { idTalents: list(u8, u64) });
export const parseTalentSel = server(15, { result: u8 });
export const parseTalentSetRet = server(16, { result: u8 });
export const parseTalentStarUp = server(17, { result: u8 });
export const parseTalentUp = server(18, { result: u8 });
/**
 * The complete state of a talent, used for a single update (19) and for the list (21). `u64CurExp`
 * is the only field wider than 32 bits apart from the two ids.
 */
export const talent = { idTalent: u64, nType: i32, idOwner: u64, nEquipPos: u8, u8Quality: u8, u16Lev: u16, u8Star: u8, u64CurExp: u64 };
export const parseUserTalentInfo = server(19, talent);
/**
 * A removal needs only the id. The u32 after it carries nothing but belongs to the message, so it
 * has to be consumed.
 */
export const parseUserTalentInfoDel = server(20, { idTalent: u64, unused: unused(u32) });
export const parseUserTalentInfoList = server(21, list(i32, talent));
export const OnRctUpdate = server(22, { ok: u8 });
export const OnUserTalentResetRet = server(44, { ok: u8 });
export const OnTalentPrayRet = server(45, { ok: u8 });

// Hero draws

export const wish = { camp: i32, cardType: times(5, i32) };
/**
 * Sends the five card types of a camp together, in the layout that also comes back in messages 3
 * and 4. Changing one wish therefore means sending the other four again.
 */
export const CreateLotteryWishSet = client(24, wish);
export const parseWishInfo = server(3, wish);
export const parseWishList = server(4, list(u8, wish));
export const OnLotteryWishSetRet = server(23, { ok: u8 });

// Offline income

export const CreateGetOfflinePrize = client(29, { shared: u8 });

// Voyages

export const CreateVoyageComplete = client(30, { id: u64, speed: u8, all: u8 });
/**
 * Three hero ids are sent even for a voyage with fewer heroes. `pos` and `eventID` go together:
 * `parseVoyageEventList` delivers six events in fixed places.
 */
export const CreateVoyageDispatch = client(31, { pos: u8, eventID: i32, idCard: times(3, u64) });
export const CreateVoyageRefresh = client(32, { kind: u8 });
/**
 * Only `result` has a meaning here. The two fields after it fill 12 bytes that still have to be
 * read past.
 */
export const parseVoyageDispatch = server(29, { result: u8, unused1: unused(i32), unused2: unused(i64) });
export const parseVoyageEventList = server(30, {
  eventID: times(6, i32),
  mVoyageLev: u32,
  dispatchBits: u32,
  mAdvanceEndTime: u32,
  mSuperEndTime: u32,
  mRefreshNum: i32,
  mBuyNum: i32,
  mPrivilegeRefreshNum: i32,
  mEpicRefreshPrivilege: i32,
  mLegendRefreshPrivilege: i32,
  mUltimateRefreshPrivilege: i32,
  mCompleteCount: i32,
});

export const parseVoyageComplete = server(31, { id: i64 });
/**
 * Gives the outcome without naming a voyage; the id comes separately in message 31.
 */
export const parseVoyageCompleteRet = server(32, { result: u8 });
export const parseVoyageList = server(33, list(i32, { id: i64, eventID: i32, arrCard: times(3, i64), time: i64 }));
export const OnVoyageRefreshRet = server(34, { ok: u8 });

// Map modes

export const CreateMSGT7VQ_BUYTowerTokenReq = client(33, { count: u32, mapType: u8, mapId: u32 });
export const CreateMSGT7VQ_QUERY_ELITE_MAP_REQ = client(34);
export const parseActivityMapDetail = server(28, list(u8, { idMap: u32, todayFightNum: u8, todayResetNum: u8, nStar: u8, passTime: u32 }));
export const OnBUYTowerTokenRet = server(35, { ok: u8 });

// Runes

export const CreateRuneSmeltGift = client(39, { giftId: u32 });
export const OnRuneSmeltGiftRet = server(41, { ok: u8 });

// Talent plunder

export const CreateMSGT7VQ_ROB_TARGET_REQ = client(40);
export const CreateSetTalentInfotRes = client(41, { chipItemType: i32 });
export const ParseTalentChipInfo = server(42, { chipItemType: i32 });
export const ParseTalentRobTargetInfo = server(43, { idTarget: u64 });

// Week cards

export const CreateGetDailyWeekCardAwardReq = client(45, { cardType: u8 });
export const WeekCardInfo = server(51, list(u8, { cardType: u8, nEndTime: u32, u8IsSign: u8 }));

// Names and heads

/** Without a key, the player's id counts. */
export const CreateQueryHeadUrl = client(47, { idUser: u64, key: countedText(u8) });
/**
 * Repeats both the id and the key of the request, so a late or reordered answer can still be
 * assigned to the right head.
 */
export const OnHeadUrlRet = server(53, { idUser: u64, key: countedText(u8), url: text(MAX_LOOKFACE_URL_LEN) });

// Auctions

export const CreateQueryAuctionLogReq = client(49, { auctionType: u8, srcType: u32 });
/**
 * The entries carry `srcType` but not the `auctionType` of the request, so the caller has to
 * remember which kind he asked for.
 */
export const parseAuctionGoodsLogList = server(
  59,
  list(i32, {
    nOwner: u64,
    timeStage: u32,
    goodsId: u32,
    transactionPrice: u32,
    transactionUserId: u64,
    createTime: u32,
    srcType: u32,
    transactionUserName: text(_MAX_NAMESIZE),
    growthVip: u8,
  }),
);

/**
 * Has no body. The count of message 59 speaks only for that message, so this one is what tells the
 * receiver that the log is complete.
 */
export const parseAuctionGoodsLogListEnd = server(60);

// National treasure

export const CreateJoinTreasureReq = client(50);
export const CreateUserRecvJoinAwardReq = client(51, { lineId: u32 });
/**
 * Always holds 20 joiners and no count, so the places that are not taken are sent as well.
 * `growthVip` is an i32 here, unlike the u8 in most other records.
 */
export const parseNationalTreasure = server(62, {
  joiners: times(20, { name: text(_MAX_NAMESIZE), idJoiner: u64, growthVip: i32 }),
  curRound: i32,
  curCheckFlag: i32,
  realAwardTime: i32,
  lastName: text(_MAX_NAMESIZE),
  growthVip: i32,
  u32CurActGift: u32,
});

export const parseUserTreasureInfo = server(63, { mJoinRecvFlag: i32 });

// Bag

export const parseEquipDel = server(1, list(u8, { ID: u64, TypeID: u32 }));
