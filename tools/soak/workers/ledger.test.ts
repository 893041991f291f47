import { expect, it, vi } from 'vitest';
import { ItemBase } from '#game/data/ItemBase';
import { getWnd } from '#game/ui/getWnd';
import { Attr } from '#wire/Attr';
import { Item } from '#wire/Item';
import { Tables } from '#world/game/Tables';
import type { Gamer } from '#world/game/testing/Gamer';
import { keepBooks } from './ledger';

it.each([
  ['that are named are sound', 20, () => {}, []],
  ['are a fault if others are taken', 30, () => {}, [expect.stringContaining('taken 30 Diamonds')]],
  ['are a fault if the popup tells of more than comes', 20, promiseChests, ['the popup tells of 2 Hero Chest, and 0 came']],
])('prices and rewards %s', async (title, price, then: (player: Gamer) => unknown, problems) => {
  vi.spyOn(Tables.prototype, 'price').mockReturnValue(price);
  const report = await keepBooks({
    title,
    start: { level: 60, items: { [Item.diamonds]: 100 }, attributes: { [Attr.quickFights]: 2 } },
    steps: async (player) => {
      await player.tap('WndBarrageTalkBattle', 'btnQuickFight');
      await player.tap('WndRapidFight', 'btnOk');
      await player.wait(1000);
      await then(player);
    },
  });
  expect(report.problems).toEqual(problems);
});

async function promiseChests(player: Gamer): Promise<void> {
  getWnd('WndFlyGetItem2').AddItem([new ItemBase(Item.heroChest, 2)]);
  await player.closeRewards();
}
