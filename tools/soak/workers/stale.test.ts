import { expect, it, vi } from 'vitest';
import { WndMail } from '#game/ui/social/mail/WndMail';
import { openMailbox } from '#world/features/social/mail/testing';
import { sendMail } from '#world/game/mail';
import type { Road } from '#world/game/testing/walk';
import { openAnew } from './stale';

const steps: Road['steps'] = async (player) => {
  await openMailbox(player);
  sendMail(player.session, { title: 'Urgent', text: 'Come at once.' });
  await player.wait(500);
};

it.each([
  ['shows new mail', () => {}, []],
  [
    'is a fault if it does not',
    () => vi.spyOn(WndMail.prototype as unknown as { OnMailChanged: () => void }, 'OnMailChanged').mockReturnValue(undefined),
    [expect.stringMatching(/WndMail, after .*instead of "Urgent"/)],
  ],
])('an open mailbox %s', async (title, spoil, problems) => {
  spoil();
  expect((await openAnew({ title, start: { level: 10 }, steps })).problems).toEqual(problems);
});
