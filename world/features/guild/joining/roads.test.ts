import { expect } from 'vitest';
import { codedText } from '#game/ui/social/chat/coded/codedLines';
import { E_CHAT_TYPE } from '#game/ui/social/chat/E_CHAT_TYPE';
import { Item } from '#wire/Item';
import { speak } from '#world/features/social/chat/lines';
import { CHAT, openChat } from '#world/features/social/chat/testing';
import { residentsOf } from '#world/game/residents';
import { road } from '#world/game/testing/road';
import { type Guild, guildOf, hasRoom, rankedGuilds } from '../home/guilds';
import { openGuild, openInGuild } from '../home/testing';

const LIST = 'WndGuildList';

road('a guild is searched for, joined and left', { level: 20 }, async (player) => {
  await openGuild(player);
  await player.tap(LIST, 'btnNext');
  await player.tap(LIST, 'btnNext');
  expect(player.text(LIST, 'page')).toBe('3/3');
  await player.tap(LIST, 'btnPrev');
  expect([player.text(LIST, 'page'), player.text(LIST, 'list', -1, 'guildName')]).toEqual(['2/3', 'OldFriends']);
  await player.tap(LIST, 'list', /OldFriends/, 'BtnApply');
  expect(player.tips()).toEqual(['That guild is full.']);
  await player.tap(LIST, 'btnNoMax');
  await player.tap(LIST, 'btnNext');
  expect(player.text(LIST, 'list', -1, 'guildName')).toBe('Seafarers');

  // Phones add a blank after a suggested word.
  await player.type('RavenCourt ', LIST, 'EditGuildName');
  await player.tap(LIST, 'btnSearch');
  expect([player.rows(LIST, 'list').length, player.text(LIST, 'btnSearch')]).toEqual([1, 'Cancel']);
  await player.tap(LIST, 'list', 0, 'BtnApply');
  expect(await player.confirm()).toContain('RavenCourt');
  await player.tap(LIST, 'list', /RavenCourt/, 'BtnApply');
  expect(await player.confirm()).toContain('Withdraw your application to RavenCourt?');
  expect(player.text(LIST, 'list', /RavenCourt/, 'BtnApply')).toBe('Apply');

  // The first guild that accepts the player's power needs an approval, and a second application there is refused.
  await player.tap(LIST, 'btnOneKeyJoin');
  await player.tap(LIST, 'btnOneKeyJoin');
  expect(player.tips()).toEqual(['Your application has been sent.', 'You have applied there already.']);
  rankedGuilds(player.server)[0].needsApproval = false;
  await player.tap(LIST, 'btnOneKeyJoin');
  await player.sees('WndGuildMain', /Dawnguard/);

  await player.relogin();
  await openInGuild(player, 'btnGuildMember');
  await player.tap('WndGuildMember', 'list', 0, 'btnAffair');
  await player.tap('WndGuildAffair', 'btn0');
  expect(await player.confirm()).toMatch(/wait 1 h/);
  await player.tap(LIST, 'list', /Wayfarers/, 'BtnApply');
  expect(player.tips()).toEqual(['Done.', expect.stringMatching(/ 1 h/)]);
  await player.pass({ hours: 1 });
  await player.tap(LIST, 'list', /Wayfarers/, 'BtnApply');
  await player.confirm();
  await player.sees('WndGuildMain', /Wayfarers/);
  expect(player.gains()).toEqual({});
});

road('who joins a guild by its line in the chat is told what came of it', { level: 10, map: 100003 }, async (player) => {
  const [full, strict, open] = rankedGuilds(player.server).filter((guild) => !guild.neededPower);
  Object.assign(strict, { needsApproval: true });
  Object.assign(open, { needsApproval: false });
  const join = async ({ id, name }: Guild) => {
    speak(residentsOf(player.server)[0], E_CHAT_TYPE.eCT_WORLD, codedText('guildRecruitment', name, id, 5, 0));
    await player.wait(1000);
    await player.tap(CHAT, 'DataList', -1, 'Content');
    await player.confirm();
  };
  await openChat(player);
  while (hasRoom(player.server, full)) full.members.push(player.server.newId());
  await join(full);
  await join(strict);
  await join(strict);
  await join(open);
  expect(player.tips()).toEqual([
    'The guild is full.',
    'Your application has been sent.',
    'You have applied there already.',
    `You have joined ${open.name}.`,
  ]);
});

road('a resident who leads a guild takes in whoever asks to join', { level: 20 }, async (player) => {
  await openGuild(player);
  await player.tap(LIST, 'btnOneKeyJoin');
  expect(guildOf(player.session)).toBeUndefined();
  await player.pass({ minutes: 2 });
  await player.sees('WndGuildMain', /Dawnguard/);
});

road('a guild open to all asks for no power, and its name must fit', { level: 20, items: { [Item.diamonds]: 200 } }, async (player) => {
  await openGuild(player);
  await player.tap(LIST, 'btnCreateGuild');
  await player.type('一二三四五六', 'WndGuildCreate', 'EditGuildName');
  await player.tap('WndGuildCreate', 'BtnCreate');
  expect(player.tips()).toEqual(['That name is too long.']);
  await player.type('50', 'WndGuildCreate', 'power');
  for (const name of ['Moonlit', 'Open Door!']) {
    await player.type(name, 'WndGuildCreate', 'EditGuildName');
    await player.tap('WndGuildCreate', 'BtnCreate');
    await player.confirm();
  }
  expect([player.tips(), player.gains()]).toEqual([['That name is taken.', 'Your guild has been founded!'], { [Item.diamonds]: -200 }]);
  expect(guildOf(player.session)).toMatchObject({ name: 'OpenDoor', neededPower: 0 });

  await player.tap('WndGuildMain', 'btnGuildMember');
  await player.tap('WndGuildMember', 'list', 0, 'btnAffair');
  await player.tap('WndGuildAffair', 'btn0');
  await player.confirm();
  await player.sees(LIST);
  expect(rankedGuilds(player.server)).toHaveLength(12);
});
