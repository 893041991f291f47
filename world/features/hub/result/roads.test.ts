import { expect } from 'vitest';
import { Attr } from '#wire/Attr';
import { Item } from '#wire/Item';
import { road } from '#world/game/testing/road';

const FIRST_MAP = 100001;

road('the first boss falls, pays and stays beaten', { firstVisit: true }, async (player) => {
  await player.tap('WndBarrageTalkBattle', 'btnTask');
  await player.watchBattle();
  await player.sees('WndBattleRes', 'g_Suc');
  await player.settle('WndBattleRes');
  expect(player.gains()).toEqual({ [Item.teamExperience]: 50, [Item.gold]: 200, [Item.heroExperience]: 150 });

  await player.relogin();
  expect(player.record.attributes[Attr.highestMap]).toBe(FIRST_MAP);
  expect(player.text('WndWorldMap')).toContain('1-2');
});
