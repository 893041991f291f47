import { expect, it, vi } from 'vitest';
import { openTestWindow } from '#core/window/testing/testWindows';
import { ItemBase } from '#game/data/ItemBase';
import { fillTable } from '#game/data/reader/testing/fillTable';
import { s_item_type } from '#game/data/tables/s_item_type';
import { s_sacrifice_price } from '#game/data/tables/s_sacrifice_price';
import { s_vip2 } from '#game/data/tables/s_vip2';
import { receive, TestLink } from '#game/msg/testing/TestLink';
import { TestPlayer } from '#game/msg/testing/TestPlayer';
import { testHost } from '#platform/host/testing/TestHost';
import { tapObject } from '#platform/input/TouchInput';
import { Attr } from '#wire/Attr';
import { Item } from '#wire/Item';
import { OnSacrificeRet } from '#wire/MsgCard2';
import { SetAttrPlain } from '#wire/Msgh5new';
import { OnSweepMapRet } from '#wire/MsgVD';
import { WndBossSweepCost } from './WndBossSweepCost';
import { WndTipBuyTimes } from './WndTipBuyTimes';
import type { SweepRow } from './ZXSweepMgr';
import { ZXSweepMgr } from './ZXSweepMgr';

const TICKET = 301;

it('shows single sweeps half a second apart, and the total after the last', () => {
  const view = {
    m_TblList: [] as SweepRow[],
    m_Delay: 500,
    AddTbl: vi.fn(),
    OnRetSweep: vi.fn(),
    AddItem: (ItemArr: readonly ItemBase[]) => void view.m_TblList.push({ ItemArr, eType: 0, MapID: 1, Index: 0 }),
  };
  const calls = () => [view.AddTbl.mock.calls.length, view.OnRetSweep.mock.calls.length];
  ZXSweepMgr.Ins.Begin(view);
  for (let n = 0; n < 2; n++) ZXSweepMgr.Ins.AddItem([new ItemBase(Item.gold, 5)], 41);
  receive(OnSweepMapRet, { mapId: 1, suc: 1 });
  expect(calls()).toEqual([1, 0]);
  testHost.advance(600);
  expect(calls()).toEqual([2, 0]);
  testHost.advance(600);
  expect(calls()).toEqual([2, 1]);
});

it('steps through tickets in whole sweeps up to the limit', () => {
  const [link, player] = [TestLink.open(), new TestPlayer()];
  fillTable(s_item_type.Ins, [{ sk_id: TICKET }], 'sk_id');
  const wnd = openTestWindow(WndBossSweepCost);
  wnd.Open(0, TICKET, 2, 7, 2);
  const steps = [1, 2, 3, 4].map(() => {
    tapObject(wnd.ui.btnAdd1);
    return wnd.ui.OpenNum.text;
  });
  expect([steps, player.tips]).toEqual([['4', '6', '7', '7'], ['#440000701']]);
  tapObject(wnd.ui.OpenOkBt);
  expect([link.taken(), ZXSweepMgr.Ins.InSweep]).toEqual([[['MsgVD.CreateSweepMap', { mapId: 0, count: 3 }]], true]);
});

it('prices the next purchases, the last price going on, up to what is left', () => {
  const prices = [10, 20, 30, 40].map((sk_emoney_price, n) => ({ sk_type: 5, sk_count: n + 1, sk_emoney_price }));
  fillTable(s_sacrifice_price.Ins, prices, 'sk_type', 'sk_count');
  vi.spyOn(s_vip2.Ins, 'QueryVipNum').mockReturnValue(5);
  receive(SetAttrPlain, { attributeId: Attr.boughtTries5, value: 2 });
  const wnd = openTestWindow(WndTipBuyTimes);
  wnd.OpenFor(5);
  tapObject(wnd.ui.btnAdd10);
  expect([wnd.ui.count.text, wnd.ui.CostNum.text]).toEqual(['3', '110']);
});

it.each([
  ['closes the offer when its tries have been bought', () => {}, false],
  ['keeps the offer open that has been opened since', () => openTestWindow(WndTipBuyTimes), true],
])('%s', async (_, meanwhile, isOpen) => {
  const link = TestLink.open();
  vi.spyOn(s_vip2.Ins, 'QueryVipNum').mockReturnValue(5);
  const wnd = openTestWindow(WndTipBuyTimes);
  wnd.OpenFor(5);
  tapObject(wnd.ui.btnBuy);
  // The price is checked first.
  await Promise.resolve();
  meanwhile();
  expect(link.taken()).toEqual([['MsgCard2.CreateSacrifice', { buyType: 5, count: 1, param: 0 }]]);
  receive(OnSacrificeRet, { eType: 5, rate: 1, suc: 1 });
  expect(!!wnd.curSkin).toBe(isOpen);
});
