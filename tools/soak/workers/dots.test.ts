import { expect, it, vi } from 'vitest';
import { FriendFlag } from '#game/flag/social/FriendFlag';
import type { Road } from '#world/game/testing/walk';
import { followDots } from './dots';

it.each<[string, Road['steps']]>([
  ['in the login', (player) => player.world.logOut()],
  ['without a link', async (player) => player.cutLink()],
])('a red dot that stays lit is found, and no other, where a road ends %s', async (title, steps) => {
  vi.spyOn(FriendFlag.prototype, 'AllFlag', 'get').mockReturnValue(true);
  const { problems } = await followDots({ title, start: { level: 3 }, steps });
  expect(problems).toEqual([expect.stringContaining('a red dot leads nowhere: WndMapEntrance btnFriend')]);
});
