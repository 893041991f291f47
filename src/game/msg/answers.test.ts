import { beforeEach, describe, expect, test, vi } from 'vitest';
import { Observer } from '#core/host/Observer';
import { s_achieve } from '#game/data/tables/s_achieve';
import { s_rmbpackage_lev, type s_rmbpackage_lev_item } from '#game/data/tables/s_rmbpackage_lev';
import { AMDynInfoMgr } from '#game/model/AMDynInfoMgr';
import { ZXComAttrMgr } from '#game/model/ZXComAttrMgr';
import { ZXPlayerMgr } from '#game/model/ZXPlayerMgr';
import { ZXGuildMgr } from '#game/ui/guild/home/ZXGuildMgr';
import { ZXShopMgr } from '#game/ui/shop/goods/ZXShopMgr';
import { ZXBarrageMgr } from '#game/ui/social/barrage/ZXBarrageMgr';
import { WndRadio } from '#game/ui/social/chat/WndRadio';
import { FriendMgr } from '#game/ui/social/friends/FriendMgr';
import { WndFriend } from '#game/ui/social/friends/WndFriend';
import { s_serverIp } from '#loader/account/s_serverIp';
import { ZXAccMgr } from '#loader/account/ZXAccMgr';
import { SDK_REPORT, SDKDataReporter } from '#loader/sdk/SDKDataReporter';
import { SDKProxy } from '#loader/sdk/SDKProxy';
import { Attr } from '#wire/Attr';
import { Evt } from '#wire/Evt';
import { FriendOperation } from '#wire/FriendOperation';
import { Long } from '#wire/Long';
import * as MsgAchieve2 from '#wire/MsgAchieve2';
import * as MsgCard2 from '#wire/MsgCard2';
import * as Msgdbthread from '#wire/Msgdbthread';
import * as MsgFriend from '#wire/MsgFriend';
import * as MsgGuild from '#wire/MsgGuild';
import * as MsgReconnect from '#wire/MsgReconnect';
import * as MsgRMBThread from '#wire/MsgRMBThread';
import * as MsgRoleAttr from '#wire/MsgRoleAttr';
import * as MsgShop2 from '#wire/MsgShop2';
import * as MsgTalk from '#wire/MsgTalk';
import * as MsgUserInfo from '#wire/MsgUserInfo';
import { ConnectSvrMgr } from '../net/ConnectSvrMgr';
import { MsgReconnect as Session } from './MsgReconnect';
import { hearing } from './testing/hearing';
import { receive } from './testing/TestLink';
import { TestPlayer } from './testing/TestPlayer';

const ROLE = 4711;
let player: TestPlayer;

beforeEach(() => {
  player = new TestPlayer();
  ZXComAttrMgr.Ins.QueryDataSet(0).set(Attr.roleId, ROLE);
});

const attribute = (key: number, set = 1) => ZXComAttrMgr.Ins.QueryDataSet(set).get(key);

describe('the login record', () => {
  const logIn = (roleId: number) => receive(MsgUserInfo.processLoginSuc, record(roleId));
  const record = (roleId: number) =>
    new Map<number, number | string>([
      [Attr.roleId, roleId],
      [Attr.roleName, 'Ada'],
      [Attr.gold, 500],
      [Attr.teamLevel, 12],
      [200000005, 7],
    ]);

  test('fills the attributes before anybody hears of it', () => {
    let level: unknown;
    vi.spyOn(SDKDataReporter.Ins, 'endData').mockImplementation(() => {
      level = attribute(Attr.teamLevel);
    });
    const done = hearing(Evt.loginDone);
    logIn(ROLE);
    expect(done).toEqual([undefined]);
    expect(level).toBe(12);
    expect([attribute(Attr.roleName, 0), attribute(Attr.gold), attribute(Attr.goldBefore), attribute(200000005)]).toEqual([
      'Ada',
      500,
      500,
      8,
    ]);
    expect(SDKDataReporter.Ins.endData).toHaveBeenCalledWith(SDK_REPORT.login);
  });

  test('tells of each role but the first of the run', () => {
    const other = hearing(Evt.otherRoleLoggedIn);
    for (const role of [1, 1, 2, 2, 1]) logIn(role);
    expect(other.length).toBe(2);
  });

  test('a new role is reported as such', () => {
    const reported = vi.spyOn(SDKDataReporter.Ins, 'endData');
    receive(MsgReconnect.OnNoRole);
    logIn(ROLE);
    expect(reported).toHaveBeenCalledWith(SDK_REPORT.newRoleLogin);
  });
});

describe('attributes that change', () => {
  test('one at a time, by their short keys', () => {
    const changed = hearing(Evt.roleAttrChanged);
    receive(MsgRoleAttr.OnAttr, { idRole: ROLE, key: 1, value: 33 });
    receive(MsgRoleAttr.OnAttr, { idRole: 5, key: 1, value: 44 });
    receive(MsgRoleAttr.OnAttr, { idRole: ROLE, key: 5, value: 55 });
    expect(attribute(Attr.teamLevel)).toBe(33);
    expect(changed).toEqual([Attr.teamLevel]);
  });

  test('many at once, told of once; an unknown key spoils nothing', () => {
    const changed = hearing(Evt.roleAttrChanged);
    const changes = [
      { key: 1, value: 34 },
      { key: 5, value: 1 },
      { key: 2, value: 900 },
    ];
    receive(MsgRoleAttr.OnAttrList, { idRole: ROLE, changes });
    receive(MsgRoleAttr.OnAttrList, { idRole: 5, changes: [{ key: 1, value: 44 }] });
    expect([attribute(Attr.teamLevel), attribute(Attr.gold)]).toEqual([34, 900]);
    expect(changed).toEqual([undefined]);
  });

  test('a value that needs 64 bits', () => {
    receive(MsgRoleAttr.OnAttr64, { key: 2, value: 5_000_000_000 });
    expect(attribute(Attr.gold)).toBe(5_000_000_000);
  });

  test('the look face belongs to the identity, too', () => {
    receive(MsgRoleAttr.OnAttr, { idRole: ROLE, key: 28, value: 9 });
    expect([attribute(Attr.lookFace, 0), attribute(Attr.lookFace)]).toEqual([9, 9]);
  });
});

describe('answers to requests of the player', () => {
  test('a used item tells what it was worth', () => {
    const used = hearing(Evt.itemUsed);
    const ended = vi.spyOn(AMDynInfoMgr.Ins, 'UseRet');
    receive(MsgCard2.OnUSEITEMRet, { itemType: 22, count: 3, suc: 1 });
    expect([player.tips, used]).toEqual([['#310000082 75'], [22]]);
    receive(MsgCard2.OnUSEITEMRet, { itemType: 22, count: 3, suc: 0 });
    expect(used).toEqual([22]);
    expect(ended).toHaveBeenCalledTimes(2);
  });

  test.each([
    ['works', 0, 'New', 1],
    ['is refused', 3, 'Old', 0],
  ])('a rename that %s', (_, code, name, changes) => {
    const attr = ZXComAttrMgr.Ins;
    attr.QueryDataSet(0).set(Attr.roleName, 'Old');
    attr.mTmpNickName = 'New';
    const answered = hearing(Evt.renameAnswered);
    const changed = hearing(Evt.roleNameChanged);
    receive(MsgCard2.OnSETUSERNAMERet, { code });
    expect([attribute(Attr.roleName, 0), attr.mTmpNickName, answered, changed.length]).toEqual([name, '', [code], changes]);
  });

  test('a rename that was lost with the link does not name the player later', () => {
    const attr = ZXComAttrMgr.Ins;
    attr.QueryDataSet(0).set(Attr.roleName, 'Old');
    attr.mTmpNickName = 'New';
    Observer.dispatchEvent(Evt.missedMessagesArrived);
    receive(MsgCard2.OnSETUSERNAMERet, { code: 0 });
    expect(attribute(Attr.roleName, 0)).toBe('Old');
  });

  test('battle power counts as the own one only where it is', () => {
    const told = hearing(Evt.battlePowerReported);
    receive(MsgCard2.OnBattlePowerChg, { kind: 0, newPower: 100, change: 10 });
    receive(MsgCard2.OnBattlePowerChg, { kind: 1, newPower: 7, change: 1 });
    expect([attribute(Attr.battlePower), told.length]).toEqual([100, 2]);
  });

  test('a purchase with diamonds is told of, whether it worked or not', () => {
    const bought = hearing(Evt.diamondBuyAnswered);
    const tips = hearing(Evt.heldAchievementTips);
    receive(MsgCard2.OnSacrificeRet, { eType: 1, rate: 2, suc: 0 });
    expect([bought, tips]).toEqual([[{ eType: 1, rate: 2, bSuc: false }], [[110060, 120003]]]);
  });

  test('a shop whose goods change with each purchase is forgotten before anybody looks into it', () => {
    const order: unknown[] = [];
    vi.spyOn(ZXShopMgr.Ins, 'DeleteShop').mockImplementation((shop) => void order.push(shop, bought.length));
    const bought = hearing(Evt.shopPurchaseDone);
    receive(MsgShop2.OnBuyItemRet, { suc: 1, shopType: 8 });
    receive(MsgShop2.OnBuyItemRet, { suc: 0, shopType: 51 });
    receive(MsgShop2.OnBuyItemRet, { suc: 0, shopType: 50 });
    expect([order, bought, player.tips]).toEqual([[8, 0], [8], ['#20010060']]);
  });

  test.each([
    [43, ['#310000006']],
    [39, []],
    [48, []],
  ])('a gift code that is answered with %i', (code, tips) => {
    receive(Msgdbthread.OnACTIVEGIFTCODERet, { code });
    expect(player.tips).toEqual(tips);
  });

  test('the first claim of the newcomers gift', () => {
    vi.spyOn(s_achieve.Ins, 'QueryAllAchieveData').mockReturnValue({ sk_achieveType: 120059 } as ReturnType<
      s_achieve['QueryAllAchieveData']
    >);
    const gift = hearing(Evt.newbieGiftClaimed);
    const claimed = hearing(Evt.achievementClaimed);
    receive(MsgAchieve2.OnGetRet, { achieveId: -1 });
    receive(MsgAchieve2.OnGetRet, { achieveId: 6 });
    expect([gift.length, claimed]).toEqual([1, [6]]);
  });

  test('a decided request leaves the guild list', () => {
    const requests = [{ idTarget: 1 }, { idTarget: 2 }] as ReturnType<ZXGuildMgr['GetJoinList']>;
    vi.spyOn(ZXGuildMgr.Ins, 'GetJoinList').mockReturnValue(requests);
    receive(MsgGuild.OnALLOWJOINRet, { code: 1, idTarget: 2 });
    receive(MsgGuild.OnCANCELJOINRet, { code: 0, idTarget: 1 });
    expect(requests).toEqual([{ idTarget: 2 }]);
  });
});

describe('friends', () => {
  test.each([
    ['a refusal', 3, FriendOperation.apply, 0, ['#21002163']],
    ['an old application among recommended players', 4, FriendOperation.apply, 4, []],
    ['an old application elsewhere', 4, FriendOperation.apply, 1, ['#21002164']],
    ['a refusal of a gift to all', 3, FriendOperation.giveAll, 0, []],
  ])('%s', (_, code, operate, tab, tips) => {
    vi.spyOn(WndFriend.Ins, 'GetSelType').mockReturnValue(tab);
    const ended = vi.spyOn(FriendMgr.Ins, 'SetRetAllGiveRec');
    receive(MsgFriend.OnOperateRet, { code, operate });
    expect(player.tips).toEqual(tips);
    expect(ended).toHaveBeenCalledTimes(operate === FriendOperation.giveAll ? 1 : 0);
  });
});

describe('orders', () => {
  const row = { sk_lev_id: 6, sk_rmb: 600, sk_emoney_desc: '60 diamonds' } as s_rmbpackage_lev_item;
  const order = new Long(7, 1);

  beforeEach(() => {
    vi.spyOn(s_rmbpackage_lev.Ins, 'Query').mockImplementation((id) => (id === 6 ? row : undefined));
    ZXAccMgr.Ins.SetSelSvr(Object.assign(new s_serverIp(), { sk_id: 7 }));
  });

  test('are paid under a number that names the server', () => {
    const pay = vi.spyOn(SDKProxy.Ins, 'Pay');
    receive(MsgRMBThread.OnQueryOrderRet, { order, amount: 600, packageId: 6, count: 1, orderText: 'A1' });
    expect(pay.mock.calls).toEqual([['7-A1', 6, 1, 600, '60 diamonds']]);
  });

  test('for a package that nobody knows are not paid', () => {
    const pay = vi.spyOn(SDKProxy.Ins, 'Pay');
    receive(MsgRMBThread.OnQueryOrderRet, { order, amount: 600, packageId: 5, count: 1, orderText: 'A1' });
    expect([pay.mock.calls, player.tips]).toEqual([[], ['#510000001']]);
  });

  test.each([
    ['paid', 5, 600, 1, ['pay_done', 'payOutReport']],
    ['paid with nothing', 5, 0, 1, ['pay_done']],
    ['open', 4, 600, 0, []],
  ])('that are %s', (_, status, amount, done, actions) => {
    const told = vi.spyOn(SDKProxy.Ins, 'TakeAction');
    const paid = hearing(Evt.paymentDone);
    const first = hearing(Evt.firstRechargePaid);
    receive(MsgRMBThread.OrderSuc, { status, order, packageId: 6, count: 1, amount, orderText: 'A1' });
    expect([paid.length, told.mock.calls.map(([action]) => action)]).toEqual([done, actions]);
    expect(first).toEqual(actions.length > 1 ? [row] : []);
  });
});

describe('talk', () => {
  const say = (unTxtAttribute: number, szTalk = 'hello', idSendUser = 9) =>
    receive(MsgTalk.OnTalk, { unTxtAttribute, szTalk, idSendUser, szSender: 'Bo' });

  test.each([
    [2007, 0, 1],
    [2008, 1, 1],
    [2009, 3, 1],
    [2010, 3, 1],
    [2012, 1, 0],
  ])('%i flies %i times and is kept %i times', (kind, times, kept) => {
    const fly = vi.spyOn(ZXBarrageMgr.Ins, 'AddItem');
    const keep = vi.spyOn(ZXBarrageMgr.Ins, 'AddLog');
    const told = hearing(Evt.talkLinesArrived);
    say(kind);
    expect(fly.mock.calls.map(([item]) => [item.name, item.content, item.times])).toEqual(times ? [['Bo', 'hello', times]] : []);
    expect(keep).toHaveBeenCalledTimes(kept);
    expect(told).toEqual(kept ? [1] : []);
  });

  test('any other line is for the marquee', () => {
    const shown = vi.spyOn(WndRadio.Ins, 'SetDesc');
    say(3000);
    expect(shown.mock.calls).toEqual([['hello', 3000]]);
  });

  test.each([
    ['SERVER_BUSY', [[3]]],
    ['LOGIN_AGAIN or MAX_PLAYER', [[2]]],
    ['ANSWER', []],
    ['come back tomorrow', [[9, 'come back tomorrow']]],
  ])('a login refused with "%s"', (text, refusals) => {
    const refused = vi.spyOn(ConnectSvrMgr.Ins, 'OnConnectSvrFaild').mockImplementation(() => {});
    say(2101, text);
    expect(refused.mock.calls).toEqual(refusals);
  });

  test('a muted player is not heard, whatever the line is', () => {
    vi.spyOn(ZXPlayerMgr.Ins, 'IsForbit').mockImplementation((id) => id === 9);
    const refused = vi.spyOn(ConnectSvrMgr.Ins, 'OnConnectSvrFaild');
    const fly = vi.spyOn(ZXBarrageMgr.Ins, 'AddItem');
    say(2100);
    say(2008);
    say(2008, 'hi', 10);
    expect([refused.mock.calls.length, fly.mock.calls.length]).toEqual([0, 1]);
  });
});

test('the session is kept for a reconnect', () => {
  receive(MsgReconnect.OnSession, { session: 'S2' });
  receive(MsgReconnect.OnLoginRet, { idAccount: 12, outcome: 1502 });
  expect([Session.strSession, Session.idAccount, player.asked]).toEqual(['S2', 12, '#21']);
});
