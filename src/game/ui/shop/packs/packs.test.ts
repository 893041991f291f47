import { expect, it, vi } from 'vitest';
import { Observer } from '#core/host/Observer';
import { openTestWindow } from '#core/window/testing/testWindows';
import { fillTable } from '#game/data/reader/testing/fillTable';
import type { s_surprised_gift_item } from '#game/data/tables/s_surprised_gift';
import { s_surprised_gift } from '#game/data/tables/s_surprised_gift';
import { receive, TestLink } from '#game/msg/testing/TestLink';
import { TimeSeviceGet } from '#game/net/TimeSeviceGet';
import { WndSurprisedGift } from '#game/ui/activity/surpriseGifts/WndSurprisedGift';
import { ZXAccMgr } from '#loader/account/ZXAccMgr';
import { HOUR_MS } from '#platform/time/durations';
import { Evt } from '#wire/Evt';
import { parseFundInfo } from '#wire/MsgCard2';
import { parseDiyGiftInfo } from '#wire/MsgCommon';
import { SurprisedGiftInfo, SurprisedGiftList } from '#wire/MsgT7VQ2';
import { dayAfter } from './dayAfter';
import { FundDataMgr } from './FundDataMgr';
import { SurprisedGiftMgr } from './SurprisedGiftMgr';
import { WndDiyGift } from './WndDiyGift';
import { ZXDiyGiftMgr } from './ZXDiyGiftMgr';
import { ZxRussianGoodInfoMgr } from './ZxRussianGoodInfoMgr';

const surprise = (idGift: number, secondsLeft: number, nBuyAmount = 0) => ({
  idGift,
  nGiftId: 1,
  nEndTime: TimeSeviceGet.Ins.NowSec + secondsLeft,
  nBuyAmount,
});

it('lists the surprise offers that can be bought, whatever the zone, and counts to the first end of any', () => {
  vi.spyOn(TimeSeviceGet.Ins, 'NowRel2Show').mockImplementation((time) => time + 11 * HOUR_MS);
  fillTable(s_surprised_gift.Ins, [{ sk_id: 1, sk_limit_num: 2 } as Partial<s_surprised_gift_item>], 'sk_id');
  receive(SurprisedGiftList, [surprise(9, 600), surprise(4, 900, 1), surprise(5, 300, 2), surprise(6, -5)]);
  const offers = SurprisedGiftMgr.Ins;
  expect([offers.GetAllShowAct().map(({ idGift }) => idGift), offers.GetEndTm() - TimeSeviceGet.Ins.NowSec]).toEqual([[4, 9], 300]);
});

it('lets each new surprise offer pop up once, and forgets offers and fund rewards at a relogin', () => {
  const open = vi.spyOn(WndSurprisedGift.Ins, 'Open').mockImplementation(() => {});
  receive(SurprisedGiftList, [surprise(9, 600)]);
  receive(SurprisedGiftInfo, surprise(9, 600));
  receive(SurprisedGiftInfo, surprise(1, 600));
  receive(parseFundInfo, { buyNum: 3, gifts: [{ u8Type: 1, u32Condition: 20, u8HadReceiveGift: 1 }] });
  expect(FundDataMgr.Ins.IsReceiveGift(1, 20)).toBe(true);
  Observer.dispatchEvent(Evt.relogin);
  expect([SurprisedGiftMgr.Ins.GetEndTm(), FundDataMgr.Ins.IsReceiveGift(1, 20)]).toEqual([0, false]);
  receive(SurprisedGiftInfo, surprise(1, 600));
  expect(open).toHaveBeenCalledOnce();
  // Somebody else on the same device has not seen it yet.
  vi.spyOn(ZXAccMgr.Ins, 'UID', 'get').mockReturnValue('another');
  receive(SurprisedGiftInfo, surprise(1, 600));
  expect(open).toHaveBeenCalledTimes(2);
});

it('puts a DIY choice into its own set or the first empty one, and keeps the other', () => {
  const link = TestLink.open();
  const choose = (giftID: number, diyItem: number) => ZXDiyGiftMgr.Ins.requestFor(giftID, { diyItem, group: 5 }).send();
  receive(parseDiyGiftInfo, { giftID: 1, diyItem0: 900001, diyItem1: 0, group0: 2, group1: 0 });
  choose(1, 900001);
  choose(1, 900002);
  choose(2, 900002);
  expect(link.taken().map(([, request]) => request)).toEqual([
    { giftID: 1, diyItem0: 900001, group0: 5, diyItem1: 0, group1: 0 },
    { giftID: 1, diyItem0: 900001, group0: 2, diyItem1: 900002, group1: 5 },
    { giftID: 2, diyItem0: 900002, group0: 5, diyItem1: 0, group1: 0 },
  ]);
});

it('keeps a choice open when the answer about the last one comes', () => {
  TestLink.open();
  const choose = (diyItem: number) => {
    WndDiyGift.Ins.Open(1, diyItem);
    const wnd = openTestWindow(WndDiyGift);
    wnd.SetGroup(5);
    return wnd;
  };
  const wnd = choose(900001);
  wnd.TouchCtrl('btnYes');
  wnd.SimpleClose();
  choose(900002);
  const answer = () => {
    receive(parseDiyGiftInfo, { giftID: 1, diyItem0: 900001, diyItem1: 0, group0: 5, group1: 0 });
    return !!wnd.curSkin;
  };
  expect(answer()).toBe(true);
  wnd.TouchCtrl('btnYes');
  expect(answer()).toBe(false);
});

it('keeps regional prices through a failed answer', () => {
  const prices = ZxRussianGoodInfoMgr.Ins;
  prices.OnSendGoodsRet({ code: 1, data: [{ packId: 'vrosepack3', price: { amount: 99, currency: 'RUB' } }] });
  prices.OnSendGoodsRet({ code: 0 });
  expect([prices.GetAmountBylev(3), prices.GetCurrencyBylev(3), prices.GetAmountBylev(4)]).toEqual([99, 'RUB', 0]);
});

it.each([
  [260228, [2026, 3, 1]],
  [240228, [2024, 2, 29]],
  [261231, [2027, 1, 1]],
])('a gift bag of %i ends on the day after', (date, end) => {
  expect(dayAfter(date)).toEqual(end);
});
