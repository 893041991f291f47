import { expect, it, vi } from 'vitest';
import { ActInfo } from '#game/model/ActInfo';
import { ActInfoMgr } from '#game/model/ActInfoMgr';
import { TestPlayer } from '#game/msg/testing/TestPlayer';
import { unlessOver } from './ending';

it('does what was agreed to only in the edition that was asked about', () => {
  const [LONG_AGO, FAR_AHEAD] = [2001010000, 9912312359];
  const info = new ActInfo(0);
  vi.spyOn(ActInfoMgr.Ins, 'QueryActInfo').mockReturnValue(info);
  const player = new TestPlayer();
  const act = vi.fn();
  const answerTo = (endTime: number) => {
    info.endTime = endTime;
    const onYes = unlessOver(7, act);
    // The next edition has begun.
    info.endTime = FAR_AHEAD;
    onYes();
    return [act.mock.calls.length, player.tips];
  };
  expect(answerTo(LONG_AGO)).toEqual([0, ['#30000073']]);
  expect(answerTo(FAR_AHEAD)[0]).toBe(1);
});
