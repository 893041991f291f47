import type { s_rmbpackage_lev_item } from '#game/data/tables/s_rmbpackage_lev';
import { Attr } from '#wire/Attr';
import { GainGroup } from '#wire/GainGroup';
import { Item } from '#wire/Item';
import { Long } from '#wire/Long';
import { parseRechargeLog } from '#wire/MsgCommon';
import * as wire from '#wire/MsgRMBThread';
import type { Actor } from '#world/game/Actor';
import { Cases, Signal } from '#world/game/additions';
import { countDeed } from '#world/game/deeds';
import { Refusal, refuseUnless } from '#world/game/Feature';
import type { GameServer } from '#world/game/GameServer';
import { addToAttribute, attributeOf, type Good, give, packageOf } from '#world/game/goods';
import { sendMail } from '#world/game/mail';
import { playerPart, realmPart } from '#world/game/parts';
import type { ChannelPayment } from '#world/http/channel/channelServer';
import { refuseNeedless } from '../goods/needless';
import { CENTS, DIAMONDS_A_UNIT } from './packages';

/** An order as it was made. It may be paid much later. */
export interface Ordered {
  readonly packageId: number;
  readonly madeAt: number;
  /** What `Offer.choice` returned at that time. */
  readonly choice: readonly number[];
  /** What it would have brought at `Offer.until`. Both lists are empty if it was sold out by then. */
  late?: {
    readonly goods: readonly Good[];
    /** What it would have opened for the player to claim. */
    readonly claims: readonly Good[];
  };
}

/** What a paid package gives besides the diamonds and the gift in its row. */
export interface Offer {
  /** Refuses an order (with `refuseUnless`) if the offer has ended, is sold out or is of no use to the player. It must not change anything. */
  check?(actor: Actor): void;
  /** Returns what the player has chosen for the package. The order keeps it, so that a later choice belongs to later orders. */
  choice?(actor: Actor): readonly number[];
  /**
   * Returns when the day or the edition ends to which the orders of this moment belong. One that is paid later brings what it would have
   * brought by then, and counts nowhere.
   */
  until?(actor: Actor): number | undefined;
  /**
   * Returns whether nothing is left for an order that is being paid, because the player has bought it in the meantime. He then gets the
   * price in diamonds. Without this function, whatever `check` refuses counts as sold out.
   */
  isSoldOut?(actor: Actor, order: Ordered): boolean;
  /**
   * Called when the package is paid, and also as a trial for each order that is still open at `until`. It may change nothing but the
   * player's own data, because a trial puts back only those.
   */
  deliver?(actor: Actor, order: Ordered): void;
}

export interface Payment {
  readonly packageId: number;
  /** The price, in units of money. */
  readonly money: number;
  /** The price in diamonds, which counts for the VIP levels. */
  readonly worth: number;
  /** Whether this is the player's first payment. */
  readonly isFirst: boolean;
}

/** The offers by package id: `adds: [offers.add(MONTH_CARD, { check, deliver })]`. A package without an offer can always be bought. */
export const offers = new Cases<Offer>('paid package');
/** Raised after every payment, when the goods are given and the totals updated. */
export const paid = new Signal<[payment: Payment]>('paid');

/** Older orders have no choice. They get the player's current one or, after the end, the first that is of use. */
export type OpenOrder = Omit<Ordered, 'choice'> & Partial<Pick<Ordered, 'choice'>> & { readonly idPlayer: number };

/** The status in `OrderSuc` that means success. */
const PAID = 5;
const FIRST_PURCHASE_BONUS = 4;
/** The client checks its orders after this time. If it has made several by then, it only names the last one. */
const CHECKED_AFTER_S = 5;

/** The open orders by number. An order is removed only when it is paid: so none is paid twice, and none in vain. */
const openOrders = realmPart('shop/orders', (): Record<number, OpenOrder | undefined> => ({}));
/** How often the player has bought each package. */
const purchases = playerPart('shop/purchases', (): Record<number, number> => ({}));

export const purchasesOf = ({ player }: Actor, packageId: number): number => purchases.of(player)[packageId] ?? 0;

/** A copy, since the player may change his choice before he pays. */
const choiceOf = (actor: Actor, packageId: number): readonly number[] => [...(offers.find(actor.server, packageId)?.choice?.(actor) ?? [])];

export function tellPurchases(actor: Actor): void {
  const log = Object.entries(purchases.of(actor.player)).map(([packageId, num]) => ({ packageId: Number(packageId), num }));
  actor.send(parseRechargeLog, log);
}

function rowOf({ tables }: GameServer, packageId: number): s_rmbpackage_lev_item {
  const row = tables.row<s_rmbpackage_lev_item>('s_rmbpackage_lev', { sk_lev_id: packageId });
  refuseUnless(row, `no package ${packageId}`);
  return row;
}

const numbered = (id: number) => ({ order: Long.fromNumber(id), orderText: String(id), count: 1 });

/** Creates an order. Its price comes from the table, not from the client. */
export function makeOrder(actor: Actor, packageId: number): void {
  const { server, player } = actor;
  const { sk_rmb, sk_package } = rowOf(server, packageId);
  offers.find(server, packageId)?.check?.(actor);
  refuseNeedless(actor, packageOf(server, sk_package));

  const id = server.newId();
  openOrders.of(server)[id] = { idPlayer: player.id, ...orderNow(actor, packageId) };
  actor.send(wire.OnQueryOrderRet, { ...numbered(id), packageId, amount: sk_rmb });
}

/** Pays an order if it is open and belongs to this player. If its goods cannot be given, it stays open and gives nothing. */
function payOrder(actor: Actor, id: number): void {
  const orders = openOrders.of(actor.server);
  const order = orders[id];
  if (order?.idPlayer !== actor.player.id) return;
  const { packageId } = order;
  actor.runWhole(() => {
    // This is sent before the goods, because the client recognises a first recharge by its old total.
    actor.send(wire.OrderSuc, { ...numbered(id), status: PAID, packageId, amount: rowOf(actor.server, packageId).sk_rmb });
    grant(actor, { choice: choiceOf(actor, packageId), ...order });
  });
  delete orders[id];
}

/** Pays an order that the client has checked, and those that it has made just before. */
export function payChecked(actor: Actor, id: number): void {
  const { server, player } = actor;
  const orders = openOrders.of(server);
  const checked = orders[id];
  if (checked?.idPlayer !== player.id) return;
  for (const [other, order] of Object.entries(orders)) {
    const earlier = checked.madeAt - (order?.madeAt ?? 0);
    // An order that fails must not take back those that are paid already.
    if (earlier >= 0 && earlier <= CHECKED_AFTER_S) server.guarded(`order ${other}`, () => payOrder(actor, Number(other)));
  }
}

/** Pays an order for which the channel has received money. The order's name is "server-number". */
export function takePayment(servers: readonly GameServer[], { order: name, goods }: ChannelPayment): void {
  const [idServer, id] = name.split('-').map(Number);
  const server = servers.find((listed) => listed.id === idServer);
  const order = server && openOrders.of(server)[id];
  if (order?.packageId !== goods || !server) return;
  server.world.catchUp();
  const actor = server.actorOf(order.idPlayer);
  if (actor) payOrder(actor, id);
}

/** All orders that are not paid yet. */
export const unpaidOrders = (server: GameServer): OpenOrder[] => Object.values(openOrders.of(server)).flatMap((order) => order ?? []);

const orderNow = (actor: Actor, packageId: number): Ordered => ({
  packageId,
  madeAt: actor.now,
  choice: choiceOf(actor, packageId),
});

/** Gives everything that a payment brings. No order is needed. */
export const grantPackage = (actor: Actor, packageId: number): void => grant(actor, orderNow(actor, packageId));

function grant(actor: Actor, order: Ordered): void {
  const { packageId } = order;
  const row = rowOf(actor.server, packageId);
  const money = row.sk_rmb / CENTS;
  const payment = { packageId, money, worth: money * DIAMONDS_A_UNIT, isFirst: !attributeOf(actor.player, Attr.rechargeTotal) };
  handOver(actor, row, payment, order);

  purchases.of(actor.player)[packageId] = purchasesOf(actor, packageId) + 1;
  addToAttribute(actor, Attr.rechargedEMoney, payment.worth);
  addToAttribute(actor, Attr.rechargeTotal, money);
  addToAttribute(actor, Attr.rechargedToday, money * 10); // in tenths of the money unit
  countDeed(actor, 'recharged', payment.worth);
  paid.raise(actor, payment);
  tellPurchases(actor);
}

/** Gives the goods of a paid package. If it was sold out since the order was made, the player gets the price in diamonds instead. */
function handOver(actor: Actor, row: s_rmbpackage_lev_item, { packageId, worth, isFirst }: Payment, order: Ordered): void {
  const offer = offers.find(actor.server, packageId);
  const { late } = order;
  const isNothingLeft = late ? !late.goods.length && !late.claims.length : !!offer && isSoldOut(actor, offer, order);
  if (isNothingLeft) {
    give(actor, [{ itemType: Item.diamonds, amount: worth }], GainGroup.itemUse);
    return;
  }
  const diamonds = { itemType: Item.diamonds, amount: diamondsOf(row, purchasesOf(actor, packageId)) };
  give(actor, [diamonds, ...packageOf(actor.server, row.sk_package)], isFirst ? GainGroup.firstRecharge : GainGroup.itemUse);
  if (!late) offer?.deliver?.(actor, order);
  if (late?.goods.length) give(actor, late.goods, GainGroup.popup);
  if (late?.claims.length)
    sendMail(actor, {
      title: row.sk_name,
      text: 'Your payment arrived after the end. This is what you had reached by then.',
      goods: late.claims,
    });
}

export function isSoldOut(actor: Actor, offer: Offer, order: Ordered): boolean {
  if (offer.isSoldOut) return offer.isSoldOut(actor, order);
  try {
    offer.check?.(actor);
    return false;
  } catch (error) {
    if (error instanceof Refusal) return true;
    throw error;
  }
}

function diamondsOf(row: Partial<s_rmbpackage_lev_item>, bought: number): number {
  const { sk_emoney = 0, sk_extra_emoney = 0, sk_first_reward, sk_first_extra_emoney = 0, sk_extra_emoney_times = 0 } = row;
  const usual = sk_emoney + sk_extra_emoney;
  if (sk_first_reward && !bought) return usual + FIRST_PURCHASE_BONUS * sk_emoney;
  return bought < sk_extra_emoney_times ? usual + sk_first_extra_emoney : usual;
}
