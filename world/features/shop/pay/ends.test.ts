import { expect, it } from 'vitest';
import type { s_rmbpackage_lev_item } from '#game/data/tables/s_rmbpackage_lev';
import { MINUTE_S } from '#platform/time/durations';
import { type Goods, gainsBetween, goodsCounter } from '#tools/soak/shared/goods';
import { Act } from '#wire/Act';
import { Attr } from '#wire/Attr';
import { Item } from '#wire/Item';
import { CreateOperateAct } from '#wire/MsgKVRE';
import { documents } from '#world/content/tables/documents';
import { packsOf } from '#world/features/activity/frame/calendar/Activity';
import { callFor } from '#world/features/activity/frame/calendar/lastCall';
import { activitiesOf, editionOf } from '#world/features/activity/frame/calendar/state';
import { runOf, setOff } from '#world/features/activity/frame/server';
import { leadGuild } from '#world/features/guild/home/testing';
import type { Actor } from '#world/game/Actor';
import { nextTimeOfDay } from '#world/game/calendar';
import { countDeed } from '#world/game/deeds';
import { joined, setAttribute } from '#world/game/goods';
import { leftoversOf, mailLeftovers } from '#world/game/leftovers';
import { mailbox } from '#world/game/mail';
import { Tables } from '#world/game/Tables';
import { RawClient } from '#world/game/testing/RawClient';
import { openServer } from '#world/game/testing/smallWorld';
import { grantPackage, makeOrder, offers, takePayment } from './orders';
import { CENTS, DIAMONDS_A_UNIT } from './packages';

/** On this Monday, editions of one and of two weeks begin. */
const MONDAY = Date.parse('2026-01-05T12:00:00+08:00');
const NIGHTS = 14;
/** Every payment adds to these. */
const TOTALS: readonly number[] = [Attr.rechargeTotal, Attr.rechargedToday, Attr.rechargedEMoney, Attr.vipLevel];

type Row = s_rmbpackage_lev_item & { sk_lev_id: number };

const tables = new Tables(documents());
const countGoods = goodsCounter(tables);
const server = openServer({ tables, clock: () => MONDAY, ageDays: 70 });
/** The packs of activities by package id, with their activities. */
const packs = new Map(
  activitiesOf(server).flatMap((activity) => packsOf(activity).map((pack) => [pack.id, { ...pack, activity }] as const)),
);

/** Somebody who can buy everything, and has reached steps of the passes. */
function newBuyer(): Actor {
  const client = new RawClient(server).enter(1001);
  const buyer = server.actor(server.players[0]);
  setAttribute(buyer, Attr.teamLevel, 60);
  setAttribute(buyer, Attr.vipLevel, 10);
  leadGuild(buyer);
  for (const id of [Act.backGift, ...[...packs.values()].map(({ activity }) => activity.id)]) if (!runOf(buyer, id)) setOff(buyer, id);
  client.say(CreateOperateAct, { ActID: Act.backGift, param1: Item.heroChest });
  for (const deed of ['dailyPoints', 'dayPlayed', 'quickFight'] as const) countDeed(buyer, deed, 100);
  mailLeftovers(buyer, leftoversOf);
  return buyer;
}

function twinOf({ player }: Actor): Actor {
  const id = server.newRoleId();
  server.realm.players[id] = { ...structuredClone(player), id, uid: id };
  return server.actor(server.realm.players[id]);
}

function isOnSale(actor: Actor, packageId: number): boolean {
  try {
    offers.find(server, packageId)?.check?.(actor);
    return true;
  } catch {
    return false;
  }
}

/** The packages of the same activity. */
const soldWith = (packageId: number): number[] => {
  const activity = packs.get(packageId)?.activity;
  return activity ? packsOf(activity).map(({ id }) => id) : [packageId];
};

/** A twin who has bought what is sold before this package. Undefined if it is not on sale today. */
function twinWhoMayBuy(buyer: Actor, packageId: number): Actor | undefined {
  const twin = twinOf(buyer);
  for (const earlier of soldWith(packageId)) if (!isOnSale(twin, packageId)) grantPackage(twin, earlier);
  if (isOnSale(twin, packageId)) return twin;
  delete server.realm.players[twin.player.id];
  return undefined;
}

/** Makes an order, and returns a function that pays it. */
function order(actor: Actor, goods: number): () => void {
  makeOrder(actor, goods);
  const number = Object.keys(server.realm.parts['shop/orders'] ?? {}).at(-1);
  return () => takePayment([server], { order: `${server.id}-${number}`, goods, rmb: 0 });
}

/** What a payment brings, with all that it lets the player claim. */
function gainsOf(actor: Actor, packageId: number, pay: () => void): Goods {
  const owned = (): Goods => {
    callFor(actor, packs.get(packageId)?.activity.id ?? 0);
    const held = Object.entries(countGoods(actor.player)).map(([type, amount]) => ({ itemType: Number(type), amount }));
    const all = joined([...held, ...mailbox.of(actor.player).mails.flatMap(({ goods }) => goods)]);
    return Object.fromEntries(all.flatMap(({ itemType, amount }) => (TOTALS.includes(itemType) ? [] : [[itemType, amount]])));
  };
  const before = owned();
  pay();
  return gainsBetween(before, owned());
}

/**
 * Two twins order a package twice. One of them pays the first order at once. The returned function pays the others, and tells whether the
 * shop then has other packages on sale.
 */
function orderTwice(punctual: Actor, { sk_lev_id: id, sk_name: name, sk_rmb }: Row): () => boolean {
  const late = twinOf(punctual);
  const [first, second, lateFirst, lateSecond] = [punctual, punctual, late, late].map((actor) => order(actor, id));
  const goods = gainsOf(punctual, id, first);
  return () => {
    const onSale = () => String(soldWith(id).filter((packageId) => isOnSale(late, packageId)));
    const before = onSale();
    const gains = gainsOf(late, id, lateFirst);
    const isCounted = onSale() !== before;
    if (isOnSale(late, id)) order(late, id)();
    expect.soft([gains, gainsOf(late, id, lateSecond)], name).toEqual([goods, goods]);
    // If the first one was the last, the second brings its price in diamonds.
    expect.soft([goods, { [Item.diamonds]: (sk_rmb / CENTS) * DIAMONDS_A_UNIT }], name).toContainEqual(gainsOf(punctual, id, second));
    for (const { player } of [punctual, late]) delete server.realm.players[player.id];
    return isCounted;
  };
}

it('brings what was ordered in the last minute of a day or an edition, while the next one sells as if nothing had happened', () => {
  const buyer = newBuyer();
  const tried = new Set<number>();
  const counted: string[] = [];
  let unpaid: { until: number; name: string; payLate: () => boolean }[] = [];
  for (let night = 0; night < NIGHTS; night++) {
    const midnight = nextTimeOfDay(server.now, 0);
    server.world.pass(midnight - MINUTE_S - server.now);
    for (const row of tables.rows<Row>('s_rmbpackage_lev')) {
      const { sk_lev_id: id, sk_name: name } = row;
      const until = offers.find(server, id)?.until?.(buyer);
      const pack = packs.get(id);
      const isLastDay = !!pack && editionOf(server, pack.activity, buyer)?.end === midnight;
      const isDue = tried.has(id) ? isLastDay && pack.daily : isLastDay || pack?.daily || until === midnight;
      const twin = until && isDue && twinWhoMayBuy(buyer, id);
      if (!twin) continue;
      tried.add(id);
      unpaid.push({ until: pack?.daily ? midnight : until, name, payLate: orderTwice(twin, row) });
    }
    server.world.pass(2 * MINUTE_S);
    for (const { until, name, payLate } of unpaid) if (until <= server.now && payLate()) counted.push(name);
    unpaid = unpaid.filter(({ until }) => until > server.now);
  }
  // The armour is a skin, of which nobody needs two. The others had opened nothing, and are now open in the new edition.
  expect(counted).toEqual(['Dawn Armour', 'Second Die', 'Eudemon Order']);
});
