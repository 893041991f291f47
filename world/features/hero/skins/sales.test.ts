import { beforeEach, expect, it } from 'vitest';
import { USER_LIMIT_GIFT_TYPE } from '#game/ui/shop/limitedGifts/ZxLimitgiftMgr';
import { Attr } from '#wire/Attr';
import { Item } from '#wire/Item';
import { CreateQueryOrder, OnQueryOrderRet } from '#wire/MsgRMBThread';
import { CreateBuyItemReq, OnBuyItemRet } from '#wire/MsgShop2';
import { documents } from '#world/content/tables/documents';
import { linePacks } from '#world/features/activity/packs/activities';
import { limitedGifts, offerIdOf } from '#world/features/shop/limitedGifts/content';
import type { Actor } from '#world/game/Actor';
import type { GameServer } from '#world/game/GameServer';
import { amountOf, give, setAttribute } from '#world/game/goods';
import { Tables } from '#world/game/Tables';
import { RawClient } from '#world/game/testing/RawClient';
import { openServer } from '#world/game/testing/smallWorld';
import { wardrobe } from './wardrobe';

const MONDAY_NOON = Date.parse('2026-01-05T12:00:00+08:00');
const DAWN_ARMOUR = linePacks.find(({ title }) => title === 'Dawn Armour')?.packs?.[0].id ?? 0;
const {
  kind: BRIDAL,
  goods: bridalGoods,
  level,
} = limitedGifts.find(({ kind }) => kind === USER_LIMIT_GIFT_TYPE.card_skin) ?? limitedGifts[0];
const TAILORS_SKIN = { shopType: 218, goodsId: 2_180_001, count: 1, sn: 1 };

let server: GameServer;
let ada: RawClient;
let actor: Actor;

beforeEach(() => {
  server = openServer({ tables: new Tables(documents()), clock: () => MONDAY_NOON, ageDays: 70 });
  ada = new RawClient(server).enter(1001);
  const player = server.playerOfAccount(1001);
  if (!player) throw new Error('no player');
  actor = server.actor(player);
  setAttribute(actor, Attr.teamLevel, level);
});

it.each([
  ['in a pack of the wardrobe', DAWN_ARMOUR, Item.knightOfTheDawn],
  ['in a limited gift', offerIdOf(BRIDAL), bridalGoods[0][0]],
])('a skin %s cannot be ordered by somebody who holds its item', (_, packageId, skin) => {
  const order = () => ada.say(CreateQueryOrder, { packageId }).heard(OnQueryOrderRet).at(-1)?.packageId;
  expect(order()).toBe(packageId);
  give(actor, [{ itemType: skin, amount: 1 }]);
  expect(order()).toBe(0);
});

it('the tailor sells a skin once, and takes nothing for a second one', () => {
  give(actor, [{ itemType: Item.silkThread, amount: 1200 }]);
  const buy = () => ada.say(CreateBuyItemReq, TAILORS_SKIN).heard(OnBuyItemRet).at(-1)?.suc;
  const held = () => [Item.silkThread, Item.queenOfTheThaw].map((type) => amountOf(actor.player, type));
  wardrobe.of(actor.player).skinIds.push(Item.queenOfTheThaw);
  expect([buy(), held()]).toEqual([0, [1200, 0]]);
  wardrobe.of(actor.player).skinIds.pop();
  expect([buy(), held()]).toEqual([1, [700, 1]]);
});
