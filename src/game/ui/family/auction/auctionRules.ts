import type { AuctionTime } from '#game/data/constants/guild';
import type { s_auction_goods_item } from '#game/data/tables/s_auction_goods';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { Func } from '#wire/Func';
import type { RecordOf, ValueOf } from '#wire/layout';
import type { parseAuctionGoodsLogList } from '#wire/Msgh5new';
import type * as wire from '#wire/MsgKVRE';

export type AuctionGoodsInfo = RecordOf<typeof wire.auction> & { bCurSell: boolean };
export type AuctionUserRecordInfo = RecordOf<typeof wire.auctionRecord>;
export type AuctionGoodsLogInfo = ValueOf<typeof parseAuctionGoodsLogList.body>[number];

/** Where lots come from. */
export enum AuctionSource {
  league = 1,
  mine = 2,
  guildBattle = 3,
  guildBoss = 5,
  /** Lots that found no buyer elsewhere. */
  world = 6,
}

export enum AuctionType {
  guild = 1,
  league = 2,
  world = 3,
}

export enum RecordType {
  won = 1,
  lost = 2,
  bidding = 3,
}

export interface SourceSpec {
  readonly source: AuctionSource;
  readonly type: AuctionType;
  /** The functions that open its auction house and the auction itself. */
  readonly house: number;
  readonly func: number;
  readonly tab: number;
  readonly rule: number;
  /** For a guild's auction: the guild's fund, and the points that earn a member his share. */
  readonly fund?: { readonly amount: `u32Guild${'Boss' | 'Battle' | 'OreVein'}Fund`; readonly points: keyof GuildPoints };
}

export type GuildPoints = Record<'GuildBattleScore' | 'AtkGuildBoss' | 'OreVeinPoint', number>;

const ofGuild = { type: AuctionType.guild, house: Func.guildAuction, rule: 10000279 };

export const SOURCES: readonly SourceSpec[] = [
  { source: AuctionSource.league, type: AuctionType.league, house: Func.leagueAuction, func: Func.leagueAuction, tab: 0, rule: 10000278 },
  {
    source: AuctionSource.guildBoss,
    ...ofGuild,
    func: Func.guildBoss,
    tab: 3,
    fund: { amount: 'u32GuildBossFund', points: 'AtkGuildBoss' },
  },
  {
    source: AuctionSource.guildBattle,
    ...ofGuild,
    func: Func.guildBattle,
    tab: 4,
    fund: { amount: 'u32GuildBattleFund', points: 'GuildBattleScore' },
  },
  { source: AuctionSource.mine, ...ofGuild, func: Func.mine, tab: 5, fund: { amount: 'u32GuildOreVeinFund', points: 'OreVeinPoint' } },
  { source: AuctionSource.world, type: AuctionType.world, house: Func.worldAuction, func: Func.worldAuction, tab: 2, rule: 10000280 },
];

export const specOf = (source: number): SourceSpec | undefined => SOURCES.find((spec) => spec.source === source);

/** The type of auction for a source; 0 for an unknown source. */
export const GetAuctionType = (source: number): number => specOf(source)?.type ?? 0;

export const isOfGuild = (source: number): boolean => GetAuctionType(source) === AuctionType.guild;

export const hoursOf = (source: number): AuctionTime | undefined => ZX_GLOBAL.AuctionTimeData.find(({ srcType }) => srcType === source);

type Prices = Pick<s_auction_goods_item, 'sk_init_price' | 'sk_add_price' | 'sk_max_price'>;

/** `current` is 0 while nobody has bid. */
export const nextBidOf = (prices: Prices, current: number): number => (current ? current + prices.sk_add_price : prices.sk_init_price);

/** A bid whose step reaches the buy-out price becomes a buy-out. */
export function bidOf(prices: Prices, current: number, wantsBuyOut: boolean): { cost: number; isBuyOut: boolean } {
  const isBuyOut = wantsBuyOut || prices.sk_max_price <= current + prices.sk_add_price;
  return { cost: isBuyOut ? prices.sk_max_price : nextBidOf(prices, current), isBuyOut };
}

const WHOLE = 10_000;

/** What a member on this rung gets of the family's fund. It is split in at least `leastSharers` parts. */
export function leagueShareOf(fund: number, sharers: number, leastSharers: number, rung: number): number {
  return Math.floor((fund * (WHOLE + ZX_GLOBAL.GetAuctionFundExtAdd(rung))) / (Math.max(sharers, leastSharers, 1) * WHOLE));
}
