import { expect, it, vi } from 'vitest';
import { ActInfoMgr } from '#game/model/ActInfoMgr';
import { actToShow } from './competition';

it.each([
  ['the first open one when the first has ended', 628, [634, 635, 640], [], 634],
  ['the one with something to claim', 628, [629, 635], [635], 635],
  ['no ended one, whatever it has to claim', 628, [640], [629], 640],
  ['the other list when one has ended', 634, [629, 635], [], 635],
  ['nothing when all have ended', 628, [], [], undefined],
])('the competition shows %s', (_, given, open: number[], claimable: number[], shown) => {
  vi.spyOn(ActInfoMgr.Ins, 'IsOpen').mockImplementation((actId) => open.includes(actId));
  vi.spyOn(ActInfoMgr.Ins, 'QueryIsCanGet').mockImplementation((actId) => claimable.includes(actId));
  expect(actToShow(given)).toBe(shown);
});
