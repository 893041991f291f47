/** Other players, eudemons, voyages into the void, mines, red packages and fight orders. */
import { countOf, i8, i16, i32, i64, list, text, times, u8, u16, u32, u64, unused } from './layout';
import { eudemonValues, fighter, guessLog } from './MsgVD';
import { messageType } from './message';
import { _EUDEMON_USER_BROAD_NAME, _MAX_NAMESIZE, MAX_LOOKFACE_URL_LEN } from './sizes';

/**
 * Lays out the packets of message type 7026, which serves many unrelated features. Packet numbers
 * are therefore shared by all sections, with one series for the client and one for the server:
 * client 1 asks about a player, server 1 brings a hero skin. Several things arrive both alone and
 * in a list through one shared record, and some records spread in fields from `MsgVD`, so an edit
 * to a record reaches every packet built on it. Fields are sent in the order in which they are
 * declared.
 */
const { client, server } = messageType(7026);

// Players

export const CreateUserDetailInfoReq = client(1, { id: i64, formType: u8, queryType: u8, selector: u8, param: u32, param2: u32 });
export const CreateForbitPlayer = client(2, { idUser: u64, add: u8 });
export const CreateUserTipOff = client(5, { idUser: u64, reason: u8 });
export const SetUserTipOff = server(7, { u32Num: u32, u32LastTime: u32, u64DisTalkEndTime: u64 });
export const parseForbitList = server(8, { idUsers: list(u32, i64) });
/**
 * The answer names the player but not whether he was added or removed, so that has to be known
 * from the request, where `add` says it.
 */
export const parseForbitRet = server(9, { ok: u8, idUser: i64 });
export const parseMultiPlayerAdd = server(10);
/** Another player, or the guards of a map, with one formation. */
export const parsePlayerInfoAdd = server(11, {
  id: u64,
  lookface: u32,
  pk_pos: i32,
  power: u64,
  name: text(_MAX_NAMESIZE),
  szLeagueName: text(_MAX_NAMESIZE),
  gs_id: i32,
  lev: u32,
  vip: u32,
  month_card_expire_time: u64,
  forever_card: u8,
  nFacadeCard: u32,
  nFacadeCardStar: u8,
  artifactType: u32,
  growthVip: u8,
  leagueJob: u8,
  medalLev: u8,
  amount: countOf('cards', u8),
  maxMapId: u32,
  style: u8,
  nHeadFrame: i32,
  nNameFrame: i32,
  u32FacadeCardGodWeapon: u32,
  u8nFacadeCardGodWeaponStar: u8,
  u32FomationHpPercent: u32,
  nFacadeCardSkinId: u32,
  cards: times('amount', { idCard: u64, card_type: u32, pos: u8, lev: u32, star: u16, skinID: u32 }),
});

/**
 * Nothing of the body is used; the two fields only account for its u8 and i64.
 */
export const parsePlayerInfoRet = server(12, { unused1: unused(u8), unused2: unused(i64) });
export const OnUserTipOffRet = server(14, { ok: u8 });

// Mines

export const CreateUserMineOp = client(3, { idOreVein: u32, opType: u8 });
export const OnInitQueryMy = client(44);
export const CreateMineClearCD = client(45);
export const QueryInfo = client(46, { group: i32 });
export const CreateQueryUserOreCapInfo = client(47, { idUser: u64 });
export const CreateUserRecvOreveinStoneReq = client(48);
export const QueryGuildOreVeinCaptureList = client(49, { group: u32 });
/** The holder of a mine. */
const miner = { idUser: i64, szName: text(_MAX_NAMESIZE), u32Lookface: i32, lev: i32, vip: i32, vipGrowth: i32 };
/**
 * `miner` comes first here, while `OreVeinBattleInfo` puts `sk_id` before it. Reordering `miner`
 * changes both packets. Go by the declared types and not by the prefixes of the names: `u8ViePos`
 * is an i32.
 */
export const GuildOreVeinCaptureInfo = server(
  77,
  list(u8, {
    ...miner,
    headFrame: i32,
    nNameFrame: i32,
    u8ViePos: i32,
  }),
);

export const OnMineClearCDRet = server(78);
export const OnUserRecvOreveinStoneRet = server(79);
export const OreVeinRandAddInfo = server(80, list(u8, { group: i32, nExtAdd: i32, nEndTime: i32 }));
/** The player's private mine. */
export const PersonalOreVeinInfo = server(81, { idOreVein: i32, nEndTime: i32 });
export const ReachStone = server(82, { idUser: u64, stone: u32 });
/**
 * The health values are i64, unlike the i32 fields around them, and `nEndTime` is unsigned here
 * though it is an i32 in `PersonalOreVeinInfo`. The u8 count limits one packet to 255 mines.
 */
export const OreVeinBattleInfo = server(
  83,
  list(u8, {
    sk_id: i32,
    ...miner,
    i64BattlePower: i64,
    guildName: text(_MAX_NAMESIZE),
    headFrame: i32,
    nNameFrame: i32,
    curHp: i64,
    totalHp: i64,
    nEndTime: u32,
  }),
);

export const UserOreVeinInfo = server(84, {
  userId: i64,
  u8ViePos: i32,
  battleCD: u32,
  u32TodayPoint: u32,
  u32WeeklyPoint: u32,
  u32CurCapturePoint: u32,
  u32CurCaptureOreStone: u32,
  u32BuyAwardCount: u32,
});

// Battle reports

export const QueryMapRecored = client(4, { firstMap: u32, lastMap: u32 });
/**
 * Five report ids are sent for every record as separate fields without a count. The names have a
 * fixed width too, so the records of a list are equally long.
 */
export const parseMapRecordInfo = server(
  13,
  list(u8, {
    mapId: i32,
    idUser: i64,
    szName: text(_MAX_NAMESIZE),
    lookFace: i32,
    lev: i32,
    vipLev: i32,
    growthVip: i32,
    battlePower: i64,
    time: u32,
    battleReport: u64,
    battleReport2: u64,
    battleReport3: u64,
    battleReport4: u64,
    battleReport5: u64,
    headFrame: i32,
    nNameFrame: i32,
  }),
);

// Items

export const ItemSellReq = client(6, { items: list(u8, { itemType: u32, itemNum: u32 }) });
export const OnItemSellRet = server(55, { ok: u8 });

// Eudemons

export const CreateQueryEudemonsInfo = client(7, { idUser: u64, idEudemon: u64, flag: u8 });
export const CreateTransferActiveSkillReq = client(16, { idEudemon: u64, idSource: u64 });
export const CreateEudemonSell = client(17, { idEudemons: list(u8, u64) });
export const CreateEudemonMergeReq = client(18, { idEudemon: u64, idMaterial: u64 });
/** Eggs have no ids, so the request names the item type. */
export const CreateEudemonHatchReq = client(19, { eggItemType: u32, u8Idx: u8 });
/**
 * Hatching is tracked by the slot index and not by an id. `CreateEudemonHatchReq` gives the slot
 * for the egg, this request names the same slot, and `parseDelEudemonHatch` uses it to say which
 * one is gone.
 */
export const CreateEudemonGetHatchReq = client(20, { u8Idx: u8 });
/**
 * The materials come last, after the fixed fields. Their u8 count allows at most 255 ids in a
 * request.
 */
export const CreateEudemonUpSkillReq = client(21, { idEudemon: u64, skillKind: u8, protect: u8, idMaterials: list(u8, u64) });
export const CreateSetEudemonReq = client(22, { idEudemon: u64, name: text(_MAX_NAMESIZE) });
export const CreateEudemonExchangeRefresh = client(56);
export const CreateEudemonExchangeReq = client(57, { idEudemons: list(u8, u64) });
export const CreateActEudemonArenaSet = client(58, { idEudemon: u64 });
/**
 * Serves the player's own eudemon, that of another player, and the list. `eudemonValues` is spread
 * in after `u8PowerLev`, and its place has to stay, because the name and the rest follow it. The
 * flags differ in width: `bIsAwake` is a u8, but `bIsSetAwakeSkin` is a u32.
 */
export const eudemon = {
  idEudemon: u64,
  nType: i32,
  u8PassiveLev: u8,
  u8PowerLev: u8,
  ...eudemonValues,
  szName: text(_MAX_NAMESIZE),
  u16SetNameNum: u16,
  u16ToptenzPos: u16,
  u32Score: u32,
  u32ActiveSkill: u32,
  u32Time: u32,
  bIsAwake: u8,
  u32HeartStar: u32,
  bIsSetAwakeSkin: u32,
  u32ActiveEvolutionFlag: u32,
  u32EvolutionMagicId: u32,
  u32StrngthUp: u32,
  u32ManaUp: u32,
  u32GuardUp: u32,
  u32RecoverUp: u32,
  u32DexterityUp: u32,
  u32SwallowStrngthUp: u32,
  u32SwallowManaUp: u32,
  u32SwallowGuardUp: u32,
  u32SwallowRecoverUp: u32,
  u32SwallowDexterityUp: u32,
};

/** The eudemon no longer exists. */
export const OnQueryEudemonsInfoRet = server(25, { idEudemon: u64 });
export const OnTransferActiveSkillRet = server(26, { ok: u8 });
export const parseDelEudemon = server(27, { idEudemon: u64 });
export const parseDelEudemonHatch = server(28, { u8Idx: u8 });
/**
 * The user name has a width of its own, `_EUDEMON_USER_BROAD_NAME`, and not the `_MAX_NAMESIZE` of
 * other names. With the wrong width, `atkSkillId` would be read from the wrong place.
 */
export const parseEudemonBroad = server(29, {
  idUser: u64,
  idEudemon: u64,
  nType: i32,
  nQuality: i32,
  nMaxQuality: i32,
  userName: text(_EUDEMON_USER_BROAD_NAME),
  atkSkillId: i32,
});

/**
 * `u8Idx` is the key of the slot. An update from `parseEudemonHatch` belongs to the entry with the
 * same index in the list.
 */
export const hatchSlot = { nEudemonType: i32, nEndTime: u32, u8Idx: u8 };
export const parseEudemonHatch = server(30, hatchSlot);
export const parseEudemonHatchList = server(31, list(u8, hatchSlot));
export const parseEudemonInfo = server(32, eudemon);
/** A eudemon of another player. */
export const parseOtherEudemonInfo = server(33, eudemon);
/**
 * The count is a u16, so a packet can hold more than the 255 eudemons that a u8 would allow.
 */
export const parseEudemonList = server(34, list(u16, eudemon));
export const OnEudemonSellRet = server(35, { ok: u8 });
export const OnEudemonMergeRet = server(36, { ok: u8 });
export const OnEudemonHatchRet = server(37, { ok: u8 });
export const OnEudemonGetHatchRet = server(38, { ok: u8 });
/**
 * Success and a gained level are reported apart: `ok` 1 with `levelRose` 0 is an accepted request
 * that left the level as it was.
 */
export const OnEudemonUpSkillRet = server(39, { ok: u8, levelRose: u8 });
export const OnSetEudemonRet = server(40, { ok: u8 });
export const OnActEudemonArenaSetRet = server(91, { ok: u8 });

// Equipment

export const SetWickedEquip = client(8, { idCard: u64, putOn: u8, idEquips: list(u8, u64) });
export const CreateUserRandEquipCampReq = client(31, { idEquip: u64 });
export const OnUserRandEquipCampRet = server(53, { ok: u8 });
export const OnSetWickedEquipRet = server(54, { ok: u8 });

// Hero skins

export const CreateCardSkinActiveReq = client(9, { skinId: u32, replace: u8 });
export const CreateCardSkinSetReq = client(10, { idCard: u64, skinId: u32 });
export const OnCardSkinActiveRet = server(15, { ok: u8 });
export const OnCardSkinSetRet = server(16, { ok: u8 });

// Totems

export const CreateTotemUpLevReq = client(11, { camp: u8, levels: u8 });
export const CreateTotemUpRankReq = client(12, { camp: u8, idCards: list(u8, u64) });
export const parseTotemUpLevRet = server(17, { result: u8 });
export const parseTotemUpRankRet = server(18, { result: u8 });
export const parseUserTotemList = server(19, list(i32, { u8CampType: u8, nTotemLev: i32, nRankLev: i32 }));

// Crystal slots

/** `activate` is always 1. */
export const CreateActivateCrystalReq = client(13, { activate: u8, idCards: list(u8, u64) });
export const parseActivateCrystalRet = server(20, { result: u8 });
export const parseCrystalInfo = server(21, { mLev: i32 });

// Talents

export const CreateUserOperateVowReq = client(14, { talentType: i32, operation: u8, index: i32 });
export const CreateCardSuitStatisInfo = client(15, { cardType: u32 });
export const parseCardSuitStatisList = server(22, list(i32, { cardType: u32, kind: u32, suitId: u32, useNum: i64 }));
/**
 * The answer repeats the operation but neither the talent type nor the index, so those two have to
 * be remembered from `CreateUserOperateVowReq`.
 */
export const parseUserOperateVowRet = server(23, { operation: u8, result: u8 });
export const parseUserTalentVowInfo = server(24, { vowType: i32, vowVal: i32, vowNum: i32, receiveIdx: i32 });

// Hero cards

export const CreateCardAutoUpStar = client(23);
export const UserConversionTempleReq = client(24, { idCard: u64 });
/**
 * Numbers don't follow the order of the sections: server packets 1 and 2 stand here, and 3 to 6
 * belong to the fight orders. Before giving a new packet a number, look through the whole module
 * for that direction.
 */
export const parseUserCardSkinInfo = server(1, { skinId: u32 });
export const parseUserCardSkinList = server(2, { skinIds: list(u32, u32) });
export const OnCardAutoUpStarRet = server(41, { ok: u8 });
export const OnUserConversionTempleRet = server(42, { ok: u8 });

// Destiny tower

export const CreateDestinyTowerSignin = client(25);
export const CreateQueryMsDesitnyTowerToptenz = client(27);
export const parseDestinyTowerFirstUserInfoAdd = server(43, {
  toptenzGroup: u32,
  id: u64,
  szName: text(_MAX_NAMESIZE),
  GsId: u32,
  lookFace: u32,
  growthVip: u8,
  lookFaceFrame: u32,
});

/**
 * The user id comes before the group here, the reverse of `parseDestinyTowerFirstUserInfoAdd`.
 * This record has no name or face either, so the two can't share a layout.
 */
export const parseDestinyTowerUserInfoAdd = server(44, {
  id: u64,
  toptenzGroup: u32,
  updateTime: u32,
  pos: u32,
  posRate: u32,
  bSign: u8,
  rank: u8,
});

export const parseSignin = server(45, { result: u8 });
export const parseStartTime = server(46, { seconds: i64 });

// Fight orders

export const CreateQueryFightOrderTaskListReq = client(26, { nOrderType: i32 });
export const CreateUserRecvGiftReq = client(54, { orderType: i32, taskId: u32 });
/**
 * `nIsBuy` is a full i32 and not a one-byte flag like `ok`. The list of orders has a u8 count,
 * whereas the list of tasks below has an i32 count.
 */
export const fightOrder = { nOrderType: i32, nStage: i32, nIsBuy: i32, nFreeEndTime: i32, nNextOpenTime: i32 };
export const parseUserFightOrderInfo = server(3, fightOrder);
export const parseUserFightOrderList = server(4, list(u8, fightOrder));
/**
 * A task is told apart by its order type and task type together, as the record has no id of its
 * own.
 */
export const fightOrderTask = { nOrderType: i32, nTaskType: i32, getVal1: i32, getVal2: i32, nTaskTotalVal: i32 };
export const parseUserFightOrderTaskInfo = server(5, fightOrderTask);
export const parseUserFightOrderTaskList = server(6, list(i32, fightOrderTask));
export const OnUserRecvGiftRet = server(90, { ok: u8 });

// Void voyages

export const CreateUserVoidCompleteEventReq = client(28, { id: u64, speed: u8, all: u8 });
export const CreateUserVoidDispatchCardReq = client(29, { pos: u8, eventID: u32, idCard: u64 });
export const CreateVoidVoyageRefreshReq = client(30);
/**
 * Only `result` is used. It is a u32, while the answers to completing and refreshing are single
 * bytes.
 */
export const parseVoidDispatch = server(47, { result: u32, unused1: unused(u32), unused2: unused(u64) });
/**
 * Six event ids come without a count in front, which makes 6 × 4 = 24 bytes before `mRefreshNum`.
 * A different number of events would need a new layout on both sides.
 */
export const parseVoidEventList = server(48, { eventID: times(6, u32), mRefreshNum: u32, mCompleteCount: u32, dispatchBits: u32 });
export const parseVoidComplete = server(49, { id: i64 });
export const parseVoidCompleteRet = server(50, { result: u8 });
/**
 * In spite of its name, `arrCard` is a single i64 and not an array, so an entry holds one card
 * value.
 */
export const parseVoidList = server(51, list(u32, { id: i64, eventID: u32, quality: u32, arrCard: i64, time: u64 }));
export const OnVoidVoyageRefreshRet = server(52, { ok: u8 });

// Gift offers

export const CreateGetUserLevPackage = client(32, { lev: i32 });
export const CreateUserRecvSurprisedGiftReq = client(55, { idGift: u64 });
/**
 * The id is read as i64 here, and `CreateUserRecvSurprisedGiftReq` sends it back as u64. The bytes
 * are the same for ids below 2^63.
 */
export const surprisedGift = { idGift: i64, nGiftId: i32, nEndTime: i32, nBuyAmount: i32 };
export const SurprisedGiftInfo = server(56, surprisedGift);
export const SurprisedGiftList = server(57, list(i32, surprisedGift));
/**
 * The body is one unused byte, so the arrival of the packet is all that it tells.
 */
export const parseUserLevPackageInfo = server(58, { unused: unused(u8) });

// Guild red packages

export const CreateGuildRedPackageGet = client(33, { idRedPackage: u64, type: i32 });
export const CreateGuildRedPackagePut = client(34, { idRedPackage: u64 });
export const CreateGuildRedPackageQueryLog = client(35, { idRedPackage: u64 });
/** The first page is 1. */
export const CreateGuildRedPackageQueryOver = client(36, { page: i32 });
export const OnGuildRedPackageGetRet = server(59, { ok: u8 });
export const OnGuildRedPackagePutRet = server(60, { ok: u8 });
/**
 * Serves both the single package and the pages of `OnGuildRedPackageQueryOverRet`. The owner's
 * name and looks are part of the record, so a package can be shown without asking for the player.
 */
export const guildRedPackage = {
  idRedPackage: i64,
  idGuild: i64,
  idOwner: i64,
  lev: u8,
  receivedNum: i32,
  putTime: i32,
  createTime: i32,
  rmbLev: i32,
  luckNum: i32,
  ownerName: text(_MAX_NAMESIZE),
  ownerLookface: i32,
  ownerLev: i32,
  ownerVip: u8,
  ownerGroupVip: u8,
  lookFaceFrame: i32,
  nNameFrame: i32,
};

/**
 * `mRPOverNum` is a field of its own and not the count of `packages`, which the list brings as a
 * u8. Don't use one for the other when reading a page.
 */
export const OnGuildRedPackageQueryOverRet = server(61, { mRPOverNum: i32, packages: list(u8, guildRedPackage) });
export const parseRedPackageInfo = server(62, guildRedPackage);
export const redPackageLog = {
  idRedPackage: i64,
  idGuild: i64,
  idReceiver: i64,
  receiveTime: i32,
  itemType: i32,
  itemNum: i32,
  name: text(_MAX_NAMESIZE),
  groupVip: u8,
};

export const parseRedPackageLog = server(63, redPackageLog);
export const parseRedPackageLogList = server(64, list(i32, redPackageLog));

// Guild battle

export const CreateQueryGuildBattleGroupLog = client(37);
/**
 * `guilds` has exactly two entries and no count. The entries hold no ids; these stand at the start
 * of the record, where `idWinGuild` can be compared with `idGuild1` and `idGuild2`.
 */
export const parseGuildBattleGroupLogList = server(
  65,
  list(i32, {
    idGuild1: u64,
    idGuild2: u64,
    idWinGuild: u64,
    u32TimeStamp: u32,
    guilds: times(2, { szGuildName: text(_MAX_NAMESIZE), i64BattlePower: i64, i64Point: i64 }),
  }),
);

// Master tournament

export const CreatePKMasterQueryGuessLog = client(38, { topType: i32 });
export const CreatePKMasterQueryPos = client(39, { topType: i32 });
/** The first `nPos` is 0. */
export const parsePosInfoList = server(
  66,
  list(i32, {
    idUser: i64,
    nToptenzType: i32,
    nPos: i32,
    ...fighter,
  }),
);

/**
 * The entry layout is imported from `MsgVD`, so a change to `guessLog` there changes this packet
 * too.
 */
export const parseUSER_GUESS_LOG_LIST = server(67, list(i32, guessLog));

// Subscriptions

export const CreateWxSubscribeReq = client(40, { types: list(u8, u8) });
export const CreateWxLiveReq = client(43, { isLive: u8 });
/**
 * Brings the types as a whole list, while `UpdSubscribe` adds or removes a single type.
 */
export const ParseSubInfo = server(74, { types: list(u8, u8) });
/** `flag` 0 adds the type; any other value removes it. */
export const UpdSubscribe = server(75, { type: u8, unused: unused(u32), flag: u8 });

// Red envelopes

export const CreateRedPackageGetReq = client(41, { idRedPackage: u64 });
export const CreateRedPackageReq = client(42, { idRedPackage: u64 });
export const parseDeleteRedPackageData = server(68, { idRedPackage: u64 });
/**
 * The count of takers is a signed i8, so a packet can hold at most 127 of them, not 255.
 */
export const parseRedPackageGetListData = server(69, {
  idRedPackage: u64,
  takers: list(i8, { idUser: u64, userName: text(_MAX_NAMESIZE), growthVip: u8, itemType: u32, itemNum: u32 }),
});

export const parseRedPackageHistoryData = server(70, { idRedPackages: list(u16, u64) });
/**
 * `hbNum` and `getNum` are the two values that change later through `parseUpdateRedPackageData`.
 * `growthVip` is signed here but unsigned in the list of takers.
 */
export const redEnvelope = {
  idRedPackage: u64,
  idUser: u64,
  username: text(_MAX_NAMESIZE),
  growthVip: i8,
  lookface: i32,
  lev: i32,
  sVipLev: i32,
  hbType: i8,
  param1: i32,
  param2: i32,
  hbNum: u16,
  getNum: u16,
  endTime: i32,
  lookFaceFrame: i32,
  nNameFrame: i32,
};

export const parseRedPackageInfoData = server(71, redEnvelope);
export const parseRedPackageListData = server(72, list(i8, redEnvelope));
/**
 * Holds the id and the two numbers alone, so the receiver needs the envelope from an earlier
 * packet to apply them to.
 */
export const parseUpdateRedPackageData = server(73, { idRedPackage: u64, hbNum: u16, getNum: u16 });
export const OnRedPackageRet = server(76, { ok: u8 });

// League

export const QueryLeagueActPoint = client(50);
export const LeagueActPoint = server(85, list(u8, { stage: u16, point: u32 }));
/**
 * `leagueLev` is a u16, the same width that `CreateGetLeagueBoxReq` uses to name the box.
 */
export const LeagueUserActPoint = server(86, list(u8, { leagueLev: u16, point: u32, bGet: u8 }));

// League activities

export const CreateGetLeagueActGiftReq = client(51, { actId: i32 });
export const CreateQueryLeagueActGetedLog = client(52, { actId: i32 });
export const CreateGetLeagueBoxReq = client(53, { leagueLev: u16 });
/**
 * `actId` stands between the count and the entries. A plain `list` keeps its count directly before
 * its entries, so `countOf` and `times` split them here: with `n` 3, the count is followed by
 * `actId` and then by three log entries.
 */
export const ParseLeagueActGetedLogList = server(87, {
  n: countOf('log', u8),
  actId: i32,
  log: times('n', {
    idUser: u64,
    userLev: i16,
    userName: text(_MAX_NAMESIZE),
    lookFace: u32,
    vipLev: u8,
    growthVip: u8,
    getTime: u32,
    lookFaceFrame: i32,
    nNameFrame: i32,
    avatarUrl: text(MAX_LOOKFACE_URL_LEN),
  }),
});

export const ParseLeagueActInfoList = server(88, list(u8, { actId: i32, gotNum: i32 }));
/**
 * Holds the player's own progress, while `ParseLeagueActInfoList` has `gotNum` for the same
 * activities. `actId` joins the two, and the requests for a gift or its log use it as well.
 */
export const ParseUserLeagueActList = server(89, list(u8, { actId: i32, curVal: i32, bGet: u8 }));
