/*
 * Tests the family's countdowns, the pricing of bought tries and the warehouse against small
 * tables filled by hand. Records go in through receive, and the messages sent in return are read
 * from the link. Time stands where a test puts it, so the expected durations can be worked out
 * from the opening moment and the table rows.
 */
import { beforeEach, expect, it } from 'vitest';
import { openTestWindow } from '#core/window/testing/testWindows';
import { fillTable } from '#game/data/reader/testing/fillTable';
import { s_league_box_stage } from '#game/data/tables/s_league_box_stage';
import { s_league_lev } from '#game/data/tables/s_league_lev';
import { s_sacrifice_price } from '#game/data/tables/s_sacrifice_price';
import { s_vip2 } from '#game/data/tables/s_vip2';
import { setClockTo, timeOn } from '#game/model/testing/serverClock';
import { ClearSvrData } from '#game/model/time';
import { ZXComAttrMgr } from '#game/model/ZXComAttrMgr';
import { receive, TestLink } from '#game/msg/testing/TestLink';
import { TestPlayer } from '#game/msg/testing/TestPlayer';
import { tapObject } from '#platform/input/TouchInput';
import { HOUR_MS, MINUTE_MS } from '#platform/time/durations';
import { Label } from '#platform/ui/Label';
import { Attr } from '#wire/Attr';
import { MapType } from '#wire/MapType';
import * as wire from '#wire/MsgVD';
import { buyAttemptsOrTellVip, FamilyAttempts } from '../attempts/attempts';
import { WndTipBuyHatred } from '../attempts/WndTipBuyHatred';
import { WndLeagueLev } from '../home/WndLeagueLev';
import { WndLeagueWarehouse } from '../storage/WndLeagueWarehouse';
import { showPayoutCountdown } from './countdowns';
import { ZXLeagueMgr } from './ZXLeagueMgr';

let link: TestLink;
let player: TestPlayer;

/** The server opened on the first of May, at noon. */
function atServerDay(day: number, hour: number, minute = 0, second = 0): void {
  // The attribute holds seconds, while timeOn gives milliseconds.
  ZXComAttrMgr.Ins.QueryDataSet(1).set(Attr.serverOpenTime, timeOn(2026, 5, 1, 12) / 1000);
  setClockTo(2026, 5, day, hour, minute, second);
  ClearSvrData();
}

// Stage 1 ends with day 3 and stage 2, the last, with day 7. Level 2 is due on day 5.
beforeEach(() => {
  link = TestLink.open();
  player = new TestPlayer();
  const stages = [3, 7].map((sk_end_time, i) => ({ sk_id: i + 1, sk_end_time }));
  const levels = [2, 5].map((sk_svr_day, i) => ({ sk_lev: i + 1, sk_svr_day, sk_card_lev: 100, sk_up_desc: 'a;;c' }));
  fillTable(s_league_box_stage.Ins, stages, 'sk_id');
  fillTable(s_league_lev.Ins, levels, 'sk_lev');
});

it("counts levels from the server's opening moment, and auctions from that day's midnight", () => {
  const mgr = ZXLeagueMgr.Ins;
  atServerDay(3, 22);
  // Level 2 comes four days after the opening, on day 5 at noon, which is 38 hours away. Stage 1
  // ends three days after it, on day 4 at noon, in 14 hours.
  expect([mgr.GetLeagueLevUpLeftTime(2), mgr.GetLeagueLevUpLeftTime(1, true)]).toEqual([38 * HOUR_MS, 14 * HOUR_MS]);
  // The auction runs one hour past the midnight that starts day 4, so 2 + 1 hours are left. Stage
  // 9 and level 9 have no row and give 0.
  expect([mgr.GetBoxAuctionLeftTime(1), mgr.GetBoxAuctionLeftTime(9), mgr.GetLeagueLevUpLeftTime(9)]).toEqual([3 * HOUR_MS, 0, 0]);
  atServerDay(4, 0, 20);
  // Stage 1 ended 20 minutes ago, within the added hour, so its remaining 40 minutes count instead
  // of stage 2.
  expect(mgr.GetBoxAuctionLeftTime(2, HOUR_MS, true)).toBe(40 * MINUTE_MS);
  atServerDay(4, 2);
  // Two hours after midnight the auction of stage 1 is over. Stage 2 ends in 94 hours, at the
  // start of day 8, and the added hour makes 95.
  expect(mgr.GetBoxAuctionLeftTime(2, HOUR_MS, true)).toBe(95 * HOUR_MS);
});

it('shows the way to the next level, and asks the server once its day has come', () => {
  atServerDay(3, 18);
  receive(wire.LeagueInfo, { nLev: 1 });
  const window = openTestWindow(WndLeagueLev);
  const { ui } = window;
  // The value 58 fits 42 of the 72 hours from the start of day 2 to the start of day 5. The three
  // flags match 'a;;c', whose middle text is empty.
  expect([ui.curPrg.value, ui.g_next.visible, [...ui.desc].map(({ visible }) => visible)]).toEqual([58, false, [true, false, true]]);
  atServerDay(4, 23, 59, 30);
  window.OnUpdateUI();
  expect([ui.time.text, link.taken()]).toEqual(['00:00:30', []]);
  atServerDay(5, 0);
  window.OnUpdateUI();
  expect([ui.time.text, link.taken()]).toEqual(['', [['MsgVD.CreateQueryLeagueInfo', {}]]]);
});

it("counts down to the payment of the stage's fund, and asks the server for the next stage unless there is none", () => {
  const [caption, value] = [new Label(), new Label()];
  const shown = () => {
    showPayoutCountdown(caption, value);
    return [value.text, link.taken().length];
  };
  atServerDay(3, 23, 59, 30);
  expect(shown()).toEqual(['00:00:30', 0]);
  // Moves the clock without ClearSvrData. The blank text and the query need stage 1 to be still
  // the current one, as stage 2 would have four days left to show.
  setClockTo(2026, 5, 4);
  expect(shown()).toEqual(['', 1]);
  atServerDay(7, 23, 59, 30);
  expect(shown()).toEqual(['00:00:30', 0]);
  atServerDay(8, 0);
  // Stage 2 has the highest id, so its end blanks the text without a query. The count of 0 also
  // relies on taken having handed over the earlier message.
  expect(shown()).toEqual(['', 0]);
});

it('prices tries one by one, counts none bought without a record, and stops at the limit', () => {
  const { buyType, privilege } = FamilyAttempts.ladder;
  const prices = [10, 20, 40, 80, 160].map((sk_emoney_price, i) => ({ sk_type: buyType, sk_count: i + 1, sk_emoney_price }));
  fillTable(s_sacrifice_price.Ins, prices, 'sk_type', 'sk_count');
  fillTable(s_vip2.Ins, [{ sk_id: privilege, sk_vip0: 5 }], 'sk_id');
  WndTipBuyHatred.Ins.OpenFor(buyType);
  const { ui } = openTestWindow(WndTipBuyHatred);
  expect([ui.HasTimes.text, ui.CostNum.text]).toEqual(['0', '10']);

  receive(wire.parseActivityMapInfo, [{ AType: MapType.familyKingLadder, BuyAmount: 2 }]);
  tapObject(ui.btnAdd10);
  // Two tries are bought and the limit is 5, so a step of ten stops at 3. They cost the third to
  // fifth prices: 40 + 80 + 160 = 280.
  expect([ui.count.text, ui.CostNum.text]).toEqual(['3', '280']);

  receive(wire.parseActivityMapInfo, [{ AType: MapType.familyKingLadder, BuyAmount: 5 }]);
  // With all 5 bought, the call returns false and shows the text whose id was passed in.
  expect([buyAttemptsOrTellVip(FamilyAttempts.ladder, 500000716), player.tips]).toEqual([false, ['#500000716']]);
});

it('sends no second take before the free one is answered', () => {
  receive(
    wire.LeagueDepotList,
    [5, 200, 17].map((itemType) => ({ itemType, itemNum: 1 })),
  );
  const window = openTestWindow(WndLeagueWarehouse);
  // No answer is received between the two taps, so the second must add no message.
  window.TouchCtrl('list', 0, 'btnGet');
  window.TouchCtrl('list', 1, 'btnGet');
  expect(link.taken()).toEqual([['MsgVD.CreateQueryLeagueDepotReceive', { itemType: 200, num: 1 }]]);
});
