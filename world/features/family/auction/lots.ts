/** The lots of a server, from the start of their sale to its end. */

import type { s_auction_goods_item } from '#game/data/tables/s_auction_goods';
import type { s_auction_package_item } from '#game/data/tables/s_auction_package';
import { secondsOfDay } from '#game/data/timeOfDay';
import {
  type AuctionGoodsLogInfo,
  AuctionSource,
  type AuctionUserRecordInfo,
  GetAuctionType,
  hoursOf,
  isOfGuild,
  RecordType,
} from '#game/ui/family/auction/auctionRules';
import { DAY_S, MINUTE_S } from '#platform/time/durations';
import * as wire from '#wire/MsgKVRE';
import { guildOf } from '#world/features/guild/home/guilds';
import type { Actor } from '#world/game/Actor';
import { appearanceOf } from '#world/game/appearance';
import { dayOf, startOfDay, weekdayOf } from '#world/game/calendar';
import { countDeed } from '#world/game/deeds';
import type { GameServer } from '#world/game/GameServer';
import { type Good, packageOf } from '#world/game/goods';
import { sendMail } from '#world/game/mail';
import { playerPart, realmPart } from '#world/game/parts';
import { isResident } from '#world/game/residents';
import { Alarm } from '#world/game/schedule';
import { sendInParts } from '#world/game/sendInParts';
import { isMember, serverDay } from '../league/league';
import { addToFund } from './funds';

export interface Lot {
  readonly id: number;
  readonly source: number;
  /** 0 if the lot does not belong to a guild. */
  readonly idGuild: number;
  readonly idGoods: number;
  readonly beginsAt: number;
  endsAt: number;
  /** Both 0 until somebody bids. */
  price: number;
  idBidder: number;
  /** Whether a resident has made his only bid. */
  wasContested: boolean;
}

/** If less than this is left of a sale, new lots wait for the next one. */
const SHORTEST_SALE_S = 10 * MINUTE_S;
const DEALS_KEPT = 200;
const RECORDS_KEPT = 60;

export const auctions = realmPart('family/auction', () => ({
  lots: [] as Lot[],
  deals: [] as AuctionGoodsLogInfo[],
  lastId: 0,
  /** The last day for which the family has got its package. */
  stockedOn: 0,
}));

export const ownBids = playerPart('family/bids', () => ({ records: [] as AuctionUserRecordInfo[] }));

export const hammerFalls = new Alarm<{ idLot: number }>('family/auction/hammer');

export const lotById = (server: GameServer, id: number): Lot | undefined => auctions.of(server).lots.find((lot) => lot.id === id);

export const goodsOf = ({ tables }: GameServer, sk_id: number): s_auction_goods_item | undefined =>
  tables.row<s_auction_goods_item & { sk_id: number }>('s_auction_goods', { sk_id });

/** Whether a player may see and bid on the lots of a source for this guild. */
export function isAdmitted(actor: Actor, source: number, idGuild: number): boolean {
  if (isOfGuild(source)) return guildOf(actor)?.id === idGuild;
  return source === AuctionSource.world || isMember(actor);
}

/** The next sale of a source, or the current one if it has enough time left. */
function saleAfter(source: number, time: number): Pick<Lot, 'beginsAt' | 'endsAt'> {
  const hours = hoursOf(source);
  if (!hours) throw new Error(`source ${source} has no hours`);
  let day = startOfDay(time);
  while (!hours.day.includes(weekdayOf(day)) || day + secondsOfDay(hours.endHHMM) - time < SHORTEST_SALE_S) day += DAY_S;
  return { beginsAt: Math.max(time, day + secondsOfDay(hours.begHHMM)), endsAt: day + secondsOfDay(hours.endHHMM) };
}

/**
 * Adds lots to the current or the next sale of a source. The `itemType` of an entry is an id of auction goods, its `amount` the number of
 * lots.
 *
 * ```ts
 * putUp(server, AuctionSource.league, packageOf(server, reward.sk_cond_gift));
 * ```
 */
export function putUp(server: GameServer, source: number, entries: readonly Good[], idGuild = 0, since = server.now): void {
  const house = auctions.of(server);
  const sale = saleAfter(source, since);
  const lots = entries
    .filter(({ itemType }) => goodsOf(server, itemType))
    .flatMap(({ itemType, amount }) => Array.from({ length: amount }, () => itemType))
    .map((idGoods): Lot => ({ id: ++house.lastId, source, idGuild, idGoods, ...sale, price: 0, idBidder: 0, wasContested: false }));
  house.lots.push(...lots);
  for (const lot of lots) {
    if (lot.endsAt <= server.now) settle(server, lot);
    else hammerFalls.set(server, lot.id, lot.endsAt, { idLot: lot.id });
  }
  if (sale.beginsAt <= server.now && server.now < sale.endsAt) announceSale(server, source);
}

/** Adds today's package when it is first needed, as if it had been there since midnight. */
export function stockLeague(server: GameServer): void {
  const house = auctions.of(server);
  if (house.stockedOn === dayOf(server.now)) return;
  house.stockedOn = dayOf(server.now);
  const planned = server.tables.rows<s_auction_package_item>('s_auction_package');
  const today = planned[(serverDay(server) - 1) % planned.length];
  if (today) putUp(server, AuctionSource.league, packageOf(server, today.sk_package_id), 0, startOfDay(server.now));
}

/** The highest bidder gets the lot, and his diamonds go to the fund. A lot without a bid gets a last chance in the world's sale. */
export function settle(server: GameServer, lot: Lot): void {
  const house = auctions.of(server);
  const buyer = lot.idBidder ? server.actorOf(lot.idBidder) : undefined;
  const look = buyer && appearanceOf(buyer);
  const endedAt = Math.min(server.now, lot.endsAt);
  const deal = {
    ...{ nOwner: lot.idGuild, timeStage: 0, srcType: lot.source, goodsId: lot.idGoods, createTime: endedAt, transactionPrice: lot.price },
    ...{ transactionUserId: lot.idBidder, transactionUserName: look?.name ?? '', growthVip: look?.growthVip ?? 0 },
  };
  hammerFalls.clear(server, lot.id);
  house.lots = house.lots.filter((other) => other !== lot);
  house.deals = [...house.deals, deal].slice(-DEALS_KEPT);
  for (const hearer of audienceOf(server, lot)) hearer.send(wire.parseGoodsDelete, { idAuction: lot.id });
  if (buyer) handOver(buyer, lot);
  else if (lot.source !== AuctionSource.world) putUp(server, AuctionSource.world, [{ itemType: lot.idGoods, amount: 1 }], 0, endedAt);
}

function handOver(buyer: Actor, lot: Lot): void {
  const goods = goodsOf(buyer.server, lot.idGoods);
  addToFund(buyer.server, lot.source, lot.idGuild, lot.price);
  if (!goods || isResident(buyer.player)) return;
  const won = [{ itemType: goods.sk_item_type, amount: goods.sk_item_num }];
  sendMail(buyer, { title: 'Auction won', text: `The hammer fell at ${lot.price} diamonds. The lot is yours.`, goods: won });
  countDeed(buyer, 'diamondsSpent', lot.price);
  noteBid(buyer, lot, RecordType.won);
}

// ---- telling

/** Records the state of a player's bid on a lot, and tells him. */
export function noteBid(bidder: Actor, { id, source, idGoods, price }: Lot, nRecordType: RecordType): void {
  const own = ownBids.of(bidder.player);
  const { sk_item_type: nItemtype = 0, sk_item_num: nItemNum = 0 } = goodsOf(bidder.server, idGoods) ?? {};
  const record = {
    idRecord: id,
    idAuction: id,
    auctionType: GetAuctionType(source),
    srcType: source,
    nItemtype,
    nItemNum,
    nRecordType,
    nPrice: price,
  };
  own.records = [...own.records.filter(({ idAuction }) => idAuction !== id), record].slice(-RECORDS_KEPT);
  bidder.send(wire.parseRecordInfo, record);
}

const audienceOf = (server: GameServer, { source, idGuild }: Lot) => server.playing.filter((actor) => isAdmitted(actor, source, idGuild));

const recordOf = ({ id, source, idGoods, price, beginsAt, endsAt }: Lot) => ({
  ...{ idAuction: id, auctionType: GetAuctionType(source), srcType: source, idGoods },
  ...{ nCurPrice: price, nBeginTime: beginsAt, nEndTime: endsAt },
});

export function tellOfLot(server: GameServer, lot: Lot): void {
  for (const hearer of audienceOf(server, lot)) hearer.send(wire.parseGoodsUpdate, recordOf(lot));
}

const lotsFor = (actor: Actor, source: number, onSale: boolean) =>
  auctions
    .of(actor.server)
    .lots.filter((lot) => lot.source === source && isAdmitted(actor, source, lot.idGuild) && onSale === lot.beginsAt <= actor.now);

/** Sends the lots on sale, or with `onSale` false the next ones. */
export function tellLots(actor: Actor, source: number, onSale: boolean): void {
  actor.send(wire.parseGoodsListBegin, { curSell: onSale });
  sendInParts(actor, wire.parseGoodsList, lotsFor(actor, source, onSale).map(recordOf));
  actor.send(wire.parseGoodsListEnd, {});
}

/** Tells all players in the game for whom the sale has lots. */
export function announceSale(server: GameServer, source: number): void {
  for (const actor of server.playing) if (lotsFor(actor, source, true).length) tellLots(actor, source, true);
}
