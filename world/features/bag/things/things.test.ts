import { beforeEach, describe, expect, it } from 'vitest';
import { Attr } from '#wire/Attr';
import { GainGroup } from '#wire/GainGroup';
import { Item } from '#wire/Item';
import * as use from '#wire/MsgCard2';
import * as pieces from '#wire/Msgh5new';
import * as stacks from '#wire/MsgKVRE';
import * as bag from '#wire/MsgRoleAttr';
import * as parts from '#wire/MsgT7VQ2';
import { documents } from '#world/content/tables/documents';
import { GameServer } from '#world/game/GameServer';
import { setAttribute } from '#world/game/goods';
import { Tables } from '#world/game/Tables';
import { RawClient } from '#world/game/testing/RawClient';

const PIECE = 2100110;

let server: GameServer;
let ada: RawClient;
/** The contents of the bag, as the server has sent them. */
let held: Map<number, number>;
let equipment: { ID: number; TypeID: number }[];

beforeEach(() => {
  server = new GameServer({ id: 1, check: () => true, clock: () => 0, tables: new Tables(documents()) });
  ada = new RawClient(server).enter(1001);
  held = new Map(ada.heard(bag.parseItemAddList)[0].map(({ TypeID, amount }) => [TypeID, amount]));
  [equipment] = ada.heard(bag.parseEquipAddList);
  // Other features also give items and send messages at the login.
  ada.heard(use.LockGroup);
  ada.heard(bag.OnAttr);
});

const groups = () => ada.heard(use.LockGroup).map(({ group }) => group);
const amounts = () => ada.heard(bag.parseItemUpdate).map(({ TypeID, newValue }) => [TypeID, newValue - (held.get(TypeID) ?? 0)]);

describe('using things', () => {
  const open = (itemType: number, count: number, choice = 0) => {
    ada.say(use.CreateUSEITEM_REQ, { itemType, count, choice });
    return ada.heard(use.OnUSEITEMRet).map(({ suc }) => suc);
  };

  it('brings what the player has chosen', () => {
    expect([open(Item.chestOfChoice, 2, 1), groups(), amounts()]).toEqual([
      [1],
      [GainGroup.itemUse, 0],
      [
        [Item.chestOfChoice, -2],
        [Item.breakthroughStone, 100],
      ],
    ]);
  });

  it('draws one of the gifts, and tells it in the way of draws', () => {
    expect([open(Item.bagOfWonders, 1), groups()]).toEqual([[1], [GainGroup.randomGift, 0]]);
    expect(amounts()[0]).toEqual([Item.bagOfWonders, -1]);
  });

  it('pays the income of so many hours', () => {
    expect(open(Item.twoHoursOfGold, 3)).toEqual([1]);
    // Three items of two hours each on the first map.
    expect(ada.heard(bag.OnAttr).map(({ value }) => value)).toEqual([10_000 + 3 * 120 * 60]);
  });

  it.each([
    ['more than there is', Item.chestOfChoice, 99, 1],
    ['none', Item.chestOfChoice, 0, 1],
    ['without a choice', Item.chestOfChoice, 1, 0],
    ['what cannot be used', Item.breakthroughStone, 1, 0],
    ['what nobody knows', 999_999, 1, 0],
  ])('is refused: %s', (_what, itemType, count, choice) => expect([open(itemType, count, choice), amounts()]).toEqual([[0], []]));
});

it('pieces become a hero, as many as there are pieces for', () => {
  const compose = (count: number) => {
    ada.say(pieces.CreateItemComposeReq, { idCompose: 100110, count });
    return [ada.heard(pieces.OnItemComposeRet)[0].ok, ada.heard(use.parseCardInfoAdd).length, amounts()];
  };
  expect([compose(3), compose(0), compose(2)]).toEqual([
    [0, 0, []],
    [0, 0, []],
    [1, 2, [[PIECE, -60]]],
  ]);
});

describe('selling', () => {
  it('takes whole stacks or parts of them, and only what somebody buys', () => {
    ada.say(parts.ItemSellReq, { items: [{ itemType: PIECE, itemNum: 10 }] });
    ada.say(parts.ItemSellReq, { items: [{ itemType: PIECE, itemNum: 61 }] });
    ada.say(parts.ItemSellReq, { items: [{ itemType: Item.breakthroughStone, itemNum: 1 }] });
    expect(ada.heard(parts.OnItemSellRet).map(({ ok }) => ok)).toEqual([1, 0, 0]);
    ada.say(stacks.CreateSellItemReq, { itemTypes: [PIECE, PIECE] });
    expect(ada.heard(bag.parseItemDel)).toMatchObject([{ TypeID: PIECE }]);
  });

  it('takes equipment that is the player’s own, once', () => {
    const [{ ID }] = equipment;
    ada.say(pieces.CreateSellEquipReq, { IDs: [ID, ID] });
    ada.say(pieces.CreateSellEquipReq, { IDs: [ID] });
    ada.say(pieces.CreateSellEquipReq, { IDs: [1] });
    // A refusal is answered with an empty group.
    const { soldEquipment } = GainGroup;
    expect([ada.heard(pieces.parseEquipDel), groups()]).toMatchObject([[[{ ID }]], [soldEquipment, 0, soldEquipment, 0, soldEquipment, 0]]);
  });
});

it('more room costs more each time', () => {
  const buy = (buyType: number) => {
    ada.say(use.CreateSacrifice, { buyType, count: 1 });
    return ada.heard(use.OnSacrificeRet)[0].suc;
  };
  const bought = [35, 35, 35, 35, 35, 35, 99].map(buy);
  // The prices are 50, 100 and so on, so a thousand diamonds are enough for five.
  expect(bought).toEqual([1, 1, 1, 1, 1, 0, 0]);
  const changes = ada.heard(bag.OnAttr).map(({ value }) => value);
  expect(changes.slice(-2)).toEqual([1000 - 750, 5]);
  // From 200 places to 600, ten at a time.
  const [player] = server.players;
  setAttribute(server.actor(player), Attr.diamonds, 1_000_000);
  setAttribute(server.actor(player), Attr.equipBagExpansions, 39);
  expect([35, 35].map(buy)).toEqual([1, 0]);
});
