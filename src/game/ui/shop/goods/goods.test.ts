import { expect, it, vi } from 'vitest';
import { gGameAdp } from '#core/host/ZXGameAdp';
import { clockOn } from '#game/model/testing/serverClock';
import { receive, TestLink } from '#game/msg/testing/TestLink';
import { TestPlayer } from '#game/msg/testing/TestPlayer';
import { TimeSeviceGet } from '#game/net/TimeSeviceGet';
import { HOUR_MS } from '#platform/time/durations';
import { Attr } from '#wire/Attr';
import { SetAttrPlain } from '#wire/Msgh5new';
import * as wire from '#wire/MsgShop2';
import { E_GOODS_UNLOCK_TYPE as Unlock } from './E_GOODS_UNLOCK_TYPE';
import { msToNextOf, weekLeftText } from './shopTimes';
import { endGoods, setBought, stockShop } from './testing/stock';
import { ZXShopMgr } from './ZXShopMgr';

const numbersIn = (shopType: number) => ZXShopMgr.Ins.goodsOf(shopType).map(({ goodsID }) => goodsID % 10000);

it('asks at once only for the shops that red dots need, and later only for known empty ones', () => {
  const link = TestLink.open();
  stockShop(161);
  stockShop(3);
  stockShop(60, {});
  for (const shopType of [3, 60, 99]) ZXShopMgr.Ins.CreateShopReq(shopType);
  expect(link.taken().map(([, request]) => request)).toEqual([{ shopType: 161 }, { shopType: 3 }]);
});

it('replaces the items of a goods that comes again', () => {
  for (const amount of [1, 2]) {
    if (amount === 1) stockShop(3);
    receive(wire.parseGoodsListItem, { goodsID: 30001, items: [{ itemType: 104, amount }] });
  }
  expect(ZXShopMgr.Ins.GetShopItem(3, 30001)?.ArrItem).toMatchObject([{ itemType: 104, itemNum: 2 }]);
});

it('sorts goods when their list ends, and in shop 26 moves what was bought to the end', () => {
  stockShop(26, { sortIndex: 30 }, { sortIndex: 4 }, { sortIndex: 100 });
  endGoods();
  expect(numbersIn(26)).toEqual([2, 1, 3]);
  receive(wire.parseGoodsHistoryListStart, { shopType: 26 });
  receive(
    wire.parseGoodsHistoryListItem,
    [260001, 260002].map((goodsID) => ({ goodsID, hasBuyNum: 1 })),
  );
  expect(numbersIn(26)).toEqual([3, 1, 2]);
});

it('hides goods while paying is closed, and keeps their counts and choices for when it opens', () => {
  const isClosed = vi.spyOn(gGameAdp.GetData(), 'IsIOSPayClose').mockReturnValue(true);
  ZXShopMgr.Ins.SetNotShowPayShops([[68, [680001, [680003, 680004], [680005, 680002]]]]);
  stockShop(68, {}, {}, {}, {}, {});
  receive(wire.parseGoodsListItemChooseOne, { goodsID: 680001, groupIndexs: [7, 8] });
  endGoods();
  setBought(680001, 2);
  expect(numbersIn(68)).toEqual([2, 5]);
  isClosed.mockReturnValue(false);
  expect(ZXShopMgr.Ins.GetShopItem(68, 680001)).toMatchObject({ hasBuyNum: 2, isChooseOne: true, ArrItem: [{ groupIndex: 7 }] });
});

it("gives the guild shop's goods the counts of the guild, also in a later list", () => {
  receive(wire.parseGuildGoodsHistory, [{ goodsID: 500001, nMaxNum: 2, nBuyNum: 1, uName: 'bob' }]);
  stockShop(50, { maxBuyNum: 9 });
  endGoods();
  receive(wire.parseGoodsHistoryListStart, { shopType: 50 });
  receive(wire.parseGoodsHistoryListItem, [{ goodsID: 500001, hasBuyNum: 0 }]);
  expect(ZXShopMgr.Ins.goodsOf(50)).toMatchObject([{ maxBuyNum: 2, hasBuyNum: 1 }]);
});

it.each([
  ['no value', Unlock.GOODS_UNLOCK_TYPE_MONTH_CARD, 0, undefined],
  ['the level reached', Unlock.GOODS_UNLOCK_TYPE_LEVEL, 30, undefined],
  ['the next level', Unlock.GOODS_UNLOCK_TYPE_LEVEL, 31, '#21001844 31'],
  ['any VIP level', Unlock.GOODS_UNLOCK_TYPE_VIP_LEVEL, 1, '#102100002'],
  ['a higher VIP level', Unlock.GOODS_UNLOCK_TYPE_VIP_LEVEL, 5, '#102100000 5'],
  ['an unknown month card', Unlock.GOODS_UNLOCK_TYPE_MONTH_CARD, 3, undefined],
  ['the week card that runs', Unlock.GOODS_UNLOCK_TYPE_WEEK_CARD, 1, undefined],
  ['both week cards', Unlock.GOODS_UNLOCK_TYPE_WEEK_CARD, 3, '#320000644'],
  ['help, with the own count', Unlock.GOODS_UNLOCK_TYPE_HELP_WEEKLY, 10, '#310400026 10 0'],
  ['a value without a type', Unlock.GOODS_UNLOCK_TYPE_NONE, 1, ''],
])('locks: %s', (_name, type, needed, text) => {
  new TestPlayer();
  receive(SetAttrPlain, { attributeId: Attr.teamLevel, value: 30 });
  receive(SetAttrPlain, { attributeId: Attr.eudemonWeekCard1End, value: TimeSeviceGet.Ins.NowSec + 60 });
  expect(ZXShopMgr.Ins.GetLockInfo(type, needed)).toEqual({ bLock: text !== undefined, strLock: text ?? '' });
});

it.each([
  [[1200, 1800], 13, 5],
  [[1200, 1800], 19, 17],
  [[2000, 800, 2400], 20, 4],
  [[2400], 0, 24],
])('counts to the next of the times %j from %i o’clock', (times, hour, hoursLeft) => {
  expect(msToNextOf(times, clockOn(2026, 1, 5, hour))).toBe(hoursLeft * HOUR_MS);
});

it('counts the week down to the end of Sunday', () => {
  expect([weekLeftText(clockOn(2026, 1, 11, 23)), weekLeftText(clockOn(2026, 1, 5))]).toEqual(['0:59:59', '167:59:59']);
});
