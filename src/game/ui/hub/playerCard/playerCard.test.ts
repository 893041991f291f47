import { beforeEach, describe, expect, it, vi } from 'vitest';
import { Observer } from '#core/host/Observer';
import { openTestWindow, startScene } from '#core/window/testing/testWindows';
import { UIMgr } from '#core/window/UIMgr';
import { s_config } from '#game/data/tables/s_config';
import { UserLookfaceFlag } from '#game/flag/hub/UserLookfaceFlag';
import { E_QUERY_INFO_TYPE } from '#game/model/E_QUERY_INFO_TYPE';
import { ZXComAttrMgr } from '#game/model/ZXComAttrMgr';
import { MsgT7VQ2 } from '#game/msg/MsgT7VQ2';
import { receive, TestLink } from '#game/msg/testing/TestLink';
import { TestPlayer } from '#game/msg/testing/TestPlayer';
import { TimeSeviceGet } from '#game/net/TimeSeviceGet';
import { ZXGuildMgr } from '#game/ui/guild/home/ZXGuildMgr';
import { testHost } from '#platform/host/testing/TestHost';
import { tapObject } from '#platform/input/TouchInput';
import { MINUTE_MS, SECOND_MS } from '#platform/time/durations';
import { Attr } from '#wire/Attr';
import { Evt } from '#wire/Evt';
import { FormType } from '#wire/FormType';
import { GuildCode } from '#wire/GuildCode';
import { OnSETUSERNAMERet } from '#wire/MsgCard2';
import { OnOperateRet } from '#wire/MsgFriend';
import { OnSETGUILD2NAMERet } from '#wire/MsgGuild';
import { parsePlayerInfoAdd } from '#wire/MsgT7VQ2';
import { OnLeagueChangeNameRet, OnModifyLookfaceRet } from '#wire/MsgVD';
import { NameAnswer } from '#wire/NameAnswer';
import { RenameMode } from './RenameMode';
import { WndPlayerInfo } from './WndPlayerInfo';
import { WndRename } from './WndRename';
import { WndReplaceHead } from './WndReplaceHead';
import { WndTipOff } from './WndTipOff';

let link: TestLink;
let player: TestPlayer;

const own = (attribute: number) => ZXComAttrMgr.Ins.QueryDataSet(0).get(attribute);

beforeEach(() => {
  player = new TestPlayer();
  link = TestLink.open();
  ZXComAttrMgr.Ins.QueryDataSet(0).set(Attr.roleName, 'ada').set(Attr.lookFace, 100110);
});

it('waits for the details of a card only until the first ones arrive', () => {
  const opened = vi.spyOn(UIMgr.Ins, 'OpenWindow').mockReturnValue(undefined as never);
  WndPlayerInfo.Ins.Open(1000007);
  for (const id of [1000008, 1000007]) receive(parsePlayerInfoAdd, { id });
  expect([link.taken().length, opened.mock.calls]).toEqual([1, []]);
  WndPlayerInfo.Ins.Open(1000007);
  expect([link.taken().length, opened.mock.calls.length]).toEqual([0, 1]);
});

it.each([
  ['opens the card of the second of two faces', [1000007, 1000008], false, 1],
  ['opens no card long after the link was lost', [1000007], true, 0],
])('%s', (_, faces, isLost, cards) => {
  const opened = vi.spyOn(UIMgr.Ins, 'OpenWindow').mockReturnValue(undefined as never);
  for (const id of faces) WndPlayerInfo.Ins.Open(id);
  if (isLost) Observer.dispatchEvent(Evt.missedMessagesArrived);
  for (const id of faces) receive(parsePlayerInfoAdd, { id });
  expect([opened.mock.calls.length, WndPlayerInfo.Ins.PlayerID]).toEqual([cards, faces.at(-1)]);
});

it('opens no card with the details of another formation of the same player', () => {
  const opened = vi.spyOn(UIMgr.Ins, 'OpenWindow').mockReturnValue(undefined as never);
  MsgT7VQ2.CreateUserDetailInfoReq(1000007, FormType.mineDefender, E_QUERY_INFO_TYPE.eQIT_USER).send();
  WndPlayerInfo.Ins.Open(1000007);
  const cards = [0, 0].map(() => {
    receive(parsePlayerInfoAdd, { id: 1000007 });
    return opened.mock.calls.length;
  });
  expect(cards).toEqual([0, 1]);
});

it('asks for a friendship once, however long the card is open, and the answer about another player does not close it', () => {
  receive(parsePlayerInfoAdd, { id: 1000007 });
  WndPlayerInfo.Ins.Open(1000007);
  const wnd = openTestWindow(WndPlayerInfo);
  testHost.advance(10 * MINUTE_MS);
  for (let taps = 0; taps < 2; taps++) tapObject(wnd.ui.btnAddFriend);
  expect(link.taken()).toMatchObject([['MsgFriend.Create_FriendOperateReq', { operate: 1, idUser: 1000007 }]]);
  const isOpenAfter = (idUser: number) => {
    receive(OnOperateRet, { operate: 1, idUser });
    return !!wnd.curSkin;
  };
  expect([isOpenAfter(1000008), isOpenAfter(1000007)]).toEqual([true, false]);
});

it('blocks nobody at the second half of the double tap that has opened it', () => {
  receive(parsePlayerInfoAdd, { id: 1000007 });
  const { touch } = startScene();
  const tap = () => {
    touch.begin(300, 300);
    touch.end(300, 300);
    return link.taken();
  };
  tap();
  WndPlayerInfo.Ins.Open(1000007);
  const { ui } = openTestWindow(WndPlayerInfo);
  Object.assign(ui.btnAddBlacklist, { x: 250, y: 250, width: 100, height: 100 });
  testHost.frame();
  expect(tap()).toEqual([]);
  testHost.advance(SECOND_MS);
  expect(tap()).toMatchObject([['MsgFriend.Create_FriendOperateReq', { operate: 3, idUser: 1000007 }]]);
});

it('reports a player once', () => {
  vi.spyOn(s_config.Ins, 'QueryVal').mockReturnValue(5);
  vi.spyOn(TimeSeviceGet.Ins, 'NowSec', 'get').mockReturnValue(1000);
  WndTipOff.Ins.Open(1000007, undefined);
  const { ui } = openTestWindow(WndTipOff);
  tapObject(ui.btn[3]);
  for (let taps = 0; taps < 2; taps++) tapObject(ui.btnSend);
  expect(link.taken()).toMatchObject([['MsgT7VQ2.CreateUserTipOff', { idUser: 1000007, reason: 3 }]]);
});

describe('a new name', () => {
  function enter(mode: RenameMode, name: string): void {
    const { ui } = openTestWindow(WndRename);
    WndRename.Ins.Open(mode);
    ui.UserName.text = name;
    tapObject(ui.BtnOK);
  }

  it.each([
    [RenameMode.player, '', '#20004300'],
    [RenameMode.player, '?! ', '#30000045'],
    [RenameMode.player, '龙'.repeat(11), '#30000048'],
    [RenameMode.guild, '龙'.repeat(6), '#20004301'],
    [RenameMode.friend, 'ada', '#21002224'],
  ])('is refused in mode %i: "%s"', (mode, name, tip) => {
    enter(mode, name);
    expect([player.tips, link.taken()]).toEqual([[tip], []]);
  });

  it('is sent once, and taken also when the window has closed meanwhile', () => {
    enter(RenameMode.player, 'Eve');
    player.pressYes();
    tapObject(WndRename.Ins.ui.BtnOK);
    player.pressYes();
    expect(link.taken()).toMatchObject([['MsgCard2.CreateMSGCARD_SETUSERNAME', { name: 'Eve' }]]);
    WndRename.Ins.SimpleClose();
    openTestWindow(WndRename);
    receive(OnSETUSERNAMERet, { code: 0 });
    expect([own(Attr.roleName), !!WndRename.Ins.curSkin]).toEqual(['Eve', true]);
  });

  it('is the one of a friend: sent once, and then the window closes', () => {
    enter(RenameMode.friend, 'Eve');
    tapObject(WndRename.Ins.ui.BtnOK);
    expect(link.taken()).toMatchObject([['MsgFriend.Create_Friend_OperateByNameReq', { operate: 1, name: 'Eve' }]]);
    receive(OnOperateRet, { operate: 1 });
    expect(WndRename.Ins.curSkin).toBeUndefined();
  });

  it('that is taken is refused in the same words for the player, his guild and his league', () => {
    receive(OnSETUSERNAMERet, { code: NameAnswer.taken });
    receive(OnSETGUILD2NAMERet, { code: GuildCode.nameTaken });
    receive(OnLeagueChangeNameRet, { ok: 0 });
    expect(player.tips).toEqual(['#10400018', '#10400018', '#10400018']);
  });

  it("says whether a guild's is free", () => {
    vi.spyOn(ZXGuildMgr.Ins, 'GetMyGuildInfo').mockReturnValue({ guildName: 'Old', bFreeNameFlag: 1 } as never);
    enter(RenameMode.guild, 'New Dawn');
    player.pressYes();
    expect(link.taken()).toEqual([['MsgGuild.CreateMSGGUILD2_SETGUILD2NAME_REQ', { name: 'NewDawn', paid: 0 }]]);
  });
});

it('puts the old head back when the new one is refused, and forgets its marks on closing', () => {
  const wnd = openTestWindow(WndReplaceHead);
  for (const head of [101001, 101002]) UserLookfaceFlag.Ins.SetFlag(head, true);
  wnd.SetSel(101001);
  player.pressYes();
  expect([own(Attr.lookFace), UserLookfaceFlag.Ins.GetFlag(101001), UserLookfaceFlag.Ins.flagAll]).toEqual([101001, false, true]);
  wnd.SimpleClose();
  receive(OnModifyLookfaceRet, { ok: 0 });
  expect([own(Attr.lookFace), UserLookfaceFlag.Ins.flagAll]).toEqual([100110, false]);
});
