import { expect, it, vi } from 'vitest';
import { TouchInput } from '#platform/input/TouchInput';
import { Item } from '#wire/Item';
import type { Road } from '#world/game/testing/walk';
import { insist } from './eager';

const EXPERIENCE = 300;

const raiseHero: Road['steps'] = async (player) => {
  await player.tap('WndBattle', 'btnCard');
  await player.tap('WndHeroList', 'list', 0, 'g0');
  await player.tap('WndHeroMain', 'btnUp');
};

const buyPack: Road['steps'] = async (player) => {
  await player.tap('WndBattleInfo', 'g_diamond');
  await player.tap('Wnd_LevelSingleCharge', 'btnGet');
  await player.closeRewards();
};

it.each([
  ['may have another level', raiseHero, []],
  [
    'may not pay again, for another tier',
    buyPack,
    [
      expect.stringMatching(/Wnd_LevelSingleCharge btnGet: he pays {"100":-80}, and with one thumb also {"100":-300}/),
      expect.stringMatching(/Wnd_LevelSingleCharge btnGet: a double tap that closes what covers it pays {"100":-600}/),
      expect.stringMatching(/and with two thumbs also {"100":-300}/),
      expect.stringMatching(/a double tap that closes what covers it pays {"100":-300}/),
    ],
  ],
])('somebody who goes on tapping %s', async (title, steps, problems) => {
  // The client takes him for somebody who sees everything at once.
  vi.spyOn(TouchInput.prototype, 'hasSeen').mockReturnValue(true);
  const items = { [Item.diamonds]: 2000, [Item.gold]: 100_000, [EXPERIENCE]: 100_000 };
  expect((await insist({ title, start: { level: 24, items }, steps })).problems).toEqual(problems);
});
