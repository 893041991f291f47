import { expect, it, vi } from 'vitest';
import { RequestGuard } from '#game/msg/RequestGuard';
import { Item } from '#wire/Item';
import { walkTwice } from './twice';

it.each([
  ['is found if its guard lets both through', false, [expect.stringMatching(/CreateUSEITEM_REQ .* went out twice for one tap/)]],
  ['is one deal', true, []],
])('a double tap %s', async (title, isGuarded, problems) => {
  if (!isGuarded) vi.spyOn(RequestGuard.prototype, 'busy', 'get').mockReturnValue(false);
  const report = await walkTwice({
    title,
    start: { level: 30, items: { [Item.smithsCrate]: 5 } },
    steps: async (player) => {
      await player.tap('WndBattle', 'btnBagNew');
      await player.tap('WndBagNew', 'list', { TypeID: Item.smithsCrate });
      await player.tap('WndOpenBox', 'OpenOkBt');
    },
  });
  expect(report.problems).toEqual(problems);
});
