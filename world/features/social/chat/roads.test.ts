import { expect } from 'vitest';
import { gGameCfg } from '#core/host/GameCfg';
import { GameCfgURLType } from '#core/host/GameCfgURLType';
import { ZXScrObserver } from '#core/scene/ZXScrObserver';
import { ZxEudemonMgr } from '#game/ui/eudemon/store/ZxEudemonMgr';
import { codedText } from '#game/ui/social/chat/coded/codedLines';
import { E_CHAT_TYPE } from '#game/ui/social/chat/E_CHAT_TYPE';
import { testHost } from '#platform/host/testing/TestHost';
import type { List } from '#platform/ui/list/List';
import { Attr } from '#wire/Attr';
import { Func } from '#wire/Func';
import { GuildJob } from '#wire/GuildJob';
import { CreateMSGGUILD_DELMEMBER_REQ } from '#wire/MsgGuild';
import { CreateChatMsg, parseRecvChatMsg } from '#wire/MsgVD';
import { ORIGIN } from '#world/account/testing/TestLauncher';
import { addMember, type Guild, rankedGuilds, removeMember } from '#world/features/guild/home/guilds';
import { joinResidents } from '#world/features/guild/home/residentGuilds';
import { tellOwnGuild } from '#world/features/guild/home/telling';
import type { Actor } from '#world/game/Actor';
import { appearanceOf } from '#world/game/appearance';
import { eudemonsOf } from '#world/game/eudemons';
import { residentsOf } from '#world/game/residents';
import type { Gamer } from '#world/game/testing/Gamer';
import { road } from '#world/game/testing/road';
import { stage } from '#world/game/testing/screen';
import type { TestLine } from '#world/game/testing/TestLine';
import { befriend } from '../friends/relations';
import { announce, broadcast, speak, withJump } from './lines';
import { CHAT, chatLines, openChat, say, visitorFrom } from './testing';

const { eCT_WORLD, eCT_PRIVATE } = E_CHAT_TYPE;
const BUTTON = 'WndTalkButton';
const TALKER = { level: 10, map: 100003 };

const MEMBER = { ...TALKER, level: 20, prepare: (actor: Actor) => void joinResidents(actor) };

const words = (player: Gamer) => (player.control(BUTTON, 'Content') as unknown as { text: string }).text;

road('the chat button keeps its distance from the bottom of a screen that changes its height', TALKER, async (player) => {
  const fromBottom = () => stage().stageHeight - player.control(BUTTON, 'g_talk').localToGlobal().y;
  const before = fromBottom();
  stage().resize(720, 1440);
  ZXScrObserver.dispatchEvent(ZXScrObserver.SIZE_CHG);
  await player.wait(500);
  expect(fromBottom()).toBe(before);
  await player.drag([BUTTON, 'btnTalk'], { dy: -200 });
  expect(fromBottom()).toBe(before + 200);
});

road('a world line reaches the others as it was typed; repeats and hasty lines do not', TALKER, async (player) => {
  const bob = player.meet('bob', TALKER);
  gGameCfg.SetURL(GameCfgURLType.wfilter, `${ORIGIN}/gobw/mossveil_wfilter`, true);
  const { x, y } = player.control(BUTTON, 'g_talk');
  await player.drag([BUTTON, 'btnTalk'], { dx: 100, dy: -200 });
  expect([player.shows(CHAT), player.control(BUTTON, 'g_talk')]).toMatchObject([false, { x: x + 100, y: y - 200 }]);
  await openChat(player);
  expect(chatLines(player)).toHaveLength(5);

  await player.type('<b>Hello ', CHAT, 'EditStr');
  await player.tap(CHAT, 'btnFace');
  await player.picture('faces');
  await player.tap(CHAT, 'FaceList', 1);
  await player.tap(CHAT, 'btnSend');
  await player.wait(500);
  const own = `${player.record.name}: <b>Hello #2#`;
  expect(chatLines(player).at(-1)).toBe(own);

  await say(player, 'And another thing');
  await player.wait(6000);
  await say(player, ' <b>Hello #2#');
  expect(player.tips()).toEqual(['Not so fast. Wait a moment.', 'You have just said that.']);
  await say(player, 'You nitwit');
  expect(bob.heard(parseRecvChatMsg).map(({ text }) => text)).toEqual(['<b>Hello #2#', 'You ******']);
  expect(player.record.attributes[Attr.worldChatLines]).toBe(2);

  await player.close(CHAT);
  await player.wait(500);
  await player.relogin();
  expect(player.shows(BUTTON, 'g_num')).toBe(false);
  await openChat(player);
  expect(chatLines(player)).toContain(own);
});

road('the button counts unread lines and shows the latest of the kinds that are switched on', TALKER, async (player) => {
  const bob = player.meet('bob', TALKER);
  announce(player.server, 'The gates are <b>open</b>.');
  await player.wait(1000);
  bob.say(CreateChatMsg, { channel: eCT_WORLD, text: '1 < 2 #7#' });
  broadcast(player.server, 'Gossip can wait', 1);
  broadcast(player.server, 'More gossip', 1);
  broadcast(player.server, 'The servers rest tonight');
  await player.wait(2500);
  expect([player.text(BUTTON, 'num'), player.text('WndRadio', 'txt_radio')]).toEqual(['2', 'The servers rest tonight']);
  await player.tap(BUTTON, 'btnAbridge');
  await player.picture('unfolded, under a broadcast');
  expect([player.shows(BUTTON, 'g_num'), words(player)]).toEqual([false, 'bob: 1 &lt; 2 #7#']);
  await player.until(() => player.text('WndRadio', 'txt_radio') === 'Gossip can wait');

  await openChat(player);
  expect(player.shows(CHAT, 'flagSys')).toBe(true);
  await player.tap(CHAT, 'btnSys');
  await player.until(() => !player.shows(CHAT, 'flagSys'));
  await player.until(() => player.text('WndRadio', 'txt_radio') === 'More gossip');
  await player.wait(3000);
  await player.picture('under a broadcast');
  await player.tap(CHAT, 'btnWorld');
  await player.tap(CHAT, 'btnSetting');
  await player.tap('WndTalkSetting', 'cb1');
  await player.close('WndTalkSetting');
  await player.close(CHAT);
  await player.tap(BUTTON, 'btnAbridge');
  expect(words(player)).toBe('The gates are open.');
});

road('a line between servers reaches the other server, and its answer names the server', { veteran: true }, async (player) => {
  await openChat(player, 'btnCs');
  await player.wait(1000);
  const eve = visitorFrom(player, 2, 'eve');
  await say(player, 'Greetings from the first realm');
  eve.say('And from the second! #3#');
  await player.wait(500);
  await player.picture('between servers');
  expect(eve.heard).toEqual(['Greetings from the first realm', 'And from the second! #3#']);
  expect(player.text(CHAT, 'DataList', -1, 'Name')).toBe('S2 eve');

  await player.type('As I was saying', CHAT, 'EditStr');
  await player.tap(CHAT, 'DataList', -1, 'head');
  await player.close('WndPlayerInfo');
  expect(player.popups).toEqual([]);
  await openChat(player, 'btnCs');
  expect(player.text(CHAT, 'EditStr')).toBe('As I was saying');

  // What he has read comes once more after a login, without a dot.
  await player.close(CHAT);
  await player.relogin();
  await openChat(player, 'btnWorld');
  await player.wait(1000);
  expect(player.shows(CHAT, 'flagCs')).toBe(false);
});

road('a line stays in its field while its server cannot be reached, and can be sent afterwards', { veteran: true }, async (player) => {
  const bob = player.meet('bob', TALKER);
  const dropped = async (line: TestLine) => {
    line.drop();
    await player.wait(500);
    await player.tap(CHAT, 'btnSend');
    return [player.text(CHAT, 'EditStr'), player.tips()];
  };
  const refused = ['Something is wrong with the network. Please check it and try again.'];
  await openChat(player, 'btnCs');
  await player.wait(1000);
  await player.type('Hello', CHAT, 'EditStr');
  expect(await dropped(player.world.line)).toEqual(['Hello', refused]);
  await player.wait(1000);
  await player.tap(CHAT, 'btnSend');
  await player.wait(500);
  expect([player.text(CHAT, 'EditStr'), chatLines(player).at(-1)]).toEqual(['', `${player.record.name}: Hello`]);

  await player.tap(CHAT, 'btnWorld');
  await player.type('Hello again', CHAT, 'EditStr');
  player.expectFault(/not recved/);
  expect(await dropped(player.world.gameLine)).toEqual(['Hello again', refused]);
  await player.reconnect();
  await player.tap(CHAT, 'btnSend');
  expect(bob.heard(parseRecvChatMsg).map(({ text }) => text)).toEqual(['Hello again']);
});

road(
  'beyond the limit of the day a line is seen by its writer alone',
  { ...TALKER, attributes: { [Attr.worldChatLines]: 50 } },
  async (player) => {
    const bob = player.meet('bob', TALKER);
    await openChat(player);
    await say(player, 'Anybody there?');
    expect([chatLines(player).at(-1), bob.heard(parseRecvChatMsg)]).toEqual([`${player.record.name}: Anybody there?`, []]);
  },
);

road('a guild line reaches the guild alone', { veteran: true }, async (player) => {
  const bob = player.meet('bob', TALKER);
  await openChat(player, 'btnGuild');
  await say(player, 'Boss at nine');
  bob.say(CreateChatMsg, { channel: E_CHAT_TYPE.eCT_GUILD, idTarget: appearanceOf(player.session).idGuild, text: 'Let me in' });
  await player.wait(500);
  expect([chatLines(player).at(-1), bob.heard(parseRecvChatMsg)]).toEqual([`${player.record.name}: Boss at nine`, []]);

  // The chat opens again for all.
  await player.type('The gate code is', CHAT, 'EditStr');
  await player.close(CHAT);
  await openChat(player);
  await player.tap(CHAT, 'btnSend');
  expect([player.control(CHAT, 'btnWorld'), player.tips()]).toMatchObject([{ selected: true }, ['Please enter something.']]);
});

road('who is removed from his guild while he writes to it does not finish the line for the world', MEMBER, async (player) => {
  const deputy = player.meet('bob', { ...TALKER, prepare: (actor) => void joinResidents(actor, GuildJob.deputy) });
  await openChat(player, 'btnGuild');
  await player.tap(CHAT, 'EditStr');
  const keyboard = testHost.inputs.at(-1);
  // A word that is still being composed, of which the client has not heard yet.
  if (keyboard) keyboard.field.text = 'The gate code is';
  deputy.say(CreateMSGGUILD_DELMEMBER_REQ, { idMember: player.record.id });
  await player.wait(500);
  expect([player.control(CHAT, 'btnWorld'), keyboard]).toMatchObject([{ selected: true }, { closed: true }]);
  await player.tap(CHAT, 'btnSend');
  expect([deputy.heard(parseRecvChatMsg), player.tips()]).toEqual([[], ['Please enter something.']]);

  // The line waits for the old guild, and not for the next one.
  const lineFor = async (guild: Guild) => {
    addMember(guild, player.session);
    tellOwnGuild(player.session);
    await player.tap(CHAT, 'btnGuild');
    const line = player.text(CHAT, 'EditStr');
    removeMember(guild, player.session);
    await player.tap(CHAT, 'btnWorld');
    return line;
  };
  const [old, other] = rankedGuilds(player.server);
  expect([await lineFor(other), await lineFor(old)]).toEqual(['', 'The gate code is']);
});

road('who has scrolled up stays there while others talk, and sees what he says himself', { veteran: true }, async (player) => {
  const bob = player.meet('bob', TALKER);
  const eve = visitorFrom(player, 2, 'eve');
  let said = 0;
  const talk = async (lines: number, sayLine = (text: string): unknown => bob.say(CreateChatMsg, { channel: eCT_WORLD, text })) => {
    for (let n = 0; n < lines; n++) sayLine(`Line ${said++}`);
    await player.wait(500);
  };
  const fromEnd = () => {
    const { contentHeight, height, scrollV } = player.control<List>(CHAT, 'DataList');
    return contentHeight - height - scrollV;
  };
  await openChat(player, 'btnWorld');
  await talk(50);
  expect(fromEnd()).toBe(0);
  await player.drag([CHAT, 'DataList'], { dy: 300 });
  const place = () => player.control(CHAT, 'DataList', { msg: 'Line 45' }).localToGlobal().y;
  const before = place();
  // These are more than the client keeps, first for those who read the newest lines, then for him.
  for (const lines of [60, 60]) {
    await talk(lines);
    expect(place()).toBe(before);
  }
  await say(player, 'Hello!');
  expect([fromEnd(), player.items(CHAT, 'DataList').length]).toEqual([0, 50]);

  await player.tap(CHAT, 'btnCs');
  await talk(20, eve.say);
  await player.drag([CHAT, 'DataList'], { dy: 300 });
  await talk(1, eve.say);
  expect(fromEnd()).toBeGreaterThan(300);
});

road('half-written lines wait for those for whom they are meant', TALKER, async (player) => {
  const talkTo = (name: string) => player.tap(CHAT, 'pri_list', { name }, 'g_show');
  const line = () => player.text(CHAT, 'EditStr');
  const friends = ['bob', 'eve'].map((name) => {
    const friend = player.meet(name, TALKER);
    befriend(player.session, player.server.actor(player.recordOf(name)));
    return friend;
  });
  const greet = () => friends.map((friend) => friend.say(CreateChatMsg, { channel: eCT_PRIVATE, idTarget: player.record.id, text: 'Hi!' }));
  greet();
  await openChat(player, 'btnPriChat');
  await talkTo('eve');
  await player.type('Bob must not know', CHAT, 'EditStr');
  await talkTo('bob');
  expect(line()).toBe('');
  await player.type('A surprise for Eve', CHAT, 'EditStr');

  // The chat closes for the card.
  await player.tap(CHAT, 'DataList', -1, 'head');
  await player.close('WndPlayerInfo');
  await openChat(player, 'btnWorld');
  expect(line()).toBe('');
  await player.tap(CHAT, 'btnPriChat');
  await talkTo('bob');
  expect(line()).toBe('A surprise for Eve');
  await player.tap(CHAT, 'btnSend');
  await talkTo('eve');
  await player.tap(CHAT, 'pri_list', { name: 'bob' }, 'btnDel');
  expect(line()).toBe('Bob must not know');
  greet();
  await player.wait(500);
  await talkTo('bob');
  expect(line()).toBe('');
  await talkTo('eve');

  await player.relogin();
  greet();
  await openChat(player, 'btnPriChat');
  await talkTo('eve');
  expect(line()).toBe('');
});

road('coded lines read as words, and lead to what they speak of', { veteran: true }, async (player) => {
  const resident = residentsOf(player.server).reverse()[0];
  const [{ idEudemon }] = Object.values(eudemonsOf.of(resident.player));
  speak(resident, eCT_WORLD, codedText('contestReport', resident.player.name, '<i>Ada', 0, 1));
  speak(resident, eCT_WORLD, codedText('eudemonShare', 'S', 'Ember Pup', 4, 812, idEudemon, resident.player.id));
  announce(player.server, withJump('There is mail for everybody.', Func.mail));
  await openChat(player);
  await player.picture('coded lines');
  expect(chatLines(player).slice(-3)).toEqual([
    `${resident.player.name}: ${resident.player.name} has duelled with <i>Ada. [Watch]`,
    `${resident.player.name}: Look at my S Ember Pup, score 812! [See]`,
    ': There is mail for everybody. [Go]',
  ]);

  await player.tap(CHAT, 'DataList', /Ember Pup/, 'Content');
  await player.until(() => !!ZxEudemonMgr.Ins.GetEudemonByID(idEudemon, false));
  await player.closeAll();
  await openChat(player, 'btnSys');
  await player.tap(CHAT, 'DataList', /mail for everybody/, 'Content');
  await player.sees('WndMail');
});
