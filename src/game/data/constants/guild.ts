import { HOUR_MS, HOUR_S, MINUTE_S } from '#platform/time/durations';
import { Func } from '#wire/Func';
import { secondsOfDay } from '../timeOfDay';
import { byStep, lookup } from './lookup';

const ANY_DAY = [1, 2, 3, 4, 5, 6, 7];
const WAR_DAYS = [3, 5, 7];

/** Countdowns to the start or end of auctions, by the source of their lots. Times are HHMM. */
const broadcasts = [
  { begin: 1159, end: 1200, days: ANY_DAY, srcType: 1, desc: 'Auction is about to start! Countdown' },
  { begin: 1754, end: 1755, days: ANY_DAY, srcType: 5, desc: 'Auction is about to start! Countdown' },
  { begin: 1854, end: 1855, days: WAR_DAYS, srcType: 3, desc: 'Auction is about to start! Countdown' },
  { begin: 2054, end: 2055, days: ANY_DAY, srcType: 2, desc: 'Auction is about to start! Countdown' },
  { begin: 2150, end: 2200, days: ANY_DAY, srcType: 1, desc: 'Auction is about to end! Countdown' },
  { begin: 2250, end: 2300, days: ANY_DAY, srcType: 6, desc: 'Auction is about to end! Countdown' },
];

/** The countdown that runs now; `leftTime` is in seconds. */
function GetAuctionBroadcastTime(
  _openDay: number,
  weekday: number,
  hour: number,
  minute: number,
  second: number,
): { leftTime: number; desc: string; srcType: number } | undefined {
  const now = hour * HOUR_S + minute * MINUTE_S + second;
  const found = broadcasts.find(({ begin, end, days }) => days.includes(weekday) && secondsOfDay(begin) < now && now < secondsOfDay(end));
  return found && { leftTime: secondsOfDay(found.end) - now, desc: found.desc, srcType: found.srcType };
}

/** An auction, by the source of its lots. Times are HHMM. */
export interface AuctionTime {
  srcType: number;
  begHHMM: number;
  endHHMM: number;
  /** When the client asks for the list of lots. */
  queryHHMM: number;
  /** The function that the player must have unlocked; 0 for none. */
  getway: number;
  day: readonly number[];
  /** When the guild fund is paid out. `needConfig` names the setting with the points that a member needs for his share. */
  fundHHMM: number;
  needConfig: string;
  needDesc: string;
  img: string;
  subtitle: string;
}

/** The guild's own three auctions come first. */
const AuctionTimeData: readonly AuctionTime[] = [
  {
    srcType: 3,
    begHHMM: 1855,
    endHHMM: 2155,
    queryHHMM: 1850,
    getway: Func.guildBattle,
    day: WAR_DAYS,
    fundHHMM: 2200,
    needConfig: 'GUILD_AUCTION_BATTLE_POINT',
    needDesc: 'Battle points',
    img: 'auction_battle_png',
    subtitle: 'Guild battle',
  },
  {
    srcType: 5,
    begHHMM: 1755,
    endHHMM: 2155,
    queryHHMM: 1750,
    getway: Func.guildBoss,
    day: ANY_DAY,
    fundHHMM: 2200,
    needConfig: 'GUILD_AUCTION_BOSS_POINT',
    needDesc: 'Boss fights',
    img: 'auction_boss_png',
    subtitle: 'Guild boss',
  },
  {
    srcType: 2,
    begHHMM: 2055,
    endHHMM: 2155,
    queryHHMM: 2050,
    getway: Func.mine,
    day: ANY_DAY,
    fundHHMM: 2200,
    needConfig: 'GUILD_AUCTION_MINE_POINT',
    needDesc: 'Mine points',
    img: 'auction_mine_png',
    subtitle: 'Mine',
  },
  {
    srcType: 1,
    begHHMM: 1200,
    endHHMM: 2200,
    queryHHMM: 1155,
    getway: Func.leagueAuction,
    day: ANY_DAY,
    fundHHMM: 0,
    needConfig: '',
    needDesc: '',
    img: '',
    subtitle: 'Family',
  },
  {
    srcType: 6,
    begHHMM: 2200,
    endHHMM: 2300,
    queryHHMM: 2155,
    getway: Func.worldAuction,
    day: ANY_DAY,
    fundHHMM: 0,
    needConfig: '',
    needDesc: '',
    img: '',
    subtitle: 'World',
  },
];

const comingSoon = { img1: 'ufbg298_0_png', img2: 'ufwd296_0_png', desc: 'Coming Soon', familyLev: 0, teamLev: 0 };

/** Guild, league and their auctions. Times of day are HHMM. */
export const guildConstants = {
  /** The price of founding a guild, in diamonds. */
  GUILD_CREATE_COST: 200,
  /** Hours that a player must wait before he can join a guild, by how often he has left one. */
  GetGuildLeaveCDHours: byStep(
    [
      [0, 0],
      [1, 1],
      [2, 12],
      [3, 24],
    ],
    0,
  ),
  // How often members must build for one reward, and how many rewards they can earn each day.
  GUILD_MAXPRAYTIME: 10,
  GUILD_MAXPRAYGETTIME: 3,
  GUILD_SKILL_DELAY_TW_TIME: 100,
  /** Exchanges with the guild's storage that a member has a day. */
  GUILD_DEPOT_EXCHANGE: 1,
  /** How many chapters back the boxes of the guild map can still be claimed. */
  GUILD_MAP_ALLOW_GIFT_SECTION: 3,
  /** How many of the first boss rewards are marked as chance drops. */
  GUILD_BOSS_REWARD_SHOW_FALL: 3,
  GetGuildEntrustAchType: (): readonly number[] => [1, 2, 3, 4, 5],
  /** The activity points that open box 1, 2 and 3 of the guild hall. */
  GetFamilyHallTotalVal: lookup({ 1: 30, 2: 60, 3: 100 }, 0),

  // The guild battle begins with the map phase; at the second time, the fight for the forts follows.
  GUILD_BATTLE_BEGIN_TIME: 1200,
  GUILD_BATTLE_BEGIN_TIME2: 1800,
  GUILD_BATTLE_FORT_TIME: [{ beg: 1800, end: 1850 }] as readonly { beg: number; end: number }[],
  GetJoinGuildBattleLev: (batch: number): number => (batch < 10 ? 25 : 90),
  GetGuildBattleBuffStr: (value: number, kind: number): string => (kind >= 0 && kind <= 3 ? `${value}%` : ''),
  /**
   * Which reminders a player can still order. The key is the weekday (1 is Monday) and the time, as DHHMM. An odd number offers both
   * phases of that day, an even one only the forts, 0 none.
   */
  GetGuildBattleTime: byStep(
    [
      [30000, 1],
      [31200, 2],
      [31800, 0],
      [50000, 3],
      [51200, 4],
      [51800, 0],
      [70000, 5],
      [71200, 6],
      [71800, 0],
    ],
    0,
  ),

  GetFamilyBattleData: lookup(
    {
      0: { img1: 'ufbg298_1_png', img2: 'ufwd296_1_png', desc: 'League Sanctum', familyLev: 1, teamLev: 0 },
      1: { img1: 'ufbg298_3_png', img2: 'ufwd296_3_png', desc: 'League Boss', familyLev: 3, teamLev: 50 },
      2: { img1: 'ufbg298_2_png', img2: 'ufwd296_2_png', desc: 'Fortress Contest', familyLev: 3, teamLev: 45 },
      3: { img1: 'ufbg298_3_png', img2: 'ufwd296_0_png', desc: 'World Battle', familyLev: 0, teamLev: 0 },
    },
    comingSoon,
  ),
  FAMILY_KING_DEALY_TIME: 500,

  GetAuctionBroadcastTime,
  AuctionTimeData,
  /** The kinds of reminders for an auction, by the source of its lots. */
  GetAucPre2Index: lookup<readonly number[], readonly number[]>({ 1: [2], 2: [14], 3: [15, 16, 17], 5: [3], 6: [4] }, []),
  /** Days until the next auction of the guild battle's lots; 0 while today's has not ended. */
  GetAuctionGuildBattleNextDay(weekday: number, hour: number, minute: number): number {
    const over = hour * 100 + minute >= AuctionTimeData[0].endHHMM;
    for (let days = over ? 1 : 0; days < 7; days++) if (WAR_DAYS.includes(((weekday - 1 + days) % 7) + 1)) return days;
    return 0;
  },
  /** The bonus on a member's share for the first three rungs of the league's ladder, in ten-thousandths. */
  GetAuctionFundExtAdd: lookup({ 1: 3000, 2: 2000, 3: 1000 }, 0),
  /** How long the boxes of a league stage stay on sale after the stage has ended. */
  LEAGUE_BOX_AUCTION_ADD_TIME: HOUR_MS,

  // What a guild needs before it can be bound to a chat group of the platform: members, its level, and the owner's VIP level.
  WXQ_NEED_MEMNUM: 1,
  WXQ_NEED_GUILD_LEV: 1,
  WXQ_NEED_VIPLEV: 1,
};
