import { expect } from 'vitest';
import { Attr } from '#wire/Attr';
import { Item } from '#wire/Item';
import { UserData } from '#wire/UserData';
import { setAttribute } from '#world/game/goods';
import { road } from '#world/game/testing/road';

road('places of the hero bag are bought', { items: { [Item.diamonds]: 1000 } }, async (player) => {
  await player.tap('WndBattle', 'btnCard');
  await player.tap('WndHeroList', 'btnAdd');
  await player.settle('WndKnapsack');
  await player.tap('WndKnapsack', 'Btn_Yes1');
  expect([player.text('WndHeroList', 'bagNum'), player.gains()]).toEqual(['2/110', { [Item.diamonds]: -50 }]);
});

road('the tab of the totems appears with the level that opens them', { level: 25 }, async (player) => {
  await player.tap('WndBattle', 'btnCard');
  expect(player.shows('WndHeroList', 'btnEnt2')).toBe(false);
  setAttribute(player.session, Attr.teamLevel, 26);
  await player.until(() => player.shows('WndHeroList', 'btnEnt2'));
});

road('a confirmed choice of red dots is kept by the server', { veteran: true }, async (player) => {
  await player.tap('WndBattle', 'btnCard');
  await player.tap('WndHeroList', 'btnRedflag');
  await player.sees('WndChoiceHeroRedFlag', 'ratio');
  for (const row of player.rows('WndChoiceHeroRedFlag', 'DataList').keys()) await player.tap('WndChoiceHeroRedFlag', 'DataList', row);
  await player.tap('WndChoiceHeroRedFlag', 'btnConfirm');
  await player.until(() => !player.hasDot('WndHeroList', 'flag_hero'));
  expect([UserData.heroDotChoice1, UserData.heroDotChoice2].map((key) => player.record.userData[key])).toEqual([0, 0]);
});
