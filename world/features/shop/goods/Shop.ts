import type { E_GOODS_UNLOCK_TYPE } from '#game/ui/shop/goods/E_GOODS_UNLOCK_TYPE';
import type { Goods } from '#world/content/kit';
import type { Actor } from '#world/game/Actor';
import { Cases, Contributions } from '#world/game/additions';
import { nextTimeOfDay, nextTimeOfWeek } from '#world/game/calendar';
import type { Stock } from './stock';

/** One goods of a shop. */
export interface Ware {
  /** What a purchase brings, and up to four things that it costs. */
  readonly items: Goods;
  readonly price: Goods;
  /** By default the name of its first item. */
  readonly title?: string;
  /** The first price before its discount. */
  readonly was?: number;
  /** Purchases until the shop is reset or refreshed. */
  readonly limit?: number;
  readonly lock?: readonly [type: E_GOODS_UNLOCK_TYPE, value: number];
  /** The buyer gets one of the items. */
  readonly chooseOne?: boolean;
  /** It is only there when it has been drawn: see `Shop.draws`. */
  readonly rotates?: boolean;
  /** The first price for each full ten. */
  readonly tenFor?: number;
  /** By default the shop type × 10000 plus its place in the list, from 1. */
  readonly id?: number;
}

/**
 * A shop of the local world. A feature enters it in its rules:
 *
 * ```ts
 * adds: [shops.add({ type: 209, resets: eachDay, wares: [ware([SCROLL, 1], [TOKEN, 20], { limit: 5 })] })],
 * ```
 */
export interface Shop {
  readonly type: number;
  /** A function may give a longer or shorter beginning of one list. */
  readonly wares: readonly Ware[] | ((actor: Actor) => readonly Ware[]);
  /** When it will next get new stock, in seconds; never, unless given. */
  readonly resets?: (actor: Actor) => number;
  /** How many of the wares that rotate each new stock has. */
  readonly draws?: number;
  /** Players can have new stock at once: `free` times a day, then for the shop's cost in `SHOP_REFRESH_COST`. */
  readonly refresh?: {
    readonly free: number;
    /** Times of day (HHMM) at which one free refresh comes back, instead of all at midnight. */
    readonly recovers?: readonly number[];
  };
  /** While this is false it is neither listed nor selling. Call `tellShops` when it changes at another time than midnight. */
  readonly isOpen?: (actor: Actor) => boolean;
  /** The end that the shop list names, in seconds. */
  readonly endsAt?: (actor: Actor) => number;
  /** Its goods follow the shop list, since no window asks for them. */
  readonly comesUnasked?: boolean;
  /** Players with the same key buy from one stock, and see who has bought. */
  readonly sharedBy?: (actor: Actor) => number;
  /** Runs when it has got new stock. */
  readonly onRestock?: (actor: Actor, stock: Stock) => void;
  /** Runs before a purchase is paid, and may refuse it. */
  readonly onPurchase?: (actor: Actor, ware: Ware, count: number) => void;
}

export const shops = new Contributions<Shop>('shop');

/** What a player has reached of an unlock type that is neither an attribute nor a map. It gets the value that the lock asks for. */
export const lockValues = new Cases<(actor: Actor, needed: number) => number>('unlock type');

type Amount = Goods[number];

/** One item for one price. */
export const ware = (item: Amount, price: Amount, more: Partial<Ware> = {}): Ware => ({ items: [item], price: [price], ...more });

export const eachDay = ({ now }: Actor): number => nextTimeOfDay(now, 0);
export const eachWeek = ({ now }: Actor): number => nextTimeOfWeek(now, 1, 0);

/** The first of these times of day (HHMM) after `time`. */
export const nextOfTimes = (time: number, times: readonly number[]): number =>
  Math.min(...times.map((hhmm) => nextTimeOfDay(time, Math.floor(hhmm / 100), hhmm % 100)));
