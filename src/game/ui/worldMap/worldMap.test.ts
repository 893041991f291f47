/*
 * Plays victories on the main line against the real window and skins, and checks what the map
 * shows at chosen moments. The helpers read the state of the strip anew at each call, and win()
 * sends the events of a whole battle in order. Time moves only through testHost.advance, which
 * lets a test stop while the line is still being drawn.
 */
import { beforeEach, expect, it } from 'vitest';
import { Observer } from '#core/host/Observer';
import { openTestWindow } from '#core/window/testing/testWindows';
import { BtlKind } from '#game/battle/flow/BtlKind';
import type { BtlTypeBase } from '#game/battle/flow/BtlTypeBase';
import { Slot } from '#game/battle/flow/BtlTypeData';
import { FIRST_MAP, idleMap } from '#game/map/run/testing/idleMap';
import { publishEffects } from '#game/map/testing/effects';
import { UserDataMgr } from '#game/model/UserDataMgr';
import { ZXComAttrMgr } from '#game/model/ZXComAttrMgr';
import { testHost } from '#platform/host/testing/TestHost';
import { Attr } from '#wire/Attr';
import { Evt } from '#wire/Evt';
import { UserData } from '#wire/UserData';
import { readSkins } from '#world/content/skins/skins';
import { WndWorldMap } from './WndWorldMap';

let wnd: WndWorldMap;
beforeEach(async () => {
  await idleMap(2);
  // The last two are the battle marks that marks() counts; the others belong to the figure, its
  // name and the map just reached.
  await publishEffects('xiaoren', 'ui_dianqq01', 'xindidian', 'ui_zhandouzi', 'ui_guangxiaojian');
  wnd = openTestWindow(WndWorldMap, readSkins('hub', 'worldMap'));
});

const strip = () => wnd.ui.List.ui;
/**
 * Picks the digit of the look before "_png": "ywbattlebg043_11_png" gives "1", the current map.
 * Hidden buttons are left out.
 */
const buttons = () => [...strip().m].filter(({ visible }) => visible).map(({ icon }) => String(icon).slice(-5, -4));
/** The button on which the figure stands. */
const standsOn = () => {
  // The head is placed at the foot of a button, so its x is compared with the button's middle. The
  // result is the slot, counted from 1.
  const { head, m } = strip();
  return m.entries().find(([, { x, width }]) => Math.abs(x + width / 2 - head.x) < 1)?.[0];
};
const marks = () => [strip().eftTitle, strip().eftJian].map(({ numChildren }) => numChildren);

/** The last battle was won on this map; the window that tells of it was closed. */
function win(map: number): void {
  const battle = { Type: BtlKind.normal, Data: { GetData: (slot: number) => (slot === Slot.map ? map : 0) } };
  Observer.dispatchEvent(Evt.battleShowStarts, battle as BtlTypeBase);
  expect(marks()).toEqual([1, 1]);
  // The old value must be read before the new one is set: the window compares the two, and equal
  // values mean no victory to show.
  const before = ZXComAttrMgr.Ins.Query(Attr.highestMap, 0);
  ZXComAttrMgr.Ins.QueryDataSet(1).set(Attr.highestMap, map);
  Observer.dispatchEvent(Evt.mainMapChanged, before);
  Observer.dispatchEvent(Evt.backOnRunningMap);
  expect(marks()).toEqual([0, 0]);
  // Starts the timer only because the battle's start stored the previous highest map, which is now
  // exceeded.
  wnd.TimerStart();
}

it('leads the figure to the map that was reached, and the way on to the next one', () => {
  // The maps far ahead are hidden, but for the landmarks.
  expect([buttons(), standsOn(), strip().arrow.visible]).toEqual([['1', '0'], 1, true]);
  win(FIRST_MAP);
  expect(standsOn()).toBe(1);
  testHost.advance(2200);
  const [way] = strip().path.children;
  // By now the figure has arrived, but the line has only begun to grow, and the arrow waits for
  // its end.
  expect([buttons(), standsOn(), strip().arrow.visible, way.height < 40]).toEqual([['2', '1', '0'], 2, false, true]);
  testHost.advance(2000);
  expect(way.height).toBeGreaterThan(40);
  // The result of a battle elsewhere is closed. The figure has already set out for this map.
  wnd.TimerStart();
  testHost.advance(4200);
  expect([...strip().path.children]).toEqual([way]);
});

it('waits at the end of a chapter until the next one is opened', () => {
  win(FIRST_MAP + 2);
  testHost.advance(5000);
  // While the flag is set, the map before the next one is shown, so the figure stays on slot 3.
  expect([UserDataMgr.Ins.GetData(UserData.newChapterWaits), buttons(), standsOn()]).toEqual([1, ['2', '2', '1'], 3]);
  UserDataMgr.Ins.SetData(UserData.newChapterWaits, 0);
  wnd.OnUpdateUI();
  expect([buttons(), standsOn()]).toEqual([['1', '0'], 1]);
});

it('does not go on drawing the way to a map when another chapter is shown', () => {
  win(FIRST_MAP);
  testHost.advance(2200);
  expect(strip().path.numChildren).toBe(1);
  // The last map of its chapter has no way on.
  ZXComAttrMgr.Ins.QueryDataSet(1).set(Attr.highestMap, FIRST_MAP + 3);
  wnd.OnUpdateUI();
  // Gives a leftover tween time to run: its drawPath would add the line to the path again.
  testHost.advance(2000);
  expect([strip().path.numChildren, standsOn(), strip().arrow.visible]).toEqual([0, 2, false]);
});
