/*
 * Uses 1,500 items with one tap of the confirming button.
 */
import { expect } from 'vitest';
import { Item } from '#wire/Item';
import { road } from '#world/game/testing/road';

road('a heap that has grown for years is used at once', { items: { [Item.twoHoursOfGold]: 1500 } }, async (player) => {
  await player.tap('WndBattle', 'btnBagNew');
  await player.tap('WndBagNew', 'list', { TypeID: Item.twoHoursOfGold });
  // Fifteen taps of 100 reach the whole heap.
  for (let n = 0; n < 15; n++) await player.tap('WndOpenBox', 'btnAdd100');
  await player.tap('WndOpenBox', 'OpenOkBt');
  // Two hours are 7,200 seconds, at one gold a second here.
  expect(player.gains()).toEqual({ [Item.twoHoursOfGold]: -1500, [Item.gold]: 1500 * 7200 });
});
