import { expect, it, vi } from 'vitest';
import { UIBase } from '#core/window/UIBase';
import { keepOpen } from './open';

const RANKING = 'WndPKCSToptenz';

it.each([
  [
    'is found if it listens to nothing',
    false,
    expect.arrayContaining([expect.stringMatching(/WndPKCSToptenz, left open until 00:00: .*"The first place is still to be taken"/)]),
  ],
  ['shows the new one', true, []],
])('a ranking that is open when its season ends %s', async (title, listens, problems) => {
  if (!listens) vi.spyOn(UIBase.prototype, 'AddObserver').mockReturnValue(true);
  const report = await keepOpen({ title, start: { veteran: true }, steps: async () => {} }, ['00:00'], [RANKING]);
  expect(report.problems).toEqual(problems);
});
