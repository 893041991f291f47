import { expect } from 'vitest';
import { Item } from '#wire/Item';
import { road } from '#world/game/testing/road';
import { WORD_CARDS } from '../draws/things';
import { openActivity } from '../frame/testing';
import { comeBackAfter } from '../loginDays/testing';
import { buyOnce } from '../shops/testing';

const cards = (amount: number, count = 4) => Object.fromEntries(WORD_CARDS.slice(0, count).map((card) => [card, amount]));

road('word cards are traded', { level: 20, items: cards(2) }, async (player) => {
  await openActivity(player, 678);
  await player.tap('WndAct_WordCard', 'btnAct');
  await player.tap('WndAct_WordCardShop', 'list_goods', 1, 'g_shop');
  await buyOnce(player);
  expect(player.gains()).toEqual({ ...cards(-1), [Item.royalSummons]: 1 });
  await player.close('WndAct_WordCardShop');
  expect(player.text('WndAct_WordCard', 'lbl_item3')).toBe('1');
  await player.tap('WndAct_WordCard', 'detail');
  await player.sees('WndEudemonsMain');
});

road("the arena's egg is traded once an edition", { level: 40, items: cards(8) }, async (player) => {
  const [PAGE, SHOP] = ['WndAct_EudemonArenaWordCard', 'WndAct_EudemonArenaWordCardShop'];
  await openActivity(player, 2559);
  await player.tap(PAGE, 'btnAct');
  await player.tap(SHOP, 'list_goods', 0, 'g_shop');
  await buyOnce(player);
  expect(player.gains()).toEqual({ ...cards(-4, 3), [Item.frostEgg]: 1 });

  await comeBackAfter(player, 1);
  await openActivity(player, 2559);
  await player.tap(PAGE, 'btnAct');
  await player.tap(SHOP, 'list_goods', 0, 'g_shop');
  expect([player.tips().at(-1), player.gains()]).toEqual(['This is sold out.', {}]);
});
