/*
 * Plays skills that involve more than one body on a side: two heroes casting together, one fighter
 * shown as two bodies, and guards who take a blow for others. A test queues casts in an Arena,
 * steps testHost by frames or milliseconds, and reads health and running skills back through
 * RoleMgr. Camp 1 casts and camp 2 is hit, and the helpers rely on that. The map, the skill tables
 * and the looks are set up before each test, ahead of its Arena.
 */
import '#core/controls/elements';
import { beforeEach, describe, expect, it, vi } from 'vitest';
import { fillTable } from '#game/data/reader/testing/fillTable';
import { s_colla } from '#game/data/tables/s_colla';
import { MapMgr } from '#game/map/MapMgr';
import { startMap } from '#game/map/testing/startMap';
import { testHost } from '#platform/host/testing/TestHost';
import type { MapRoleBase } from '../role/MapRoleBase';
import { RoleAttr } from '../role/RoleAttr';
import { RoleInfoMgr } from '../role/RoleInfoMgr';
import { RoleMgr } from '../role/RoleMgr';
import { publishLooks } from '../role/testing/looks';
import { Arena, type Cast } from './testing/Arena';
import { readSkills } from './testing/content';

const LEADER = 101000;
const PARTNER = 101003;
const TWINS = 100009;
/** Skills of the content: a single hit, one of three cuts, and one that two heroes cast together. */
const [BLOW, CUTS, VERDICT] = [1001, 1006, 1041];

/**
 * Ask only for places that the arena has filled: the type assertion hides a role that is not
 * there.
 */
const roleAt = (camp: number, pos: number): MapRoleBase => RoleMgr.Ins.GetRole(camp, pos) as MapRoleBase;
const hpOf = (pos: number): number => roleAt(2, pos).AttrMgr.GetAttr(RoleAttr.hp);
const isShowing = (pos: number): boolean => roleAt(1, pos).SkillMgr.GetDeqCastInfo().length > 0;

beforeEach(async () => {
  startMap();
  readSkills();
  await publishLooks(LEADER, PARTNER, TWINS);
  MapMgr.Ins.CreateBattleMap('');
});

/**
 * The target loses 331 in total, so one with 1000 ends at 669 however many hits the skill is
 * divided into.
 */
const cast = (skillType: number, pos: number, target: number): Cast => ({
  skillType,
  camp: 1,
  pos,
  targets: [{ camp: 2, pos: target, change: -331 }],
});

/**
 * The time limit makes a skill that never ends fail the expectation instead of looping for ever.
 */
function finish(arena: Arena): void {
  while (arena.isBusy && testHost.time < 15_000) testHost.frame();
  expect(arena.isBusy).toBe(false);
}

describe('a skill that two heroes cast together', () => {
  const both = { fighters: { 1: LEADER, 2: PARTNER } };

  it('is shown by both, each with his share, and is one skill for everybody else', () => {
    const arena = new Arena(both, both);
    arena.cast(cast(VERDICT, 1, 1));
    // The leader's next skill has to wait for the joint one, so target 2 must stay at 1000
    // throughout the loop below.
    arena.cast(cast(BLOW, 1, 2));
    testHost.advance(300);
    expect([isShowing(1), isShowing(2), hpOf(1)]).toEqual([true, true, 1000]);
    const seen = new Set<number>();
    // Goes on until the partner has finished and target 1 has been hurt.
    while (isShowing(2) || hpOf(1) === 1000) {
      testHost.frame();
      seen.add(hpOf(1));
      expect(hpOf(2)).toBe(1000);
    }
    finish(arena);
    expect(seen.size).toBeGreaterThan(1);
    // Two heroes act, but the damage is taken once: 1000 - 331 = 669.
    expect([hpOf(1), hpOf(2)]).toEqual([669, 669]);
  });

  it('waits until the partner has time', () => {
    const arena = new Arena(both, both);
    // Keeps the partner busy, so the leader must not begin the joint skill alone.
    arena.cast(cast(CUTS, 2, 2));
    arena.cast(cast(VERDICT, 1, 1));
    testHost.advance(500);
    expect([isShowing(1), isShowing(2)]).toEqual([false, true]);
    finish(arena);
    expect([hpOf(1), hpOf(2)]).toEqual([669, 669]);
  });

  it('hides effects only as long as it lasts, also when its leader leaves the field', () => {
    const arena = new Arena(both, both);
    const { BuffMgr: buffs } = roleAt(1, 2);
    const [hidden, shown] = [vi.spyOn(buffs, 'OnCombSkillStart'), vi.spyOn(buffs, 'OnCombSkillEnd')];
    const calls = () => [hidden, shown].map(({ mock }) => mock.calls.length);
    arena.cast(cast(VERDICT, 1, 1));
    testHost.advance(300);
    expect(calls()).toEqual([1, 0]);
    // No frame passes before the next check, so the release itself has to report the end.
    roleAt(1, 1).Release();
    expect(calls()).toEqual([1, 1]);
  });

  it('ends without a partner who leaves the field', () => {
    const arena = new Arena(both, both);
    arena.cast(cast(VERDICT, 1, 1));
    testHost.advance(300);
    // The leader has to finish alone and still deal the whole 331.
    roleAt(1, 2).Release();
    finish(arena);
    expect(hpOf(1)).toBe(669);
  });
});

// The row pairs skills by index: when the fighter casts BLOW, the first body plays BLOW and the
// second plays CUTS.
it('has both bodies of a fighter act, and strikes once', () => {
  RoleInfoMgr.Ins.Init('', { roles: { [TWINS]: { look: 'figure', collab: true } } });
  fillTable(
    s_colla.Ins,
    [
      {
        sk_id: TWINS,
        sk_cid1: LEADER,
        sk_cid2: PARTNER,
        sk_cid1_off: [-30, 0],
        sk_cid2_off: [30, 0],
        sk_skill: [BLOW],
        sk_skill1: [BLOW],
        sk_skill2: [CUTS],
        sk_skill_r: [27],
        sk_skill_actdata_role: [1],
      },
    ],
    'sk_id',
  );
  const arena = new Arena({ fighters: { 1: TWINS } }, { fighters: { 1: LEADER } });
  arena.cast(cast(BLOW, 1, 1));
  // A set keeps values in the order of their first appearance, so many frames shrink to the steps
  // of 100, 100 and 131, which add up to 331.
  const seen = new Set<number>();
  while (arena.isBusy && testHost.time < 10_000) {
    testHost.frame();
    seen.add(hpOf(1));
  }
  // The second body hits three times; the first one only seems to hit.
  expect([...seen]).toEqual([1000, 900, 800, 669]);
});

describe('those who take a blow for others', () => {
  const five = { fighters: { 1: LEADER, 2: LEADER, 3: LEADER, 5: LEADER } };
  const three = [1, 2, 3].map((pos) => ({ camp: 2, pos, change: -100 }));

  // A pair names the guard's place first, then the place he protects. In the second case, 3 is
  // both a guard and a target.
  it.each<[string, NonNullable<Cast['guards']>]>([
    ['one', [[5, 1]]],
    [
      'two',
      [
        [5, 1],
        [3, 2],
      ],
    ],
    [
      'one who is wanted twice',
      [
        [5, 1],
        [5, 2],
      ],
    ],
  ])('are waited for: %s', (_who, guards) => {
    const arena = new Arena(five, five);
    arena.cast({ ...cast(BLOW, 1, 1), targets: three, guards });
    expect(isShowing(1)).toBe(false);
    finish(arena);
    expect([1, 2, 3].map(hpOf)).toEqual([900, 900, 900]);
  });

  it('cost no time when there is nobody', () => {
    const arena = new Arena(five, five);
    // Nobody stands at 9, so the caster must begin within one frame.
    arena.cast({ ...cast(BLOW, 1, 1), guards: [[9, 1]] });
    testHost.frame();
    expect(isShowing(1)).toBe(true);
  });
});
