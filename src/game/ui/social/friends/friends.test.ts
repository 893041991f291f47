/*
 * Checks which mute request follows a block or unblock, and the order that `byPresence` gives.
 */
import { expect, it } from 'vitest';
import { receive, TestLink } from '#game/msg/testing/TestLink';
import { FriendOperation } from '#wire/FriendOperation';
import { OnOperateRet } from '#wire/MsgFriend';
import { parseForbitList } from '#wire/MsgT7VQ2';
import { byPresence, FriendInfo } from './FriendInfo';

const BOB = 1_000_002;

// The last column has the `add` values of the expected requests. It is empty when the mute already
// has the wanted state.
it.each([
  ['block', false, [1]],
  ['block', true, []],
  ['unblock', true, [0]],
  ['unblock', false, []],
] as const)('after %s of a player who is muted (%s) the mute is set to %j', (operation, isMuted, asked) => {
  const link = TestLink.open();
  receive(parseForbitList, { idUsers: isMuted ? [BOB] : [] });
  receive(OnOperateRet, { operate: FriendOperation[operation], idUser: BOB });
  expect(link.taken()).toEqual(asked.map((add) => ['MsgT7VQ2.CreateForbitPlayer', { idUser: BOB, add }]));
});

it('lists those who are online first, then by their last login, then by id', () => {
  const players = [
    { id: 1, lastLoginTime: 9 },
    { id: 2, lastLoginTime: 5 },
    { id: 3, lastLoginTime: 5 },
    { id: 4, lastLoginTime: 9, online: true },
    { id: 5, lastLoginTime: 1, online: true },
  ].map(FriendInfo.of);
  // 5 comes before 4 although 4 has the later login. 3 and 2 tie at 5, so the higher id goes
  // first.
  expect(players.sort(byPresence).map(({ id }) => id)).toEqual([5, 4, 1, 3, 2]);
});
