/*
 * Feeds messages from the server to the managers of the player's data and checks what they answer
 * afterwards. Data goes in through `receive`, as records that name only the fields that matter,
 * and comes out through the managers' queries. On the way, `TestLink` shows which requests were
 * sent, and `hearing` collects the value that each event carried. A new `TestPlayer` is made
 * before each test, tables are filled with just the rows that a test needs, and time is moved by
 * hand through `testHost` or `setClockTo`.
 */
import '#game/ui/activity/frame/WndActBack';
import '#game/ui/activity/crazyTen/Wnd_Crazy_Ten';
import { beforeEach, describe, expect, it, test, vi } from 'vitest';
import { Observer } from '#core/host/Observer';
import { fillTable } from '#game/data/reader/testing/fillTable';
import { s_crazy_lottery } from '#game/data/tables/s_crazy_lottery';
import { s_cycle_fight_order_task, type s_cycle_fight_order_task_item } from '#game/data/tables/s_cycle_fight_order_task';
import { s_decorate } from '#game/data/tables/s_decorate';
import { s_fight_order } from '#game/data/tables/s_fight_order';
import { s_fight_order_task } from '#game/data/tables/s_fight_order_task';
import { s_gift } from '#game/data/tables/s_gift';
import { s_sacrifice_price } from '#game/data/tables/s_sacrifice_price';
import { HeroFlag } from '#game/flag/hero/HeroFlag';
import { setClockTo } from '#game/model/testing/serverClock';
import { MsgT7VQ2 as Requests } from '#game/msg/MsgT7VQ2';
import { hearing } from '#game/msg/testing/hearing';
import { receive, TestLink } from '#game/msg/testing/TestLink';
import { TestPlayer } from '#game/msg/testing/TestPlayer';
import { GlobalLogMgr } from '#game/ui/social/barrage/GlobalLogMgr';
import { ZXAccMgr } from '#loader/account/ZXAccMgr';
import { testHost } from '#platform/host/testing/TestHost';
import { Attr } from '#wire/Attr';
import { Evt } from '#wire/Evt';
import * as MsgCommon from '#wire/MsgCommon';
import * as Msgh5new from '#wire/Msgh5new';
import * as MsgKVRE from '#wire/MsgKVRE';
import * as MsgLottery from '#wire/MsgLottery';
import * as MsgT7VQ2 from '#wire/MsgT7VQ2';
import * as MsgVD from '#wire/MsgVD';
import { E_QUERY_INFO_TYPE } from './E_QUERY_INFO_TYPE';
import { PrayMgr } from './PrayMgr';
import { RewardOrderMgr } from './RewardOrderMgr';
import { TaskMgr } from './TaskMgr';
import { ClearSvrData } from './time';
import { UserDataMgr } from './UserDataMgr';
import { ZXComAttrMgr } from './ZXComAttrMgr';
import { ZXCycleFightMgr } from './ZXCycleFightMgr';
import { DecorateState, ZXDecorateMgr } from './ZXDecorateMgr';
import { ZXEMoneyBox } from './ZXEMoneyBox';
import { ZXLotteryMgr } from './ZXLotteryMgr';
import { ZXPlayerMgr } from './ZXPlayerMgr';
import { ZXRouletteRecordMgr } from './ZXRouletteRecordMgr';
import { ZxUserReuseMgr } from './ZxUserReuseMgr';

/**
 * The two highest integers that a double holds exactly. An id that is cut to 32 bits, or joined
 * with a form by arithmetic, would lose digits here and mix up the two players.
 */
const ADA = 2 ** 53 - 2;
const BEN = 2 ** 53 - 1;

let player: TestPlayer;
beforeEach(() => {
  player = new TestPlayer();
});

/**
 * The wall clock is the sum of two parts in milliseconds, so a test can move it with `advance` or
 * by adding to `wallStart`.
 */
const nowSeconds = () => Math.floor((testHost.wallStart + testHost.time) / 1000);

describe('other players', () => {
  const players = () => ZXPlayerMgr.Ins;
  const ask = (id: number, form: number) => Requests.CreateUserDetailInfoReq(id, form, E_QUERY_INFO_TYPE.eQIT_USER).send();
  const answer = (id: number, name = '') => receive(MsgT7VQ2.parsePlayerInfoAdd, { id, name });

  // The answers here carry an id but no form, so the form has to come from the requests: the first
  // answer for an id belongs to the oldest open request for that id. ADA's two answers go to 0 and
  // 1, and BEN's in between goes to 12 without using up one of hers.
  it('are filed by what was asked, though two requests are under way', () => {
    ask(ADA, 0);
    ask(BEN, 12);
    ask(ADA, 1);
    answer(ADA, 'main');
    answer(BEN);
    answer(ADA, 'defence');
    const found = [0, 1, 12].map((form) => [players().QueryPlayer(ADA, form)?.name, players().QueryPlayer(BEN, form)?.name]);
    expect(found).toEqual([
      ['main', undefined],
      ['defence', undefined],
      [undefined, ''],
    ]);
  });

  // An answer may still come after the link was lost, so open requests must outlive `linkLost`:
  // ADA's late answer is filed under 0. Once the missed messages have arrived, nothing more can
  // come for the older requests, and they must be forgotten. Otherwise BEN's last answer would be
  // filed under 0 or 5 and not under 12.
  it('are filed by what was asked after a lost link, too, whether the answer is late or lost', () => {
    ask(ADA, 0);
    ask(BEN, 0);
    Observer.dispatchEvent(Evt.linkLost);
    testHost.advance(60_000);
    ask(BEN, 5);
    answer(ADA);
    Observer.dispatchEvent(Evt.missedMessagesArrived);
    ask(ADA, 12);
    ask(BEN, 12);
    answer(BEN);
    const filed = (id: number) => [0, 5, 12].filter((form) => players().QueryPlayer(id, form));
    expect([filed(ADA), filed(BEN)]).toEqual([[0], [12]]);
  });

  // A record is still good at an age of exactly 300 seconds and too old 20 ms later. The one
  // request sent is for ADA, whose record is old; BEN, of whom nothing is known, causes none. With
  // `false` as its third argument, `QueryPlayer` still returns the old record.
  it('are asked for again when they are old, but not when they are unknown', () => {
    const link = TestLink.open();
    answer(ADA);
    testHost.advance(300_000);
    expect(players().QueryPlayerDoUpdate(ADA, 0)?.id).toBe(ADA);
    testHost.advance(20);
    expect([ADA, BEN].map((id) => players().QueryPlayerDoUpdate(id, 0))).toEqual([undefined, undefined]);
    expect([link.taken().length, players().QueryPlayer(ADA, 0, false)?.id]).toEqual([1, ADA]);
  });

  // Cards 1 and 2 both have 7 stars, and the later one wins the tie. The record gives no place,
  // yet `pk_pos` is 1, not 0.
  it('show their strongest hero, and places from 1 on', () => {
    const cards = [5, 7, 7].map((star, i) => ({ idCard: i, star }));
    receive(MsgT7VQ2.parsePlayerInfoAdd, { id: ADA, cards });
    const ada = players().QueryPlayer(ADA, 0);
    expect([ada?.GetMaxStarCard()?.idCard, ada?.pk_pos]).toEqual([2, 1]);
  });

  // The replies name the player but not whether he was to be muted or unmuted, so that must be
  // remembered for each id. Only the reply with `ok: 1` changes the list and raises the event.
  it('are muted and unmuted as each was asked for', () => {
    const link = TestLink.open();
    const heard = hearing(Evt.muteListChanged);
    players().MsgForbit(ADA, true);
    players().MsgForbit(BEN, false);
    receive(MsgT7VQ2.parseForbitRet, { ok: 1, idUser: ADA });
    receive(MsgT7VQ2.parseForbitRet, { ok: 0, idUser: BEN });
    expect([players().IsForbit(ADA), players().IsForbit(BEN), heard, link.taken().length]).toEqual([true, false, [ADA], 2]);
    // With 20 players muted the list is full: one more mute ends in a tip and is not sent, while
    // unmuting still goes out.
    receive(MsgT7VQ2.parseForbitList, { idUsers: Array.from({ length: 20 }, (_, i) => i + 1) });
    players().MsgForbit(ADA, true);
    players().MsgForbit(1, false);
    expect([player.tips, link.taken().length]).toEqual([['#310000266'], 1]);
  });

  // Only 0 means that there is no ban. The highest value would become -1 if it were read as a
  // signed 32-bit number, and it must still count as a ban.
  test.each([
    [0, true],
    [1, false],
    [0xffffffff, false],
  ])('a talk ban until %i', (u64DisTalkEndTime, canSpeak) => {
    receive(MsgT7VQ2.SetUserTipOff, { u64DisTalkEndTime });
    expect(players().GetUserTipOff()?.CanSpeak).toBe(canSpeak);
  });
});

describe('values that the server keeps', () => {
  // `SetData` returns whether the value changed. Only the first call sends something: the second
  // brings the same value, and the third changes its value but is told by `false` not to send it.
  it('are sent when they are new', () => {
    const link = TestLink.open();
    expect([UserDataMgr.Ins.SetData(7, 1), UserDataMgr.Ins.SetData(7, 1), UserDataMgr.Ins.SetData(8, 1, false)]).toEqual([
      true,
      false,
      true,
    ]);
    expect(link.taken()).toHaveLength(1);
  });

  // 319 holds the count and 318 the day that it belongs to, where the day of `serverOpenTime` is
  // 1. The first two calls send three values: the count twice and the day once, as the day does
  // not change in the second call. On the next day the count starts again at 1.
  it('count anew each day', () => {
    const link = TestLink.open();
    ZXComAttrMgr.Ins.QueryDataSet(1).set(Attr.serverOpenTime, nowSeconds());
    for (let i = 0; i < 2; i++) UserDataMgr.Ins.AddDayNum(319, 318);
    expect([UserDataMgr.Ins.GetData(319), UserDataMgr.Ins.GetData(318), link.taken().length]).toEqual([2, 1, 3]);
    testHost.wallStart += 86_400_000;
    ClearSvrData();
    UserDataMgr.Ins.AddDayNum(319, 318);
    expect([UserDataMgr.Ins.GetData(319), UserDataMgr.Ins.GetData(318)]).toEqual([1, 2]);
  });

  // Key 5 comes last in the message. If the red dot were started while 88 was being stored, it
  // would read 5 too early, so the whole list has to be stored first.
  it('are all there when a red dot starts from them', () => {
    const seen: number[] = [];
    vi.spyOn(HeroFlag.Ins, 'NotifyMain').mockImplementation(() => void seen.push(UserDataMgr.Ins.GetData(5)));
    receive(
      Msgh5new.parseDiyData,
      [88, 5].map((key) => ({ key, value: 3 })),
    );
    expect(seen).toEqual([3]);
  });

  // Index 9 lies beyond the three values sent and still finds the third of them. A type that never
  // arrived reads as 0, and each record raises its own event, even one without values.
  it('stand in slots that go round', () => {
    const heard = hearing(Evt.userRecordArrived);
    receive(Msgh5new.parseUserDataInfoList, [{ nType: 4, arrData: [0, 0, 9] }, { nType: 5 }]);
    expect([UserDataMgr.Ins.GetUserDataInfo(4).GetData(9), UserDataMgr.Ins.GetUserDataInfo(6).GetData(0), heard]).toEqual([9, 0, [4, 5]]);
  });
});

describe('decorations', () => {
  const FRAME = 60001;
  beforeEach(() =>
    fillTable(
      s_decorate.Ins,
      [FRAME, FRAME + 1].map((sk_id) => ({ sk_id, sk_equip_type: 1 })),
    ),
  );
  const worn = (...ids: number[]) =>
    receive(
      MsgKVRE.parseUserDecorateList,
      ids.map((nDecorateType) => ({ nDecorateType, idEquipRole: ADA })),
    );

  // The higher id comes first in the message, so the id decides and not the order. 70000 has no
  // row in the table and must not disturb the result.
  it('the lower of two that are worn counts', () => {
    worn(FRAME + 1, FRAME, 70000);
    expect([ZXDecorateMgr.Ins.GetUsingDecorate(), ZXDecorateMgr.Ins.GetUsingChatBubble()]).toEqual([FRAME, 0]);
    expect([FRAME, 5].map((id) => ZXDecorateMgr.Ins.GetUDInfoState(id))).toEqual([DecorateState.worn, DecorateState.none]);
  });

  // The relogin event alone does not drop what is worn. No event comes between the last two
  // checks, so the change of account has to be noticed when the data is read.
  it('stay over a relogin of the same account, and are not taken for those of another', () => {
    const account = vi.spyOn(ZXAccMgr.Ins, 'UID', 'get').mockReturnValue('1');
    worn(FRAME);
    Observer.dispatchEvent(Evt.relogin);
    account.mockReturnValue('');
    expect(ZXDecorateMgr.Ins.GetUsingDecorate()).toBe(FRAME);
    account.mockReturnValue('2');
    expect(ZXDecorateMgr.Ins.GetUsingDecorate()).toBe(0);
  });
});

describe('hero draws', () => {
  // Both draws raise the event, but the hidden one carries 0 in place of its kind. The kind itself
  // is kept either way.
  it('tell of their result only where it is to be shown', () => {
    const heard = hearing(Evt.drawResultArrived);
    for (const show of [0, 1]) receive(MsgLottery.parsePickCard, { kind: 3, show, items: [{ itemType: 5, itemNum: 1 }] });
    expect([heard, ZXLotteryMgr.Ins.GetPickType()]).toEqual([[0, 3], 3]);
  });

  // Kind 2 is free from the very second in its attribute, so a wait of 0 gives 1 and a wait of 1
  // gives 0. Kind 13 takes its count straight from an attribute, and an unknown kind has none.
  it('are free when their time has come, or as often as the server counts', () => {
    const attributes = ZXComAttrMgr.Ins.QueryDataSet(1).set(Attr.freeDraws13, 4);
    const free = [0, 1].map((wait) => {
      attributes.set(Attr.nextFreeDraw2, nowSeconds() + wait);
      return ZXLotteryMgr.Ins.GetFreeNum(2);
    });
    expect([...free, ZXLotteryMgr.Ins.GetFreeNum(13), ZXLotteryMgr.Ins.GetFreeNum(99)]).toEqual([1, 0, 4, 0]);
  });

  // The preview leads from the lottery row through its package 30 to the gift rows of that
  // package. The gift row names no amount, and the item counts as 1.
  it('show a preview while there is no result', () => {
    receive(Msgh5new.parseUserDataInfo, { nType: 10, arrData: [7] });
    fillTable(s_crazy_lottery.Ins, [{ sk_id: 1, sk_round: 5, sk_type: 0, sk_package: 30 }]);
    fillTable(s_gift.Ins, [{ sk_package_id: 30, sk_itemtype: 100, sk_item_data: 9 }]);
    expect(ZXLotteryMgr.Ins.GetLInfoList()).toMatchObject([{ itemType: 100, itemNum: 1, bIsCard: false }]);
  });

  // With 100 points the first two exchanges cost 30 + 40 = 70, and the third, at 50, would need
  // 120. `GetCurMaxVal` gives the price of the next exchange after as many as its argument says.
  it('exchange luck points at rising prices', () => {
    fillTable(
      s_sacrifice_price.Ins,
      [30, 40, 50].map((sk_emoney_price, i) => ({ sk_type: 60, sk_count: i + 1, sk_emoney_price })),
      'sk_type',
      'sk_count',
    );
    ZXComAttrMgr.Ins.QueryDataSet(1).set(47, 100);
    expect([ZXLotteryMgr.Ins.GetCanBuyNum(), ZXLotteryMgr.Ins.GetCurMaxVal(), ZXLotteryMgr.Ins.GetCurMaxVal(1)]).toEqual([2, 30, 40]);
    // Beyond the last row the price stays at 50. A billion more exchanges must be found by
    // division, since counting them one by one would take far too long.
    ZXComAttrMgr.Ins.QueryDataSet(1).set(47, 30 + 40 + 50 * 10 ** 9);
    expect(ZXLotteryMgr.Ins.GetCanBuyNum()).toBe(2 + 10 ** 9);
  });

  // Empty places are filled with 0, so that a list always has five entries.
  it('keep five wishes a camp', () => {
    ZXLotteryMgr.Ins.SetWish(3, [11, 12]);
    expect(ZXLotteryMgr.Ins.GetWishList().get(3)).toEqual([11, 12, 0, 0, 0]);
  });
});

describe('fight orders', () => {
  const orders = () => RewardOrderMgr.Ins;
  // `getVal1` and `getVal2` are the values up to which the free and the paid side were claimed, to
  // be compared with the `sk_task_val` of the rows.
  const task = (nTaskTotalVal: number, getVal1: number, getVal2 = 0) =>
    receive(MsgT7VQ2.parseUserFightOrderTaskInfo, { nOrderType: 1, nTaskType: 4, nTaskTotalVal, getVal1, getVal2 });
  const order = (nIsBuy: number, nFreeEndTime = 0) =>
    receive(MsgT7VQ2.parseUserFightOrderInfo, { nOrderType: 1, nStage: 1, nIsBuy, nFreeEndTime });
  const rows = [10, 20, 30].map((sk_task_val, i) => ({ sk_id: i + 1, sk_order_type: 1, sk_stage: 1, sk_task_type: 4, sk_task_val }));

  beforeEach(() => {
    fillTable(s_fight_order_task.Ins, rows, 'sk_id');
    fillTable(s_fight_order.Ins, [{ sk_type: 1, sk_stage: 1, sk_ext_time: 50 }], 'sk_type', 'sk_stage');
  });

  // A total of 25 reaches the rows of 10 and 20. Claimed up to 10, the free side still has 20
  // waiting; claimed up to 20, only the paid side is left, and that counts after `order(1)`.
  it('have something to claim, on the paid side only when it was bought', () => {
    const canGet = [() => task(25, 10), () => task(25, 20), () => order(1)].map((happens) => {
      happens();
      return orders().IsCanGet(1);
    });
    expect(canGet).toEqual([true, false, true]);
    // Now the row of 30 is reached while the row of 20 before it is still unclaimed. The third
    // argument alone makes the difference between states 2 and 4.
    task(35, 10);
    const last = s_fight_order_task.Ins.QueryList(1, 1)[2];
    expect([orders().GetTaskState(last, false), orders().GetTaskState(last, false, true)]).toEqual([2, 4]);
  });

  // The order can be bought for `sk_ext_time` seconds after its free end, here 50. When exactly 0
  // seconds are left, it is closed already. The free side is claimed up to its last row, so
  // nothing there is waiting.
  it('are shown as long as they can be bought', () => {
    task(35, 30);
    order(0, nowSeconds());
    expect([orders().CheckOpen(1), orders().GetBuyLeftTime(1)]).toEqual([true, 50]);
    testHost.wallStart += 50_000;
    expect([orders().CheckOpen(1), orders().GetBuyLeftTime(1)]).toEqual([false, 0]);
  });

  // The event carries the order types without repeats: two tasks of type 1 give a single `[1]`. An
  // empty list raises no event.
  it('are told of once a list', () => {
    const heard = hearing(Evt.fightOrderChanged);
    receive(MsgT7VQ2.parseUserFightOrderTaskList, [{ nOrderType: 1 }, { nOrderType: 1, nTaskType: 2 }]);
    receive(MsgT7VQ2.parseUserFightOrderTaskList, []);
    expect(heard).toEqual([[1]]);
  });

  // Each bar covers only the stretch from the step before. At 150 the first step is full, and the
  // second has (150 - 100) / (300 - 100) = 25 percent.
  it('of login days fill their bar from step to step', () => {
    const steps = [100, 300].map((sk_task_val, i) => ({ sk_id: i + 1, sk_task_val }) as s_cycle_fight_order_task_item);
    vi.spyOn(s_cycle_fight_order_task.Ins, 'Query').mockImplementation((id) => steps[id - 1]);
    vi.spyOn(s_cycle_fight_order_task.Ins, 'GetCeilItem').mockReturnValue(steps[0]);
    const cycle = ZXCycleFightMgr.Ins;
    const state = () => [cycle.IsCanGet(steps[0]), ...steps.map((step) => cycle.GetNextTaskValuePre(step))];
    const before = state();
    receive(Msgh5new.parseUserDataInfo, { nType: 22, arrData: [1, 0, 150, 0] });
    expect([before, state()]).toEqual([
      [false, 0, 0],
      [true, 100, 25],
    ]);
  });
});

// The first number counts the parts taken. The free part waits at 0 whatever the second number is,
// so comparing the two would not be enough: `[0, 0]` must raise the flag. After that, the paid
// part waits only while the second number is higher.
test.each([
  ['no record', undefined, false],
  ['the free part waits', [0, 0], true],
  ['the paid part was not bought', [1, 0], false],
  ['the paid part waits', [1, 2], true],
  ['all taken', [2, 2], false],
])('a gift of a recharge: %s', (_, values, flag) => {
  if (values) receive(MsgCommon.ParseReuseInfo, { mItemType: 880, mCurValue: values[0], mTotalValue: values[1] });
  // Nothing was received for 5, and `true` as second argument makes a missing record count as
  // waiting. Without it, as in the first row for 880, the flag stays down.
  expect([ZxUserReuseMgr.Ins.GetFlag(880), ZxUserReuseMgr.Ins.GetFlag(5, true)]).toEqual([flag, true]);
  expect(ZXComAttrMgr.Ins.QueryAmount(880)).toBe(values ? 1 : 0);
});

// A finished line, an order of -1 and a line never heard of all give -1.
test('the step of a quest line that is still to be done', () => {
  TaskMgr.Ins.SetTaskDic(1, 5);
  TaskMgr.Ins.SetTaskDic(2, 6, true);
  TaskMgr.Ins.SetTaskDic(3, -1);
  expect([1, 2, 3, 4].map((type) => TaskMgr.Ins.GetOrder(type))).toEqual([5, -1, -1, -1]);
});

test('public logs are told of at their end, or line by line', () => {
  const heard = hearing(Evt.recordLogChanged);
  ZXEMoneyBox.Ins.UpdateLog(2);
  expect([ZXEMoneyBox.Ins.GetLogList(2), ZXEMoneyBox.Ins.GetLogList()]).toEqual([[], undefined]);
  // A list ended with flag 0 is stored without an event; the single line after it is appended and
  // raises one.
  receive(MsgVD.parseEMoneyBoxLogList, { logType: 2, lines: [{ time: 1 }, { time: 2 }] });
  receive(MsgVD.parseEMoneyBoxLogListEnd, { flag: 0 });
  expect(heard).toHaveLength(0);
  receive(MsgVD.parseEMoneyBoxLogOne, { logType: 2, time: 3 });
  const times = () => ZXEMoneyBox.Ins.GetLogList(2)?.map(({ time }) => time);
  expect([times(), heard.length]).toEqual([[1, 2, 3], 1]);
  // A reply may come in several messages. Its first message replaces the old list and the
  // following ones are appended, so the same reply twice still leaves 4 and 5 once each.
  for (let reply = 0; reply < 2; reply++) {
    for (const time of [4, 5]) receive(MsgVD.parseEMoneyBoxLogList, { logType: 2, lines: [{ time }] });
    receive(MsgVD.parseEMoneyBoxLogListEnd, { flag: 1 });
  }
  expect([times(), heard.length]).toEqual([[4, 5], 3]);
  // These replies never get their end. `missedMessagesArrived` must close them, or 7 would be
  // appended to 6 as part of the same reply.
  for (const time of [6, 7]) {
    receive(MsgVD.parseEMoneyBoxLogList, { logType: 2, lines: [{ time }] });
    Observer.dispatchEvent(Evt.missedMessagesArrived);
  }
  expect(times()).toEqual([7]);
});

test('a global log is requested once, and again after the link was lost', () => {
  const link = TestLink.open();
  // Asks twice in a row and counts what was sent since the last count, as `taken` also empties the
  // list.
  const asked = () => {
    for (let i = 0; i < 2; i++) GlobalLogMgr.Ins.GetLogs(3);
    return link.taken().length;
  };
  const before = [asked(), asked()];
  Observer.dispatchEvent(Evt.linkLost);
  expect([...before, asked()]).toEqual([1, 0, 1]);
});

test('winners of a roulette, and the time to pray', () => {
  // Only the begin message names the list, and the names then arrive in parts. The second run must
  // replace the first, or each winner would appear twice.
  for (let run = 0; run < 2; run++) {
    receive(MsgLottery.parseRouletteLogBegin, { listId: 5 });
    for (const names of [['a', 'b'], ['c']])
      receive(
        MsgLottery.parseRouletteLog,
        names.map((sName) => ({ sName })),
      );
    receive(MsgLottery.parseRouletteLogEnd);
  }
  expect(ZXRouletteRecordMgr.Ins.GetRRInfoArr(5).map(({ sName }) => sName)).toEqual(['a', 'b', 'c']);
  receive(MsgLottery.parseActLotteryInfo, { m_PoolPoint: 3, m_PoolMoney: 4 });
  expect([ZXRouletteRecordMgr.Ins.GetPoolPoint(), ZXRouletteRecordMgr.Ins.GetPoolMoney()]).toEqual([3, 4]);

  // The times are packed as YYMMDDHHMM, here from midnight to 12:00 on 10 May 2026. The end itself
  // still belongs to the open time, and one second later it is over.
  receive(MsgLottery.parsePrayTime, { startTime: 2605100000, endTime: 2605101200 });
  const open = [0, 1].map((second) => {
    setClockTo(2026, 5, 10, 12, 0, second);
    return PrayMgr.Ins.isOpen();
  });
  expect(open).toEqual([true, false]);
});
