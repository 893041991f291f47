/*
 * Tests the income gathered while the player is away: how much the chest holds, when the player is
 * told of it, and how the reward window opens, reveals its items and sends them flying. Clock,
 * current map and tables are fixed before each test, and a test then moves the start of the
 * absence to get the duration it needs. Delays and animations run on the test host's clock, so
 * they pass only when a test advances it.
 */
import { beforeEach, describe, expect, it, vi } from 'vitest';
import { Observer } from '#core/host/Observer';
import { openTestWindow } from '#core/window/testing/testWindows';
import { UIMgr } from '#core/window/UIMgr';
import { ItemBase } from '#game/data/ItemBase';
import { fillTable } from '#game/data/reader/testing/fillTable';
import { s_config } from '#game/data/tables/s_config';
import { s_offline } from '#game/data/tables/s_offline';
import { s_sgmap } from '#game/data/tables/s_sgmap';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { ZXMapMgr } from '#game/map/run/ZXMapMgr';
import { ZXComAttrMgr } from '#game/model/ZXComAttrMgr';
import { TestPlayer } from '#game/msg/testing/TestPlayer';
import { TimeSeviceGet } from '#game/net/TimeSeviceGet';
import { WndFlyGetItem2 } from '#game/ui/hub/gains/WndFlyGetItem2';
import { GameEvent } from '#platform/events/GameEvent';
import { testHost } from '#platform/host/testing/TestHost';
import { TouchEvents } from '#platform/input/TouchEvent';
import { Attr } from '#wire/Attr';
import { Evt } from '#wire/Evt';
import { readSkins } from '#world/content/skins/skins';
import { flightsOf } from './flyHome';
import { IncomeKind, secondsOf } from './incomeKinds';
import { WndOfflineIncome } from './WndOfflineIncome';
import type { IncomeEntry } from './WndOfflineIncome_Tbl';

const NOW = 1_000_000;
const MAP = 100001;
const HOUR = 3600;
/**
 * Taken from the game's own data, so the timing below stays right if these values change.
 */
const { OFFLINE_ITEM_FIRST_ITEM_MOMENT: first, OFFLINE_ITEM_SHOW_SPACE: step, OFFLINE_LIST_ROW_ITEM_NUM: inRow } = ZX_GLOBAL;
/**
 * Gives distinct types in falling order, each with one piece: a count of 2 gives 502 and 501.
 */
const items = (count: number) => Array.from({ length: count }, (_, i) => new ItemBase(500 + count - i, 1));
/**
 * Writes attributes straight into the player's data. Object.entries turns the keys into strings,
 * hence the Number.
 */
const know = (values: Record<number, number>) => {
  for (const [id, value] of Object.entries(values)) ZXComAttrMgr.Ins.QueryDataSet(1).set(Number(id), value);
};

let player: TestPlayer;

beforeEach(() => {
  player = new TestPlayer();
  vi.spyOn(TimeSeviceGet.Ins, 'NowSec', 'get').mockReturnValue(NOW);
  vi.spyOn(ZXMapMgr.Ins, 'GetMapID').mockReturnValue(MAP);
  fillTable(s_config.Ins, [{ sk_id: 'SG_OFFLINE_MAX_MINUTES', sk_val: 600, sk_comment: '' }]);
  fillTable(s_sgmap.Ins, [{ sk_id: MAP }]);
  // Money and experience are per minute, so the hour set below brings 60 x 60 = 3600 money and 60
  // x 10 = 600 experience.
  fillTable(s_offline.Ins, [{ sk_id: MAP, sk_money: 60, sk_team_exp: 10 }]);
  know({ [Attr.offlineStart]: NOW - HOUR });
});

describe('the chest', () => {
  // An absence of 99 hours is cut to the limit of 600 minutes, which gives 600 x 60 = 36,000 money
  // and 600 x 10 = 6000 experience. The month card raises the limit to 840 minutes and experience
  // by a tenth, from 600 to 660, and still counts one second before it expires. The limit itself
  // is in seconds.
  it.each([
    ['holds what the map brings', {}, { money: 3600, exp: 600, maxMin: false, nMaxMinVal: 600 * 60 }],
    ['fills up to a limit', { [Attr.offlineStart]: NOW - 99 * HOUR }, { money: 36_000, exp: 6000, maxMin: true, perSecond: 1 }],
    [
      'is larger with the month card, and brings more experience',
      { [Attr.monthCardExpiry]: NOW + 1 },
      { money: 3600, exp: 660, nMaxMinVal: 840 * 60 },
    ],
    ['brings more experience with the permanent card', { [Attr.permanentCard]: 1 }, { money: 3600, exp: 660 }],
  ])('%s', (_, known, expected) => {
    know(known);
    // Compares just the fields that a case names, so each case lists what it is about.
    expect(WndOfflineIncome.Ins.GetOfflineBtlPrice()).toMatchObject(expected);
  });

  it('is spoken of once when somebody comes back, and again after a new login', () => {
    know({ [Attr.offlineStart]: NOW - 99 * HOUR });
    const asked = () => {
      const { asked: question } = player;
      // Clears the question after reading it, so that the next call can show that none was asked.
      player.ask(undefined);
      return question;
    };
    const comeBack = () => {
      WndOfflineIncome.Ins.CheckOpen();
      return asked();
    };
    // The second return stays silent although the chest is still full.
    expect([comeBack(), comeBack()]).toEqual(['#550010903', undefined]);
    Observer.dispatchEvent(Evt.relogin);
    // 9.5 hours are 570 of the 600 minutes, so the chest is nearly full and another text is
    // expected.
    know({ [Attr.offlineStart]: NOW - 9.5 * HOUR });
    expect(comeBack()).toBe('#550010904');
  });
});

describe('what has come in', () => {
  it('is not worth a window after less than a minute', () => {
    const opened = vi.spyOn(UIMgr.Ins, 'OpenWindow');
    const flown = vi.spyOn(WndFlyGetItem2.Ins, 'AddItem').mockImplementation(() => {});
    // One second short of a minute. The window stays closed, but the items still fly in and a tip
    // appears.
    know({ [Attr.offlineStart]: NOW - 59 });
    WndOfflineIncome.Ins.Open(items(2), IncomeKind.chest);
    testHost.advance(1000);
    expect([opened.mock.calls, flown.mock.calls.length, player.tips]).toEqual([[], 1, ['#22000374']]);
  });

  it('does not open after a relogin, nor again for a chest once other rewards were seen', () => {
    const opened = vi.spyOn(UIMgr.Ins, 'OpenWindow');
    const opensIn = (happens: () => void) => {
      opened.mockClear();
      WndOfflineIncome.Ins.Open(items(2), IncomeKind.chest);
      // Runs between the call of Open and the end of its delay, which is the time in which
      // something can still stop the window.
      happens();
      // Goes a little beyond the delay, so a window that is going to open has done so.
      testHost.advance(ZX_GLOBAL.SHOW_OFFLINE_DELAY + 100);
      return opened.mock.calls.length;
    };
    const relogin = () => Observer.dispatchEvent(Evt.relogin);
    // The last case asks for two windows but expects a single opening: the chest that was waiting
    // gives way to the quick fight.
    expect([opensIn(() => {}), opensIn(relogin), opensIn(() => WndOfflineIncome.Ins.Open(items(1), IncomeKind.quickFight))]).toEqual([
      1, 0, 1,
    ]);
  });

  it('stands for some time', () => {
    expect([
      secondsOf(IncomeKind.quickFight, 0, 0),
      secondsOf(IncomeKind.activity, 0, 0),
      secondsOf(IncomeKind.box, 540, 3),
      secondsOf(IncomeKind.box, 541, 3),
    ]).toEqual([2 * HOUR, 4 * HOUR, 6 * HOUR, 0]);
  });

  it('appears thing by thing, a row waits for the list to scroll, and a touch shows everything', () => {
    // Records the absence before the window is drawn. The 1 and 0 expected in the label below
    // stand for the full hour set before each test.
    WndOfflineIncome.Ins.RecoredTime();
    const wnd = openTestWindow(WndOfflineIncome, { ...readSkins('hub', 'pve/offline'), ...readSkins('items') });
    WndOfflineIncome.Ins.Open(items(5 * inRow), IncomeKind.chest);
    wnd.OnUpdateUI();
    expect(wnd.ui.offlineTime.text).toBe('#30000286 1 0');
    const { list } = wnd.ui;
    const shown = () =>
      Array.from({ length: 5 * inRow }, (_, i) => list.dataProvider?.getItemAt(i) as IncomeEntry).filter(({ show }) => show).length;
    // Half a step after the first moment lies midway between two items, so the count does not
    // depend on exact timing.
    testHost.advance(first + step / 2);
    expect(shown()).toBe(1);
    // Now half a step before the first item of the second row would be due, with the first row
    // complete.
    testHost.advance(step * (inRow - 1));
    expect(shown()).toBe(inRow);
    testHost.advance(3000);
    // The later rows have come in, and the list has scrolled to make room for them.
    expect([shown(), list.scrollV > 0]).toEqual([5 * inRow, true]);

    // Drawing the window again starts the reveal from the beginning, so one item is visible after
    // the same wait.
    wnd.OnUpdateUI();
    testHost.advance(first + step / 2);
    expect(shown()).toBe(1);
    // The clock is not advanced after the touch, so the remaining items must appear at once.
    wnd.ui.scroller.dispatchEvent(new GameEvent(TouchEvents.BEGIN));
    expect(shown()).toBe(5 * inRow);
  });

  it('flies to its places: many coins, and of the rest only a few kinds', () => {
    const most = ZX_GLOBAL.FLY_OFFLINE_MAX_ITEMTYPE;
    // Type 101 comes in twice, and its 5 and 7 pieces are expected as one amount of 12. The other
    // types start at 501 and cannot be mistaken for it.
    const flights = flightsOf([new ItemBase(101, 5), new ItemBase(101, 7), ...items(most + 3)], { x: 10, y: 20 });
    const coins = flights.filter(({ itemType }) => itemType === 101);
    expect([coins.length, coins[0].itemNum, coins[0].bornX]).toEqual([ZX_GLOBAL.FlY_OFFLINE_MULTIPLY_MAP[101], 12, 10 + 54]);
    // Of the most + 3 other kinds, most + 1 flights are left.
    expect(flights.length - coins.length).toBe(most + 1);
  });
});
