import { expect, test } from 'vitest';
import { baseWindows } from '#core/window/WND_BASEID';
import { findWindows } from '#tools/tour/findWindows';
import { Visitor } from '#tools/tour/Visitor';
import { openGame, startWorld } from './roads/openWorld';

startWorld();

test('the main window of each feature opens without a fault', async () => {
  const { page } = await openGame();
  const visitor = await Visitor.enter(page, 'veteran');
  // The top bar and the mask only go with other windows.
  const windows = findWindows().filter(({ feature, id }) => feature.startsWith('game/') && id < baseWindows.WND_TOP.gameId);
  const main = new Map(windows.toReversed().map((window) => [window.feature, window]));
  // A replay has a way of its own back to the main screen.
  const sample = [...main.values(), ...windows.filter(({ name }) => name === 'WndVideoRes')];
  const faults: Record<string, string[]> = {};
  for (const window of sample) {
    const problems = await visitor.visit(window);
    if (problems.length) faults[window.name] = problems;
  }
  expect(faults).toEqual({});
});
