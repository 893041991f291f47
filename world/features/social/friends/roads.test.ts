import { expect } from 'vitest';
import { E_CHAT_TYPE } from '#game/ui/social/chat/E_CHAT_TYPE';
import type { FriendInfo } from '#game/ui/social/friends/FriendInfo';
import { FriendOperation } from '#wire/FriendOperation';
import { Item } from '#wire/Item';
import { Create_FriendOperateReq, OnOperateRet } from '#wire/MsgFriend';
import { CreateChatMsg, parseRecvChatMsg } from '#wire/MsgVD';
import type { Gamer } from '#world/game/testing/Gamer';
import { road } from '#world/game/testing/road';
import { CHAT, chatLines, openChat, say } from '../chat/testing';
import { befriend } from './relations';

const FRIENDS = 'WndFriend';
const START = { level: 10, map: 100003 };

async function openFriends(player: Gamer): Promise<void> {
  if (!player.shows('WndMapEntrance')) await player.tap('WndBattle', 'btnMap');
  await player.tap('WndMapEntrance', 'btnFriend');
  await player.sees(FRIENDS);
}

const listed = (player: Gamer) => player.items(FRIENDS, 'DataList') as FriendInfo[];

road('friends are made, and give each other vitality once a day', START, async (player) => {
  await openFriends(player);
  await player.tap(FRIENDS, 'btnApply');
  await player.wait(1000);
  await player.picture('applicants');
  expect(player.shows(FRIENDS, 'flagApply')).toBe(true);
  await player.tap(FRIENDS, 'DataList', 0, 'Agree');
  await player.tap(FRIENDS, 'DataList', 0, 'Refuse');
  await player.tap(FRIENDS, 'btnFriendGet');
  await player.tap(FRIENDS, 'DataList', { online: true }, 'btnAddFriend');
  await player.picture('recommended');
  expect(player.tips()).toEqual(['You are friends now.', 'The request has been declined.', 'Your request has been sent.']);

  await player.tap(FRIENDS, 'btnFriend');
  expect([player.shows(FRIENDS, 'flagApply'), player.shows(FRIENDS, 'flagFriend')]).toEqual([false, true]);
  expect(player.text(FRIENDS, 'curNum')).toBe('Friends: 2/50');
  for (const _ of [1, 2, 3]) await player.tap(FRIENDS, 'btnGive');
  expect([player.gains(), player.text(FRIENDS, 'price_num')]).toEqual([{ [Item.friendshipPoints]: 20 }, '20']);
  expect(player.tips().filter((tip) => !tip.includes('Friendship'))).toEqual([
    'All gifts have been sent.',
    'All gifts have been claimed.',
    'There is nothing more to send or to claim today.',
  ]);
  await player.until(() => !player.shows(FRIENDS, 'flagFriend') && !player.hasDot('WndMapEntrance', 'friendFlag'));

  await player.closeAll();
  await player.pass({ hours: 7 });
  await player.relogin();
  player.gains();
  await openFriends(player);
  player.tips();
  await player.tap(FRIENDS, 'DataList', { online: true }, 'BtnRecv');
  expect([player.gains(), player.tips()]).toEqual([{ [Item.friendshipPoints]: 10 }, ['Friendship Points x10']]);
});

road('who asks all suggested players a second time is told that he has', START, async (player) => {
  await openFriends(player);
  await player.tap(FRIENDS, 'btnFriendGet');
  await player.tap(FRIENDS, 'btnGive');
  await player.wait(3000);
  player.tips();
  await player.tap(FRIENDS, 'btnGive');
  expect(player.tips()).toContain('You have asked already.');
});

road('friends see when somebody comes and goes', START, async (player) => {
  const bob = player.meet('bob', START);
  befriend(player.session, player.server.actor(player.recordOf('bob')));
  await openFriends(player);
  const isOnline = () => listed(player).map(({ online }) => online);
  expect(isOnline()).toEqual([true]);
  await player.pass({ hours: 5 });
  bob.hangUp();
  await player.wait(200_000);
  expect(isOnline()).toEqual([false]);
  await player.close(FRIENDS);
  await player.pass({ hours: 2 });
  await openFriends(player);
  expect(player.text(FRIENDS, 'DataList', 0, 'OnLineTime')).toBe('1 h ago');
});

road('vitality that a friend has given before midnight can still be taken', { ...START, time: 'Mon 23:50' }, async (player) => {
  const bob = player.meet('bob', START);
  befriend(player.session, player.server.actor(player.recordOf('bob')));
  const giveVitality = () => bob.say(Create_FriendOperateReq, { operate: FriendOperation.giveVitality, idUser: player.record.id });
  giveVitality();
  await player.relogin({ hours: 1 });
  await openFriends(player);
  await player.tap(FRIENDS, 'DataList', 0, 'BtnRecv');
  expect(player.gains()).toEqual({ [Item.friendshipPoints]: 10 });
  expect(giveVitality().heard(OnOperateRet)).toMatchObject([{ code: 0 }, { code: 0 }]);
});

road('a friend is talked to in private; once he is black-listed his lines stop, also after a relogin', START, async (player) => {
  const bob = player.meet('bob', START);
  const idUser = player.record.id;
  bob.say(Create_FriendOperateReq, { operate: FriendOperation.apply, idUser });
  await player.tap('WndBattle', 'btnMap');
  await player.until(() => player.hasDot('WndMapEntrance', 'friendFlag'));
  await openFriends(player);
  await player.tap(FRIENDS, 'btnApply');
  await player.tap(FRIENDS, 'btnGet');
  await player.tap(FRIENDS, 'btnFriend');
  await player.tap(FRIENDS, 'DataList', { name: 'bob' }, 'privateChat');
  await say(player, 'Between us');
  bob.say(CreateChatMsg, { channel: E_CHAT_TYPE.eCT_PRIVATE, idTarget: idUser, text: 'Not a word #3#' });
  await player.wait(500);
  await player.picture('private');
  expect(chatLines(player)).toEqual([`${player.record.name}: Between us`, 'bob: Not a word #3#']);
  expect(bob.heard(parseRecvChatMsg)).toHaveLength(2);
  await player.tap(CHAT, 'btnWorld');
  bob.say(CreateChatMsg, { channel: E_CHAT_TYPE.eCT_PRIVATE, idTarget: idUser, text: 'Still there?' });
  await player.until(() => player.shows(CHAT, 'flagPri'));
  await player.tap(CHAT, 'btnPriChat');
  await player.until(() => !player.shows(CHAT, 'flagPri'));

  await player.tap(CHAT, 'DataList', { name: 'bob' }, 'head');
  await player.tap('WndPlayerInfo', 'btnAddBlacklist');
  await player.closeAll();
  await openChat(player, 'btnPriChat');
  expect(player.items(CHAT, 'pri_list')).toMatchObject([{ isAddFlag: true }]);
  expect(bob.say(Create_FriendOperateReq, { operate: FriendOperation.apply, idUser }).heard(OnOperateRet).at(-1)?.code).toBe(7);
  await player.relogin();
  bob.say(CreateChatMsg, { channel: E_CHAT_TYPE.eCT_WORLD, text: 'Hear me!' });
  await openChat(player, 'btnWorld');
  expect(chatLines(player).join()).not.toContain('bob');

  await player.close(CHAT);
  await openFriends(player);
  await player.tap(FRIENDS, 'btnBlacklist');
  await player.tap(FRIENDS, 'DataList', { name: 'bob' }, 'Agree');
  expect(listed(player)).toEqual([]);
  await player.tap(FRIENDS, 'btnFriend');
  await player.tap(FRIENDS, 'btnAdd');
  // Phones add a blank after a suggested word.
  await player.type('bob ', 'WndRename', 'UserName');
  await player.tap('WndRename', 'BtnOK');
  expect(player.tips()).toContain('Your request has been sent.');
});

road('a resident answers a private line, and the chat button leads to him', { veteran: true }, async (player) => {
  await openFriends(player);
  await player.picture('old friends');
  const [{ name }] = listed(player);
  await player.tap(FRIENDS, 'DataList', 0, 'privateChat');
  await say(player, 'How is the tower?');
  await player.closeAll();
  await player.pass({ seconds: 5 });
  await openChat(player);
  expect(chatLines(player).map((line) => line.split(':')[0])).toEqual([player.record.name, name]);
});
