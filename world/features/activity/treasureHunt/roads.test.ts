import { expect } from 'vitest';
import { Item } from '#wire/Item';
import type { Gamer } from '#world/game/testing/Gamer';
import { road } from '#world/game/testing/road';
import { pay } from '../../shop/pay/testing';
import { advanceAct } from '../frame/server';
import { comeBackAfter } from '../loginDays/testing';
import { HUNT } from './activities';

const PAGE = 'WndHeavenTreasureHunt';

async function open(player: Gamer): Promise<void> {
  await player.tap('WndBattle', 'btnMap');
  await player.tap('WndMapEntrance', 'btnHavenTreasure');
}

async function buyStep(player: Gamer): Promise<void> {
  await open(player);
  await player.tap(PAGE, 'btnGet');
  await pay(player);
}

road('a purchase moves the runner, and the next waits for tomorrow', { level: 30 }, async (player) => {
  await buyStep(player);
  expect([player.windows.includes(PAGE), player.gains()]).toEqual([
    true,
    { [Item.diamonds]: 60, [Item.recruitmentScroll]: 1, [Item.breakthroughStone]: 100 },
  ]);
  await player.until(() => !player.windows.includes(PAGE));
  await player.until(() => !player.shows('WndMapEntrance', 'btnHavenTreasure'));
  await player.relogin({ days: 1 });
  expect(await player.decline()).toContain('chest is full');
  await player.tap('WndBattle', 'btnMap');
  await player.tap('WndMapEntrance', 'btnHavenTreasure');
  await player.sees(PAGE, /Steps to the chest: 6/);
});

road('the seventh step opens the chest', { level: 30, prepare: (actor) => advanceAct(actor, HUNT, 6) }, async (player) => {
  await buyStep(player);
  expect(player.gains()).toEqual({
    [Item.diamonds]: 60,
    [Item.recruitmentScroll]: 1,
    [Item.breakthroughStone]: 100,
    [Item.heroChest]: 1,
    [Item.royalSummons]: 2,
    [Item.gold]: 200000,
  });
  await player.relogin({ days: 1 });
  expect(await player.decline()).toContain('chest is full');
  await player.tap('WndBattle', 'btnMap');
  await player.tap('WndMapEntrance', 'btnHavenTreasure');
  await player.sees(PAGE, /Found it/);
  expect(player.control(PAGE, 'btnGet').enabled).toBe(false);
});

road('the chest is promised only while enough days are left for its steps', { level: 30 }, async (player) => {
  await comeBackAfter(player, 7);
  await open(player);
  expect(player.text(PAGE, 'lbl_tipRmb')).toBe('Steps to the chest: 7');
  await comeBackAfter(player, 1);
  await open(player);
  expect(player.text(PAGE, 'lbl_tipRmb')).toBe('Over');
  await player.picture('too late for the chest');
});
