import { expect, test } from 'vitest';
import { findWindows } from '#tools/tour/findWindows';
import { Visitor } from '#tools/tour/Visitor';
import { openGame, startWorld } from './roads/openWorld';

startWorld();

test('the main window of each feature opens without a fault', async () => {
  const { page } = await openGame();
  const visitor = await Visitor.enter(page, 'veteran');
  const main = new Map(findWindows().toReversed().map((window) => [window.feature, window]));
  const faults: Record<string, string[]> = {};
  for (const window of main.values()) {
    if (!window.feature.startsWith('game/')) continue;
    const problems = await visitor.visit(window);
    if (problems.length) faults[window.name] = problems;
  }
  expect(faults).toEqual({});
});
