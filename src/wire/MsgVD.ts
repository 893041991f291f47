/** Battles and their reports, runes, the league, rankings, the master tournament and chat. */
import { countedText, countOf, i8, i32, i64, known, list, tagged, text, times, u8, u16, u32, u64, untilEnd, unused, when } from './layout';
import { messageType } from './message';
import { _MAX_NAMESIZE, LEAGUE_ANNOUNCE_LEN, MAX_LOOKFACE_URL_LEN } from './sizes';

/**
 * Declares the layouts of message type 7023 in both directions, binding a number to the fields
 * that follow it in wire order. The client and the server count separately, so client 4 asks for a
 * battle award while server 4 answers a league rename. Records that several messages share, such
 * as `rune` or `guess`, are plain objects, and a field changed there alters each message built on
 * them. A battle report spans several messages: units come as 130, and 131 closes the report. The
 * module keeps no state, so matching answers to requests is left to its callers.
 */
const { client, server } = messageType(7023);

// Battles

export const Create_BattleReq = client(1, { mapId: i32, param: i32, idEvent: u64, field: u8 });
export const CreateBattleAwardReq = client(4, { idAward: i32, endType: u8 });
export const CreateAutoBattle = client(5);
/**
 * The head of a map fight, present when `headerKind` is 0. `retCode` is a u8 here but an i32 in
 * `pkBattle`, so the two heads cannot share one layout.
 */
export const mapBattle = { mapId: i32, battleId: i32, bWin: u8, retCode: u8, roundCount: u8, nFieldIndex: u8 };
/**
 * The head for `headerKind` 1. Its field widths add up to 22 bytes against 12 for `mapBattle`, so
 * choosing the wrong head would start the blocks that follow at the wrong place.
 */
export const pkBattle = { idTarget: u64, topType: i32, battleId: i32, bWin: u8, retCode: i32, roundCount: u8 };
/**
 * A fighter in the opening line-up. One who enters later comes through event 7 instead, which
 * repeats the card type, position, values and captain type but has no rating or initial rage.
 */
export const battleCard = {
  mCardType: i32,
  pos: u8,
  mHp: u64,
  mMP: u64,
  mMaxHP: u64,
  mMaxMP: u64,
  mCaptainType: i32,
  isBoss: u8,
  rating: u8,
  capName: text(_MAX_NAMESIZE),
  nMaxRagePoint: u8,
  nInitRagePoint: u8,
};

/**
 * There is no count, because the five slots are always sent; a side with fewer eudemons still has
 * to fill them. The block tag does not tell whose they are, so `side` must.
 */
export const battleEudemons = { side: u8, eudemons: times(5, { nEudemonType: i32, u8PowerLev: u8 }) };
/**
 * Spread into `battleEudemonDetails`, where the order of these five counts as wire order. A field
 * added here lengthens all five entries of that block.
 */
export const eudemonValues = { u32Strngth: u32, u32Mana: u32, u32Guard: u32, u32Recover: u32, u32Dexterity: u32 };
/**
 * The same five slots as `battleEudemons` with full values. The `Base` numbers repeat the order of
 * `eudemonValues` but are written out, so a new value has to be added in both places.
 */
export const battleEudemonDetails = {
  side: u8,
  eudemons: times(5, {
    nEudemonType: i32,
    ...eudemonValues,
    szName: text(_MAX_NAMESIZE),
    u16ToptenzPos: u16,
    nSkin: u32,
    nEvolutionSkin: u32,
    u32BaseStrngth: u32,
    u32BaseMana: u32,
    u32BaseGuard: u32,
    u32BaseRecover: u32,
    u32BaseDexterity: u32,
  }),
};

/**
 * The player behind one side of the fight. In `cards` the field named `unused` holds four bytes
 * open: without it `toptenzPos` would be read from the wrong place, and so would all that follows.
 */
export const battleSide = {
  side: u8,
  lookFace: i32,
  battlePower: u64,
  strName: text(_MAX_NAMESIZE),
  medaLev: u8,
  vip: u8,
  growthVip: u8,
  style: u8,
  bSetFormation: u8,
  time: i32,
  nLookFaceFrame: i32,
  nNameFrame: i32,
  // The first `pos` is 0.
  cards: list(u8, { pos: u8, unused: unused(u32), toptenzPos: i8, lev: u16, star: u8 }),
};

export const battleExtension = { type: u16, a: u64, b: u64, c: u64 };
/**
 * Serves events 1 and 22 alike, so only the type byte tells the start of a round from its closing
 * phase.
 */
export const round = { mRoundNO: u8 };
/** `mVal` is the value after the change. `mTriggerId` is the skill or buff that has caused it. */
export const attrChange = { mUserPos: u8, mVal: u64, mChgVal: i32, mTriggerId: i32 };
/** `mOpt` 1 adds to the shield; 2 reduces it. */
export const shield = { mUserPos: u8, mOpt: u8, mnBuffId: i32, mnVal: u64, u8TriggerPos: u8 };
/** The events of a fight, by the type byte that precedes each of them. */
export const reportEvents = {
  1: round, // a round begins
  2: { mUserPos: u8 }, // somebody's turn
  3: { mUserPos: u8, mSkillID: i32, mTargetPos: u8, mSkillRes: u8 }, // a skill hits
  4: { mUserPos: u8, mBuffRes: u8, mnBuffId: i32, nRound: u8, u8Source: u8, u8TriggerPos: u8 }, // a buff is added, triggered or removed
  5: attrChange, // HP
  6: attrChange, // MP
  // a fighter enters or comes back
  7: {
    posBefore: unused(u8),
    mCardType: i32,
    mUserPos: u8,
    mHp: u64,
    mMP: u64,
    mMaxHP: u64,
    mMaxMP: u64,
    mCaptainType: i32,
    mFlag: u8,
    mElements: times(2, { u8Type: u8, u32Val: u32 }),
    mName: text(24),
  },
  8: attrChange, // HP restored, even to a dead fighter
  9: { mUserPos: u8, mTargetPos: u8 }, // the first protects the second
  10: attrChange,
  11: attrChange, // maximum HP
  12: attrChange, // MP drained
  13: attrChange, // HP drained
  14: attrChange, // HP over time
  16: { mUserPos: u8, mSkillID: i32 }, // the next hit of this skill begins a new cast
  17: shield, // against damage
  18: shield, // that heals
  19: attrChange, // skill points
  20: attrChange, // eudemon power
  21: { mEudemonType: i32, mUserPos: u8, mSkillPoint: u16, nMaxSkillPoint: u16 }, // a eudemon enters
  22: round, // the closing phase of a round
  23: attrChange, // HP by a hurt-damage effect
  24: attrChange, // HP by a magic wave
  25: attrChange, // HP by a double critical
  26: attrChange, // phantom points
  27: attrChange, // rage points
  28: { nOutPos: u8, nCallerPos: u8, i64MaxHp: u64 }, // a fighter is summoned
  29: { nDownPos: u8 }, // a summoned fighter leaves
};

/** The parts of a fight, by their tags. The cards come before the parts that refer to them, and the events come last. */
export const reportBlocks = {
  1: { cards: list(u8, battleCard) },
  2: battleEudemons,
  3: battleEudemonDetails,
  4: battleSide,
  5: { extensions: list(u16, battleExtension) },
  6: { events: list(u16, tagged('type', reportEvents)) },
};

/**
 * The values that `when` compares with `headerKind` in `BattleReportUnit`. With 0 the unit has
 * `map` and no `pk`; with 1 it is the other way round. `headerKind` therefore has to come before
 * both heads.
 */
export const MAP_HEADER = 0;
export const PK_HEADER = 1;
/** `idReport` is 0 for a battle that was just fought. */
export const reportHeader = { headerKind: u8, idReport: u64, idBattle: u32, idAward: i32 };
/** One fight of a battle report. */
export const BattleReportUnit = server(130, {
  ...reportHeader,
  map: when('headerKind', mapBattle, [MAP_HEADER]),
  pk: when('headerKind', pkBattle, [PK_HEADER]),
  blocks: untilEnd(tagged('tag', reportBlocks)),
});

/** The end of the report. `suc` 0 means that the battle was refused. */
export const BattleReportEnd = server(131, { idReport: u64, suc: u8 });
/** Answers come in the order of the requests. */
export const OnAwardRetEnd = server(133, { suc: u8, flag: i64, items: when('flag', list(u8, { itemType: u32, itemNum: u32 })) });
/** The main map with which the running map begins. */
export const StartBattleNotify = server(134, {
  u32MapID: u32,
  u32MonsterNum: u32,
  u8Round: u8,
  n: countOf('monsterTypeIDs', u8),
  monsterTypeIDs: times('n', u32),
  monsterStars: times('n', u32),
});

// Record logs

export const CreateEMoneyBoxLog = client(2, { logType: u8 });
/**
 * Used in two shapes: as an entry under `lines` in message 1, where one `logType` covers the whole
 * list, and spread flat after its own `logType` in message 3.
 */
export const logLine = {
  userID: i64,
  time: i32,
  param1: i64,
  param2: i64,
  name: text(_MAX_NAMESIZE),
  qua: u8,
  growthVip: u8,
  nBattlePower: i64,
  u32FacadeCard: u32,
  nNameFrame: u32,
};

export const parseEMoneyBoxLogList = server(1, { logType: u8, lines: list(u8, logLine) });
export const parseEMoneyBoxLogListEnd = server(2, { flag: u8 });
/**
 * The spread puts the log fields beside `logType`, not under a key of their own. A field called
 * `logType` in `logLine` would silently replace the type declared here, so keep the names apart.
 */
export const parseEMoneyBoxLogOne = server(3, { logType: u8, ...logLine });

// Online gift

export const CreateOnlineTimeUpdateReq = client(3);

// League

export const CreateLeagueChangeNameReq = client(6, { name: text(_MAX_NAMESIZE) });
export const CreateQueryLeagueInfo = client(48);
/** `first` and `last` are included. */
export const CreateQueryLeagueMember = client(49, { first: u8, last: u8 });
export const CreateLeagueChangeAnnounceReq = client(50, { announce: text(LEAGUE_ANNOUNCE_LEN) });
export const CreateLeaguePrayReceiveReq = client(51, { box: u8 });
export const CreateLeaguePrayReq = client(52, { prayType: u8 });
export const CreateLeagueGloryUpgradeReq = client(53);
export const CreateLeagueJoinReq = client(54);
export const CreateQueryLeagueMap = client(55);
/**
 * Map numbers are u32, unlike the u8 bounds of the member query, so the two range requests are not
 * interchangeable.
 */
export const CreateQueryLeagueMapPass = client(56, { firstMap: u32, lastMap: u32 });
export const CreateLeagueBossReq = client(57);
export const CreateLeagueSkillReset = client(58, { line: u8 });
export const CreateLeagueSkillUp = client(59, { line: u8 });
export const CreateQueryLeagueDepotReceive = client(60, { itemType: i32, num: u16 });
export const OnLeagueChangeNameRet = server(4, { ok: u8 });
/**
 * `name` and `announce` use the same size constants as the requests that change them (6 and 50).
 * Changing a size therefore affects both directions at once, and what fits into the request also
 * fits here.
 */
export const LeagueInfo = server(69, {
  name: text(_MAX_NAMESIZE),
  nLev: u8,
  announce: text(LEAGUE_ANNOUNCE_LEN),
  auctionFund: u32,
  pray_pro: u32,
  pray_member: u16,
  weekPoint: u32,
  FundAwardPeople: u16,
  kingName: text(_MAX_NAMESIZE),
  kingGrowthVip: u8,
  kingNameFrame: u32,
});

/**
 * The list is the whole payload, with no field name around it. Its u8 count allows 255 members in
 * one message, which matches the u8 bounds of `CreateQueryLeagueMember`.
 */
export const parseLeagueMemberInfo = server(
  70,
  list(u8, {
    pos: u8,
    idUser: u64,
    name: text(_MAX_NAMESIZE),
    vip: u8,
    lev: u16,
    nBattlePower: u64,
    nLookface: i32,
    nJob: u8,
    online: u8,
    nWeekPoinit: i32,
    nTotalPoint: i32,
    nTodayPoint: i32,
    nFacadeCardType: u32,
    FacadeCardStar: u8,
    nGloryLev: u16,
    growthVip: u8,
    leaguePkPos: u8,
    u32NameFrame: u32,
  }),
);

/**
 * There is no user id, unlike in the member list, so the record has to be taken as the receiving
 * player's own. The three point fields keep the names and order they have there.
 */
export const parseLeagueUserInfo = server(71, {
  job: u8,
  nWeekPoinit: i32,
  nTotalPoint: i32,
  nTodayPoint: i32,
  prayType: u8,
  prayGiftIdx: u8,
  depotRecieve: u16,
  nGloryLev: u16,
  medalLev: u8,
  leaguePkPos: u8,
});

export const LeagueLeaderNotify = server(72, {
  idUser: u64,
  name: text(_MAX_NAMESIZE),
  growthVip: u8,
  nBattlePower: u64,
  nFacadeCardType: u32,
  FacadeCardStar: u8,
  nDesignateTime: u32,
});

export const OnLeagueChangeAnnounceRet = server(73, { ok: u8 });
export const OnLeaguePrayReceiveRet = server(74, { ok: u8 });
export const OnLeagueGloryUpgradeRet = server(75, { ok: u8 });
export const LeagueMapInfo = server(76, { nMapId: i32, nCurHP: i64, nMaxHP: i64, nCardType: u32 });
export const LeagueMapPassInfo = server(
  77,
  list(u8, {
    mapId: u32,
    idUser: u64,
    szName: text(_MAX_NAMESIZE),
    nLookface: i32,
    u16Lev: u16,
    u8Vip: u8,
    growthVip: u8,
    nBattlePower: u64,
    nPassNum: u32,
  }),
);

export const LeagueBossInfo = server(78, { mapId: i32, curHp: i64, maxHp: i64, IsDeath: u8, bossGrade: u8 });
export const OnLeagueSkillResetRet = server(79, { ok: u8 });
export const OnLeagueSkillUpRet = server(80, { ok: u8 });
export const LeagueDepotList = server(81, list(u8, { itemType: i32, itemNum: u16 }));
/**
 * Holds bare item types without amounts, so it cannot stand in for an entry of `LeagueDepotList`,
 * which pairs each type with a u16 number.
 */
export const LeagueDepotRechange = server(82, { itemTypes: list(u8, i32) });

// Names and heads

export const CreateModifyLookface = client(7, { lookFace: u32, avatarUrl: countedText(u16) });
export const OnModifyLookfaceRet = server(5, { ok: u8 });

// Crystal slots

export const CreateUpLevCrystalReq = client(8);
export const Create_SPEEDUP_CRYSTAL_SLOT_TIME_REQ = client(9, { nSlotPos: i32 });
export const Create_SetCrystalSlotReq = client(10, { idCard: u64, nSlotPos: i32, putIn: u8 });
export const OnUpLevCrystalRet = server(6, { ok: u8 });
/**
 * The same record serves the single slot of message 7 and the list of message 8, so one handler
 * can store both, keyed by `nSlotPos`.
 */
export const crystalSlot = { nSlotPos: i32, idCard: u64, nLeaveTimeStamp: i32 };
export const parseCrystalSlotInfo = server(7, crystalSlot);
/**
 * The count is an i32 here, whereas most lists use a u8. The width is part of the format: read as
 * a u8, the three remaining count bytes would be taken for the start of the first `nSlotPos`.
 */
export const parseCrystalSlotInfoList = server(8, list(i32, crystalSlot));
export const parseCrystalSlotRet = server(9, { result: u8 });
export const parseSpeedupCrystalSlotRet = server(10, { result: u8 });

// Luck boxes

export const CreateLuckBoxReq = client(11, { kind: u8, pos: u8 });
export const OnLuckBoxRet = server(11, { ok: u8 });

// Formations

export const CreateCancelMultiFieldMapReq = client(12, { mapType: u8 });

// Kata cards

export const CreateKataLotteryLotteryBox = client(13, { group: u8 });
export const OnKataLotteryLotteryBoxRet = server(12, { ok: u8 });

// Map modes

export const CreateSweepMap = client(14, { mapId: u32, count: u32 });
export const parseActivityMapBoss = server(13, list(u8, { idMap: u32, idBossMap: u32, isKilled: u8 }));
export const parseActivityMapInfo = server(
  14,
  list(u16, {
    AType: u8,
    RemainAmount: u32,
    BuyAmount: u32,
    nLastAtkTime: u32,
    nCurMap: i32,
    LogMaxMap: i32,
    todayFightNum: i32,
    nHelpedNum: u32,
    nMultiFieldFlag: u8,
  }),
);

export const holyLandMap = { nMapType: i32, nChapter: i32, nLastResetTime: i32 };
export const parseHolyLandMapInfo = server(15, holyLandMap);
/**
 * The count is a u8 although the entries are the same as in message 15, where a single map comes
 * without any count.
 */
export const parseHolyLandMapInfoList = server(16, list(u8, holyLandMap));
export const OnSweepMapRet = server(17, { mapId: u32, suc: u8 });
/**
 * Names no map. The result with its `mapId` is the separate message 17, so a receiver who wants to
 * show both together has to join them himself.
 */
export const OnSweepAward = server(18, list(u8, { itemType: u32, itemNum: u32 }));

// Runes

export const CreateMergeRuneReq = client(15, { idRunes: list(u8, u64) });
export const CreateRuneAutoMerge = client(16);
export const CreateRedRuneMergeReq = client(17, { idRunes: list(u8, u64) });
export const CreateRuneInheritReq = client(18, { idTarget: u64, idMaterial: u64 });
/**
 * Each index belongs to the rune id just before it: `targetIdx` to `idTarget`, `materialIdx` to
 * `idMaterial`. Swapping the pairs still encodes without complaint, since the widths are equal.
 */
export const CreateRuneWashReq = client(19, { idTarget: u64, targetIdx: u8, idMaterial: u64, materialIdx: u8 });
export const CreateSwallowRuneReq = client(20, { idRune: u64, idMaterials: list(u8, u64) });
/** `idCard` 0 takes the rune off. */
export const CreateEquipRuneReq = client(21, { idRune: u64, idCard: u64, pos: u8 });
export const CreateRuneAwakeReq = client(22, { flag: u8, idRune: u64 });
export const CreateRuneUpQuality = client(23, { idRune: u64, idMaterials: list(u8, u64) });
export const CreateRuneChangeCampReq = client(24, { idRune: u64 });
export const CreateRuneRefreshCampAttrReq = client(25, { idRune: u64, costItemType: u32 });
/**
 * Sends the id and no values, so the client cannot choose what gets saved. The `rune` record
 * carries `campAttrArr` and `recastCampAttrArr` side by side, four entries each.
 */
export const CreateRuneSaveCampAttrReq = client(26, { idRune: u64 });
export const CreateResetRuneReq = client(27, { idRune: u64 });
export const CreateSellRuneReq = client(28, { idRunes: list(u8, u64) });
/**
 * Has two flags where the neighbouring answers have one, so a handler must look at both: `bRet`
 * alone does not tell whether the merge succeeded.
 */
export const OnMergeRuneRet = server(19, { bRet: u8, bMergeSuc: u8 });
export const OnRuneAutoMergeRet = server(20, { ok: u8 });
export const OnRedRuneMergeRet = server(21, { ok: u8 });
export const OnEquipRuneRet = server(22, { ok: u8 });
/**
 * Has no body, so there is no flag to test as in the other rune answers; the arrival is all the
 * information it gives.
 */
export const OnRuneSaveCampAttrRet = server(23);
export const OnSwallowRuneRet = server(24, { ok: u8 });
export const RuneInheritRet = server(25, { suc: u8 });
export const RuneSellRet = server(26, { suc: u8 });
export const RuneWashRet = server(27, { ok: u8 });
/**
 * The four attributes are u32 here but u16 in the `recastCampAttrArr` of `rune`, so the two arrays
 * need separate layouts.
 */
export const SetRecastRune = server(28, { bRet: u8, idAttr: times(4, u32) });
/**
 * Ids are signed here and unsigned in the rune requests. Both readings give the same number below
 * 2^63, which keeps ids comparable. The count is a u32, not the u8 of `parseUserRuneList`.
 */
export const parseUserRuneDel = server(29, { idRunes: list(u32, i64) });
/**
 * The arrays have fixed lengths and no counts, so unused places are still sent. `skillArr` and
 * `skillLevArr` run in parallel: the level at index 2 goes with the skill at index 2. The widths
 * add up to 80 bytes a rune.
 */
export const rune = {
  idRune: i64,
  idOwner: i64,
  equipPos: u8,
  itemType: u16,
  attrArr: times(6, u16),
  skillArr: times(5, u16),
  skillLevArr: times(5, u8),
  starLev: u8,
  camp: u8,
  campAttrArr: times(4, u16),
  recastCampAttrArr: times(4, u16),
  idSoul: times(2, i64),
};

/**
 * The u8 count ends at 255 runes, about 20 KB at 80 bytes each; a larger collection does not fit
 * into one message.
 */
export const parseUserRuneList = server(30, list(u8, rune));
export const parseUserRuneNew = server(31, rune);
/**
 * Carries the full record, not just the changes, in the same layout as message 31. Only the number
 * tells a changed rune from a new one.
 */
export const parseUserRuneUpdate = server(32, rune);
export const OnRuneAwakeRet = server(33, { suc: u8 });
export const OnRuneUpQualityRet = server(34, { ok: u8 });
export const OnRuneChangeCampRet = server(35, { ok: u8 });
export const OnResetRuneRet = server(36, { ok: u8 });

// Month cards

export const CreateUserMonthCardSignReq = client(29, { cardId: u8, withPackage: u8 });
export const MonthCardInfo = server(37, list(u8, { cardId: u8, expiredTime: u32, isReceive: u8, packageID: u32, needMoney: u32 }));

// Sign-in

export const CreateMonthSignGiftReceiveReq = client(30, { signCount: u8 });
/** `resign` is 1 for a missed day. */
export const CreateMonthSignGiftReq = client(31, { resign: u8 });
export const parseSignInfo = server(38, {
  monthSignDay: u32,
  receiveIdx: u8,
  searchSignBeginDate: u32,
  searchSignDays: u8,
  searchSignRecvDays: u8,
  searchSignPhaseAward: u8,
});

// Growth VIP

export const CreateGrowthVipGiftReceiveReq = client(32, { level: u8 });
export const CreateGrowthVipLevUpReq = client(33);
export const GrowthVipGiftInfo = server(39, { nFreeRecv: u8, nMonthCardRecv: u8 });
export const OnGrowthVipLevUpRet = server(40, { ok: u8 });
/** All permanent privilege cards of the player. */
export const parsePrivilegeList = server(200, list(u8, { privilege: u8, boughtAt: u32 }));

// Rankings

export const CreateToptenzLikedList = client(34, { topType: i32 });
export const CreateUserToptenzLikeReq = client(35, { idUser: u64, topType: i32 });
/**
 * One layout for an added entry (41), the list (42) and an update (43). An entry is identified by
 * `topType` together with `idUser`, since the same player can stand in several rankings.
 */
export const likes = { topType: i32, idUser: u64, likes: u32 };
export const parseToptenzLikedAdd = server(41, likes);
export const parseToptenzLikedList = server(42, list(i32, likes));
export const parseToptenzLikedUpdata = server(43, likes);
/** `idUser` has an entry for each like that a player can give in a day, even if he has not given it yet. */
export const ownLikes = { likesADay: known, idUser: times('likesADay', u64), likesGiven: u8, topType: i32 };
/**
 * `likesADay` is not read from the message; the caller has to supply it, and it sets the length of
 * `idUser`. With 5 likes, 40 bytes of ids come before `likesGiven`; with any other number that
 * field would be read from the wrong place.
 */
export const parseUserLikeAdd = server(44, ownLikes);
/**
 * The one supplied `likesADay` applies to all entries, so a wrong number shifts not just the first
 * entry but also the start of those after it.
 */
export const parseUserLikeList = server(45, list(i32, ownLikes));

// Master tournament

export const CreatePKMasterQueryBattleList = client(36, { topType: i32 });
export const CreatePKMasterQueryChampionList = client(37, { topType: i32 });
export const CreatePKMasterGuess = client(38, { idGuess: u64, topType: i32, side: i32, stake: i32 });
/**
 * Carries no id. The record around it names the two players, as `idFighter1` and `idFighter2` or
 * as `idSupport1` and `idSupport2`, and `fighters` holds their details in a fixed pair.
 */
export const fighter = {
  name: text(_MAX_NAMESIZE),
  lookface: i32,
  nGsId: i32,
  vip: u8,
  growthVip: u8,
  lev: i32,
  cardType: u32,
  cardStar: u8,
};

export const parseCHAMPION_BATTLE_LIST = server(
  46,
  list(i32, {
    idBattle: i64,
    nToptenzType: i32,
    nRound: i32,
    idFighter1: i64,
    idFighter2: i64,
    idReport: i64,
    idWinner: i64,
    nPoint: i32,
    fighters: times(2, fighter),
  }),
);

/**
 * Close to the battle list of message 46 but not the same: `idBattle` comes after the winner
 * instead of first, `nGroup` is added, and `idReport` and `nPoint` are absent. One decoder cannot
 * serve both.
 */
export const parseCHAMPION_LIST = server(
  47,
  list(i32, {
    nToptenzType: i32,
    nRound: i32,
    nGroup: i32,
    idFighter1: i64,
    idFighter2: i64,
    idWinner: i64,
    idBattle: i64,
    fighters: times(2, fighter),
  }),
);

/**
 * The number at the end of a name ties fields together: `nSupportNum1` belongs to `idFighter1`,
 * `nSupportNum2` to `idFighter2`.
 */
export const guess = {
  idGuess: i64,
  nToptenzType: i32,
  nSupportNum1: i32,
  nSupportNum2: i32,
  nStatus: u8,
  idBattle: i64,
  idWinner: i64,
  idFighter1: i64,
  idFighter2: i64,
  fighters: times(2, fighter),
};

export const parseGUESS_INFO = server(48, guess);
export const parseGUESS_LIST = server(49, list(i32, guess));
/**
 * This message and the list after it are declared without fields, so a handler learns nothing
 * beyond their arrival.
 */
export const parseSELECTIVE_INFO = server(50);
export const parseSELECTIVE_LIST = server(51);
export const parseSYS_CHAMPION_INFO = server(52, {
  nRound: u8,
  nGuessGenerate: u8,
  nPkOver: u8,
  nGuessBattleId: i64,
  nPkOpen: u8,
  nPkBattleTime: i32,
  nSeason: i32,
});

/** The first `nMaxPos` is 0. */
export const parseUSER_GUESS_INFO = server(53, { nToptenzType: i32, nGuessPoint: i32, nFlag: i32, nMaxPos: i32 });
/**
 * A player's own bet, unlike `guess`, which describes what can be bet on. `nStatus` is an i32 here
 * and a u8 there, so the layouts must stay apart.
 */
export const guessLog = {
  idLog: i64,
  nToptenzType: i32,
  nRound: i32,
  idGuess: i64,
  idSupport1: i64,
  idSupport2: i64,
  nBetsIdx: i32,
  nBetsNum: i32,
  nStatus: i32,
  idWinner: i64,
  fighters: times(2, fighter),
};

export const parseUSER_GUESS_LOG_INFO = server(54, guessLog);
export const parseUSER_GUESS_RET = server(55, { suc: u8 });

// Chat

export const CreateChatMsg = client(39, { channel: u8, idTarget: u64, flag: u8, text: countedText(u8) });
/**
 * Brings the name and the numbers apart and no finished sentence, so the receiver has to compose
 * the line he shows.
 */
export const parseFortuneCatInfoMsg = server(56, {
  szName: text(_MAX_NAMESIZE),
  nCostNum: u32,
  nAwardNum: u32,
  nMultiplePercent: u32,
  nGrowthVip: u8,
});

/**
 * `name` has a fixed width, while `text` is as long as its u8 count says. `CreateChatMsg` uses the
 * same counted form, so a text that can be sent also fits into this message.
 */
export const parseRecvChatMsg = server(57, {
  type: u8,
  idSender: i64,
  idReceiver: i64,
  name: text(_MAX_NAMESIZE),
  lev: u16,
  vip: u8,
  lookface: i32,
  growthVip: u8,
  time: i32,
  headFrame: i32,
  nameFrame: i32,
  chatBubble: i32,
  text: countedText(u8),
});

/**
 * The text field is 128 wide even for a short line, unlike the counted text of chat messages.
 */
export const pushedLine = { own: u8, vip: u8, text: text(128) };
export const parseServerPKPushInfo = server(58, pushedLine);
export const parseServerPKPushInfoList = server(59, list(u8, pushedLine));

// Seek help

export const CreateQueryHelpList = client(40, { own: u8 });
export const CreateSeekHelpReq = client(41, { mapId: u32 });
export const OnSeekHelpRet = server(60, { ok: u8 });
/**
 * Always has room for two players, so the second entry is there even while nobody has taken on the
 * request. The two avatar addresses are fixed in width too, which makes each record large.
 */
export const helpRequest = {
  nEventId: u64,
  nUserId: u64,
  nHelper: u64,
  u32Status: u32,
  u32CreateTime: u32,
  u32MapType: u32,
  u32MapId: u32,
  u32CardNum: u32,
  u32DieNum: u32,
  u32Ext: u32,
  u32CompleteTime: u32,
  nBattleReport: u64,
  players: times(2, {
    szName: text(_MAX_NAMESIZE),
    u8Vip: u8,
    u16Lev: u16,
    nLookface: i32,
    growth: u8,
    nHeadFrame: i32,
    nNameFrame: i32,
    avatarUrl: text(MAX_LOOKFACE_URL_LEN),
  }),
};

/** `players` holds the player who asks for help, and then his helper. */
export const parseHelpInfo = server(61, helpRequest);
export const parseHelpList = server(62, list(i32, helpRequest));
export const parseUserHelpInfo = server(63, { u32HelpCount: u32, u32WeekCount: u32, u32TotalCount: u32 });

// Invites

export const CreateReceiveTaskAwardReq = client(42, { taskType: u8, pos: i32 });
export const CreateSetInviterInfoReq = client(43);
export const CreateBindInviteeInfo = client(44, { inviteCode: countedText(u8) });
export const OnSetInviterInfoRet = server(64);
export const OnBindInviteeInfoRet = server(65);

// Expedition

export const CreateQueryLoanCard = client(45);
export const CreateHireCard = client(46, { idUser: u64, idCard: u64 });
export const CreateLoanCard = client(47, { idCard: u64 });
/**
 * Gives `idUser` and `idCard`, the two ids that `CreateHireCard` needs. They are signed here and
 * unsigned in the request, which makes no difference below 2^63.
 */
export const loanCard = {
  idUser: i64,
  idCard: i64,
  szName: text(_MAX_NAMESIZE),
  cardType: u32,
  lev: u16,
  star: u8,
  battlepower: i64,
  growthVip: u8,
};

export const parseLoanCardList = server(66, list(u8, loanCard));
export const parseUserMSLoanCardInfo = server(67, loanCard);
export const OnLoanCardRet = server(68, { ok: u8 });

// Lucky roulette

export const CreateQueryTurntableRec = client(61, { type: u8 });
export const CreateRefreshTurntableReq = client(62, { type: u8, free: u8 });
export const CreateTurntablePointGiftReq = client(63, { type: u8 });
export const CreateTurntableReq = client(64, { type: u8, num: u32 });
/**
 * Returns a list because one `CreateTurntableReq` can ask for several spins through `num`. The u8
 * count holds at most 255 results, although `num` is a u32.
 */
export const parseTurntableRet = server(83, { indexes: list(u8, i32) });
export const parseUserTurntableInfo = server(84, { type: u8, refreshNum: u32, freeRefreshNum: u32, lastFreeTime: u32, pointIdx: u8 });
/**
 * `type` stands once before the list and applies to all its items. `itemNum` is an i64, wider than
 * the u32 amounts in most award lists.
 */
export const parseUserTurntableRecList = server(85, { type: u8, items: list(u8, { index: u8, num: u32, ItemType: u32, itemNum: i64 }) });
