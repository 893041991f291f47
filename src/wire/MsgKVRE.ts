/** Decorations, auctions, record logs and the main quest. */
import { i32, i64, list, text, u8, u16, u32, u64, unused } from './layout';
import { luckyDraw } from './MsgLottery';
import { messageType } from './message';
import { _MAX_NAMESIZE, MAX_LOOKFACE_URL_LEN } from './sizes';

/**
 * Lays out the packets of message type 7025, where client and server numbers count separately:
 * client 1 operates an activity, server 1 brings a decoration. Many answers hold a lone `ok` byte,
 * so whoever handles one has to know which request is pending. Logs, goods and records arrive in
 * several packets with a closing one, and the receiver gathers them until it comes. `decoration`,
 * `auction`, `guildShare` and `auctionRecord` each serve a single packet and a list packet, so a
 * changed field moves the bytes in both.
 */
const { client, server } = messageType(7025);

// Activities

export const CreateOperateAct = client(1, { ActID: u32, param1: u32, param2: u32, param3: u32, param4: u32 });
export const SpecialPriceBuyReq = client(12);
export const OnOperateActRet = server(5, { ok: u8 });
export const OnSpecialPriceBuyRet = server(21, { ok: u8 });

// Running map

export const createQueryUserMaxMap = client(2);
/** Other players for the running map. */
export const RunMapOtherData = server(
  3,
  list(u8, { id: u64, name: text(_MAX_NAMESIZE), lookFace: u32, qua: u8, avatarUrl: text(MAX_LOOKFACE_URL_LEN) }),
);

// Main quest

export const CreateGetMainRewardReq = client(3, { taskType: u8 });
export const SetTaskDic = server(140, { taskType: u8, taskOrder: i32, hasGet: u8 });

// Decorations

/** `idEquipRole` 0 takes the decoration off. */
export const CreateEquipDecorateReq = client(4, { nDecorateType: i32, idEquipRole: u64 });
/**
 * The role id is read as i64 here but written as u64 by `CreateEquipDecorateReq`; the two agree
 * for ids below 2^63.
 */
export const decoration = { nDecorateType: i32, nExpiredTime: i32, idEquipRole: i64 };
export const parseAddUserDecorate = server(1, decoration);
export const parseUserDecorateList = server(2, list(u16, decoration));

// Items

/** Sells all items of these types. */
export const CreateSellItemReq = client(5, { itemTypes: list(u8, u32) });
export const CreateBuyCityProfitReq = client(6);
export const BuyItemReq = client(7, { itemType: u32, num: u32 });
export const OnSellItemRet = server(4, { ok: u8 });
export const OnBuyItemRet = server(6, { ok: u8 });

// Record logs

export const CreateQueryGlobalLog = client(8, { logType: u32 });
export const GlobalLogBegin = server(7, { logType: u32 });
export const GlobalLogEnd = server(8);
/**
 * The entries don't repeat the log type. It stands in `GlobalLogBegin`, so the receiver must keep
 * it until `GlobalLogEnd`. A field changed in `luckyDraw` changes the roulette log as well.
 */
export const parseGlobalLogList = server(9, list(u16, luckyDraw));

// Auctions

export const CreateQueryAuctionList = client(9, { auctionType: u8, srcType: u32, curSell: u8 });
export const CreateQueryAuctionUserRecord = client(10, { auctionType: u8, srcType: u32, recordType: u8 });
export const CreateAuctionAddPriceReq = client(11, { idAuction: u64, buyOut: u8, auctionType: u8 });
export const parseGoodsListEnd = server(10);
export const parseGoodsDelete = server(11, { idAuction: u64 });
export const auction = {
  idAuction: u64,
  auctionType: u8,
  idGoods: i32,
  nCurPrice: i32,
  nBeginTime: i32,
  nEndTime: i32,
  stage: u32,
  srcType: u32,
};

export const parseGoodsList = server(12, list(u8, auction));
/**
 * The unused fields hold their places: `curSell` follows one u8 and one i32, so it is the sixth
 * byte of the body.
 */
export const parseGoodsListBegin = server(13, { unused1: unused(u8), unused2: unused(i32), curSell: u8, unused3: unused(u32) });
export const parseGoodsUpdate = server(14, auction);
export const guildShare = { unused: unused(i32), GuildBattleScore: u32, AtkGuildBoss: u32, OreVeinPoint: u32 };
export const parseGuildData = server(15, guildShare);
export const parseGuildDataList = server(16, list(i32, guildShare));
export const auctionRecord = {
  idRecord: u64,
  auctionType: u8,
  idAuction: u64,
  nItemtype: i32,
  nItemNum: i32,
  nRecordType: u8,
  nPrice: u32,
  srcType: u32,
};

export const parseRecordInfo = server(17, auctionRecord);
export const parseRecordInfoList = server(18, list(u16, auctionRecord));
export const parseRecordInfoListEnd = server(19);
export const OnAuctionAddPriceRet = server(20, { ok: u8 });
