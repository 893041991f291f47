import { expect, it, vi } from 'vitest';
import { Observer } from '#core/host/Observer';
import { TimeSeviceGet } from '#game/net/TimeSeviceGet';
import { Evt } from '#wire/Evt';
import { runCommand } from '#world/game/operator';
import { TestWorld } from '#world/game/testing/TestWorld';

it('a client that is in lives through the week that an operator lets pass', async () => {
  const world = await TestWorld.start({ isOperator: () => true });
  await world.enter('ada');
  const raised = vi.spyOn(Observer, 'dispatchEvent');
  const count = (event: number) => raised.mock.calls.filter(([id]) => id === event).length;
  runCommand(world.game.playing[0], 'wait 7');
  await world.pass(20_000);
  expect([count(Evt.newDay), count(Evt.newWeek), world.shows]).toEqual([7, 1, 'game']);
  expect(Math.abs(TimeSeviceGet.Ins.NowSec - world.game.now)).toBeLessThanOrEqual(2);
});
