import { expect } from 'vitest';
import { E_KATA_PKG_TYPE } from '#game/ui/kata/cards/KataInfo';
import { Attr } from '#wire/Attr';
import { Item } from '#wire/Item';
import { setAttribute } from '#world/game/goods';
import type { Gamer } from '#world/game/testing/Gamer';
import { road } from '#world/game/testing/road';
import { COBRA, kataCard } from '../cards/kinds';
import { cardsIn } from '../cards/store';
import { openKataPage, withKata } from '../cards/testing';

const inBag = (player: Gamer) => cardsIn(player.session, E_KATA_PKG_TYPE.bag).filter(Boolean);
const start = { level: 30, prepare: withKata([], []) };

async function openDraw(player: Gamer): Promise<void> {
  await openKataPage(player);
  await player.tap('WndKataMain', 'btnLottery');
}

road('draws fill the bag and earn points', { ...start, items: { [Item.diamonds]: 1000 } }, async (player) => {
  await openDraw(player);
  await player.tap('WndKataLottery', 'btnLottery10');
  await player.tap('WndKataLottery', 'btnLottery1');
  await player.closeRewards();
  expect([player.gains(), inBag(player).length]).toEqual([{ [Item.diamonds]: -400, [Item.kataPoints]: 30 }, 9]);
  await player.wait(2000);
  await player.tap('WndKataLottery', 'btnLottery1');
  await player.closeRewards();
  expect([player.gains(), player.text('WndKataLottery', 'box_val')]).toEqual([{ [Item.diamonds]: -150, [Item.kataPoints]: 10 }, '40/100']);
  await player.wait(2000);
  await player.tap('WndKataLottery', 'btnLottery1');
  expect([player.gains(), player.tips()]).toEqual([{}, ['There is no room for the cards.']]);
});

road('points buy the chosen card, from VIP 1', { ...start, items: { [Item.kataPoints]: 250 } }, async (player) => {
  const cobra = kataCard(COBRA, 7);
  await openDraw(player);
  await player.sees('WndKataLottery', /x2/);
  await player.tap('WndKataLottery', 'g_box');
  await player.tap('WndKataLotteryBox', 'btnGet');
  expect(player.tips()).toEqual(['Boxes can be claimed from VIP 1.']);
  setAttribute(player.session, Attr.vipLevel, 1);
  await player.tap('WndKataLotteryBox', 'list', { itemType: cobra }, 'btnSel');
  await player.tap('WndKataLotteryBox', 'btnGet');
  expect(await player.closeRewards()).toMatch(/Coiled Cobra/);
  await player.until(() => !player.windows.includes('WndKataLotteryBox'));
  expect([player.gains(), inBag(player)]).toEqual([{ [Item.kataPoints]: -100 }, [cobra]]);

  await player.relogin();
  await openDraw(player);
  await player.sees('WndKataLottery', /x1/);
  expect(player.text('WndKataLottery', 'box_val')).toBe('150/100');
});
