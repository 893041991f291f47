import { beforeEach, expect, it } from 'vitest';
import { DAILY_PACKS as ARENA_PACKS } from '#game/ui/activity/eudemonArena/arenaActs';
import { USER_LIMIT_GIFT_TYPE } from '#game/ui/shop/limitedGifts/ZxLimitgiftMgr';
import { DAY_S, HOUR_S } from '#platform/time/durations';
import { Act } from '#wire/Act';
import { Attr } from '#wire/Attr';
import { Item } from '#wire/Item';
import { CreateActivityReceiveGift } from '#wire/Msgh5new';
import { CreateOperateAct } from '#wire/MsgKVRE';
import * as wire from '#wire/MsgRMBThread';
import { CreateUserRecvGiftReq } from '#wire/MsgT7VQ2';
import { pieceOf } from '#world/content/ids';
import { documents } from '#world/content/tables/documents';
import { PACKAGE as BACK_GIFT } from '#world/features/activity/backGift/activities';
import { CUSTOM_GIFT, PACKAGE as CUSTOM_PACKAGE } from '#world/features/activity/customGift/activities';
import { activities as dailyActivities } from '#world/features/activity/cyclicPacks/activities';
import { DAY_PACKS } from '#world/features/activity/eudemonArena/activities';
import { packsOf } from '#world/features/activity/frame/calendar/Activity';
import { lineIdOf } from '#world/features/activity/frame/records';
import { advanceAct, setOff } from '#world/features/activity/frame/server';
import { STAGES } from '#world/features/activity/orders/content';
import { ids as orderIds } from '#world/features/activity/packOrders/activities';
import { activities as passes, WISH_PASS } from '#world/features/activity/passes/activities';
import { MONEY_TIERS, activities as tierActivities } from '#world/features/activity/tieredPacks/activities';
import { HUNT, STEP_PACK } from '#world/features/activity/treasureHunt/activities';
import { dailyPacks, packageIdOf } from '#world/features/shop/recharge/packs';
import type { Actor } from '#world/game/Actor';
import { countDeed } from '#world/game/deeds';
import type { GameServer } from '#world/game/GameServer';
import { amountOf, give, joined, setAttribute } from '#world/game/goods';
import { mailbox } from '#world/game/mail';
import { Tables } from '#world/game/Tables';
import { RawClient } from '#world/game/testing/RawClient';
import { openServer } from '#world/game/testing/smallWorld';
import { offerIdOf } from '../limitedGifts/content';
import { GIFT_BAG_PACKAGE } from '../packs/content';
import { takePayment } from './orders';

const MONDAY = Date.parse('2026-01-05T23:50:00+08:00');
const KAEDE = pieceOf(102100);
const LIMITED_GIFT = offerIdOf(USER_LIMIT_GIFT_TYPE.card_star);
const DAILY_PACK = packageIdOf(dailyPacks[0]);
const BREAKFAST = dailyActivities.flatMap(packsOf)[0].id;
const [{ id: WISH_PACKAGE }] = passes.filter(({ id }) => id === WISH_PASS).flatMap(packsOf);
const TIERS = tierActivities.filter(({ id }) => id === MONEY_TIERS).flatMap(packsOf);

const tables = new Tables(documents());
let server: GameServer;
let ada: RawClient;

beforeEach(() => {
  server = openServer({ tables, clock: () => MONDAY, ageDays: 70 });
  ada = new RawClient(server).enter(1001);
});

function actor(): Actor {
  const player = server.playerOfAccount(1001);
  if (!player) throw new Error('no player');
  return server.actor(player);
}

const order = (packageId: number) => ada.say(wire.CreateQueryOrder, { packageId }).heard(wire.OnQueryOrderRet).at(-1);
const pay = (made: ReturnType<typeof order>) =>
  takePayment([server], { order: `${server.id}-${made?.orderText}`, goods: made?.packageId ?? 0, rmb: 0 });

/** What the player gets of these items, also by mail. */
function gainsOf(types: readonly number[], run: () => void): number[] {
  const mailed = () => joined(mailbox.of(actor().player).mails.flatMap(({ goods }) => goods));
  const amountMailed = (type: number) => mailed().find(({ itemType }) => itemType === type)?.amount ?? 0;
  const held = () => types.map((type) => amountOf(actor().player, type) + amountMailed(type));
  const before = held();
  run();
  return held().map((amount, i) => amount - before[i]);
}

const choose = (ActID: number, ...[param1, param2, param3]: number[]) => void ada.say(CreateOperateAct, { ActID, param1, param2, param3 });

it.each([
  {
    name: 'a back gift',
    packageId: BACK_GIFT,
    choices: [[Item.queenOfTheThaw], [Item.heroChest]],
    act: Act.backGift,
    gains: { [Item.queenOfTheThaw]: [1, 0], [Item.heroChest]: [0, 5], [Item.diamonds]: [980, 980] },
  },
  {
    name: 'a custom gift',
    packageId: CUSTOM_PACKAGE,
    choices: [
      [Item.heroChest, Item.breakthroughStone, Item.gold],
      [Item.emberEgg, Item.twoHoursOfGold, Item.gold],
    ],
    act: CUSTOM_GIFT,
    gains: { [Item.heroChest]: [2, 0], [Item.breakthroughStone]: [600, 0], [Item.twoHoursOfGold]: [0, 6], [Item.diamonds]: [680, 680] },
  },
])('$name brings what was chosen when it was ordered, in any order and however late', ({ packageId, choices, act, gains }) => {
  setOff(actor(), Act.backGift);
  const made = choices.map((choice) => {
    choose(act, ...choice);
    return order(packageId);
  });
  server.world.pass(8 * DAY_S);
  order(DAILY_PACK);
  const types = Object.keys(gains).map(Number);
  const [second, first] = made.toReversed().map((one) => gainsOf(types, () => pay(one)));
  expect(types.map((_, i) => [first[i], second[i]])).toEqual(Object.values(gains));
});

it('what is sold out since the order brings its price in diamonds, and what has only ended its goods', () => {
  const types = [KAEDE, Item.breakthroughStone, Item.diamonds];
  setAttribute(actor(), Attr.teamLevel, 25);
  const [first, second] = [order(LIMITED_GIFT), order(LIMITED_GIFT)];
  server.world.pass(3 * HOUR_S);
  expect([first, second].map((made) => gainsOf(types, () => pay(made)))).toEqual([
    [30, 200, 300],
    [0, 0, 300],
  ]);
});

it("a gift bag that was in its last day, and yesterday's daily pack, which leaves today's", () => {
  give(actor(), [{ itemType: Item.travellersBag, amount: 1 }]);
  server.world.pass(6 * DAY_S);
  const [bag, pack] = [order(GIFT_BAG_PACKAGE), order(DAILY_PACK)];
  server.world.pass(3 * HOUR_S);
  expect(gainsOf([Item.recruitmentScroll, Item.twoHoursOfGold, Item.diamonds], () => pay(bag))).toEqual([2, 1, 180]);
  for (const made of [pack, order(DAILY_PACK)]) expect(gainsOf([Item.gold, Item.diamonds], () => pay(made))).toEqual([20_000, 10]);
  expect(order(DAILY_PACK)?.packageId).toBe(0);
});

it('a pass whose next stage has begun brings all that its own stage would have given', () => {
  const [stage] = STAGES;
  setAttribute(actor(), Attr.highestMap, stage.maps.at(-1) ?? 0);
  for (let taskId = 1; taskId <= stage.maps.length; taskId++) ada.say(CreateUserRecvGiftReq, { orderType: stage.type, taskId });
  const made = order(stage.packageId);
  server.world.pass(4 * DAY_S);
  expect(gainsOf([Item.boundDiamonds, Item.recruitmentScroll, Item.heroChest, Item.diamonds], () => pay(made))).toEqual([1350, 10, 1, 300]);
  expect(order(stage.packageId)?.packageId).toBe(0);
});

it('a pass that ends together with an offer, whose free rewards have been mailed by then', () => {
  setAttribute(actor(), Attr.teamLevel, 60);
  server.world.pass(4 * DAY_S);
  setOff(actor(), Act.artifactOrder);
  server.world.pass(2 * DAY_S);
  countDeed(actor(), 'dailyPoints', 100);
  const made = order(WISH_PACKAGE);
  server.world.pass(HOUR_S);
  expect(gainsOf([Item.gold, Item.boundDiamonds, Item.diamonds], () => pay(made))).toEqual([0, 700, 300]);
});

it('an order that an older world has saved brings the current choice and, after the end, something of use or its price in diamonds', () => {
  setOff(actor(), Act.backGift);
  setOff(actor(), MONEY_TIERS);
  choose(Act.backGift, Item.moonlitFox);
  const made = [BACK_GIFT, BACK_GIFT, TIERS[0].id, BREAKFAST].map(order);
  const saved = () => Object.values(server.realm.parts['shop/orders'] as object);
  for (const one of saved()) delete one.choice;
  const types = [Item.queenOfTheThaw, Item.moonlitFox, Item.breakthroughStone, Item.diamonds];
  expect(gainsOf(types, () => pay(made[0]))).toEqual([0, 1, 0, 980]);
  server.world.pass(8 * DAY_S);
  for (const one of saved()) delete one.late;
  expect(made.slice(1).map((one) => gainsOf(types, () => pay(one)))).toEqual([
    [1, 0, 0, 980],
    [0, 0, 0, 60],
    [0, 0, 10, 10],
  ]);
});

it('packs with a day or an order of their own, which are still sold in theirs after an old one is paid', () => {
  setAttribute(actor(), Attr.teamLevel, 60);
  const [firstDuel, secondDuel] = [11, 12].map(orderIds.row);
  server.world.pass(6 * DAY_S);
  pay(order(firstDuel));
  const late = [order(secondDuel), order(DAY_PACKS[6].id)];
  server.world.pass(HOUR_S);
  expect(late.map((made) => gainsOf([Item.recruitmentScroll, Item.emberEgg, Item.diamonds], () => pay(made)))).toEqual([
    [8, 0, 300],
    [0, 8, 60],
  ]);
  for (const packageId of [firstDuel, secondDuel, DAY_PACKS[0].id]) {
    const made = order(packageId);
    expect(made?.packageId).toBe(packageId);
    pay(made);
  }
  expect(gainsOf([Item.emberEgg], () => ada.say(CreateActivityReceiveGift, { lineId: lineIdOf(ARENA_PACKS, 0) }))).toEqual([2]);
});

it('a tier of an offer that has ended during the day, which is sold from its first tier on when it is renewed', () => {
  setOff(actor(), MONEY_TIERS);
  pay(order(TIERS[0].id));
  const late = order(TIERS[1].id);
  server.world.pass(72 * HOUR_S);
  setOff(actor(), MONEY_TIERS);
  expect(gainsOf([Item.gold, Item.diamonds], () => pay(late))).toEqual([150_000, 300]);
  for (const { id, price } of TIERS) expect(gainsOf([Item.gold], () => pay(order(id)))).toEqual([5000 * price]);
});

it('a step of the treasure hunt, which counts as long as the hunt goes on and leaves the step of the day, and the chest after its end', () => {
  const types = [Item.recruitmentScroll, Item.heroChest, Item.diamonds];
  advanceAct(actor(), HUNT, 5);
  const late = [order(STEP_PACK), order(STEP_PACK)];
  server.world.pass(HOUR_S);
  expect(gainsOf(types, () => pay(late[0]))).toEqual([1, 0, 60]);
  expect(order(STEP_PACK)?.packageId).toBe(STEP_PACK);
  server.world.pass(14 * DAY_S);
  expect(gainsOf(types, () => pay(late[1]))).toEqual([1, 1, 60]);
  expect(gainsOf(types, () => pay(order(STEP_PACK)))).toEqual([1, 0, 60]);
});
