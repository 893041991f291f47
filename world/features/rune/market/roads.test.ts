import { expect } from 'vitest';
import type { WickedAuctionGoods, WickedEquipGood } from '#game/ui/rune/market/marketEntries';
import type { WickedEquipInfo } from '#game/ui/rune/wicked/WickedEquipInfo';
import { Item } from '#wire/Item';
import * as wire from '#wire/MsgCommon';
import type { Gamer } from '#world/game/testing/Gamer';
import { road } from '#world/game/testing/road';
import { tapInVain } from '#world/game/testing/tapInVain';
import { inscriptions } from '../inscriptions/things';
import { openInVoid, piecesHeld } from '../wicked/testing';
import { letResidentBuy } from './offers';

const [MARKET, WAREHOUSE, PIECE, MARK] = ['WndVoidExchange', 'WndVoidWareHouse', 'WndTipWickedEquip', 'WndTipInscription'];
const REFUSED = 'That did not work. Please try again.';
const [VIGOUR, FURY] = inscriptions.map(({ type }) => type);

const goodsShown = (player: Gamer) => (player.items(MARKET, 'list') as { entry: WickedEquipGood }[]).map(({ entry }) => entry);
/** What a player can get for a piece. */
const highestPrice = (score: number) => Math.floor(score * 0.15);

road('a piece is bought, another is sold, and the log has both under its dot', { veteran: true }, async (player) => {
  await openInVoid(player, 'btnExchange');
  await player.sees(MARKET, 'list', 5);
  player.gains();
  const firstPage = goodsShown(player);
  const cheap = firstPage.filter(({ Price, WickEquipInfo }) => Price < highestPrice(WickEquipInfo.score));
  expect(cheap, 'they could be sold again at a profit').toEqual([]);
  await player.tap(MARKET, 'btnRight');
  expect(player.text(MARKET, 'page')).toBe('2/5');
  expect(goodsShown(player)[0].Id).toBeGreaterThan(firstPage[5].Id);
  await player.picture('goods');
  const profession = firstPage[0].GetProfession();
  await player.tap(MARKET, `btnLimit${profession}`);
  expect(new Set(goodsShown(player).map((goods) => goods.GetProfession()))).toEqual(new Set([profession]));

  const [{ Id, Price, WickEquipInfo }] = goodsShown(player);
  await player.tap(MARKET, 'list', 0);
  await player.picture('a piece to buy');
  await player.tap(PIECE, 'btnBuy');
  await player.closeRewards();
  expect(player.gains()).toEqual({ [Item.voidCoins]: -Price });
  expect(piecesHeld(player).find(({ idEquip }) => idEquip === Id)).toMatchObject({ bind: 0, realScore: WickEquipInfo.score });

  await player.tap(MARKET, 'btnEnt1');
  await player.tap(MARKET, 'list', 0, 'g_add');
  await player.sees(WAREHOUSE, 'list', 4);
  const [{ idEquip, score }] = player.items(WAREHOUSE, 'list') as WickedEquipInfo[];
  await player.tap(WAREHOUSE, 'list', 0);
  for (let i = 0; i < 6; i++) await player.tap(PIECE, 'btnSellAdd');
  await player.picture('a piece to offer');
  await player.tap(PIECE, 'btnSell');
  expect(player.items(WAREHOUSE, 'list')).toHaveLength(4);
  await player.close(WAREHOUSE);
  await player.picture('an offer');
  await player.pass({ minutes: 2 });
  await player.wait(500);
  const proceeds = highestPrice(score);
  expect([player.gains(), player.tips()]).toEqual([{ [Item.voidCoins]: proceeds }, [`Void Coins x${proceeds}`]]);
  expect(piecesHeld(player).map((piece) => piece.idEquip)).not.toContain(idEquip);

  await player.relogin();
  await openInVoid(player, 'btnExchange');
  await player.sees(MARKET, 'flag2');
  await player.tap(MARKET, 'btnEnt2');
  expect([0, 1].map((row) => player.text(MARKET, 'list', row, 'sale_state'))).toEqual(['Sold', 'Bought']);
  await player.picture('the log');
  await player.tap(MARKET, 'btnEnt0');
  expect(player.shows(MARKET, 'flag2')).toBe(false);

  await player.relogin({ days: 31 });
  await player.decline();
  await openInVoid(player, 'btnExchange');
  await player.tap(MARKET, 'btnEnt2');
  expect(player.rows(MARKET, 'list')).toEqual([]);
});

road('what was refused by the market costs nothing, and the player is told', { veteran: true }, async (player) => {
  const outcome = () => [player.tips(), player.gains()];
  await openInVoid(player, 'btnExchange');
  await player.sees(MARKET, 'list', 5);
  player.gains();
  await player.tap(MARKET, 'list', 0);
  letResidentBuy(player.server, goodsShown(player)[0].Id);
  await player.tap(PIECE, 'btnBuy');
  expect(outcome()).toEqual([['This is no longer on sale.'], {}]);

  await player.tap(MARKET, 'btnEnt1');
  await player.tap(MARKET, 'btn2');
  await player.tap(MARKET, 'list', 0, 'g_add');
  await player.wait(5000);
  await player.tap(WAREHOUSE, 'list', 0);
  await tapInVain(player, player.record, { items: {} }, MARK, 'btnSel0');
  expect(outcome()).toEqual([[REFUSED], {}]);
});

road('the price of a bid follows the bids of others, until one of them buys the inscription', { veteran: true }, async (player) => {
  const bob = player.meet('bob', { veteran: true });
  const bids = (price: number) => bob.say(wire.WickedAuctionAddPriceReq, { id: auction.Id, price });
  await openInVoid(player, 'btnExchange');
  player.gains();
  await player.tap(MARKET, 'btnEnt3');
  const [{ entry: auction }] = player.items(MARKET, 'list') as { entry: WickedAuctionGoods }[];
  await player.tap(MARKET, 'list', 0);
  expect(player.text(MARK, 'addNum')).toBe('170');
  bids(170);
  await player.until(() => player.text(MARK, 'addNum') === '190');
  await player.tap(MARK, 'btnAdd');
  expect([player.gains(), player.tips()]).toEqual([{ [Item.voidCoins]: -190 }, ['Your bid is the highest.']]);

  await player.tap(MARKET, 'list', 0);
  await player.tap(MARK, 'btnAdd');
  expect(await player.decline()).toMatch(/^Yours is the highest bid/);
  bids(210);
  await player.until(() => player.text(MARK, 'addNum') === '230');
  player.world.gameLine.delay = 500;
  await player.tap(MARK, 'btnAdd');
  bids(230);
  player.world.gameLine.delay = 5;
  await player.until(() => player.text(MARK, 'addNum') === '250');
  await player.wait(1000);
  expect([player.gains(), player.tips()]).toEqual([{}, ['Somebody has bid meanwhile.']]);
  bids(300);
  await player.until(() => !player.windows.includes(MARK));
  expect([player.gains(), player.tips()]).toEqual([{}, ['This is no longer on sale.']]);
});

road('a bid on what was bought while the list was on its way closes its window', { veteran: true }, async (player) => {
  const bob = player.meet('bob', { veteran: true });
  await openInVoid(player, 'btnExchange');
  player.gains();
  await player.tap(MARKET, 'btnEnt3');
  const [{ entry: auction }] = player.items(MARKET, 'list') as { entry: WickedAuctionGoods }[];
  await player.tap(MARKET, 'list', 0);
  player.world.gameLine.delay = 60;
  for (const price of [170, 300]) bob.say(wire.WickedAuctionAddPriceReq, { id: auction.Id, price });
  await player.wait(1000);
  await player.tap(MARK, 'btnAdd');
  await player.until(() => !player.windows.includes(MARK));
  expect([player.gains(), player.tips()]).toEqual([{}, ['Somebody has bid meanwhile.', 'This is no longer on sale.']]);
});

road('an inscription is bid on and bought out, and another is auctioned', { veteran: true }, async (player) => {
  await openInVoid(player, 'btnExchange');
  player.gains();
  await player.tap(MARKET, 'btnEnt3');
  await player.tap(MARKET, 'list', 0);
  await player.picture('a bid');
  await player.tap(MARK, 'btnAdd');
  await player.sees(MARKET, 'list', 0, 'img_join');
  expect(player.gains()).toEqual({ [Item.voidCoins]: -170 });
  await player.picture('auctions');
  await player.tap(MARKET, 'btnCamp2');
  await player.tap(MARKET, 'list', 0);
  await player.tap(MARK, 'btnBuy');
  expect(player.tips()).toEqual(['Your bid is the highest.', 'Mark of Fury x1', 'The inscription is yours.']);
  expect(player.gains()).toEqual({ [Item.voidCoins]: -300, [FURY]: 1 });

  await player.tap(MARKET, 'btnEnt1');
  await player.tap(MARKET, 'btn2');
  await player.tap(MARKET, 'list', 0, 'g_add');
  await player.sees(WAREHOUSE, 'list', 5);
  await player.picture('inscriptions to offer');
  await player.tap(WAREHOUSE, 'btnLimitAttr1');
  await player.tap(WAREHOUSE, 'list', 0);
  for (let i = 0; i < 3; i++) await player.tap(MARK, 'btnAdd0');
  expect([player.text(MARK, 'sel_num0'), player.shows(MARK, 'btnAdd0')]).toEqual(['150', false]);
  await player.picture('a starting price');
  await player.tap(MARK, 'btnSel0');
  await player.close(WAREHOUSE);
  expect([player.text(MARKET, 'list', 0, 'price'), player.gains()]).toEqual(['150', { [VIGOUR]: -1 }]);
  await player.pass({ minutes: 2 });
  await player.tap(MARKET, 'btnEnt2');
  await player.tap(MARKET, 'btn4');
  expect([0, 1].map((row) => player.text(MARKET, 'list', row, 'sale_state'))).toEqual(['Sold', 'Bought']);
  expect(player.gains()).toEqual({ [Item.voidCoins]: 170 });
});
