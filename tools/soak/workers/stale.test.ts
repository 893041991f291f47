import { expect, it, vi } from 'vitest';
import { WndTrialTower } from '#game/ui/pve/trialTower/WndTrialTower';
import { WndMail } from '#game/ui/social/mail/WndMail';
import { Func } from '#wire/Func';
import { enterMode } from '#world/features/pve/adventure/testing';
import { openMailbox } from '#world/features/social/mail/testing';
import { sendMail } from '#world/game/mail';
import type { Road } from '#world/game/testing/walk';
import { openAnew } from './stale';

const readMail: Road['steps'] = async (player) => {
  await openMailbox(player);
  sendMail(player.session, { title: 'Urgent', text: 'Come at once.' });
  await player.wait(500);
};
const lookAtTower: Road['steps'] = (player) => enterMode(player, 'btnTrialBattle', Func.trialTower);

/** A window that misses this call does not notice the change. */
const miss = (window: object, call: string) => vi.spyOn(window as Record<string, () => void>, call).mockReturnValue(undefined);

it.each([
  ['an open mailbox shows new mail', readMail, () => {}, []],
  [
    'it is a fault if it does not',
    readMail,
    () => miss(WndMail.prototype, 'OnMailChanged'),
    [expect.stringMatching(/^WndMail, .*instead of "Urgent"/)],
  ],
  [
    'so is a sign-up that stays open when its time is over',
    lookAtTower,
    () => miss(WndTrialTower.prototype, 'OnTimer'),
    [expect.stringMatching(/^WndTrialTower, opened before 20:00, .*instead of disabled/)],
  ],
])('%s', async (title, steps, spoil, problems) => {
  spoil();
  expect((await openAnew({ title, start: { veteran: true }, steps })).problems).toEqual(problems);
});
