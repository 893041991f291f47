import { beforeEach, expect, it } from 'vitest';
import { Attr } from '#wire/Attr';
import { Item } from '#wire/Item';
import * as wire from '#wire/MsgRMBThread';
import { documents } from '#world/content/tables/documents';
import type { GameServer } from '#world/game/GameServer';
import { Tables } from '#world/game/Tables';
import { RawClient } from '#world/game/testing/RawClient';
import { openServer, rulesOf } from '#world/game/testing/smallWorld';
import { offers, takePayment } from './orders';

/** A package that costs 68, brings 680 diamonds, and can be owned only once. */
const CARD = 65;

const tables = new Tables(documents());
let server: GameServer;
let ada: RawClient;
let now: number;

beforeEach(() => {
  now = 0;
  server = openServer({ tables, clock: () => now });
  ada = new RawClient(server).enter(1001);
});

const order = (packageId: number) => ada.say(wire.CreateQueryOrder, { packageId, amount: 1, count: 9 }).heard(wire.OnQueryOrderRet).at(-1);
const payAtChannel = (orderText = '', goods = CARD) => takePayment([server], { order: `${server.id}-${orderText}`, goods, rmb: 0 });
const attribute = (id: number) => server.playerOfAccount(1001)?.attributes[id] ?? 0;

it("makes an order at the table's price, and pays it once, for its own goods and its own player", () => {
  const made = order(CARD);
  expect(made).toMatchObject({ amount: 6800, count: 1 });
  payAtChannel(made?.orderText, 6);
  new RawClient(server).enter(1002).say(wire.CreateCheckOrder, { order: made?.order });
  expect(attribute(Attr.rechargeTotal)).toBe(0);

  payAtChannel(made?.orderText);
  payAtChannel(made?.orderText);
  ada.say(wire.CreateCheckOrder, { order: made?.order });
  expect([Attr.rechargeTotal, Attr.rechargedToday, Attr.rechargedEMoney, Attr.vipLevel].map(attribute)).toEqual([68, 680, 680, 2]);
});

it('gives only diamonds for an order whose offer has ended meanwhile, and makes no further one', () => {
  const [first, second] = [order(CARD), order(CARD)];
  payAtChannel(first?.orderText);
  const [diamonds, gold] = [Item.diamonds, Item.gold].map(attribute);
  payAtChannel(second?.orderText);
  expect([attribute(Attr.diamonds) - diamonds, attribute(Attr.gold) - gold]).toEqual([680, 0]);
  expect([order(CARD), order(424242)].map((made) => made?.packageId)).toEqual([0, 0]);
});

it('also pays what was ordered within five seconds before the order that the client checks', () => {
  const missed = order(3);
  now = 6000;
  order(1);
  now = 10_000;
  ada.say(wire.CreateCheckOrder, { order: order(2)?.order });
  expect(attribute(Attr.rechargeTotal)).toBe(6 + 30);
  ada.say(wire.CreateCheckOrder, { order: missed?.order });
  expect(attribute(Attr.rechargeTotal)).toBe(6 + 30 + 68);
});

it('leaves an order open and gives nothing of it while its goods cannot be given', () => {
  let isBroken = true;
  const deliver = () => {
    if (isBroken) throw new Error('no goods');
  };
  const rules = rulesOf({ broken: { adds: [offers.add(1, { deliver })] } }, 'shop/pay');
  server = openServer({ tables, rules });
  ada = new RawClient(server).enter(1001);
  const paid = () => [Attr.diamonds, Attr.rechargeTotal].map(attribute);
  const [, broken] = [order(2), order(1)];
  ada.say(wire.CreateCheckOrder, { order: broken?.order });
  expect([paid(), ada.heard(wire.OrderSuc).map(({ packageId }) => packageId)]).toEqual([[600, 30], [2]]);
  expect(() => payAtChannel(broken?.orderText, 1)).toThrow('no goods');
  expect(paid()).toEqual([600, 30]);

  isBroken = false;
  payAtChannel(broken?.orderText, 1);
  payAtChannel(broken?.orderText, 1);
  expect(paid()).toEqual([900, 36]);
});
