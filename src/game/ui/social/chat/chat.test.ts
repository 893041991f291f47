import { beforeEach, describe, expect, it, vi } from 'vitest';
import { gGameCfg } from '#core/host/GameCfg';
import { Observer } from '#core/host/Observer';
import { gGameAdp } from '#core/host/ZXGameAdp';
import { BattleMgr } from '#game/battle/flow/BattleMgr';
import { UserDataMgr } from '#game/model/UserDataMgr';
import { MsgWob } from '#game/msg/MsgWob';
import { receive, TestLink } from '#game/msg/testing/TestLink';
import { TimeSeviceGet } from '#game/net/TimeSeviceGet';
import { host } from '#platform/host/Host';
import { TextInput } from '#platform/ui/TextInput';
import { Evt } from '#wire/Evt';
import { OnHeadUrlRet } from '#wire/Msgh5new';
import { UserData } from '#wire/UserData';
import texts from '../../../../../world/features/social/chat/texts.json' with { type: 'json' };
import { FriendInfo, FriendStatus } from '../friends/FriendInfo';
import { FriendMgr } from '../friends/FriendMgr';
import { ChatUploadMgr, UploadChannel } from './ChatUploadMgr';
import { decodeLine } from './coded/codedLines';
import { E_CHAT_TYPE } from './E_CHAT_TYPE';
import { summaryOf } from './lineSummary';
import { RadioQueue, splitLevel } from './RadioQueue';
import { RecvChatMsg } from './RecvChatMsg';
import { UnsentLines } from './UnsentLines';
import { UrlHeadMgr } from './UrlHeadMgr';
import { ZXChatMgr } from './ZXChatMgr';
import { ZXCSChatMgr } from './ZXCSChatMgr';

const { eCT_WORLD, eCT_GUILD, eCT_PRIVATE, eCT_WORLD_sys, eCT_WORLD_chat, CS_NORMAL } = E_CHAT_TYPE;
const BOB = 1_000_002;

const store = () => ZXChatMgr.Ins;

beforeEach(() => {
  const textOf = (id: number) => (texts as Record<number, string>)[id] ?? `ERROR ${id}`;
  const logic = gGameAdp.GetLogicAdp();
  vi.spyOn(logic, 'strGet').mockImplementation(textOf);
  vi.spyOn(logic, 'strFormat').mockImplementation((id, ...values) => textOf(id).replace(/\{(\d)\}/g, (_, n) => String(values[n])));
});

describe('the store', () => {
  it.each([
    [eCT_WORLD, BOB, [eCT_WORLD, eCT_WORLD_chat]],
    [eCT_WORLD, 0, [eCT_WORLD, eCT_WORLD_sys]],
    [eCT_GUILD, 0, [eCT_GUILD]],
  ])('files a line of channel %i from %i under %j', (type, idSender, lists) => {
    store().AddRecv(RecvChatMsg.of({ type, idSender }), false);
    expect([eCT_WORLD, eCT_GUILD, eCT_WORLD_sys, eCT_WORLD_chat].filter((list) => store().GetMsgChat(list).length)).toEqual(lists);
  });

  it('keeps the newest fifty lines', () => {
    for (let nTime = 1; nTime <= 52; nTime++) store().AddRecv(RecvChatMsg.of({ type: eCT_GUILD, nTime }), false);
    const lines = store().GetMsgChat(eCT_GUILD);
    expect([lines.length, lines[0].nTime, lines[49].nTime]).toEqual([50, 52, 3]);
  });

  it.each([
    ['read before', 0, 0, false, 0],
    ['new', 1, 0, false, 1],
    ['an hour older than the login', -3600, -9000, false, 1],
    ['older still', -3601, -9000, false, 0],
    ['old, but told in the game', -3601, 0, true, 1],
  ])('counts a line that is %s', (_, written, read, isInGame, unread) => {
    const now = TimeSeviceGet.Ins.NowSec;
    vi.spyOn(BattleMgr.Ins, 'IsEnteredGame').mockReturnValue(isInGame);
    UserDataMgr.Ins.SetData(UserData.guildChatRead, now + read, false);
    store().AddRecv(RecvChatMsg.of({ type: eCT_GUILD, nTime: now + written }), true);
    expect(store().GetUnreadNum(eCT_GUILD)).toBe(unread);
  });

  it('counts no lines that the player can no longer read, because a friendship or a membership has ended', () => {
    vi.spyOn(BattleMgr.Ins, 'IsEnteredGame').mockReturnValue(true);
    const unread = () => [store().GetPriAllUnreadNum(), store().GetUnreadNum(eCT_GUILD), store().GetMsgChat(eCT_GUILD).length];
    FriendMgr.Ins.AddFriend(FriendInfo.of({ id: BOB, status: FriendStatus.friend }));
    for (const type of [eCT_PRIVATE, eCT_GUILD]) store().Receive(RecvChatMsg.of({ type, idSender: BOB, idReceiver: 7 }));
    expect(unread()).toEqual([1, 1, 1]);
    FriendMgr.Ins.AddFriend(FriendInfo.of({ id: BOB, status: FriendStatus.none }));
    Observer.dispatchEvent(Evt.guildLeft);
    expect(unread()).toEqual([0, 0, 0]);
  });

  it('takes a message of the chat server once, and begins anew after the highest id', () => {
    const chat = ZXCSChatMgr.Ins;
    chat.ParseMsgList({ msgs: [{ id: '7', userid: BOB, name: [66, 195, 182, 0, 65] }, undefined, { id: 7 }] });
    expect([store().GetMsgChat(CS_NORMAL), chat.GetMaxId()]).toMatchObject([[{ name: 'Bö' }], 7]);
    chat.OnChat({ id: 2 ** 32 - 1, userid: BOB });
    expect(chat.GetMaxId()).toBe(0);
  });

  it('counts a line between servers that comes with the list only if it is newer than the last reading, and any other always', () => {
    vi.spyOn(BattleMgr.Ins, 'IsEnteredGame').mockReturnValue(true);
    const read = TimeSeviceGet.Ins.NowSec;
    UserDataMgr.Ins.SetData(UserData.csChatRead, read, false);
    const line = (id: number, time: number) => ({ id, userid: BOB, time });
    ZXCSChatMgr.Ins.ParseMsgList({ msgs: [line(1, read - 60), line(2, read), line(3, read + 1)] });
    expect(store().GetUnreadNum(CS_NORMAL)).toBe(1);
    // The clock of the chat server may be slow.
    ZXCSChatMgr.Ins.OnChat(line(4, read - 60));
    expect(store().GetUnreadNum(CS_NORMAL)).toBe(2);
  });
});

it('stays connected between servers until the last window that shows that chat has closed', () => {
  const stop = vi.spyOn(MsgWob, 'StopRecv').mockImplementation(() => {});
  const [chat, barrage] = [{}, {}];
  for (const reader of [barrage, chat, chat]) ZXCSChatMgr.Ins.Connect(reader);
  const stopsAfter = (reader: object) => {
    ZXCSChatMgr.Ins.Disconnect(reader);
    return stop.mock.calls.length;
  };
  expect([chat, barrage].map(stopsAfter)).toEqual([0, 1]);
});

it('removes a line that was sent from its readers, wherever the player has turned since', () => {
  const [field, unsent] = [new TextInput(), new UnsentLines()];
  const writeTo = (readers: string, line: string) => {
    unsent.TurnTo(readers, field);
    field.text = line;
  };
  writeTo('bob', 'Hello Bob');
  writeTo('eve', 'Hello Eve');
  unsent.Sent('bob', field);
  const lineTo = (readers: string) => {
    unsent.TurnTo(readers, field);
    return field.text;
  };
  expect([field.text, lineTo('bob'), lineTo(''), lineTo('eve')]).toEqual(['Hello Eve', '', '', 'Hello Eve']);
});

describe('decoding', () => {
  const decoded = (msg: string, idSender = BOB) => {
    const line = RecvChatMsg.of({ msg, idSender, name: idSender ? 'Bob' : '' });
    decodeLine(line);
    return line;
  };

  it.each([
    ['<b>x', BOB, 'Bob: <b>x'],
    ['<b>x</b>', 0, 'x'],
    ['[recruit],<u>Oak,9,3,125000', BOB, 'Bob: <u>Oak, a guild of level 3, is looking for members. Power: 120K or more. [Join]'],
    ['[guild boss],<b>', BOB, 'Bob: The guild boss is down to <b>%. To arms! [Go]'],
    ['[seek help],27,404,<', BOB, 'Bob: [seek help],27,404,<'],
    ['[helped],27,404,1,a,b,0', 0, ''],
    ['[fortune],<Ada,100,250,250', 0, '<Ada gave the Fortune Cat 100 diamonds and got 2.5 times as many: 250!'],
    ['<a>Gifts【go:10086】', BOB, 'Bob: <a>Gifts [Go]'],
    ['Gifts【go:x】', 0, 'Gifts【go:x】'],
  ])('%s', (msg, idSender, shown) => expect(summaryOf(decoded(msg, idSender), 200)).toBe(shown));

  it('keeps the values, and takes what is no number as unset', () => {
    const { pGuildName, pGuildID, pGuildLev } = decoded('[recruit],Oak,9x,three,0').Clone();
    expect([pGuildName, pGuildID, pGuildLev]).toEqual(['Oak', 9, 0]);
  });

  it('cuts a long line for the button, but not through a face', () => {
    expect([13, 12, 11].map((limit) => summaryOf(decoded('#1##12#!'), limit))).toEqual(['Bob: #1##12#!', 'Bob: #1#...', 'Bob: #1#...']);
  });
});

it('plays low levels of broadcasts first, and the latest arrival of a full queue next', () => {
  const queue = new RadioQueue();
  for (const text of ['[L1】late', ...'abcdefghijk']) {
    const [level, desc] = splitLevel(text, '[L');
    queue.Add(level, { eType: 0, desc });
  }
  expect(Array.from({ length: 12 }, () => queue.Take()?.desc ?? '.').join('')).toBe('kbcdefghijlate.');
});

it('uploads a line as one value, and only where there is a chat log', () => {
  const sent = vi.spyOn(host.http, 'send').mockImplementation(() => undefined as never);
  for (const chatLogHost of ['', 'https://log.test']) {
    gGameCfg.deploy.chatLogHost = chatLogHost;
    ChatUploadMgr.Ins.uploadChat(UploadChannel.world, 'a&b=c');
  }
  const forms = sent.mock.calls.map(([{ url, body }]) => [url, Object.fromEntries(new URLSearchParams(String(body)))]);
  const form = { chat: 'a&b=c', chat_type: '2', extparam: 'null', timestamp: expect.stringMatching(/^\d{14}$/) };
  expect(forms).toMatchObject([['https://log.test/php/add_chat.php', form]]);
});

it('hands an avatar to all who wait for it, and asks no more once it has an answer', () => {
  const link = TestLink.open();
  const shown: string[] = [];
  const ask = () => UrlHeadMgr.Ins.ReqUrlHead(BOB, (url) => shown.push(url));
  ask();
  ask();
  receive(OnHeadUrlRet, { idUser: BOB, url: 'u' });
  ask();
  expect([link.taken().length, shown]).toEqual([2, ['u', 'u', 'u']]);
});
