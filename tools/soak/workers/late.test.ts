import { expect, it, vi } from 'vitest';
import { RequestGuard } from '#game/msg/RequestGuard';
import { Item } from '#wire/Item';
import { Session } from '#world/game/Session';
import type { Road } from '#world/game/testing/walk';
import { disturb } from './late';

const EXPERIENCE = 300;

const steps: Road['steps'] = async (player) => {
  await player.tap('WndBattle', 'btnCard');
  await player.tap('WndHeroList', 'list', 0, 'g0');
  await player.tap('WndHeroMain', 'btnUp');
};

it.each([
  ['is sound', () => {}, []],
  [
    'fails if nobody tells of refusals',
    () => vi.spyOn(RequestGuard, 'isAnyWaiting', 'get').mockReturnValue(false),
    [expect.stringContaining('WndHeroMain btnUp: if it is refused, the player is not told')],
  ],
  [
    'fails if the server forgets what the client has missed',
    () => vi.spyOn(Session.prototype, 'deliver').mockReturnValue(undefined),
    expect.arrayContaining([expect.stringContaining('if the link is lost before the answer, WndHeroMain is not up to date')]),
  ],
])('raising a hero over a bad link %s', async (title, spoil, problems) => {
  spoil();
  const report = await disturb({ title, start: { level: 5, items: { [Item.gold]: 100_000, [EXPERIENCE]: 100_000 } }, steps });
  expect(report.problems).toEqual(problems);
});
