import type { E_GOODS_UNLOCK_TYPE } from '#game/ui/shop/goods/E_GOODS_UNLOCK_TYPE';
import type { Goods } from '#world/content/kit';
import type { Actor } from '#world/game/Actor';
import { Cases, Contributions } from '#world/game/additions';
import { nextTimeOfDay, nextTimeOfWeek } from '#world/game/calendar';
import type { Stock } from './stock';

/** One entry of a shop. */
export interface Ware {
  /** The items of one purchase, and their price in up to four currencies or items. */
  readonly items: Goods;
  readonly price: Goods;
  /** The name of the first item, unless given. */
  readonly title?: string;
  /** The first price before the discount. */
  readonly was?: number;
  /** The number of purchases until the shop is reset or refreshed. Unlimited unless given. */
  readonly limit?: number;
  readonly lock?: readonly [type: E_GOODS_UNLOCK_TYPE, value: number];
  /** Whether the buyer gets only one of the items, which he chooses. */
  readonly chooseOne?: boolean;
  /** Whether the shop only has it after drawing it: see `Shop.draws`. */
  readonly rotates?: boolean;
  /** The first price for every full ten purchases. */
  readonly tenFor?: number;
  /**
   * The shop type × 10000 plus the place in the list (from 1), unless given. Purchases are saved by it, so a ware that is added later comes
   * last in its shop.
   */
  readonly id?: number;
}

/**
 * A shop of the local servers. A feature adds it in its rules:
 *
 * ```ts
 * adds: [shops.add({ type: 209, resets: eachDay, wares: [ware([SCROLL, 1], [TOKEN, 20], { limit: 5 })] })],
 * ```
 */
export interface Shop {
  readonly type: number;
  /** The wares, or a function that returns the first ones of a fixed list. It may return more or fewer of them for different players. */
  readonly wares: readonly Ware[] | ((actor: Actor) => readonly Ware[]);
  /** The time in seconds at which the shop gets new stock. Never, unless given. */
  readonly resets?: (actor: Actor) => number;
  /** How many of the wares with `rotates` are drawn for each new stock. */
  readonly draws?: number;
  /** Lets players get new stock at once: `free` times a day, and then at the shop's price in `SHOP_REFRESH_COST`. */
  readonly refresh?: {
    readonly free: number;
    /** The times of day (HHMM) at which one free refresh is given back. Without them, all are given back at midnight. */
    readonly recovers?: readonly number[];
  };
  /** Whether the shop is listed and sells. Call `tellShops` when this changes at another time than midnight. */
  readonly isOpen?: (actor: Actor) => boolean;
  /** The time in seconds at which the shop ends, for the list of shops. */
  readonly endsAt?: (actor: Actor) => number;
  /** Whether the wares are sent along with the list of shops. This is for shops whose window does not request them. */
  readonly comesUnasked?: boolean;
  /** Players for whom this returns the same number share one stock, and see who has bought what. */
  readonly sharedBy?: (actor: Actor) => number;
  /** Called when the shop has got new stock. */
  readonly onRestock?: (actor: Actor, stock: Stock) => void;
  /** Called before a purchase is paid. It may refuse the request. */
  readonly onPurchase?: (actor: Actor, ware: Ware, count: number) => void;
}

export const shops = new Contributions<Shop>('shop');

/**
 * For unlock types that are neither an attribute nor a map: returns the value that the player has reached. `needed` is the value in the
 * lock.
 */
export const lockValues = new Cases<(actor: Actor, needed: number) => number>('unlock type');

type Amount = Goods[number];

/** One item for one price. */
export const ware = (item: Amount, price: Amount, more: Partial<Ware> = {}): Ware => ({ items: [item], price: [price], ...more });

export const eachDay = ({ now }: Actor): number => nextTimeOfDay(now, 0);
export const eachWeek = ({ now }: Actor): number => nextTimeOfWeek(now, 1, 0);

/** The next of these times of day (HHMM) after `time`. */
export const nextOfTimes = (time: number, times: readonly number[]): number =>
  Math.min(...times.map((hhmm) => nextTimeOfDay(time, Math.floor(hhmm / 100), hhmm % 100)));
