import { expect, it, vi } from 'vitest';
import { MailDataMgr } from '#game/ui/social/mail/MailDataMgr';
import { openMailbox } from '#world/features/social/mail/testing';
import { walkSecond } from './second';

it.each([
  ['is found by the next player', false, [expect.stringContaining('Travel money')]],
  ['is forgotten', true, []],
])("somebody else's mail %s", async (title, isForgotten, problems) => {
  // Whatever the first player taps, the client keeps all his mails.
  if (!isForgotten) for (const clears of ['Clear', 'parseMailDel'] as const) vi.spyOn(MailDataMgr.prototype, clears).mockReturnValue();
  const road = {
    title,
    start: { level: 10 },
    steps: async (player) => {
      await openMailbox(player);
      expect(player.text('WndMail', 'DataList')).not.toContain('Travel money');
    },
  } satisfies Parameters<typeof walkSecond>[0];
  expect(await walkSecond(road, 'world/features/social/mail/roads.test.ts')).toEqual(problems);
});
