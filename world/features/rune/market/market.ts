import { GOODS_SALE_AUCTION_GOODS_STATE as AuctionState, GOODS_SALE_GOODS_STATE as GoodsState } from '#game/ui/rune/market/marketTypes';
import { DAY_S, HOUR_S } from '#platform/time/durations';
import type { RecordOf } from '#wire/layout';
import type * as wire from '#wire/MsgCommon';
import type { Actor } from '#world/game/Actor';
import { realmDice } from '#world/game/dice';
import { refuseUnless } from '#world/game/Feature';
import type { GameServer } from '#world/game/GameServer';
import type { Good } from '#world/game/goods';
import { sharedPart } from '#world/game/parts';
import { residentsOf } from '#world/game/residents';

export type Offer = RecordOf<typeof wire.marketGoods>;
export type Auction = RecordOf<typeof wire.wickedAuction> & { idSeller: number };

/** The market, which all servers share. Finished sales stay in it for a while, for the logs of those who took part. */
export const market = sharedPart('rune/market', () => ({ offers: [] as Offer[], auctions: [] as Auction[] }));

/** A resident buys what a player offers after this time. */
export const RESIDENT_BUYS_AFTER_S = 60;

export const saleSeconds = ({ tables }: GameServer): number => tables.setting('CS_GOODS_SALE_SELL_LAST_TIME') * HOUR_S;

export const coins = ({ server }: Actor, amount: number): Good[] => [
  { itemType: server.tables.setting('CS_GOODS_SALE_MONEY_ITEM_TYPE'), amount },
];

export const anyResident = (server: GameServer): Actor => realmDice(server, 'market').pick(residentsOf(server));

const LOGGED_S = 30 * DAY_S;

/** Removes old sales from the logs. Open ones are never older than a day. */
export function forgetOldSales(server: GameServer): void {
  const sales = market.of(server);
  const isRecent = ({ StateTime }: { StateTime: number }) => StateTime > server.now - LOGGED_S;
  Object.assign(sales, { offers: sales.offers.filter(isRecent), auctions: sales.auctions.filter(isRecent) });
}

export const openOffers = (server: GameServer): Offer[] =>
  market.of(server).offers.filter(({ State, StateTime }) => State === GoodsState.eMGSGS_SELL && StateTime > server.now);

export const openAuctions = (server: GameServer): Auction[] =>
  market.of(server).auctions.filter(({ State }) => State === AuctionState.CS_AUCTION_AUCTION);

export function checkOfferCount({ server }: Actor, offers: readonly unknown[]): void {
  refuseUnless(offers.length < server.tables.setting('CS_GOODS_SALE_SELL_GOODS_NUM'), 'too many offers');
}
