/*
 * Checks projectiles and banners by casting a one-off course at two targets and running the clock
 * frame by frame. `cast` stores the course under the skill type and starts it; `until` then lets
 * time pass up to a condition, and the tests compare times, HP and the children of the map layers.
 * The layers are shared through `MapLayers`, so they are set up anew before each test.
 */
import '#core/controls/elements';
import { beforeEach, describe, expect, it } from 'vitest';
import { s_skill } from '#game/data/tables/s_skill';
import { MapLayerName } from '#game/map/MapLayerName';
import { MapLayers } from '#game/map/MapLayers';
import { MapMgr } from '#game/map/MapMgr';
import { startMap } from '#game/map/testing/startMap';
import { testHost } from '#platform/host/testing/TestHost';
import { type Course, step } from '#world/content/skills/Show';
import type { MapRoleBase } from '../role/MapRoleBase';
import { RoleAttr } from '../role/RoleAttr';
import { RoleMgr } from '../role/RoleMgr';
import { publishLooks } from '../role/testing/looks';
import { MapFlyArrow } from './MapFlyArrow';
import { Arena } from './testing/Arena';
import { publishEffects, readSkills } from './testing/content';
import { CastArtifactWnd, CastCombinWnd, CastConvertWnd, CastGodKingWnd, CastSkWnd } from './wnd/castWnds';

const KNIGHT = 100001;
const SKILL = 5001;

const roleAt = (camp: number, pos: number): MapRoleBase => RoleMgr.Ins.GetRole(camp, pos) as MapRoleBase;
/**
 * Looks at camp 2 only, the side that `cast` aims at.
 */
const hpOf = (pos: number): number => roleAt(2, pos).AttrMgr.GetAttr(RoleAttr.hp);
/**
 * Counts by class, since the layer may hold other effects besides projectiles.
 */
const flying = (): number => MapLayers.Ins.GetLayer(MapLayerName.Ground_FEft).children.filter((one) => one instanceof MapFlyArrow).length;

beforeEach(async () => {
  startMap();
  await publishLooks(KNIGHT);
  publishEffects();
  MapMgr.Ins.CreateBattleMap('');
});

/** The first role of camp 1 casts a skill at the first two of camp 2. */
function cast(course: Course, skillType = SKILL): Arena {
  readSkills({ [skillType]: course });
  const side = { fighters: { 1: KNIGHT, 2: KNIGHT } };
  const arena = new Arena(side, side);
  arena.cast({ skillType, camp: 1, pos: 1, targets: [1, 2].map((pos) => ({ camp: 2, pos, change: -331 })) });
  return arena;
}

/**
 * Gives up silently once the host's clock reaches 10 seconds, which is its total time and not the
 * time since the call. Callers must therefore check the outcome themselves.
 */
function until(isSo: () => boolean): number {
  while (!isSo() && testHost.time < 10_000) testHost.frame();
  return testHost.time;
}

describe('projectiles', () => {
  it('strike when they arrive, one after the other', () => {
    const arena = cast({ 0: step.arrow({ rate: 100, tag: 'sk_bullet_ice', speed: 1, delay: 300 }) });
    const begun = testHost.time;
    // One hit takes 331 of 1000 HP, so 669 marks the moment of impact. The first gap shows that
    // damage waits for the flight, the second that the delay of 300 keeps the hits apart.
    const first = until(() => hpOf(1) === 669);
    const second = until(() => hpOf(2) === 669);
    until(() => !arena.isBusy);
    expect([first - begun > 150, second - first > 150, flying()]).toEqual([true, true, 0]);
  });

  it('fly on through their targets, and are gone when they leave the screen', () => {
    const arena = cast({ 0: step.arrow({ rate: 100, tag: 'sk_bullet_ice', speed: 1, through: true }) });
    until(() => hpOf(1) === 669);
    // The first target is already hit here, yet something must still be in the air.
    expect(flying()).toBeGreaterThan(0);
    until(() => !arena.isBusy);
    // The time tells a show that ended by itself from one that merely ran into the limit of
    // `until`.
    expect([flying(), testHost.time < 10_000]).toEqual([0, true]);
  });

  it('go with whoever has sent them', () => {
    // Slow enough that both projectiles, one for each target, are still under way after 200 ms.
    cast({ 0: step.arrow({ rate: 100, tag: 'sk_bullet_ice', speed: 0.2 }) });
    testHost.advance(200);
    expect(flying()).toBe(2);
    roleAt(1, 1).Release();
    testHost.advance(200);
    expect(flying()).toBe(0);
  });
});

// The first three cases share a skill type and differ in `sk_type`; the last two keep the ordinary
// `sk_type` of 2, so there the skill type alone must decide.
it.each([
  { kind: 'an ordinary skill', skillType: SKILL, sk_type: 2, banner: CastSkWnd },
  { kind: 'a skill of two heroes', skillType: SKILL, sk_type: 5, banner: CastCombinWnd },
  { kind: 'a skill of an artifact', skillType: SKILL, sk_type: 7, banner: CastArtifactWnd },
  { kind: 'a skill that has become greater', skillType: 1041, sk_type: 2, banner: CastConvertWnd },
  { kind: 'a skill of a god king', skillType: 400001, sk_type: 2, banner: CastGodKingWnd },
])('announces $kind with its own banner', ({ skillType, sk_type, banner }) => {
  const arena = cast({ 0: step.wait({ time: 100 }), 20: step.castWnd(), 30: step.hit() }, skillType);
  // Rows go by skill id, the type times 1000 plus the level: 5001 at level 1 is 5001001. The row
  // is changed before any time passes, thus ahead of the step that opens the banner.
  const row = s_skill.Ins.Query(skillType * 1000 + 1);
  if (row) row.sk_type = sk_type;
  const layer = MapLayers.Ins.GetLayer(MapLayerName.Ground_F);
  until(() => layer.children.some((child) => child instanceof banner));
  // Needed because `until` also returns when no banner has come.
  expect(layer.children.some((child) => child instanceof banner)).toBe(true);
  until(() => !arena.isBusy);
  expect(layer.children.some((child) => child instanceof banner)).toBe(false);
});
