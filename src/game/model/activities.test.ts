import { beforeEach, describe, expect, it, test } from 'vitest';
import { Observer } from '#core/host/Observer';
import { gGameAdp } from '#core/host/ZXGameAdp';
import { ItemBase } from '#game/data/ItemBase';
import { hearing } from '#game/msg/testing/hearing';
import { receive, TestLink } from '#game/msg/testing/TestLink';
import { TestPlayer } from '#game/msg/testing/TestPlayer';
import { testHost } from '#platform/host/testing/TestHost';
import { Act } from '#wire/Act';
import { Attr } from '#wire/Attr';
import { Evt } from '#wire/Evt';
import { Long } from '#wire/Long';
import type { Given } from '#wire/layout';
import * as MsgCard2 from '#wire/MsgCard2';
import * as MsgCommon from '#wire/MsgCommon';
import * as Msgh5new from '#wire/Msgh5new';
import * as MsgLottery from '#wire/MsgLottery';
import { ActData_ActBoss } from './ActData_ActBoss';
import { ActData_Exchange } from './ActData_Exchange';
import { ActData_Loop } from './ActData_Loop';
import { ActData_ZeroRmb } from './ActData_ZeroRmb';
import { ActInfoMgr } from './ActInfoMgr';
import { ActItem } from './ActItem';
import { lineStates } from './ActItemPrg';
import { ActTbl } from './ActTbl';
import { UserDataMgr } from './UserDataMgr';
import { ZXActDIYGiftMgr } from './ZXActDIYGiftMgr';
import { ZXActLotteryMgr } from './ZXActLotteryMgr';
import { ZXComAttrMgr } from './ZXComAttrMgr';

const acts = () => ActInfoMgr.Ins;
/**
 * Lines are claimed by request (type 2) unless a case says otherwise.
 */
const line = (id: number, more: Given<typeof MsgCard2.activityLine> = {}) => ({ id, eGetType: 2, ...more });
/**
 * A new list replaces the last one, so a call without ids closes what an earlier call opened.
 */
const open = (...ids: number[]) =>
  receive(
    MsgCard2.parseVersion,
    ids.map((ActID) => ({ ActID, version: 1 })),
  );
const header = (ActID: number, more: Given<typeof MsgCard2.activity> = {}) =>
  receive(MsgCard2.parseAllActInfoOnEnter, [{ ActID, ...more }]);
const lines = (...given: ReturnType<typeof line>[]) => receive(MsgCard2.parseAllActInfoActItemOnEnter, given);
const progress = (lineId: number, curPrg: number, more: Given<typeof MsgCard2.activityProgress> = {}) =>
  receive(MsgCard2.parseActInfoUpdate, { lineId, curPrg, ...more });

test.each([
  ['by request', [1, 2, 3], 2, 10, 5, ['got', 'can', 'got']],
  ['by request, too early', [1, 2, 3], 2, 9, 5, ['got', '', 'got']],
  ['line 0 shares its bit with the next one', [0, 1, 2], 2, 10, 1, ['got', 'got', 'can']],
  ['by itself, not yet', [1], 1, 9, 0, ['']],
  ['by itself', [1], 1, 10, 0, ['got']],
])('reward lines: %s', (_, numbers, eGetType, curPrg, flags, states) => {
  const items = numbers.map((n) => Object.assign(new ActItem(7000 + n), { eGetType, maxPrg: 10 }));
  const found = [...lineStates(items, curPrg, new Long(flags)).values()];
  expect(found.map(({ hasGet, canGet }) => `${hasGet ? 'got' : ''}${canGet ? 'can' : ''}`)).toEqual(states);
});

describe('the record of an activity', () => {
  it('holds its parameters, texts, lines and rewards', () => {
    header(7, { u32Param2: 2, u32Param3: 3, u32Param1: 1, title: 'Feast' });
    // Types and amounts are paired by position, and a pair with a 0 on either side is dropped. Of
    // these four, 100 x 3 and 5 x 6 remain.
    lines(line(7001, { itemType: [100, 0, 101, 5], itemNum: [3, 4, 0, 6] }), line(7002), line(7003));
    // A line that arrives again replaces the old one and moves to the end, hence the order 7001,
    // 7003, 7002.
    lines(line(7002, { title: 'again' }));
    const info = acts().QueryActInfo(7);
    expect([info?.Get4Param(), info?.title, info?.ArrActItem.map(({ id }) => id)]).toEqual([[1, 2, 3, 0], 'Feast', [7001, 7003, 7002]]);
    expect(info?.ArrActItem[0].ArrItem).toEqual([new ItemBase(100, 3), new ItemBase(5, 6)]);
    // Activity 8 has no record yet, so its line is not kept.
    lines(line(8001));
    expect(acts().QueryActItem(8001)).toBeUndefined();
  });

  it('is asked for once, in the name of its group, until the link is lost', () => {
    const link = TestLink.open();
    open(20050, 7);
    const asked = () => {
      // 20050 is requested under 20001, and asking twice sends one request. Activity 8 is not in
      // the open list and is not requested.
      for (const act of [20050, 20050, 7, 8]) acts().QueryActInfo(act);
      return link.taken();
    };
    const both = [
      ['MsgCard2.CreateActContentQuery', { ActID: 20001 }],
      ['MsgCard2.CreateActContentQuery', { ActID: 7 }],
    ];
    expect([asked(), asked()]).toEqual([both, []]);
    acts().ClearQueryingActs();
    expect(asked()).toEqual(both);
  });

  it('is asked for together with its progress by the window that shows it, up to level 17', () => {
    const link = TestLink.open();
    open(7, 9);
    const asked = (level: number, act: number) => {
      ZXComAttrMgr.Ins.QueryDataSet(1).set(Attr.teamLevel, level);
      // Asking twice shows that the progress, too, is requested once. At level 18 the content
      // alone is asked for; at 17 the progress query follows it.
      for (const shown of [act, act]) acts().QueryShownInfo(shown);
      return link.taken().map(([name]) => name);
    };
    expect([asked(18, 9), asked(17, 7), asked(17, 8)]).toEqual([
      ['MsgCard2.CreateActContentQuery'],
      ['MsgCard2.CreateActContentQuery', 'MsgCard2.CreateActQuery'],
      [],
    ]);
  });

  it('is asked for when the link is back, if it was needed meanwhile', () => {
    open(7);
    // There is no link yet, so this request cannot go out. It must not be remembered as sent, or
    // the call after the link opens would stay silent.
    acts().QueryActInfo(7);
    const link = TestLink.open();
    acts().QueryActInfo(7);
    expect(link.taken()).toEqual([['MsgCard2.CreateActContentQuery', { ActID: 7 }]]);
  });

  it('comes for a whole page under one header', () => {
    const [seen, changed] = [hearing(Evt.activityLineParsed), hearing(Evt.activityChanged)];
    receive(MsgCard2.parseActInfoCreate, { ActID: 30, startTime: 2601010000, title: 'Page' });
    // Neither 31 nor 32 has a record of its own. Between the header of page 30 and its end, their
    // lines give them one with the start time and title of 30. Listeners hear of 31 and 32 line by
    // line, but the change is announced once, for 30.
    receive(MsgCard2.parseActItem, [line(31001), line(32001)]);
    receive(MsgCard2.parseActInfoEnd);
    expect([seen, changed]).toEqual([[31, 32], [30]]);
    expect(acts().QueryActInfo(32)).toMatchObject({ startTime: 2601010000, title: 'Page', ArrActItem: [{ id: 32001 }] });
  });

  it('is asked for again if the link was lost before its end', () => {
    const link = TestLink.open();
    open(30);
    receive(MsgCard2.parseActInfoCreate, { ActID: 30 });
    receive(MsgCard2.parseActItem, [line(30001)]);
    // The page is still open here. Losing the link must discard the half-read record and close the
    // page, so that 30 is requested afresh.
    Observer.dispatchEvent(Evt.linkLost);
    expect([acts().QueryActInfo(30), link.taken()]).toEqual([undefined, [['MsgCard2.CreateActContentQuery', { ActID: 30 }]]]);
    // Lines of other activities do not belong to its page any more.
    receive(MsgCard2.parseActItem, [line(31001)]);
    expect(acts().QueryActInfo(31)).toBeUndefined();
  });

  it('hides with payment', () => {
    // An entry is a single id or a range: 11 is covered by [10, 12]. The list alone hides nothing;
    // it takes effect once payment is closed.
    acts().SetNotShowPayActs([7, [10, 12]]);
    header(7);
    header(11);
    const shown = () => [7, 11].map((act) => !!acts().QueryActInfo(act));
    expect(shown()).toEqual([true, true]);
    gGameAdp.GetData().CloseIOSPay(true);
    expect(shown()).toEqual([false, false]);
  });
});

describe('progress', () => {
  it('on a board is told of while the figure still stands where it was', () => {
    header(646);
    progress(646001, 2);
    const seen: unknown[] = [];
    // The listener reads the figure during the event. It sees 2 when 3 arrives, and 3 when the
    // same value comes again, so the event precedes the storing and is sent even without a change.
    Observer.addEventListener(Evt.activityChanged, ({ data }) => seen.push([data, acts().QueryActInfo(646)?.curPrg]));
    progress(646001, 3);
    progress(646001, 3);
    expect(seen).toEqual([
      [646, 2],
      [646, 3],
    ]);
  });

  it('of a new role is kept as a value of the player, whether or not the activity is there', () => {
    const link = TestLink.open();
    // The stored value is 9, so a progress of 7 is ignored, while 12 is stored and sent back to
    // the server. No record of 2735 is needed for this.
    receive(Msgh5new.parseDiyData, [{ key: 2735, value: 9 }]);
    progress(2735001, 7);
    progress(2735001, 12);
    expect([UserDataMgr.Ins.GetData(2735), link.taken()]).toEqual([12, [['Msgh5new.CreateSetDIYDataReq', { key: 2735, value: 12 }]]]);
  });

  it('answers what is claimable, done and next', () => {
    header(7);
    lines(line(7001, { maxPrg: 1 }), line(7002, { maxPrg: 5 }), line(7003, { maxPrg: 9 }));
    // Bit 0 marks 7001 as claimed. A progress of 5 is enough for 7002 but not for 7003, which
    // needs 9.
    progress(7001, 5, { i64Flag: new Long(1) });
    const ask = acts();
    expect([ask.QueryIsCanGet(7), ask.QueryIsCanGet(7, 7003), ask.QueryIsCanGetID(7), ask.QueryDoing(7)?.id, ask.QueryMaxPrg(7)]).toEqual([
      true,
      false,
      7002,
      7002,
      9,
    ]);
    // Without a record, an activity as a whole counts as done, but a line asked for by its id does
    // not.
    expect([ask.QueryIsDone(7), ask.QueryIsDone(7, 7001), ask.QueryIsDone(8), ask.QueryIsDone(8, 8001)]).toEqual([
      false,
      true,
      true,
      false,
    ]);
  });

  it('counts in another way in some activities', () => {
    for (const act of [Act.firstRechargeBonus, Act.rapidPassPaid, 227, Act.godWeaponPacks]) header(act);
    lines(line(167001), line(227001), line(227002));
    // Three sources decide here: the plain progress for the first recharge, the first extra flag
    // for 167001, and the second extra flag for 227. With 227, a flag of 1 leaves the activity
    // undone and 3 completes it, although its progress stays at 0.
    const tell = (recharged: number, i64FlagExtra1: number, i64FlagExtra2: number) => {
      progress(158001, recharged);
      progress(167001, 1, { i64FlagExtra1 });
      progress(227001, 0, { i64FlagExtra2 });
      return [acts().QueryIsDone(Act.firstRechargeBonus), acts().QueryIsCanGet(Act.rapidPassPaid), acts().QueryIsDone(227)];
    };
    expect([tell(0, 0, 1), tell(6, 1, 3)]).toEqual([
      [false, false, false],
      [true, true, true],
    ]);
    expect(acts().QueryActInfo(Act.godWeaponPacks)).toBeUndefined();
  });

  it('sorts rewards by what there is to do', () => {
    header(300);
    header(100);
    lines(line(300001), line(100001, { maxPrg: 5 }), line(100002));
    progress(300001, 1);
    // The flag 2 is bit 1, so 100002 is claimed, while 100001 is under way with 1 of 5. Sorting
    // puts what can be claimed first, then what is under way, then what is claimed.
    progress(100001, 1, { i64Flag: new Long(2) });
    const rows = [100002, 100001, 300001].map((id) => new ActTbl(Math.floor(id / 1000), acts().QueryActItem(id)));
    expect(rows.sort(ActInfoMgr.Sort).map((row) => row.AItem?.id)).toEqual([300001, 100001, 100002]);
  });
});

describe('what is open', () => {
  it('is what the last list says, and what the client runs by itself', () => {
    open(263, 7);
    // 101000000 is in no list from the server and still counts as open. The map type 72 depends on
    // 263 and falls to 0 when the list is empty.
    expect([acts().IsOpen(7), acts().GetIsOpenOne(5, 7), acts().IsOpen(101000000), ActData_ActBoss.GetCurMapType()]).toEqual([
      true,
      true,
      true,
      72,
    ]);
    open();
    expect([acts().IsOpen(7), acts().GetIsOpenOne(5, 7), ActData_ActBoss.GetCurMapType()]).toEqual([false, false, 0]);
  });

  it('changes other parts of the game', () => {
    open(655, 656, 657);
    // The rates are parts of 10,000: 5000 gives 0.5, and 2000 on top of 1 gives 1.2. The extra ore
    // comes back unscaled as 5000 for 2, and as 0 for 5.
    for (const act of [655, 656, 657]) header(act, { u32Param1: 2000, u32Param2: 5000 });
    expect([ActData_Loop.GetCompRuneCostRate(), ActData_Loop.GetVoyageCostRate(), ...[2, 5].map(ActData_Loop.GetMineGetExtraOre)]).toEqual([
      0.5,
      { getRate: 1.2, completeRate: 0.5 },
      5000,
      0,
    ]);
    expect([ActData_Exchange.GetShopTypebyActID(333), ActData_Exchange.GetActIDbyShopType(207)]).toEqual([211, 0]);
  });

  it('gives a zero-price purchase back after its days', () => {
    open(281);
    header(281, { u32Param1: 1, u32Param2: 3, u32Param3: 1 });
    const state = () => [ActData_ZeroRmb.IsShow(281), ActData_ZeroRmb.IsCanGet(281)];
    expect(state()).toEqual([true, false]);
    // The purchase time is in seconds, while the clock counts milliseconds. The second parameter
    // sets the 3 days: one millisecond before they are over the refund is refused, and at the full
    // time it is granted.
    const boughtAt = Math.floor((testHost.wallStart + testHost.time) / 1000);
    progress(281001, 0, { i64FlagExtra1: boughtAt, i64FlagExtra2: ActData_ZeroRmb.FLAG_BUY });
    testHost.wallStart += 3 * 86_400_000 - 1;
    expect(state()).toEqual([true, false]);
    testHost.wallStart += 1;
    expect(state()).toEqual([true, true]);
    progress(281001, 0, { i64FlagExtra2: ActData_ZeroRmb.FLAG_RECEIVE });
    expect(state()).toEqual([false, false]);
  });
});

describe('egg boards', () => {
  const board = () => ZXActLotteryMgr.Ins;
  let player: TestPlayer;
  beforeEach(() => {
    player = new TestPlayer();
  });

  it('count what was opened, beyond 32 bits too', () => {
    // Written with powers because `1 << 33` would wrap around to 2 in 32-bit arithmetic. Position
    // 33 must read as open and 32 as closed.
    const i64GiftFlag = 2 ** 1 + 2 ** 2 + 2 ** 33;
    for (const lotteryId of [300, 205]) receive(MsgLottery.parseALInfo, { lotteryId, i64GiftFlag, LotteryNum: 8 });
    expect([300, 205, 1].map((id) => board().GetALInfo_LotteryNum(id))).toEqual([2, 8, 0]);
    expect([33, 32].map((position) => board().GetALInfo_IsOpen(300, position))).toEqual([true, false]);
  });

  it('lay what a draw of all has found at the positions that it opened', () => {
    const drawn = hearing(Evt.actLotteryAllDrawn);
    const items = [1, 2, 3].map((itemType) => ({ itemType, itemNum: 1 }));
    // The flag 8 + 32 = 40 names positions 3 and 5, which take the first two items in order. The
    // third item has no position left and is found at 0.
    receive(MsgLottery.parseLog_GetALL, { suc: 1, lotteryId: 300, flag: 2 ** 3 + 2 ** 5, items });
    expect(drawn).toEqual([{ flag: 40, poses: [3, 5] }]);
    expect([3, 5, 0].map((position) => board().GetLog(300, position)?.itemType)).toEqual([1, 2, 3]);
    // A failed draw shows a tip and leaves the log as it was: position 3 keeps item 1.
    receive(MsgLottery.parseLog_GetOne, { suc: 0, lotteryId: 300, pos: 3, itemType: 9, itemNum: 1 });
    expect([board().GetLog(300, 3)?.itemType, board().GetItemArr().length, player.tips]).toEqual([1, 3, ['#510000403']]);
  });

  it('are shown until they end when no later time is given', () => {
    const now = Math.floor((testHost.wallStart + testHost.time) / 1000);
    receive(MsgLottery.parseALTime, [{ lotteryId: 300, end_time: now + 10 }]);
    expect([board().GetLeftTime(300), board().InShowTime(300), board().GetLeftTime(1)]).toEqual([10, true, 0]);
    // Ten seconds later the end time is reached exactly, and the board already counts as closed.
    testHost.wallStart += 10_000;
    expect([board().OpenLottery(300), board().InShowTime(300)]).toEqual([false, false]);
  });
});

test('the newest choice for a gift counts', () => {
  // Both entries have the same type and gift, so the later one in the message wins. A gift without
  // a choice answers 0.
  receive(MsgCommon.parseActDIYGiftInfoList, [
    { ActType: 10, idGift: 7, ItemGroup: 1 },
    { ActType: 10, idGift: 7, ItemGroup: 4 },
  ]);
  expect([7, 8].map((gift) => ZXActDIYGiftMgr.Ins.GetSelectedInfo(10, gift))).toEqual([4, 0]);
});
