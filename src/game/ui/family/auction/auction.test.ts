import { beforeEach, expect, it } from 'vitest';
import { openTestWindow, startScene, useTestSkins } from '#core/window/testing/testWindows';
import { UIMgr } from '#core/window/UIMgr';
import { enterWindow } from '#core/window/WND_INFO';
import { fillTable } from '#game/data/reader/testing/fillTable';
import { s_auction_goods } from '#game/data/tables/s_auction_goods';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { setClockTo } from '#game/model/testing/serverClock';
import { ZXComAttrMgr } from '#game/model/ZXComAttrMgr';
import { receive, TestLink } from '#game/msg/testing/TestLink';
import { TestPlayer } from '#game/msg/testing/TestPlayer';
import { TimeSeviceGet } from '#game/net/TimeSeviceGet';
import { WND } from '#game/ui/windows';
import { testHost } from '#platform/host/testing/TestHost';
import { tapObject } from '#platform/input/TouchInput';
import { Attr } from '#wire/Attr';
import { parseAuctionGoodsLogList, parseAuctionGoodsLogListEnd } from '#wire/Msgh5new';
import * as wire from '#wire/MsgKVRE';
import { AuctionMgr, BroadcastKind } from './AuctionMgr';
import { AuctionSource, bidOf, GetAuctionType, leagueShareOf } from './auctionRules';
import { WndAuctionConfirm } from './WndAuctionConfirm';
import { WndAuctionMain } from './WndAuctionMain';

const PRICES = { sk_init_price: 100, sk_add_price: 10, sk_max_price: 300 };
const GOODS = 7;

let link: TestLink;
let player: TestPlayer;

function putUp(idAuction: number, secondsLeft: number, srcType = AuctionSource.league, nCurPrice = 0): void {
  const nEndTime = TimeSeviceGet.Ins.NowSec + secondsLeft;
  receive(wire.parseGoodsUpdate, { idAuction, auctionType: GetAuctionType(srcType), srcType, idGoods: GOODS, nCurPrice, nEndTime });
}

/** Sets the server's time, on a Monday. */
function at(hour: number, minute: number): void {
  setClockTo(2026, 5, 4, hour, minute);
}

beforeEach(() => {
  link = TestLink.open();
  player = new TestPlayer();
  fillTable(s_auction_goods.Ins, [{ sk_id: GOODS, ...PRICES }], 'sk_id');
  ZXComAttrMgr.Ins.QueryDataSet(1).set(Attr.diamonds, 1000);
  at(21, 59);
});

it.each([
  [0, false, 100, false],
  [100, false, 110, false],
  [289, false, 299, false],
  [290, false, 300, true],
  [0, true, 300, true],
])('a bid over %i (buy-out %s) costs %i', (current, wantsBuyOut, cost, isBuyOut) => {
  expect(bidOf(PRICES, current, wantsBuyOut)).toEqual({ cost, isBuyOut });
});

it('shares the fund in at least the least number of parts, with more for the first three rungs', () => {
  expect([0, 1, 3, 4].map((rung) => leagueShareOf(1000, 4, 10, rung))).toEqual([100, 130, 110, 100]);
});

it("counts no days to the guild battle's sale until that day's has ended", () => {
  const days = ZX_GLOBAL.GetAuctionGuildBattleNextDay;
  expect([days(2, 23, 0), days(3, 19, 0), days(3, 21, 55), days(7, 22, 0)]).toEqual([1, 0, 2, 3]);
});

it("follows the lot whose extra time ends last, but none of the world's, and sweeps what has ended", () => {
  const auctions = AuctionMgr.Ins;
  putUp(1, 60);
  expect(auctions.GetBroadcast(BroadcastKind.extraTime)).toBeUndefined();
  putUp(2, 90);
  putUp(3, 70);
  putUp(4, 4000, AuctionSource.world);
  expect(auctions.GetBroadcast(BroadcastKind.extraTime)).toMatchObject({ leftTime: 90, goods: { idAuction: 2 } });
  expect(auctions.GetAuctionTimeData(AuctionSource.league)).toMatchObject({ adjustEndHHMMSS: 220030, nextday: 0 });
  at(22, 1);
  testHost.advance(1100);
  expect([[...auctions.GetAllGoodsInfo().keys()], auctions.GetAuctionTimeData(AuctionSource.league)?.nextday]).toEqual([[4], 1]);
});

it('sends one bid for two taps, and none over a price that has risen', () => {
  putUp(1, 60);
  WndAuctionConfirm.Ins.Open(1, false, 2);
  const { ui } = openTestWindow(WndAuctionConfirm);
  tapObject(ui.btnYes);
  tapObject(ui.btnYes);
  expect(link.taken()).toEqual([['MsgKVRE.CreateAuctionAddPriceReq', { idAuction: 1, buyOut: 0, auctionType: 2 }]]);
  receive(wire.OnAuctionAddPriceRet, { ok: 0 });

  const again = openTestWindow(WndAuctionConfirm);
  putUp(1, 60, AuctionSource.league, 100);
  tapObject(again.ui.btnYes);
  expect([link.taken(), player.tips.slice(-2)]).toEqual([[], ['#410000223', '#410000234']]);
});

it('the answer to a bid closes the question about its lot only', () => {
  for (const idAuction of [1, 2]) putUp(idAuction, 60);
  const isOpenAfterAnswer = (lotAtLast: number) => {
    WndAuctionConfirm.Ins.Open(1, false, 2);
    tapObject(openTestWindow(WndAuctionConfirm).ui.btnYes);
    WndAuctionConfirm.Ins.Open(lotAtLast, false, 2);
    receive(wire.OnAuctionAddPriceRet, { ok: 1 });
    return WndAuctionConfirm.Ins.mIsShow;
  };
  expect([2, 1].map(isOpenAfterAnswer)).toEqual([true, false]);
});

it('asks for no bid on a lot that somebody has bought out meanwhile', () => {
  WndAuctionConfirm.Ins.Open(1, false, 2);
  expect([WndAuctionConfirm.Ins.mIsShow, player.tips]).toEqual([false, ['#410000228']]);
});

it('lists each deal once, however often a source was asked for its deals', () => {
  const { league, guildBoss } = AuctionSource;
  for (const source of [league, guildBoss, league]) AuctionMgr.Ins.QueryLog(source);
  for (const srcType of [league, guildBoss, league]) {
    for (const goodsId of [GOODS, GOODS + 1]) receive(parseAuctionGoodsLogList, [{ srcType, goodsId }]);
    receive(parseAuctionGoodsLogListEnd, {});
  }
  expect([league, guildBoss].map((source) => AuctionMgr.Ins.GetLogInfo(source)?.length)).toEqual([2, 2]);
});

it.each([
  ['AuctionListSkin', ['WndAuctionMain'], ['WndAuctionMain', 'WndAuctionList']],
  ['AuctionMainSkin', [], []],
])('the lots come late if they must, but never without the tabs: %s', (lost, atFirst, later) => {
  const names = ['WndAuctionMain', 'WndAuctionList'] as const;
  const shown = () => names.filter((name) => UIMgr.Ins.IsWndVisible(WND[name]));
  startScene();
  for (const name of names) enterWindow(WND[name], name);
  useTestSkins({ [lost]: '' });
  WndAuctionMain.Ins.OpenFail();
  testHost.advance(1000);
  expect(shown()).toEqual(atFirst);
  useTestSkins();
  testHost.advance(4000);
  expect(shown()).toEqual(later);
});
