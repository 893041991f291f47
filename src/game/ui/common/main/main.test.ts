import { beforeEach, describe, expect, it, vi } from 'vitest';
import { ItemBase } from '#game/data/ItemBase';
import { fillTable } from '#game/data/reader/testing/fillTable';
import { s_item_type } from '#game/data/tables/s_item_type';
import { s_team } from '#game/data/tables/s_team';
import { NumValFormateEx, neededText } from '#game/data/text/numberTexts';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { ActInfoMgr } from '#game/model/ActInfoMgr';
import type { ActItemPrg } from '#game/model/ActItemPrg';
import { ZXComAttrMgr } from '#game/model/ZXComAttrMgr';
import { TestPlayer } from '#game/msg/testing/TestPlayer';
import { WndTipItemGetway } from '#game/ui/hub/tips/WndTipItemGetway';
import { Tween } from '#platform/tween/Tween';
import { MainCommon } from '../MainCommon';
import { expSegments, hpLayer } from './bars';
import { missingOf } from './maps';
import { GetActBtn } from './rewards';

let player: TestPlayer;
let purse: Record<number, number>;

beforeEach(() => {
  player = new TestPlayer();
  purse = {};
  vi.spyOn(ZXComAttrMgr.Ins, 'QueryAmount').mockImplementation((type) => purse[type] ?? 0);
  fillTable(s_item_type.Ins, [{ sk_id: 101 }]);
});

it.each<[(value: number) => string, number, string]>([
  [MainCommon.MoneyFormate, 999, '999'],
  [MainCommon.MoneyFormate, 12_345, '12.3#35000000002'],
  [MainCommon.MoneyFormate, 2_000_000, '2#35000000003'],
  [MainCommon.NumValFormate, 99_999, '99999'],
  [MainCommon.NumValFormate, 123_456, '123#35000000002'],
  [MainCommon.MoneyFormateForHero, 11_466, '12#35000000002'],
  [neededText, 1_080_000, '1.08#35000000003'],
  [MainCommon.BattleFormate, 3_456_789_000, '3.4#35000000004'],
])('large numbers are short: %#', (format, value, text) => {
  expect(format(value)).toBe(text);
});

it('what the player has is never told too high, and what he needs never too low', () => {
  const sizes: Record<string, number> = { 35000000002: 1e3, 35000000003: 1e6, 35000000004: 1e9, 35000000005: 1e10 };
  const told = (text: string) => {
    const [number, unit] = text.split('#');
    return Math.round(Number(number) * (sizes[unit] ?? 1));
  };
  const edges = [1e4, 1e5, 1e6, 1e8, 1e9, 1e10].flatMap((edge) => [edge - 50, edge - 1, edge, edge + 1, 1.1 * edge, 1.147 * edge + 1]);
  const wrong = edges.flatMap((amount) =>
    [0, 1, 2].flatMap((decimals) => {
      const [has, needs] = [NumValFormateEx(amount, decimals), neededText(amount, decimals, 10_000)];
      const isTrue = told(has) <= amount && told(needs) >= amount && told(needs) - told(has) <= amount / 10 ** decimals;
      return isTrue && !needs.startsWith('1000#') ? [] : [[amount, has, needs]];
    }),
  );
  expect(wrong).toEqual([]);
});

describe('before something is spent', () => {
  it('the player hears what he lacks', () => {
    const ways = vi.spyOn(WndTipItemGetway.Ins, 'Open').mockImplementation(() => {});
    purse = { 101: 5 };
    expect([MainCommon.CheckItemNum(101, 5, true), ways.mock.calls.length]).toEqual([true, 0]);
    expect(MainCommon.CheckItemArr([new ItemBase(101, 6), new ItemBase(5, 1)], true)).toBe(false);
    expect([ways.mock.calls, player.tips]).toEqual([[[101]], []]);
    MainCommon.CheckItemNum(999, 1, true);
    expect(player.tips).toEqual(['#10100038']);
  });

  it('diamonds only stand in for bound ones when he agrees', async () => {
    purse = { 102: 30, 100: 100 };
    const paid: number[] = [];
    const pay = (cost: number) => void MainCommon.CheckCostBindMoney(cost).then(() => paid.push(cost));
    const settle = () => new Promise<void>((resolve) => queueMicrotask(resolve));
    pay(30);
    await settle();
    // Bound and ordinary diamonds together are just enough.
    pay(130);
    await settle();
    expect([paid, player.asked]).toEqual([[30], '#22000030 130']);
    player.pressYes();
    pay(131);
    player.pressYes();
    await settle();
    expect([paid, player.tips]).toEqual([[30, 130], ['#22000031']]);
  });

  it('he is asked when information would be lost', () => {
    fillTable(s_team.Ins, [{ sk_id: 0, sk_info_val_max: 1000 }]);
    purse = { 24: 900 };
    const gained = vi.fn();
    MainCommon.CheckInfoMax(100, true, gained);
    MainCommon.CheckInfoMax(150, true, gained);
    expect([gained.mock.calls.length, player.asked]).toEqual([1, '#320000018 900 1000 50']);
  });
});

it.each([
  ['is not reached', false, false, 1, false],
  ['is reached', true, false, 2, true],
  ['has given its reward', true, true, 3, false],
])('the button of a goal that %s', (_what, canGet, hasGet, state, btnEnable) => {
  vi.spyOn(ActInfoMgr.Ins, 'QueryActItemPrg').mockReturnValue({ canGet, hasGet } as ActItemPrg);
  expect(GetActBtn(1, 1)).toMatchObject({ state, btnEnable });
});

it.each<[hp: number, layer: number, percent: number]>([
  [1000, 10, 100],
  [950, 10, 50],
  [100, 1, 100],
  [1, 1, 1],
  [0, 0, 0],
])('with %d of 1000 HP a boss is in layer %d', (hp, layer, percent) => {
  expect(hpLayer(hp, 100, 10)).toEqual({ layer, percent });
});

it.each<[what: string, args: [level: number, exp: number, gained: number], ways: number[][]]>([
  ['within a level', [3, 60, 20], [[40, 60]]],
  [
    'over two levels that ask for as much',
    [3, 30, 180],
    [
      [50, 100],
      [0, 100],
      [0, 30],
    ],
  ],
  [
    'from the very beginning',
    [2, 10, 5000],
    [
      [0, 100],
      [0, 10],
    ],
  ],
])('experience fills the bar %s', (_what, args, ways) => {
  expect(expSegments(...args, (level) => (level > 0 ? 100 : 0))).toEqual(ways);
});

it('a goal says how much of it is missing, for stages in rounds of the last one', () => {
  const rounds = { sk_achieveType: ZX_GLOBAL.ACHIEVE_TYPE_MAX_MAPROUND, sk_goalVal: 305, sk_showPrgBrief: 0 };
  expect([303, 209, 305].map((now) => missingOf(rounds, now, false))).toEqual([2, 5, 0]);
  const wins = { sk_achieveType: 7, sk_goalVal: 10, sk_showPrgBrief: 0 };
  expect([missingOf(wins, 4, false), missingOf(wins, 4, true)]).toEqual([6, 1]);
});

it('a bent way ends where it shall, also without a bend', () => {
  for (const angle of [60, 0]) {
    const coin = { x: 0, y: 0, way: 0 };
    MainCommon.SetBezierDefineProperty(coin, 'way', { x: 10, y: 10 }, { x: 90, y: 50 }, angle, angle / 2);
    Tween.removeTweens(coin);
    coin.way = 0.5;
    expect([coin.x, coin.y].every(Number.isFinite)).toBe(true);
    coin.way = 1;
    expect([coin.x, coin.y]).toEqual([90, 50]);
  }
});
