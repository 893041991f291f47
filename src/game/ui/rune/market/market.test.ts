import { beforeEach, expect, it, vi } from 'vitest';
import { openTestWindow } from '#core/window/testing/testWindows';
import { fillTable } from '#game/data/reader/testing/fillTable';
import { s_wicked_equip } from '#game/data/tables/s_wicked_equip';
import { ExchangeFlag } from '#game/flag/rune/ExchangeFlag';
import { hearing } from '#game/msg/testing/hearing';
import { receive, TestLink } from '#game/msg/testing/TestLink';
import { TimeSeviceGet } from '#game/net/TimeSeviceGet';
import { tapObject } from '#platform/input/TouchInput';
import { HOUR_MS } from '#platform/time/durations';
import { Attr } from '#wire/Attr';
import { Evt } from '#wire/Evt';
import * as wire from '#wire/MsgCommon';
import { SetAttrPlain } from '#wire/Msgh5new';
import {
  GOODS_SALE_AUCTION_GOODS_STATE as AuctionState,
  WICKED_GOODS_LIST_TYPE as ListType,
  GOODS_SALE_GOODS_STATE as State,
} from './marketTypes';
import { WndVoidExchange } from './WndVoidExchange';
import { ZXStatisticMgr } from './ZXStatisticMgr';
import { ZxWickedEquipGoodsMgr } from './ZxWickedEquipGoodsMgr';

const [ME, OTHER] = [11, 22];
const store = () => ZxWickedEquipGoodsMgr.Ins;

beforeEach(() => {
  receive(SetAttrPlain, { attributeId: Attr.roleId, value: ME });
});

it.each([
  ['on sale', { State: State.eMGSGS_SELL, IdUser: ME }, [1, 0, true]],
  ['being listed', { State: State.eMGSGS_READY, IdUser: ME }, [1, 0, false]],
  ['sold', { State: State.eMGSGS_BUY, IdUser: ME, IdBuyUser: OTHER }, [0, 1, false]],
  ['bought', { State: State.eMGSGS_BUY, IdUser: OTHER, IdBuyUser: ME }, [0, 1, false]],
  ['expired', { State: State.eMGSGS_EXPIRE, IdUser: ME }, [0, 1, false]],
  ['of others', { State: State.eMGSGS_RETURN, IdUser: OTHER, IdBuyUser: ME }, [0, 0, false]],
])('files goods that are %s', (_, goods, filed) => {
  receive(wire.ParseGood, { Id: 1, Type: 1, State: State.eMGSGS_SELL, IdUser: ME });
  receive(wire.ParseGood, { Id: 1, Type: 1, ...goods });
  expect([store().GetList(ListType.sell, 1).length, store().GetList(ListType.log).length, store().IsOnSale(1)]).toEqual(filed);
});

it('lists only the page of the last answer, when two queries were on their way', () => {
  for (const [total, Id] of [
    [9, 1],
    [4, 2],
  ])
    receive(wire.ParseMarketGoodsList, { total, goods: [{ Id, Type: 1 }] });
  expect([
    store()
      .GetList(ListType.goods)
      .map((goods) => goods.Id),
    store().WickEquipListNum,
  ]).toEqual([[2], 4]);
});

it('turns back when others have bought all that was on the last page', () => {
  const link = TestLink.open();
  const { ui } = openTestWindow(WndVoidExchange);
  const answer = (total: number) => receive(wire.ParseMarketGoodsList, { total, goods: [] });
  answer(7);
  tapObject(ui.btnRight);
  link.taken();
  receive(wire.OnCsGoodsSaleBuyRet, { ok: 1 });
  answer(6);
  const pages = link.taken().map(([, request]) => (request as { first: number }).first);
  answer(6);
  expect([pages, link.taken()]).toEqual([[6, 0], []]);
});

it("keeps the pages of the auctions when the player's own arrive", () => {
  TestLink.open();
  const { ui } = openTestWindow(WndVoidExchange);
  tapObject(ui.btnEnt[3]);
  receive(wire.ParseAuctionGoodsList, { total: 7, goods: [] });
  receive(wire.ParseAuctionSellList, { total: 1, goods: [{ Id: 1 }] });
  expect(ui.btnRight.visible).toBe(true);
});

it('keeps its page, and does not call the market empty, while an answer is on its way', () => {
  const link = TestLink.open();
  const wnd = openTestWindow(WndVoidExchange);
  const { ui } = wnd;
  const answer = () => receive(wire.ParseAuctionGoodsList, { total: 7, goods: [{ Id: 1, State: AuctionState.CS_AUCTION_AUCTION }] });
  const shown = () => [ui.list.numElements, ui.g_none1.visible];
  receive(wire.ParseMarketGoodsList, { total: 7, goods: [{ Id: 2, Type: 1, State: State.eMGSGS_SELL, StateTime: 2 ** 32 - 1 }] });
  tapObject(ui.btnEnt[3]);
  expect([shown(), ui.btnRight.visible]).toEqual([[0, false], false]);
  answer();
  tapObject(ui.btnRight);
  answer();
  link.taken();
  for (let bids = 0; bids < 2; bids++) {
    receive(wire.OnWickedAuctionAddPriceRet, { ok: 0 });
    wnd.OnUpdateUI();
  }
  const pages = link.taken().map(([, request]) => (request as { first: number }).first);
  expect([pages, shown()]).toEqual([
    [7, 7],
    [1, false],
  ]);
});

it('tells of a changed auction only while it is listed', () => {
  const told = hearing(Evt.wickedAuctionChanged);
  receive(wire.ParseAuctionGoodsList, { total: 9, goods: [{ Id: 1 }] });
  for (const Id of [1, 2]) receive(wire.ParseAuctionGoodUpd, { Id });
  expect([told.length, store().InscriptionListNum]).toEqual([1, 9]);
});

it('lights the log for a trade after the last look, in any zone and after a new login', () => {
  vi.spyOn(TimeSeviceGet.Ins, 'NowRel2Show').mockImplementation((time) => time + HOUR_MS);
  const flag = ExchangeFlag.Ins;
  flag.SetData();
  flag.ReloginClearData();
  flag.Init();
  const dotAfter = (seconds: number) => {
    receive(wire.ParseGood, { Id: 1, State: State.eMGSGS_BUY, IdUser: ME, StateTime: TimeSeviceGet.Ins.NowSec + seconds });
    return flag.GetFlag();
  };
  expect([dotAfter(0), dotAfter(1)]).toEqual([false, true]);
});

it('prepares a report for goods only once a sale has been asked for', () => {
  fillTable(s_wicked_equip.Ins, [{ sk_id: 92001160, sk_lev: 200, sk_profession: 1, sk_pos: 1, sk_quality: 6 }], 'sk_id');
  const reports = [false, true].map((isOn) => {
    ZXStatisticMgr.Ins.WEquipSellLock(isOn);
    receive(wire.ParseGood, { Id: 7, itemType: 92001160, Price: 300 });
    return ZXStatisticMgr.Ins.prepared;
  });
  expect(reports).toMatchObject([undefined, { path: '/lunarok/kd/newsdk/router/h/Sales_putaway.php' }]);
  expect(JSON.parse(reports[1]?.body ?? '')).toMatchObject({ salesid: 7, price: 300, equip: { level: 200, quality: 6 } });
});
