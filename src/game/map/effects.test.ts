/*
 * Checks effects, flying objects, balls of power and floating numbers on a running map, on a test
 * clock that moves only when told. Each test begins with a fresh map, two published effects and
 * one published look. Objects come from the pool, are set up and loaded, and then time is
 * advanced. What counts is where they are, on which layer, and how often they report a hit or an
 * end. Floating numbers are driven by direct calls of `OnUpdate` instead of the clock.
 */
import { beforeEach, describe, expect, it, vi } from 'vitest';
import { CacheMgr } from '#core/base/CacheMgr';
import { Observer } from '#core/host/Observer';
import type { FTRoleTarget } from '#game/battle/report/FTRoleTarget';
import { MapRoleBase } from '#game/battle/role/MapRoleBase';
import { RoleInfoMgr } from '#game/battle/role/RoleInfoMgr';
import { RoleMgr } from '#game/battle/role/RoleMgr';
import { publishLooks } from '#game/battle/role/testing/looks';
import { FlyArrowParam } from '#game/battle/skill/FlyArrowParam';
import { UserDataMgr } from '#game/model/UserDataMgr';
import { LowFrameMgr } from '#game/ui/hub/LowFrameMgr';
import { DisplayObject } from '#platform/display/DisplayObject';
import { testHost } from '#platform/host/testing/TestHost';
import { DigitalShowManager } from './digits/DigitalShowManager';
import { tmpDigitalShowParams } from './digits/DigitalShowParam';
import { EffectFunc } from './EffectFunc';
import { tmpGameEft } from './GameEftParam';
import type { MapEffectBase } from './MapEffectBase';
import { MapFlyArrowPingpong } from './MapFlyArrowPingpong';
import { controlPoint, MapFlyOrb } from './MapFlyOrb';
import { MapLayerName } from './MapLayerName';
import { MapLayers } from './MapLayers';
import { MapMgr } from './MapMgr';
import { MapPowerBallMgr } from './MapPowerBallMgr';
import { MapSkyItem } from './MapSkyItem';
import { MapEffect, MapFrontEffect, ScreeEffect } from './mapEffects';
import { publishEffects } from './testing/effects';
import { startMap } from './testing/startMap';

const HERO = 100001;

beforeEach(async () => {
  // Spies sit on shared instances such as `LowFrameMgr.Ins`, so one left in place would change the
  // next test.
  vi.restoreAllMocks();
  startMap();
  MapMgr.Ins.CreateRunMap('');
  await publishEffects('spark', 'ball');
  await publishLooks(HERO);
});

const layer = (name: MapLayerName) => MapLayers.Ins.GetLayer(name);

/**
 * Makes a fighter whose feet are at y 600 and enters it in `RoleMgr` by camp and position. The
 * test of the balls needs that entry, as it names its goal only by the number 22.
 */
function newRole(x: number, pos: number, camp = 2): MapRoleBase {
  const role = CacheMgr.Ins.New(MapRoleBase);
  role.Create(RoleInfoMgr.Ins.Query(HERO), camp);
  role.Load();
  role.Born(x, 600, pos);
  RoleMgr.Ins.AddRole(camp, pos, role);
  return role;
}
/**
 * Has just three members of a target. `GetMapRole` gives the role itself, so a role that moves
 * after launch is seen at its new place.
 */
const targetOf = (role: MapRoleBase) => ({ CampPos: role.CampPos, Camp: role.Camp, GetMapRole: () => role }) as unknown as FTRoleTarget;

describe('an effect on the map', () => {
  // Shared by the tests of this group and emptied before each, because the callbacks keep pushing
  // to this same array.
  const ended: MapEffectBase[] = [];
  beforeEach(() => {
    ended.length = 0;
  });
  const start = (tag: string, times = 1, cls: new () => MapEffectBase = MapFrontEffect) => {
    const effect = CacheMgr.Ins.New(cls);
    effect.Create(tmpGameEft.get().SetTag(tag).SetTimes(times).SetPosX(100).SetPosY(50).SetSX(2).SetSY(2));
    // Set before `Load`, so that even an effect that ends at once has someone to tell.
    effect.SetCBObj({ onMapEffectObjEnd: (over) => ended.push(over) });
    effect.Load();
    return effect;
  };

  it('plays as often as asked, tells of its end once, and comes back as new', () => {
    const effect = start('spark', 2);
    // Two plays are still running after 600 ms and are over by 900 ms.
    testHost.advance(600);
    expect([effect.parent, ended.length, effect.curAction.scaleX]).toEqual([layer(MapLayerName.Ground_FEft), 0, 2]);
    testHost.advance(300);
    expect([effect.parent, ended]).toEqual([undefined, [effect]]);
    // Spoils the object while it lies in the pool. The next users must find alpha back at 1.
    effect.alpha = 0;
    const again = start('spark');
    expect([again === effect, start('spark', 1, MapEffect).parent]).toEqual([true, layer(MapLayerName.GroundObj)]);
    again.Release();
    // The array is filled from left to right, so the count is read before the last start. It is 2
    // because a release by hand reports an end just as a finished play does.
    expect([ended.length, start('spark').alpha]).toEqual([2, 1]);
  });

  it('is over soon when there is nothing to see', () => {
    // Holds for the first start only. The second runs at normal speed but asks for a tag that was
    // not published. Neither may enter the layer, yet both must report their end within 150 ms, or
    // whoever waits for them would hang.
    const slow = vi.spyOn(LowFrameMgr.Ins, 'IsLow', 'get').mockReturnValue(true);
    start('spark');
    slow.mockReturnValue(false);
    start('nowhere', -1);
    expect(layer(MapLayerName.Ground_FEft).numChildren).toBe(0);
    testHost.advance(150);
    expect(ended.length).toBe(2);
  });

  it('fades out at its last picture, if it is of that kind', () => {
    const effect = start('spark', 1, ScreeEffect);
    // This is inside the fade, so alpha is checked as a range and does not depend on the exact
    // frame.
    testHost.advance(750);
    expect(effect.curAction.alpha).toBeGreaterThan(0.2);
    expect(effect.curAction.alpha).toBeLessThan(0.7);
    testHost.advance(500);
    expect(ended).toEqual([effect]);
  });

  it('moves in time with the speed of the battle', () => {
    vi.spyOn(UserDataMgr.Ins, 'GetData').mockReturnValue(4);
    const way = [100, 0, 220];
    const target = new DisplayObject();
    EffectFunc.PlayMove(target, way);
    testHost.advance(50, 10);
    // A precision of -1 allows a difference of less than 5, so x may lie between 45 and 55.
    expect(target.x).toBeCloseTo(50, -1);
    // The caller's array must stay as it was, so that the same way can be played again.
    expect(way).toEqual([100, 0, 220]);
  });
});

describe('what skills send across the map', () => {
  // The stage announces its size, which moves fighters to the places of their line-up. Here they stand elsewhere.
  beforeEach(() => testHost.advance(200));

  it('bounces from place to place, with a hit at each', () => {
    // Added in the order of positions 5, 2, 8, at x 500, 200, 350. The hits are expected at 200,
    // 500, 350, which is the order of positions 2, 5, 8, neither that of adding nor that of
    // distance.
    const roles = [500, 200, 350].map((x, i) => newRole(x, [5, 2, 8][i]));
    const arrow = CacheMgr.Ins.New(MapFlyArrowPingpong);
    const hits: number[] = [];
    // Rounds to the nearest 50, since a hit may come a little before or beyond the exact place.
    vi.spyOn(arrow, 'OnHitTarget').mockImplementation(() => void hits.push(Math.round(arrow.worldX / 50) * 50));
    let ends = 0;
    arrow.Init(newRole(0, 1, 1) as never);
    for (const role of roles) arrow.AddPingPongTargets(targetOf(role));
    arrow.SetCBObj({ onMapSkillObjEnd: () => ends++ });
    arrow.Create(Object.assign(new FlyArrowParam(), { Tag: 'spark', PosY: 600 }));
    arrow.SetSpeed(1);
    arrow.Load();
    testHost.advance(3000);
    expect([hits, ends, arrow.parent]).toEqual([[200, 500, 350], 1, undefined]);
  });

  it.each([
    ['at once', false, 900],
    ['when its animation has ended', true, 900],
  ])('flies in a curve to where its target is by then, and hits %s', (_what, wait, ms) => {
    const target = newRole(400, 1);
    const orb = CacheMgr.Ins.New(MapFlyOrb);
    const hits: number[] = [];
    vi.spyOn(orb, 'OnHitTarget').mockImplementation(() => void hits.push(orb.worldX));
    orb.Init(newRole(0, 1, 1) as never);
    orb.AddTarget(targetOf(target));
    orb.Create('ball', 0, 520, 1, 1, 2, 60, 0.5, false, wait);
    orb.Load();
    // Moves the target after launch. A hit at 440 instead of 400 shows that the orb follows it.
    target.SetPos(440, 600);
    testHost.advance(300);
    // A smaller y is higher up: the orb started at 520 and must have risen, though its target
    // stands at 600.
    expect(orb.worldY).toBeLessThan(515);
    testHost.advance(ms - 300);
    expect([hits, orb.parent]).toEqual([[440], undefined]);
  });

  it('bends to the upper side, whichever way it flies', () => {
    const [left, right] = [
      { x: 0, y: 0 },
      { x: 100, y: 0 },
    ];
    // The middle between 0 and 100 is 50, and the bend of 30 goes up to y -30 in both directions.
    // With equal ends there is no direction to bend from, so the point itself comes back instead
    // of NaN.
    expect([controlPoint(left, right, 30, 0.5), controlPoint(right, left, 30, 0.5), controlPoint(left, left, 30, 0.5)]).toEqual([
      { x: 50, y: -30 },
      { x: 50, y: -30 },
      { x: 0, y: 0 },
    ]);
  });

  it('falls from the side of its camp', () => {
    const item = CacheMgr.Ins.New(MapSkyItem);
    item.Create('ball', 1, 1, 360, 700, 1);
    item.SetTotalT(500);
    item.Load();
    // It begins 504 pixels to the left of its goal at 360 and 720 above its goal at 700.
    expect([Math.round(item.worldX), item.worldY]).toEqual([-144, -20]);
    testHost.advance(480);
    expect(item.worldX).toBeGreaterThan(250);
    testHost.advance(100);
    // After 580 of 500 ms it rests exactly on the goal, so the last step may not carry it past.
    expect([item.worldX, item.parent]).toEqual([360, undefined]);
  });
});

it('a ball of power reaches its eudemon, or vanishes with it', () => {
  const eudemon = newRole(400, 22, 1);
  const AddPower = vi.fn();
  vi.spyOn(eudemon, 'EudemonUI', 'get').mockReturnValue({ AddPower } as never);
  const send = () => MapPowerBallMgr.Ins.AddBall(newRole(100, 1, 1), 22);
  const balls = () => layer(MapLayerName.Ground_FEft).numChildren;
  send();
  testHost.advance(400);
  expect([balls(), AddPower.mock.calls.length]).toEqual([1, 0]);
  testHost.advance(300);
  expect([balls(), AddPower.mock.calls.length]).toEqual([0, 1]);
  send();
  // The ball is still on its way when its goal falls. It must vanish without giving power, so the
  // count of calls stays at 1.
  eudemon.SetHP(0);
  testHost.advance(50);
  expect(balls()).toBe(0);
  // Clears the fallen eudemon away, so that a new one can take position 22 for the third ball.
  RoleMgr.Ins.DestroyBattle();
  newRole(400, 22, 1);
  send();
  // The ball must be gone as soon as the event is sent, as no time passes before the check.
  Observer.dispatchEvent(279);
  expect([balls(), AddPower.mock.calls.length]).toEqual([0, 1]);
});

describe('floating numbers', () => {
  const numbers = () => DigitalShowManager.Ins.children as unknown as { passTime: number; y: number; alpha: number }[];
  const add = (LogID = 1) => DigitalShowManager.Ins.AddDigitalShow(tmpDigitalShowParams.get().SetNum('12').SetLogID(LogID).SetPos(0, 300));

  it('rise and fade, and are gone', () => {
    add();
    DigitalShowManager.Ins.OnUpdate(250);
    // No other number with this id is shown, so nothing is added to the rise: from 300 it goes up
    // 70 pixels.
    expect(numbers()[0].y).toBe(230);
    // Goes in small steps because a lane ends at most one step in each call. Even a fade of a
    // single step needs two calls: one returns its end value, the next returns undefined and
    // releases the number.
    for (let i = 0; i < 6; i++) DigitalShowManager.Ins.OnUpdate(150);
    expect(numbers().length).toBe(0);
  });

  it('push those of the same id on, and keep them apart', () => {
    for (let i = 0; i < 3; i++) add();
    add(2);
    // The second number moves the first to 100. The third moves the second to 100 and the first to
    // 100 + 100 = 200, and itself begins at 0. The number with id 2 pushes none of them.
    expect([numbers().map(({ passTime }) => passTime), DigitalShowManager.Ins.GetLogIDAmount(1)]).toEqual([[200, 100, 0, 0], 3]);
  });
});
