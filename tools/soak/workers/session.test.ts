import { expect, it, vi } from 'vitest';
import { ReconnetMgr } from '#game/net/ReconnetMgr';
import { play } from './session';

it.each([
  ['is sound', () => {}, []],
  [
    'sounds when the client takes the link for lost',
    () => vi.spyOn(ReconnetMgr.prototype, 'RecPing').mockReturnValue(undefined),
    [expect.stringContaining('the client asks to reconnect, and the link works')],
  ],
])('a session on a mobile link %s', async (_, spoil, problems) => {
  spoil();
  expect((await play(4, 0.1)).problems).toEqual(problems);
});
