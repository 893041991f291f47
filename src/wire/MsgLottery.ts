/** Activity lotteries, hero draws, roulette and prayers. */
import { countOf, i32, i64, list, text, times, u8, u16, u32, u64, unused, when } from './layout';
import { messageType } from './message';
import { _MAX_NAMESIZE } from './sizes';

/**
 * Lays out the packets of message type 7020. One request draws, and the server packets bring
 * results, logs and the state of the lotteries. The activity log and the roulette log are framed
 * by begin and end packets; the lottery or list id stands in the begin packet and not in the
 * entries, so it has to be remembered while they arrive.
 */
const { client, server } = messageType(7020);

export const CreatePickCard = client(1, { kind: i32, ten: u8, free: u8, replace: u8 });
export const parseActLotteryLog = server(1, list(u16, { pos: u8, itemType: u32, itemNum: i64 }));
export const parseActLotteryLogBegin = server(2, { lotteryId: u32 });
export const parseActLotteryLogEnd = server(3);
export const parseALInfo = server(4, { lotteryId: u32, i64GiftFlag: u64, LotteryNum: u8, point: i64, LeftFreeNum: u8 });
export const parseALTime = server(5, list(u16, { star_time: i64, end_time: i64, show_end_time: i64, lotteryId: u32 }));
/**
 * `n` comes before `items` and gives their number, but the items are there only when `suc` is not
 * 0. With `suc` 1 and `n` 3, three pairs of type and amount follow.
 */
export const parseLog_GetALL = server(6, {
  suc: u8,
  lotteryId: u32,
  flag: u64,
  n: countOf('items', u8),
  items: when('suc', times('n', { itemType: u32, itemNum: i64 })),
});

export const parseLog_GetOne = server(7, { suc: u8, lotteryId: u32, pos: u8, itemType: u32, itemNum: i64 });
export const parseLotteryNum = server(8, { kind: i32, total: i32, today: i32 });
export const parsePickCard = server(9, {
  kind: i32,
  show: u8,
  items: list(u8, { bIsCard: u8, bOrgIsCard: u8, itemType: u32, itemNum: u32 }),
});

/** A player's prize in the log of a lottery. */
export const luckyDraw = { sName: text(_MAX_NAMESIZE), qua: i32, i64ItemType: i64, i32Num: i32 };
export const parseRouletteLog = server(10, list(i32, luckyDraw));
export const parseRouletteLogBegin = server(11, { listId: u32 });
export const parseRouletteLogEnd = server(12);
export const parseActLotteryInfo = server(13, { unused1: unused(u32), m_PoolPoint: i64, m_PoolMoney: u64, unused2: unused(u8) });
/**
 * Unlike in `parseLog_GetALL`, the list has its own u16 count and doesn't depend on `suc`.
 */
export const parseActLotteryRet = server(14, {
  suc: u8,
  unused1: unused(u32),
  unused2: unused(i64),
  items: list(u16, { itemType: u32, itemNum: i64 }),
});

export const parsePrayAwardList = server(15, list(u16, { itemType: u32, num: i64 }));
export const parsePrayTime = server(16, { startTime: u64, endTime: u64, freeTimes: u8 });
