import { expect, it, vi } from 'vitest';
import { openActivity } from '#world/features/activity/frame/testing';
import { WorldCopy } from '../shared/WorldCopy';
import { leaveBeforeClaims } from './away';

it.each([
  ['is no loss if it comes by mail', true, []],
  ['is a loss if it does not', false, [expect.stringContaining('has lost 15000 Gold, 30 Breakthrough Stone, 1 Recruitment Scroll')]],
])('a reward that was not claimed %s', async (title, isMailed, problems) => {
  if (!isMailed) vi.spyOn(WorldCopy.prototype, 'emptyMailbox').mockReturnThis();
  const report = await leaveBeforeClaims({
    title,
    start: { level: 10 },
    steps: async (player) => {
      await player.command('actprogress 650 3');
      await openActivity(player, 650);
      await player.tap('WndAct_ActiveWelfare', 'list', 0, 'btnDo');
    },
  });
  expect(report.reached).toHaveLength(1);
  expect(report.problems).toEqual(problems);
});
