import { beforeEach, expect, it, vi } from 'vitest';
import { openTestWindow, startScene, useTestSkins } from '#core/window/testing/testWindows';
import { enterWindow } from '#core/window/WND_INFO';
import { IconInfoMgr } from '#game/data/IconInfoMgr';
import { fillTable } from '#game/data/reader/testing/fillTable';
import { s_card } from '#game/data/tables/s_card';
import { s_lottery } from '#game/data/tables/s_lottery';
import { ZXComAttrMgr } from '#game/model/ZXComAttrMgr';
import { hearing } from '#game/msg/testing/hearing';
import { receive } from '#game/msg/testing/TestLink';
import { WND } from '#game/ui/windows';
import { testHost } from '#platform/host/testing/TestHost';
import { tapObject } from '#platform/input/TouchInput';
import { resources } from '#platform/resource/ResourceManager';
import { Evt } from '#wire/Evt';
import { Item } from '#wire/Item';
import { parsePickCard } from '#wire/MsgLottery';
import { revealedFirst } from './revealRules';
import { WndLotteryGet } from './WndLotteryGet';
import { WndLotteryGet2 } from './WndLotteryGet2';
import { WndLotteryGetSR } from './WndLotteryGetSR';
import { WndLotteryShow } from './WndLotteryShow';

const COMMON = 101001;
const NEW_SR = 101004;
const SSR = 101100;
const HUR = 108100;

beforeEach(() => {
  const stars = [
    [COMMON, 3],
    [NEW_SR, 5],
    [SSR, 7],
    [HUR, 13],
  ];
  fillTable(
    s_card.Ins,
    stars.map(([sk_id, sk_star]) => ({ sk_id, sk_star })),
    'sk_id',
  );
});

const draw = (...types: number[]) =>
  receive(parsePickCard, { kind: 2, show: 1, items: types.map((itemType) => ({ itemType, itemNum: 1 })) });

it.each([
  [
    [NEW_SR, HUR, SSR, COMMON],
    [HUR, SSR, NEW_SR],
  ],
  [
    [NEW_SR, NEW_SR, SSR, SSR],
    [SSR, SSR, NEW_SR],
  ],
  [[...new Array(12).fill(COMMON), SSR], []],
])('reveals of %j first %j', (drawn, first) => {
  expect(revealedFirst(drawn, [NEW_SR])).toEqual(first);
});

it.each([
  ['is no hero', [COMMON, COMMON, Item.gold]],
  ['lies beyond the grid', new Array(14).fill(COMMON)],
])('locks the result while its grid appears, and frees it although the last entry %s', (_, drawn) => {
  draw(...drawn);
  WndLotteryGet.Ins.Open();
  const wnd = openTestWindow(WndLotteryGet);
  testHost.advance(1100);
  wnd.SimpleClose();
  expect([wnd.ActionEnd, wnd.IsSkinShow()]).toEqual([false, true]);
  testHost.advance(3000);
  expect([wnd.ActionEnd, wnd.ui.g_btn.visible]).toEqual([true, true]);
});

it('shows the replacement items that another multi diamond draw really takes', () => {
  const row = { sk_id: 2, sk_multi_num: 10, sk_replace_cost_itemtype: 7, sk_multi_replace_cost_num: 9 };
  fillTable(s_lottery.Ins, [row], 'sk_id');
  vi.spyOn(ZXComAttrMgr.Ins, 'QueryAmount').mockReturnValue(9);
  draw(COMMON, COMMON);
  WndLotteryGet.Ins.Open(true);
  expect(openTestWindow(WndLotteryGet).ui.cost_num.text).toBe('/9');
});

it('shows what a draw has brought as soon as that can be loaded, without the animation', () => {
  startScene();
  enterWindow(WND.WndLotteryShow, 'WndLotteryShow');
  enterWindow(WND.WndLotteryGet, 'WndLotteryGet');
  useTestSkins({ LotteryShowSkin: '', LotteryGetSkin: '' });
  draw(COMMON, COMMON);
  WndLotteryShow.Ins.Open();
  testHost.advance(1000);
  useTestSkins();
  testHost.advance(4000);
  expect([WndLotteryShow.Ins.IsSkinShow(), [...WndLotteryGet.Ins.ui.slotGroup].filter((slot) => slot.visible).length]).toEqual([false, 2]);
});

it('holds notices back until the reveal of a single SSR has closed', () => {
  const released = hearing(Evt.heldAchievementTips);
  draw(COMMON);
  WndLotteryGet2.Ins.Open();
  openTestWindow(WndLotteryGet2);
  draw(SSR);
  WndLotteryGet2.Ins.Open();
  const reveal = openTestWindow(WndLotteryGetSR);
  expect(released).toEqual([]);
  reveal.SimpleClose();
  testHost.frame();
  expect(released).toHaveLength(1);
});

it('reveals a hero until the player has seen him, however quickly he taps on', () => {
  WndLotteryGetSR.Ins.Open(SSR);
  const reveal = openTestWindow(WndLotteryGetSR);
  const isThereAfter = (ms: number) => {
    testHost.advance(ms);
    tapObject(reveal.ui.btnReturn0);
    return !!reveal.curSkin;
  };
  expect([isThereAfter(500), isThereAfter(200)]).toEqual([true, false]);
});

it('names a new hero although his picture does not come, and lets the player leave him then', () => {
  fillTable(s_card.Ins, [{ sk_id: SSR, sk_star: 7, sk_name: 'Isolde' }], 'sk_id');
  vi.spyOn(IconInfoMgr.Ins, 'QueryCardModelPic').mockReturnValue('isolde_png');
  resources.addManifest({ items: [{ name: 'isolde_png', url: 'isolde.png', type: 'image' }] });
  WndLotteryGetSR.Ins.Open(SSR);
  const reveal = openTestWindow(WndLotteryGetSR);
  const tapAfter = (ms: number) => {
    testHost.advance(ms);
    const name = reveal.ui.card_name.text;
    tapObject(reveal.ui.btnReturn0);
    return [name, !!reveal.curSkin];
  };
  expect([tapAfter(2000), tapAfter(1200), tapAfter(500)]).toEqual([
    ['', true],
    ['Isolde', true],
    ['Isolde', false],
  ]);
});
