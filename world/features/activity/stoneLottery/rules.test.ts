import { beforeEach, expect, it } from 'vitest';
import type { s_lottery_stone_gift_item } from '#game/data/tables/s_lottery_stone_gift';
import { ALTAR_SHOP } from '#game/ui/activity/stoneLottery/altarShop';
import { StoneSlot } from '#game/ui/activity/stoneLottery/stones';
import { Item } from '#wire/Item';
import { LotteryStoneLotteryReq } from '#wire/MsgCommon';
import { UserRecord } from '#wire/UserRecord';
import { documents } from '#world/content/tables/documents';
import type { GameServer } from '#world/game/GameServer';
import { amountOf, give, packageOf } from '#world/game/goods';
import { Tables } from '#world/game/Tables';
import { RawClient } from '#world/game/testing/RawClient';
import { openServer } from '#world/game/testing/smallWorld';
import { shops } from '../../shop/goods/Shop';
import { setUserRecord } from '../frame/server';

let server: GameServer;

beforeEach(() => {
  server = openServer({ tables: new Tables(documents()) });
});

it('takes more wheel tokens for a stone with more stars, and none for a free spin', () => {
  const ada = new RawClient(server).enter(1001);
  const [session] = server.playing;
  give(session, [{ itemType: Item.wheelToken, amount: 100 }]);
  const priceOf = (stars: number, free: number) => {
    const before = amountOf(session.player, Item.wheelToken);
    setUserRecord(session, UserRecord.stoneLottery, { [StoneSlot.kind]: 1, [StoneSlot.stars]: stars });
    ada.say(LotteryStoneLotteryReq, { free });
    return before - amountOf(session.player, Item.wheelToken);
  };
  expect([1, 2, 3, 4].map((stars) => [priceOf(stars, 0), priceOf(stars, 1)])).toEqual([1, 2, 3, 5].map((price) => [price, 0]));
});

it('gives nothing that holds diamonds, because they buy wheel tokens without end', () => {
  const held = new Set<number>();
  const open = (itemType: number) => {
    if (held.has(itemType)) return;
    held.add(itemType);
    for (const item of server.tables.rowsWith('s_item_type', 'sk_id', itemType))
      for (const id of [item.sk_package_id, item.sk_multi_choice_package_id]) for (const good of packageOf(server, id)) open(good.itemType);
  };
  for (const { sk_gift, sk_replace_item } of server.tables.rows<s_lottery_stone_gift_item>('s_lottery_stone_gift'))
    for (const itemType of [sk_replace_item, ...packageOf(server, sk_gift).map((good) => good.itemType)]) open(itemType);
  const wares = shops.all(server).find(({ type }) => type === ALTAR_SHOP.shopType)?.wares;
  for (const { items } of Array.isArray(wares) ? wares : []) for (const [itemType] of items) open(itemType);
  expect(held).toContain(Item.heroChest);
  expect([Item.diamonds, Item.boundDiamonds].filter((itemType) => held.has(itemType))).toEqual([]);
});
