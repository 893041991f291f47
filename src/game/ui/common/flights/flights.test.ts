/*
 * Runs flights through their managers on a test scene and a clock moved by hand. Each test adds
 * flights, lets time pass, and then looks at what still hangs in the layer, whether the manager is
 * free, and how often the end was announced. Durations of prize flights and the visibility of
 * windows are replaced, so both are under the test's control.
 */
import '#core/controls/elements';
import { beforeEach, expect, it, vi } from 'vitest';
import { Observer } from '#core/host/Observer';
import { startScene } from '#core/window/testing/testWindows';
import { UIMgr } from '#core/window/UIMgr';
import { s_config } from '#game/data/tables/s_config';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { WndBattleInfo } from '#game/ui/hub/hud/WndBattleInfo';
import { WND } from '#game/ui/windows';
import { testHost } from '#platform/host/testing/TestHost';
import { Group } from '#platform/ui/Group';
import { Evt } from '#wire/Evt';
import { UIEffect } from '../UIEffect';
import { FlyLuckRotateMgr } from './FlyLuckRotateMgr';
import { FlyOfflineMgr } from './FlyOfflineMgr';

let landed: number;
let open: number;

// Prize flights last 600 ms here, and just the window in `open` counts as visible. It starts as
// one of `DRAWS`, since otherwise a prize flight would end at its first update.
beforeEach(() => {
  startScene();
  landed = 0;
  open = WND.WndLuckyRoulette;
  Observer.addEventListener(Evt.rewardIconsLanded, () => landed++);
  vi.spyOn(s_config.Ins, 'QueryVal').mockReturnValue(600);
  vi.spyOn(UIMgr.Ins, 'IsWndVisible').mockImplementation((id) => id === open);
});

const flying = () => UIMgr.Ins.children;
/**
 * Time passes in frames of 50 ms, so that flights are placed many times on their way and timers
 * can run between frames.
 */
const wait = (ms: number) => {
  for (let passed = 0; passed < ms; passed += 50) testHost.advance(50);
};
const prize = (endX: number) => ({ bornX: 100, bornY: 900, endX, endY: 200, rewardCtr: new Group() });

it('a prize is reached in its time, on a bent way, and lights up', () => {
  const lights = vi.spyOn(UIEffect, 'AddEffectFront');
  const to = prize(500);
  FlyLuckRotateMgr.Ins.AddItem(to);
  // `Load` places the light at its start at once, before any frame has passed.
  expect([flying()[0].x, flying()[0].y]).toEqual([100, 900]);
  wait(300);
  const { x, y } = flying()[0];
  // (300, 550) would be half-way on a straight line.
  expect(Math.hypot(x - 300, y - 550)).toBeGreaterThan(10);
  wait(600);
  // After 900 ms the flight is over, but the pause of 500 ms before `onAllLanded` is not, so
  // `landed` is still 0.
  expect([flying().length, lights.mock.lastCall?.[0], FlyLuckRotateMgr.Ins.IsFree(), landed]).toEqual([0, to.rewardCtr, true, 0]);
  wait(500);
  expect(landed).toBe(1);
});

it.each([
  ['the window closes', () => void (open = 0)],
  ['the player logs in again', () => Observer.dispatchEvent(Evt.relogin)],
])('all flights end at once when %s', (_what, happen) => {
  for (const x of [200, 300, 400]) FlyLuckRotateMgr.Ins.AddItem(prize(x));
  wait(100);
  happen();
  wait(50);
  expect([flying().length, FlyLuckRotateMgr.Ins.IsFree()]).toEqual([0, true]);
  wait(600);
  // Three flights end but the event comes once: `RemoveItem` starts the timer only when the list
  // has become empty.
  expect(landed).toBe(1);
});

it('the way is straight when nobody says how it bends, and where it leads nowhere', () => {
  // With fewer than four settings, `bend` puts the control point in the middle, here (300, 550),
  // so the curve falls onto the line.
  vi.spyOn(ZX_GLOBAL, 'FLY_OFFLINE_CPOINT_PARS', 'get').mockReturnValue([]);
  FlyLuckRotateMgr.Ins.AddItem(prize(500));
  wait(300);
  const { x, y } = flying()[0];
  // The slope from the start is the same at any moment of a straight flight: 700 up over 400 to
  // the right, or -1.75.
  expect((y - 900) / (x - 100)).toBeCloseTo(-700 / 400);
});

it('what has come in flies to where it is kept; whatever has no such place does not', () => {
  const home = new Group();
  Object.assign(home, { x: 600, y: 20 });
  vi.spyOn(WndBattleInfo.Ins, 'GetTouchCtrl').mockReturnValue(home);
  const arrived = vi.spyOn(WndBattleInfo.Ins, 'PartUI_GettingAni').mockImplementation(() => {});
  const ended = vi.spyOn(WndBattleInfo.Ins, 'PartUI_GettingAniEnd').mockImplementation(() => {});
  // Type 101 has a home with scale 0.42. Type 500 has none, so it gets no holder, `Load` returns
  // false and it never enters the list.
  for (const itemType of [101, 500]) FlyOfflineMgr.Ins.AddItem({ bornX: 300, bornY: 600, itemType, itemNum: 5 });
  expect([flying().length, flying()[0].scaleX]).toEqual([1, 0.42]);
  wait(2000);
  expect([arrived.mock.calls, ended.mock.calls.length]).toEqual([[[101]], 1]);
});

it('a short flight lands although one long frame carries it far beyond its end', () => {
  FlyLuckRotateMgr.Ins.AddItem(prize(500));
  // One frame of 6000 ms makes `t` 10, where the easing curve alone need not say that the flight
  // is over. The test for `t >= 1` ends it.
  FlyLuckRotateMgr.Ins.OnUpdate(6000);
  expect([flying().length, FlyLuckRotateMgr.Ins.IsFree()]).toEqual([0, true]);
});
