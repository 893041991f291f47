/** Hero cards, activities, rankings, the arena, item use and purchases with diamonds. */
import { countOf, i8, i32, i64, known, list, long, text, times, u8, u16, u32, u64, unused, when } from './layout';
import { messageType } from './message';
import { _MAX_NAMESIZE, GUILD_NAME_LEN, MAX_LOOKFACE_URL_LEN } from './sizes';

const { client, server } = messageType(6000);

// Rankings

export const CreateQueryToptenzVal = client(8, { topType: i32 });
export const CreateMyPKRankPos = client(31, { topType: i32 });
/** The first position is 0. `last` is included. */
export const CreateToptenzQuery = client(192, { topType: i32, first: i32, last: i32 });
export const parseToptenzVal = server(9, { topType: i32, vals: list(u16, i64) });
export const parseUserPos = server(32, { topType: u32, pos: i32 });
export const parseToptenzInfoStart = server(193, { amount: i32, myPos: i32, topType: i32, myVal: i64 });
export const rankedPlayer = {
  pos: i32,
  idRole: i64,
  lev: u16,
  name: text(_MAX_NAMESIZE),
  battlePower: i32,
  lookface: u32,
  vipLev: u8,
  extData: i64,
  val: i64,
  avatarUrl: text(MAX_LOOKFACE_URL_LEN),
  cardType: u32,
  cardStar: u8,
  growthVip: u8,
  guildName: text(GUILD_NAME_LEN),
  GsId: u16,
  headFrame: i32,
  nNameFrame: i32,
  extData2: i64,
  u32FacadeCardGodWeapon: u32,
  u8FacadeCardGodWeaponStar: u8,
  nFacadeCardSkinId: u32,
};

/** `topType` is not sent. It is the ranking from the start of the list. */
export const parseToptenzInfoUser = server(194, {
  topType: known,
  ...rankedPlayer,
  card: when('topType', { showCardLev: u8, showCardStar: u8, u32GodWeapon: u32, u8GodWeaponStar: u8, nCardSkinId: u32 }, [
    [100000, 199999],
  ]),
  eudemon: when('topType', { eudemonAttrQua: u8, eudemonName: text(_MAX_NAMESIZE), eudemonAwake: u32, eudemonScore: i64 }, [
    117,
    135,
    [880000, 889999],
  ]),
});

export const rankedRobot = {
  pos: i32,
  idRole: u64,
  name: text(_MAX_NAMESIZE),
  lookface: u32,
  lev: u8,
  battlePower: i32,
  cardType: u32,
  val: i64,
};

export const parseToptenzInfoRobot = server(195, { ...rankedRobot, extData: i64 });

export const parseToptenzInfoEnd = server(196);
export const parseToptenzGuild = server(202, {
  pos: i32,
  guildId: i64,
  guildName: text(GUILD_NAME_LEN),
  guildPower: i64,
  val: i64,
  extVal: i64,
  GsId: u16,
});

// Sign-in

export const CreateOnlineSign = client(15);
export const CreateMONTHSIGN_REQ = client(35, { a: u8, b: u8 });
export const OnOnlineSignRet = server(16, { id: u8, result: u8 });
export const OnMONTHSIGNRet = server(36, { suc: u8, days: when('suc', times(2, u8)) });

// Arena

export const CreateResetPKCDReq = client(17, { kind: i32 });
export const CreateQueryPKTarget = client(197, { kind: i32 });
/** The first `pos` is 0. */
export const CreatePKResult = client(206, { idTarget: u64, pos: i32, won: u8, kind: i32, idBattle: u32 });
export const CreatePKEventReq = client(208, { kind: i32 });
export const CreateResetPKCountReq = client(211, { kind: i32 });
export const OnPKStateChg = server(18);
export const parseTargetStart = server(198);
export const parseTargetInfoAdd = server(199, rankedPlayer);
export const parseTargetRobotAdd = server(200, rankedRobot);
export const parseTargetEnd = server(201);
export const OnPKResRetEnd = server(207, {
  nAtkerMaxPos: i32,
  nCurPos: i32,
  nAwardMoney: i32,
  bWin: u8,
  nAwardPKPoint: i32,
  nAtkChgPos: i32,
  nToptenzType: i32,
  bExpired: u8,
  nErr: i32,
  nAwardEmoney: i32,
});

export const parseEventList = server(209, {
  kind: i32,
  events: list(u8, {
    atker: u64,
    defender: u64,
    other_name: text(_MAX_NAMESIZE),
    other_lev: u16,
    pos_add: i32,
    time: i32,
    other_lookface: u32,
    atkwin: u8,
    i32Money: i32,
    i32Exp: i32,
    i32ChangeValue: i32,
    u8GrowthVip: u8,
    u8Vip: u8,
    reportId: u64,
    nData: i64,
    nHeadFrame: i32,
    nNameFrame: i32,
    idEvent: u64,
    u32TimeStamp: u32,
    u32GsId: u32,
  }),
});

export const parseEventListEnd = server(210);
export const OnPKStateChgAgain = server(212);

// Items and the role

export const CreateUSEITEM_REQ = client(20, { itemType: u32, count: u32, param: u64, choice: u8 });
export const CreateMSGCARD_SETUSERNAME = client(24, { name: text(_MAX_NAMESIZE), flag: u8 });
export const CreateSacrifice = client(185, { buyType: u8, count: u32, param: u32 });
export const CreateGuideEnd = client(220, { guideId: u16 });
export const CreateLuckyCat = client(224);
export const OnUSEITEMRet = server(21, { itemType: u32, count: u32, unused: unused(u64), suc: u8 });
export const OnSETUSERNAMERet = server(25, { code: i32 });
/** All following gains belong to this group, until a message with group 0 arrives. */
export const LockGroup = server(30, { group: i32 });
export const OnSacrificeRet = server(186, { eType: u8, rate: u8, suc: u8 });
export const OnIgnored203 = server(203);
export const OnIgnored205 = server(205);
export const OnLuckyCatChg = server(219, { unused: unused(i32), value: u32 });
export const OnLuckyCatRet = server(224, { unused: unused(u32) });
export const OnIgnored231 = server(231, { unused1: unused(u16), unused2: unused(u8), unused3: unused(u8) });

// Activities

export const CreateActQuery = client(43, { ActID: u32 });
export const CreateActContentQuery = client(46, { ActID: u32 });
export const CreateActMSGCARD_RULE_LAND_INSPIRE_REQ = client(50);
export const activityProgress = {
  unused1: unused(u32),
  lineId: u32,
  curPrg: i64,
  unused2: unused(u8),
  i64Flag: long,
  i64FlagExtra1: i64,
  i64FlagExtra2: i64,
  i64FlagExtra3: i64,
  i64FlagExtra4: i64,
};

export const parseActInfoUpdate = server(44, activityProgress);
export const parseActInfoUpdateEnd = server(45);
/** An activity without texts. */
export const briefActivity = {
  ActID: u32,
  startTime: u32,
  endTime: u32,
  endShowTime: u32,
  u32Param2: u32,
  u32Param3: u32,
  u32Param1: u32,
  u32Param4: u32,
  u32Param5: u32,
  u32CheckFlag: u32,
};
export const activity = { ...briefActivity, desc: text(128), title: text(64) };

export const parseActInfoCreate = server(47, activity);
const lineReward = {
  itemType: times(4, u32),
  itemNum: times(4, u32),
  eGetType: u8,
  u32Param2: u32,
  u32Param3: u32,
  u32Param4: u32,
  u32Param5: u32,
};
/** A reward line without a title. */
export const briefActivityLine = { id: u32, maxPrg: i32, ...lineReward };
export const activityLine = { id: u32, maxPrg: i32, title: text(48), ...lineReward };

export const parseActItem = server(48, list(u8, activityLine));
export const parseActInfoEnd = server(49);
export const OnRULE_LAND_INSPIRERet = server(51, { unused: unused(u8) });
export const parseVersion = server(54, list(u32, { ActID: u32, version: u16 }));
export const parseAllActInfoOnEnterBrief = server(60, list(u32, briefActivity));
export const parseAllActInfoOnEnter = server(61, list(u32, activity));
export const parseAllActInfoActItemOnEnterBrief = server(62, list(u32, briefActivityLine));
export const parseAllActInfoActItemOnEnter = server(63, list(u32, activityLine));
export const parseAllActInfoDetailInfoOnEnter = server(64, list(u32, activityProgress));

// Growth fund

export const CreateMSGCARD_USER_FUND_DATA = client(91);
export const CreateMSGCARD_FUND_RECEIVE_REWARD = client(92, { fundType: u8, condition: u32 });
export const CreateMSGCARD_BUY_FUND = client(93);
export const parseFundInfo = server(91, {
  n: countOf('gifts', u8),
  buyNum: i32,
  gifts: times('n', { u8Type: u8, u32Condition: u32, u8HadReceiveGift: u8 }),
});

export const OnFUND_RECEIVE_REWARDRet = server(92, { suc: u8 });
export const OnBuyFundRet = server(93, { suc: u8 });

// Hero cards

export const CreateCardUpRank = client(110, { idCard: i64, nothing: unused(u8) });
export const CreateQueryCardInfo = client(137, { idUser: i64, idCard: i64 });
export const CreateMSGCARD_BUYGAYEX = client(182, { n: u8 });
export const card = {
  idCard: i64,
  idCardType: i32,
  u8Lev: u16,
  u32Star: u32,
  nBattlePower: i64,
  nHp: i64,
  nAtk: i64,
  nDef: i64,
  attr7to29: times(23, u16),
  attr40to42: times(3, u16),
  nTopTenz: i8,
  u16ClergyLev: u16,
  attr50to59: times(10, u16),
  u32GodWeaponType: u32,
  u16GodWeaponStar: u16,
  nSkinId: u32,
};

export const parseCardInfoAdd = server(1, card);
export const parseCardInfoDel = server(2, { idCard: i64 });
/** More than 255 cards come in several lists. */
export const parseCardInfoList = server(3, list(u8, card));
export const parseCardInfoUpdate = server(5, { idCard: i64, attrType: u32, newValue: i64 });
export const OnCardRefused = server(7);
export const OnBattlePowerChg = server(37, { kind: u8, newPower: i32, change: i32 });
export const OnCardUpRankRet = server(111, { unused1: unused(i64), unused2: unused(u8), value: u8 });
/** A card of another player. */
export const OnCardInfo = server(138, card);
export const OnBUYGAYEXRet = server(183, { unused: unused(u8), value: u8 });
