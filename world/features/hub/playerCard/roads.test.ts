import { expect } from 'vitest';
import { testHost } from '#platform/host/testing/TestHost';
import { FriendOperation } from '#wire/FriendOperation';
import { Item } from '#wire/Item';
import { Create_FriendOperateReq } from '#wire/MsgFriend';
import { CreateUserTipOff, OnUserTipOffRet } from '#wire/MsgT7VQ2';
import { CreateModifyLookface, OnModifyLookfaceRet } from '#wire/MsgVD';
import type { Gamer } from '#world/game/testing/Gamer';
import { road } from '#world/game/testing/road';
import { openArena } from '../../pvp/arena/testing';
import { CHAT } from '../../social/chat/testing';
import { HALL, openCardOfRival, openRankings } from '../rankings/testing';
import { CARD, openOwnCard } from './testing';

const ROOK = 101001;
const ISOLDE = 101100;

/** Returns the questions to which the player has agreed. */
async function rename(player: Gamer, name: string, questions: number): Promise<string[]> {
  if (!player.shows('WndRename')) await player.tap(CARD, 'btnRename');
  await player.type(name, 'WndRename', 'UserName');
  await player.tap('WndRename', 'BtnOK');
  const asked = [];
  while (asked.length < questions) asked.push(await player.confirm());
  await player.wait(500);
  return asked;
}

const RICH = {
  level: 10,
  items: { [Item.renameCard]: 1, [Item.diamonds]: 600, [Item.boundDiamonds]: 100 },
  commands: [`addcard ${ISOLDE} 1`],
};

road('the first new name is free, the second takes the card, the third diamonds', RICH, async (player) => {
  player.meet('bob', {});
  await openOwnCard(player);
  await rename(player, 'bob', 1);
  expect([player.shows('WndRename'), player.text('WndRename', 'CostLabel'), player.tips()]).toEqual([
    true,
    'Free',
    ['That name is taken.'],
  ]);
  expect(await rename(player, 'Sir Ada!', 1)).toEqual([expect.stringContaining('Take the name "SirAda"?')]);
  expect([player.text(CARD, 'Name'), player.gains()]).toEqual(['SirAda', {}]);
  await rename(player, 'Second', 2);
  expect(player.gains()).toEqual({ [Item.renameCard]: -1 });
  await rename(player, 'Third', 3);
  expect(player.gains()).toEqual({ [Item.boundDiamonds]: -100, [Item.diamonds]: -400 });

  await player.tap(CARD, 'head');
  await player.tap('WndReplaceHead', 'DataList', 0, 'list_head', { cardtype: ROOK });
  await player.confirm();
  await player.tap('WndReplaceHead', 'DataList', 1, 'list_head', { cardtype: ISOLDE });
  expect(player.text('WndTipItemGetway', 'Num')).toBe('1');
  await player.close('WndTipItemGetway');
  await player.close('WndReplaceHead');
  await player.tap(CARD, 'btnDecorate');
  expect(player.control('WndDecorateMain', 'ComDecorateIcon', 'myHead', 'img_head')).toMatchObject({ source: `card_${ROOK}_png` });
  await player.close('WndDecorateMain');
  await player.tap(CARD, 'btnCopy');
  expect(testHost.copied).toBe(String(player.record.id));

  const shown = () => [player.text('WndBattleInfo', 'Name'), player.control('WndBattleInfo', 'player_head', 'head')];
  expect(shown()).toMatchObject(['Third', { source: `card_${ROOK}_png` }]);
  await player.relogin();
  expect(shown()).toMatchObject(['Third', { source: `card_${ROOK}_png` }]);
});

road("another's card: mute, befriend, whisper, look, black-list", { veteran: true }, async (player) => {
  const bob = player.meet('bob', { veteran: true, level: 200 });
  const openBob = async () => {
    await player.closeAll();
    await openRankings(player);
    await player.tap(HALL, 'listButton', 1, 'btn');
    await player.tap(HALL, 'listData', 0, 'head');
  };
  await openBob();
  for (const _ of ['mute', 'unmute']) {
    await player.tap(CARD, 'btnForbit');
    await player.confirm();
  }
  await player.picture('another player');
  await player.tap(CARD, 'priChat');
  expect(player.tips()).toEqual(['You have muted this player.', 'This player is no longer muted.', 'You are not friends yet.']);
  await player.tap(CARD, 'btnForm');
  expect(player.text('WndPKDef', 'Name')).toBe('bob');
  await player.close('WndPKDef');
  await player.tap(CARD, 'btnAddFriend');
  bob.say(Create_FriendOperateReq, { operate: FriendOperation.agree, idUser: player.record.id });

  await openBob();
  await player.tap(CARD, 'priChat');
  await player.sees(CHAT, 'pri_list', { name: 'bob' });

  await openBob();
  await player.tap(CARD, 'btnAddBlacklist');
  await openBob();
  const buttons = ['btnAddFriend', 'btnDelFriend', 'btnAddBlacklist', 'btnRemoveBlack', 'btnTipoff'];
  expect(buttons.filter((button) => player.shows(CARD, button))).toEqual(['btnRemoveBlack', 'btnTipoff']);
});

road('a face in a line-up leads to the card in front, and what is opened before a late answer stays', { veteran: true }, async (player) => {
  const [LINE_UP, ARENA] = ['WndPKDef', 'WndPKMain2'];
  const lookAt = async (opponent: number) => {
    await player.tap(ARENA, `btnTargetInfo${opponent}`);
    await player.sees(LINE_UP, 'card0');
  };
  await openArena(player);
  const [, ...below] = player.popups;
  await lookAt(0);
  await player.tap(LINE_UP, 'head');
  expect(player.popups).toEqual([CARD, ARENA, ...below]);
  await player.tap(CARD, 'btnForm');
  await player.close(LINE_UP);
  await player.close(CARD);
  expect(player.popups).toEqual([ARENA, ...below]);

  await lookAt(1);
  player.world.gameLine.delay = 2000;
  await player.tap(LINE_UP, 'head');
  await player.close(LINE_UP);
  await lookAt(0);
  await player.until(() => player.popups.includes(CARD));
  expect(player.popups).toEqual([LINE_UP, CARD, ARENA, ...below]);
});

road('a second report is refused while the countdown runs', { veteran: true }, async (player) => {
  const name = await openCardOfRival(player);
  await player.tap(CARD, 'btnTipoff');
  expect(player.text('WndTipOff', 'userName')).toBe(name);
  await player.tap('WndTipOff', 'btnSend');
  for (const reason of ['btn2', 'btn4']) {
    await player.tap('WndTipOff', reason);
    await player.tap('WndTipOff', 'btnSend');
  }
  expect(player.tips()).toEqual(['Please choose a reason.', 'Your report has been sent.', 'Please wait a moment before the next report.']);
  await player.wait(2000);
  expect(player.text('WndTipOff', 'CdTime')).toMatch(/^00:00:\d\d$/);
});

road('the server refuses a head that is not free, and reports in the cool-down and beyond the limit', {}, async (player) => {
  const bob = player.meet('bob', {});
  for (const lookFace of [101100, 61001, 0, ROOK]) bob.say(CreateModifyLookface, { lookFace, avatarUrl: 'card_101100_png' });
  expect(bob.heard(OnModifyLookfaceRet).map(({ ok }) => ok)).toEqual([0, 0, 0, 1]);
  expect(player.recordOf('bob')).toMatchObject({ lookFace: ROOK, avatarUrl: '' });

  const report = () => bob.say(CreateUserTipOff, { idUser: player.record.id, reason: 1 }).heard(OnUserTipOffRet).at(-1)?.ok;
  const answers = [report(), report()];
  for (let more = 0; more < 10; more++) {
    player.server.world.pass(60);
    answers.push(report());
  }
  expect(answers.join('')).toBe('101111111110');
});

road('the own card tells the present place in the arena', { veteran: true }, async (player) => {
  await openOwnCard(player);
  const place = player.text(CARD, 'ToptenzPos');
  await player.close(CARD);
  await openArena(player);
  expect(player.text('WndPKMain2', 'my_pos')).toBe(place);
});
