import { beforeEach, expect, it } from 'vitest';
import { ShopType } from '#game/ui/shop/goods/ShopType';
import { USER_LIMIT_GIFT_TYPE } from '#game/ui/shop/limitedGifts/ZxLimitgiftMgr';
import { Attr } from '#wire/Attr';
import { Item } from '#wire/Item';
import { CreateUSEITEM_REQ } from '#wire/MsgCard2';
import { UserSaintSkinActiveReq } from '#wire/MsgCommon';
import { CreateQueryOrder, OnQueryOrderRet } from '#wire/MsgRMBThread';
import { CreateBuyItemReq, OnBuyItemRet } from '#wire/MsgShop2';
import { CreateCardSkinActiveReq } from '#wire/MsgT7VQ2';
import { documents } from '#world/content/tables/documents';
import { linePacks } from '#world/features/activity/packs/activities';
import { recipeCase } from '#world/features/rune/wickedMaking/things';
import { findShop, restock, waresOf } from '#world/features/shop/goods/stock';
import { limitedGifts, offerIdOf } from '#world/features/shop/limitedGifts/content';
import type { Actor } from '#world/game/Actor';
import type { GameServer } from '#world/game/GameServer';
import { amountOf, give, setAttribute } from '#world/game/goods';
import { Tables } from '#world/game/Tables';
import { RawClient } from '#world/game/testing/RawClient';
import { openServer } from '#world/game/testing/smallWorld';
import { relicOf } from '../saints/content';

const MONDAY_NOON = Date.parse('2026-01-05T12:00:00+08:00');
const DAWN_ARMOUR = linePacks.find(({ title }) => title === 'Dawn Armour')?.packs?.[0].id ?? 0;
const {
  kind: BRIDAL,
  goods: bridalGoods,
  level,
} = limitedGifts.find(({ kind }) => kind === USER_LIMIT_GIFT_TYPE.card_skin) ?? limitedGifts[0];
const SKIN_SHOP = 218;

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

it.each([
  ['the tailor', 'a skin', SKIN_SHOP, Item.queenOfTheThaw, () => ada.say(CreateCardSkinActiveReq, { skinId: Item.queenOfTheThaw })],
  ['the supply shop', 'a relic', ShopType.talents, relicOf(1), () => ada.say(UserSaintSkinActiveReq, { nSkinType: 1 })],
  [
    'the void shop',
    'recipes',
    ShopType.wickedEquip,
    recipeCase(250),
    () => ada.say(CreateUSEITEM_REQ, { itemType: recipeCase(250), count: 1 }),
  ],
])('%s sells %s once, and takes nothing from somebody who holds or has used them', (_shop, _goods, shopType, itemType, use) => {
  const shop = findShop(actor, shopType);
  const ware = shop && waresOf(actor, shop).find(({ items }) => items[0][0] === itemType);
  if (!ware) throw new Error(`shop ${shopType} lacks ${itemType}`);
  const [coin, price] = ware.price[0];
  give(actor, [{ itemType: coin, amount: 3 * price }]);
  const before = amountOf(actor.player, coin);
  setAttribute(actor, Attr.saintsOpen, 1);
  const purchase = () => {
    const { serial: sn } = restock(actor, shop);
    const suc = ada.say(CreateBuyItemReq, { shopType, goodsId: ware.id, count: 1, sn }).heard(OnBuyItemRet).at(-1)?.suc;
    return [suc, (before - amountOf(actor.player, coin)) / price, amountOf(actor.player, itemType)];
  };
  expect(purchase()).toEqual([1, 1, 1]);
  expect(purchase()).toEqual([0, 1, 1]);
  use();
  expect(purchase()).toEqual([0, 1, 0]);
});
