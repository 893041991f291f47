/*
 * Checks how the effects of a role are shown, shared, faded, placed and ended, on a role born at
 * 300, 600. `ask` requests the effect `glow` after a test has changed its parameters, and
 * `testHost.advance` lets time pass. The results are read from the number of children in a layer,
 * the calls of a callback, or the alpha and position of an effect.
 */
import { beforeEach, describe, expect, it, vi } from 'vitest';
import { CacheMgr } from '#core/base/CacheMgr';
import { type GameEftParam, tmpGameEft } from '#game/map/GameEftParam';
import { MapLayerName } from '#game/map/MapLayerName';
import { MapLayers } from '#game/map/MapLayers';
import { MapMgr } from '#game/map/MapMgr';
import { publishEffects } from '#game/map/testing/effects';
import { startMap } from '#game/map/testing/startMap';
import { LowFrameMgr } from '#game/ui/hub/LowFrameMgr';
import { testHost } from '#platform/host/testing/TestHost';
import { MapRoleBase } from './MapRoleBase';
import { RoleInfoMgr } from './RoleInfoMgr';
import { ROLE_LAYERS, RoleDir } from './roleConst';
import { publishLooks } from './testing/looks';

const HERO = 100001;
let role: MapRoleBase;

beforeEach(async () => {
  // Takes back the `IsLow` getter that one test replaces, which would otherwise leave out effects
  // in the tests after it.
  vi.restoreAllMocks();
  startMap();
  MapMgr.Ins.CreateRunMap('');
  await publishLooks(HERO);
  await publishEffects('glow', 'blade', 'spark', 'shadow');
  role = CacheMgr.Ins.New(MapRoleBase);
  role.Create(RoleInfoMgr.Ins.Query(HERO), 1);
  role.Load();
  role.Born(300, 600, 1);
});

const ask = (change: (param: GameEftParam) => void = () => {}) => {
  const param = tmpGameEft.get().SetTag('glow');
  change(param);
  return role.EffectMgr.AddEffect(param);
};
const shown = (layer: ROLE_LAYERS) => role.GetLayer(layer).numChildren;

describe('effects of a role', () => {
  it('leave when they have played, and say so', () => {
    const over = vi.fn();
    ask((param) => param.SetCallFun(over));
    testHost.advance(300);
    expect([shown(ROLE_LAYERS.front_effect), over.mock.calls.length]).toEqual([1, 0]);
    testHost.advance(300);
    expect([shown(ROLE_LAYERS.front_effect), over.mock.calls.length]).toEqual([0, 1]);
  });

  it('are shared by all who ask for one that does not repeat', () => {
    const shared = (times: number) => ask((param) => param.SetTimes(times).SetCanRepeat(false).SetEftLayer(3).SetAutoRelease(false));
    // Three requests with times -1 and one with 1 get the same id. The effect outlasts two
    // deletions and goes with the third, so the request that plays once needs no deletion of its
    // own.
    const ids = [-1, -1, -1, 1].map(shared);
    expect([new Set(ids).size, shown(ROLE_LAYERS.back_effect)]).toEqual([1, 2]);
    const left = [1, 2, 3].map(() => {
      role.EffectMgr.DelEffect(ids[0]);
      return !!role.EffectMgr.GetEffect('glow');
    });
    expect([left, role.EffectMgr.DelEffect(ids[0])]).toEqual([[true, true, false], false]);
  });

  it('fade, and can be asked for again meanwhile', () => {
    const fading = () => ask((param) => param.SetTimes(-1).SetCanRepeat(false).SetFadeIn(100).SetFadeOut(200));
    const first = fading();
    const seq = role.EffectMgr.GetEffectById(first);
    expect(seq?.alpha).toBe(0);
    testHost.advance(120);
    expect(seq?.alpha).toBe(1);
    role.EffectMgr.DelEffect(first, true);
    const second = fading();
    // Half of the 200 ms for fading out have passed, hence 0.5. The second request got an effect
    // with a new id instead of the fading one, so both are shown until the first has faded.
    testHost.advance(100);
    expect([seq?.alpha, shown(ROLE_LAYERS.front_effect), second === first]).toEqual([expect.closeTo(0.5, 1), 2, false]);
    testHost.advance(150);
    expect(shown(ROLE_LAYERS.front_effect)).toBe(1);
    role.Release();
    expect(shown(ROLE_LAYERS.front_effect)).toBe(0);
  });

  it('do not keep anybody waiting who wants one that is left out', () => {
    const over = vi.fn();
    expect(ask((param) => param.SetTag('nowhere').SetCallFun(over))).toBe(0);
    vi.spyOn(LowFrameMgr.Ins, 'IsLow', 'get').mockReturnValue(true);
    expect(ask((param) => param.SetCallFun(over))).toBe(0);
    // Even a request that returns 0 calls back, but not from within `AddEffect`: both calls have
    // come once 50 ms have passed.
    expect(over).not.toHaveBeenCalled();
    testHost.advance(50);
    expect(over).toHaveBeenCalledTimes(2);
  });

  it('stand at the same height on a large role, and mark hits there or on the map', () => {
    role.SetScale(2);
    role.EffectMgr.AddHitEffect('glow', 0.5, 0, 0, 1, 1, false, 1, true);
    // 160 high, twice as large: half of that is 160 on the map, and 80 within the role.
    expect(role.EffectMgr.GetEffect('glow')?.y).toBe(-80);
    // Without the last argument the effect lies on the map, at y = 600 - 0.5 * 160 * 2 = 440. The
    // offset of 10 is not scaled with the role, so x = 310.
    role.EffectMgr.AddHitEffect('spark', 0.5, 10, 0, 1, 1);
    expect(MapLayers.Ins.GetLayer(MapLayerName.Ground_FEft).children[0]).toMatchObject({ x: 310, y: 440 });
  });

  it('hang on bones, other ones for each side', () => {
    RoleInfoMgr.Ins.Init('', { godWeapons: { 2: { u: [['glow', 'weapon', 1, '']], d: [['blade', 'weapon', 1, '']] } } });
    role.AddVEffect(2, 0);
    const weapon = () => role.GetLayer(ROLE_LAYERS.action).children[1] as { Tag?: string; x: number; y: number } | undefined;
    expect(weapon()).toMatchObject({ Tag: 'blade', x: 30, y: -60 });
    // Looking left exchanges the effect from list `d` for the one from `u`. Its x stays 30,
    // because the action layer that holds it is mirrored as a whole.
    role.ROLE_DIR = RoleDir.left;
    expect(weapon()).toMatchObject({ Tag: 'glow', x: 30, y: -60 });
    role.AddVEffect(0, -1);
    expect(weapon()).toBeUndefined();
  });
});
