/** The guild, its members, hall, storage, battles and boss. */
import { i32, i64, known, list, text, times, u8, u16, u32, u64, unused } from './layout';
import { messageType } from './message';
import { _MAX_NAMESIZE, GUILD_ANNOUNCE_LEN, GUILD_FLAG_NAME_LEN, GUILD_NAME_LEN, MAX_LOOKFACE_URL_LEN } from './sizes';

/**
 * Declares the wire layouts of message type 7024 for all that concerns a guild. Requests are tied
 * to their numbers with client and answers with server, and each direction counts on its own, so
 * client 1 and server 1 are unrelated in the format. The order and width of the fields are the
 * format. Records that appear in several messages, such as guild, fort and helpLog, are declared
 * once and reused, so an edit to one of them reaches each message built on it.
 */
const { client, server } = messageType(7024);

// The guild

export const CreateMSGGUILD2_SETGUILD2NAME_REQ = client(1, { name: text(GUILD_NAME_LEN), paid: u8 });
export const CreateMSGGUILD_FINDGUILDBYNAME_REQ = client(2, { name: text(GUILD_NAME_LEN) });
export const CreateMSGGUILD_GET_GUILDLIST_REQ = client(3, { first: i32, last: i32, notFull: u8 });
export const CreateMSGGUILD_GET_JOINLIST_REQ = client(4);
/**
 * The members are asked for by a range of positions. The answer, parseMemberListInfo, has a u8
 * count and holds at most 255 members, so a larger range cannot be answered in one message.
 */
export const CreateMSGGUILD_GET_MEMBERLIST_REQ = client(5, { idGuild: u64, first: u32, last: u32 });
export const CreateMSGGUILD_GUILD_MYINFO_REQ = client(6);
export const CreateMSGGUILD_QUERYLOG_REQ = client(7, { first: u32, last: u32 });
export const CreateMSGGUILD_CANCELMYJOIN_REQ = client(8, { idGuild: u64 });
/** `text2` is always empty. */
export const CreateMSGGUILD_CREATEGUILD_REQ = client(9, {
  name: text(GUILD_NAME_LEN),
  text2: text(GUILD_FLAG_NAME_LEN),
  joinNeedPower: i64,
  leaderAllow: u8,
});

export const CreateMSGGUILD_JOINGUILD_REQ = client(10, { idGuild: u64 });
export const CreateMSGGUILD_GUILDUPLEV_REQ = client(11);
export const CreateBindWxqSuc = client(39);
/**
 * code is an i32 here, while the results of creating, joining and upgrading a guild have a u8.
 */
export const OnSETGUILD2NAMERet = server(1, { code: i32 });
export const OnExitGuild = server(2);
/**
 * Used for search results and for the guild list, which differ in their count: a u8 in message 3,
 * a u16 in message 4.
 */
export const guild = {
  idGuild: u64,
  lev: u16,
  memberNum: u16,
  point: i32,
  leaderName: text(_MAX_NAMESIZE),
  guildName: text(GUILD_NAME_LEN),
  announce: text(GUILD_ANNOUNCE_LEN),
  bIsSendJoin: u8,
  pos: u32,
  battlePower: i64,
  joinNeedPower: i64,
  leaderBattlePower: i64,
  leaderLookface: i32,
  facadeCard: u32,
  leaderAllow: u8,
  u32NameFrame: u32,
};

export const OnFINDGUILDBYNAMERet = server(3, list(u8, guild));
export const parseGuildListInfo = server(4, list(u16, guild));
/**
 * The widths differ from those of the member list: lev is a u8 and battlePower an i32, where
 * members have a u16 and an i64. The two records cannot be merged into one.
 */
export const parseJoinListInfo = server(
  5,
  list(u8, {
    idTarget: u64,
    lev: u8,
    lookFace: u32,
    userName: text(_MAX_NAMESIZE),
    PKPos: i32,
    battlePower: i32,
    quality: u8,
    isOnline: u8,
    LookfaceUrl: text(MAX_LOOKFACE_URL_LEN),
    vipLev: u8,
    lookFaceFrame: i32,
    nNameFrame: i32,
    GrowthVip: u8,
    LoginTimeStamp: u64,
  }),
);

export const parseLogListInfo = server(
  6,
  list(u8, {
    operatorName: text(_MAX_NAMESIZE),
    operatorJob: u8,
    targetName: text(_MAX_NAMESIZE),
    action: u8,
    param: u32,
    timestamp: u32,
    operateQuality: u8,
    targetQuality: u8,
    operatorGrowthVip: u8,
    targetGrowthVip: u8,
  }),
);

export const parseMemberListInfo = server(
  7,
  list(u8, {
    idMember: u64,
    userLev: u16,
    vipLev: u8,
    bIsOnline: u8,
    lookface: u32,
    avatarUrl: text(MAX_LOOKFACE_URL_LEN),
    userName: text(_MAX_NAMESIZE),
    job: u16,
    loginTimeStamp: u64,
    todayDevote: u32,
    totalDevote: u32,
    joinTimeStamp: u32,
    todayPoint: u32,
    totalPoint: u32,
    u32HighBuildNum: u32,
    lastWeekBuildVal: u32,
    curWeekBuildVal: u32,
    battlePower: i64,
    pvpPos: i32,
    quality: u8,
    growthVip: u8,
    nHeadFrame: i32,
    nNameFrame: i32,
  }),
);

/**
 * Mixes data of the guild with data of the player in it, such as job and todayDevote. Although
 * many names match those of guild, the order does not: idCreator stands between lev and memberNum,
 * so guild cannot be spread in here. contact has the size 16, as in CreateSetGuildContactReq, and
 * the two must stay equal.
 */
export const parseMyGuildInfo = server(8, {
  idGuild: u64,
  lev: u16,
  idCreator: u64,
  memberNum: u16,
  point: i32,
  job: u16,
  leaderName: text(_MAX_NAMESIZE),
  guildName: text(GUILD_NAME_LEN),
  announce: text(GUILD_ANNOUNCE_LEN),
  todayBuildType: u16,
  joinTimestamp: u32,
  bFreeNameFlag: u8,
  pos: u32,
  totalDevote: u32,
  guildTodayBuildNum: u8,
  u32TodayActivePoint: u32,
  u8ActiveGiftProgress: u8,
  u32Fund: u32,
  contact: text(16),
  battlePower: i64,
  joinNeedPower: i64,
  u16AdSkillLev: u16,
  u16ApSkillLev: u16,
  u16SupSkillLev: u16,
  u16TankSkillLev: u16,
  todayDevote: u32,
  todayPoint: u32,
  totalPoint: u32,
  totalBuildNum: u32,
  killBossNum: u32,
  u32GuildHighBuildNum: u32,
  u32GuildDailyHighBuildNum: u32,
  bindedWx: u8,
  i64ShopRefreshPoint: i64,
  nLeaderUserId: i64,
  nShopRefreshNum: u16,
  nShopBuyNum: u16,
  nGuildHelpNum: u16,
  u32DaylyPoint: u32,
  u32WeeklyPoint: u32,
  u32DaylyOreStone: u32,
  lastWeekBuildVal: u32,
  curWeekBuildVal: u32,
  u8JoinGuildBattle: u8,
  myCurWeekBuildVal: u32,
  u8JoinGuildMemberNum: u8,
  nGuildBattleBatch: i32,
  u32GuildOreVeinFund: u32,
  u32GuildBossFund: u32,
  u32GuildBattleFund: u32,
  nInspireNum: u16,
  leaderAllow: u8,
  u32NienTrial: u32,
  u32BuildValActivity: u32,
  u32RedPackage: u32,
});

export const OnCREATEGUILDRet = server(9, { code: u8 });
export const OnJOINGUILDRet = server(10, { code: u8 });
export const OnBuildGuildHallRet = server(11, { code: u8 });
export const OnGUILDUPLEVRet = server(12, { code: u8 });

// Members

export const CreateMSGGUILD_ALLOWJOIN_REQ = client(12, { idTarget: u64 });
export const CreateMSGGUILD_CANCELJOIN_REQ = client(13, { idTarget: u64 });
/** With his own id, the player leaves the guild. */
export const CreateMSGGUILD_DELMEMBER_REQ = client(14, { idMember: u64 });
export const CreateMSGGUILD_DELMYGUILD_REQ = client(15);
/** Job 200 hands over the leadership. */
export const CreateMSGGUILD_SETUSERJOB_REQ = client(16, { idMember: u64, job: u16 });
export const CreateMSGGUILD_SETANNOUNCE_REQ = client(17, { announce: text(GUILD_ANNOUNCE_LEN) });
export const CreateSetAutoAllowPowerReq = client(18, { power: i64 });
export const CreateSetGuildContactReq = client(19, { contact: text(16) });
export const CreateSetLeaderAllowReq = client(20, { leaderAllow: u8 });
/**
 * Each entry has the job first and the member second, the reverse of
 * CreateMSGGUILD_SETUSERJOB_REQ.
 */
export const CreateSetMultJob = client(21, { jobs: list(u8, { job: u16, idMember: u64 }) });
/**
 * Returns idTarget besides the code, so that with several applications open the receiver knows
 * which one was decided. OnCANCELJOINRet does the same for a refusal.
 */
export const OnALLOWJOINRet = server(13, { code: u8, idTarget: u64 });
export const OnCANCELJOINRet = server(14, { code: u8, idTarget: u64 });
export const OnDELMEMBERRet = server(15, { code: u8 });
export const OnDELMYGUILDRet = server(16, { code: u8 });
export const OnSETUSERJOBRet = server(17, { code: u8 });
export const OnSETANNOUNCERet = server(18, { code: u8 });
export const OnSetMultJobRet = server(19, { ok: u8 });

// Storage and guild map

export const CreateMSGMSGGUILD2_DEPOT_EXCHANGE_REQ = client(22, { itemType: i32, num: u16 });
export const CreateMSGMSGGUILD2_DEPOT_QUERY_LOG_REQ = client(23);
export const CreateMSGMSGGUILD2_DEPOT_QUERY_REQ = client(24);
export const parseStorageLogList = server(
  20,
  list(u8, { name: text(_MAX_NAMESIZE), operation_type: u8, itemType: i32, itemNum: u16, time: u32 }),
);

/**
 * Each boss is a pair, so the values alternate: hp of the first, totalHp of the first, hp of the
 * second and so on, 8 values for 4 bosses. Two separate arrays of 4 would need the same space but
 * read the wrong values.
 */
export const SetMapInfo = server(21, { curChapter: u32, resetChapter: u32, ResetType: u8, bosses: times(4, { hp: i64, totalHp: i64 }) });
/** `exchanges` is the number of exchanges that are allowed each day. */
export const parseExchange = server(22, { exchanges: known, itemTypes: times('exchanges', i32) });
export const parseStorageItem = server(23, list(u8, { itemType: i32, itemNum: u16 }));
export const parseMapGiftRecord = server(24, { nMapId: u32, nBoxFlag1: i32, nBoxFlag2: i32, nGiftFlag1: i32, nGiftFlag2: i32 });
export const parseMapInfo = server(25, { boxFlag: times(14, u32), maxDmg: times(4, i64), maxGiftSection: i32 });

// Guild hall

export const CreateBuildGuildHall = client(25, { buildType: u8 });
export const CreateGetActiveGiftReq = client(26, { boxIndex: u8 });

// Guild help

export const CreateGuildHelp = client(27, { idHelp: u64 });
export const CreateGuildHelpGetItem = client(28, { idHelp: u64 });
export const CreateGuildHelpInfoQuery = client(29);
export const CreateGuildHelpLogQuery = client(30);
export const CreateGuildHelpSeek = client(31, { itemType: i32 });
export const OnGuildHelpGetItemRet = server(26, { ok: u8 });
export const OnGuildHelpRet = server(27, { ok: u8 });
export const OnGuildHelpSeekRet = server(28, { ok: u8 });
export const helpRequest = { idHelp: i64, nItemType: i32, nCurProgress: i32, idUser: i64, szName: text(_MAX_NAMESIZE), u8GrowthVip: u8 };
export const parseHelpInfo = server(29, helpRequest);
export const parseHelpInfoList = server(30, list(u8, helpRequest));
/**
 * Carries only the id and the new progress. The receiver must already hold the request from
 * message 29 or 30, since player and item are not repeated here.
 */
export const parseHelpInfoUpdate = server(31, { idHelp: i64, nCurProgress: i32 });
export const helpLog = {
  idHelpUser: i64,
  szHelpName: text(_MAX_NAMESIZE),
  u8HelpGrowthVip: u8,
  idBeHelpUser: i64,
  szBeHelpName: text(_MAX_NAMESIZE),
  u8BeHelpGrowthVip: u8,
  nItemType: i32,
  nTime: u32,
};

export const parseHelpLogList = server(32, list(u8, helpLog));
/**
 * The player's own requests leave out his id and name and add nGetProgress. Keep it apart from
 * nCurProgress: both are i32, and a mix-up would not show in decoding.
 */
export const ownHelpRequest = { idHelp: i64, nItemType: i32, nCurProgress: i32, nGetProgress: i32 };
export const parseMyHelpInfo = server(33, ownHelpRequest);
export const parseMyHelpInfoList = server(34, list(u8, ownHelpRequest));
export const parseMyHelpLogList = server(35, list(u8, helpLog));

// Guild skills

export const CreateMyGuildSkillReset = client(32, { skillType: u8 });
export const CreateMyGuildSkillUp = client(33, { skillType: u8 });
export const OnMyGuildSkillResetRet = server(36, { ok: u8 });
export const OnMyGuildSkillUpRet = server(37, { ok: u8 });

// Guild battle

export const CreateQueryGuildBattleFort = client(34);
export const CreateQueryGuildBattleInfo = client(35);
export const CreateQueryGuildBattleLog = client(36);
export const CreateJoinGuildBattleReq = client(37);
export const parseClearGuildBattleCDRet = server(38, { suc: u8 });
export const fortFighter = {
  idUser: i64,
  idGuild: i64,
  u16UserLev: u16,
  u8VipLev: u8,
  u32Lookface: u32,
  szLookfaceUrl: text(MAX_LOOKFACE_URL_LEN),
  szName: text(_MAX_NAMESIZE),
  i64BattlePower: i64,
  u8GrowthVip: u8,
  nLookFaceFrame: i32,
  nNameFrame: u32,
};

/**
 * The spread puts the fighter's fields directly into the fort, after its life, so the name is read
 * as szName. In parseGuildBattleLog the same fields are nested and read as players[0].szName.
 */
export const fort = {
  nFortId: i32,
  nBeginTime: i32,
  i64CurHp: i64,
  i64TotalHp: i64,
  ...fortFighter,
};

export const parseGuildBattleForts = server(39, list(u8, fort));
export const parseGuildBattleInfo = server(40, {
  idGuild1: i64,
  nBattlePower1: i64,
  nScore1: u32,
  szGuildName1: text(GUILD_NAME_LEN),
  idGuild2: i64,
  nBattlePower2: i64,
  nScore2: u32,
  szGuildName2: text(GUILD_NAME_LEN),
  idWiner: i64,
});

export const parseGuildBattleLog = server(
  41,
  list(u8, {
    nFort: i32,
    u8Win: u8,
    nBattleRepot: i64,
    nTime: i32,
    hpChange: i32,
    players: times(2, fortFighter),
  }),
);

/**
 * The message consists of a single byte marked as unused. It is declared all the same, so that the
 * layout accounts for it; its arrival is what counts.
 */
export const parseUnJoin = server(42, { unused: unused(u8) });
export const parseUpdateGuildBattleFort = server(43, fort);
/**
 * The four capture times are separate fields, and the first has no digit in its name.
 */
export const parseUserGuildBattleInfo = server(44, {
  nScore: i32,
  u32CaptureTime: u32,
  u32CaptureTime2: u32,
  u32CaptureTime3: u32,
  u32CaptureTime4: u32,
});

export const OnJoinGuildBattleRet = server(45, { ok: u8 });

// Guild boss

export const CreateBossQueryInfo = client(38);
/**
 * The maximum comes before the current life here, the reverse of fort, where i64CurHp is first.
 */
export const PerseBoss = server(46, { mapId: i32, maxHp: i64, curHp: i64, isCharge: u8 });
/**
 * times is here the name of a field and does not clash with the imported function, as object keys
 * are separate from variables.
 */
export const parseAtkLog = server(47, list(u8, { name: text(_MAX_NAMESIZE), dmg: i64, times: i32 }));
export const parseGetGift = server(48, { suc: u8 });
